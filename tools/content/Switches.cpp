/*
 * Fills the tables for feature switches, broadcast notices, chat settings, banned words and help
 * pages. MakeSwitches is the way in: it runs the two static functions for the long tables, then
 * writes the three short ones itself. Features go straight from literals into Put, while notices
 * pass through a small struct of their own first, so that their texts can be registered and their
 * flags split up when the rows are made.
 */
#include "client/VHDataTable/VHBanWordTable.h"
#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDataTable/VHChatDataTable.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHHelpDataTable.h"
#include "tools/content/World.h"

// Writes one row for each feature key. What the two parameter lists mean depends on the key: for
// the time offset they hold an entry for each world, for the guild reward three amounts each, and
// many features need none. A value can therefore only be changed with its own key in mind.
static void MakeFeatures(World& world) {
  using namespace VH_CONTENT_KEY;
  // Korea, Thailand, the Philippines. The lists only count for worlds up to their length.
  constexpr int kLastWorld = 98;
  // These are whole hours, with the tenths of an hour in a list beside them. resize keeps the
  // first three entries and fills up with zeros, so entries 4 to 98 mean no offset. tenths starts
  // out empty and becomes 98 zeros. Both have to reach kLastWorld, or the offsets would not count
  // for the later worlds.
  std::vector<int> hours = {9, 7, 8}, tenths;
  hours.resize(kLastWorld);
  tenths.resize(kLastWorld);
  // A row that names only its key, such as USE_ADV, leaves mActive and both lists at the defaults
  // of the row type. The others switch themselves on explicitly. In the row for the tribe change,
  // 127 has its seven lowest bits set, one for each day of the week, and 0 and 24 bound the hours.
  world.Put(VHContentDataTable::File,
            {{.mIndex = USE_ADV},
             {.mIndex = USE_ADD_SOCKET, .mActive = true},
             {.mIndex = USE_COMBINE_JEWEL, .mActive = true},
             {.mIndex = USE_TOP_9, .mActive = true},
             {.mIndex = USE_TIME_OFFSET_BY_SERVER,
              .mActive = true,
              .mIParams1 = hours,
              .mIParams2 = tenths},
             {.mIndex = USE_BAL_SUK_CAR_POS_RESTRICT, .mActive = true, .mIParams1 = {4}},
             {.mIndex = USE_GUILD_REWARD,
              .mActive = true,
              .mIParams1 = {5'000'000, 3'000'000, 1'000'000},
              .mIParams2 = {500, 300, 100}},
             {.mIndex = USE_MOTOO_CONTENT, .mActive = true, .mIParams1 = {5}},
             {.mIndex = USE_SALE_RATIO_CONTENT},
             {.mIndex = _43},
             {.mIndex = _GOOGLE_ADMOB_REWARD_UNIT_ID},
             {.mIndex = USE_COUPON, .mActive = true},
             {.mIndex = USE_DRAGON_GACHA,
              .mActive = true,
              .mIParams1 = {99314, 99624, 99625, 99626},
              .mIParams2 = {99627, 99628, 99629}},
             // any day, any hour
             {.mIndex = USE_TRIBE_CHANGE_LIMIT,
              .mActive = true,
              .mIParams1 = {1, 1},
              .mIParams2 = {127, 0, 24}},
             {.mIndex = USE_ATTENDANCE_EVENT, .mActive = true, .mIParams1 = {21}},
             {.mIndex = USE_GUILD_RAID, .mActive = true},
             {.mIndex = _331, .mActive = true},
             {.mIndex = SIN_ITEM_LEVEL_LIMIT, .mActive = true, .mIParams1 = {100, 120}}});
}

// Builds the notices in two steps: a list that is easy to read and extend, with a place and three
// wordings to each kind, and then the table rows, which hold a text number and separate flags. The
// streak notices are added by a loop between the two, so they come last in the table.
static void MakeNotices(World& world) {
  // Each value is a bit of its own, so places can be combined: kBanner | kChat is 3 and shows a
  // notice in both. A further place would need 8, not 5.
  enum Where { kBanner = 1, kChat = 2, kBox = 4 };
  // kind is the number of the notice in the table, and where is a sum of the flags above. It is an
  // int because two flags joined with | no longer make a value of the enum.
  struct Notice {
    int kind, where;
    Words text;
  };
  // The wordings are Korean, English and Thai, in that order. The numbers in braces stand for the
  // values of a notice and not for their order in the sentence, so each language may place them as
  // its grammar wants: in kind 4 the English text puts {3} before {2}, the Korean one after it. A
  // translation may move a number but must not renumber it, and it can leave one out, as the
  // English text of 1010 does with {1}.
  std::vector<Notice> notices = {
      {2,
       kChat,
       {"{0} 님이 {1} 강화에 성공했습니다. (+{2})", "{0} enhanced {1} to +{2}.",
        "{0} เสริมพลัง {1} เป็น +{2}"}},
      {3,
       kChat,
       {"{0} 님이 <color=#{2}>{1}</color> 획득!", "{0} found <color=#{2}>{1}</color>!",
        "{0} ได้รับ <color=#{2}>{1}</color>!"}},
      {4,
       kChat,
       {"순위 {0}위 {1}: {2} {3}개", "Rank {0}, {1}: {3} {2}", "อันดับ {0} {1}: {2} {3} ชิ้น"}},
      {7, kChat, {"{0} 님이 수집을 마쳤습니다.", "{0} completed a collection.", "{0} สะสมครบชุด"}},
      {8,
       kBanner,
       {"{0}: {2} {3} 님이 {1} 공격 중!", "{0}: {2} {3} attacks the {1}!",
        "{0}: {2} {3} โจมตี{1}!"}},
      {10,
       kBanner,
       {"{0}: {2} {3} 님이 {1} 공격 중!", "{0}: {2} {3} attacks the {1}!",
        "{0}: {2} {3} โจมตี{1}!"}},
      {11,
       kChat,
       {"문파 순위 {0}위 {1}: 은화 {2}", "Guild rank {0}, {1}: {2} silver",
        "กิลด์อันดับ {0} {1}: {2} เงิน"}},
      {108,
       kBanner,
       {"{0}: {2} {3} 님이 {1} 파괴!", "{0}: {2} {3} destroyed the {1}!",
        "{0}: {2} {3} ทำลาย{1}!"}},
      {110,
       kBanner,
       {"{0}: {2} {3} 님이 {1} 파괴!", "{0}: {2} {3} destroyed the {1}!",
        "{0}: {2} {3} ทำลาย{1}!"}},
      {1000,
       kBanner,
       {"쟁패전 {0}분 전", "The battle begins in {0} minutes.", "สงครามจะเริ่มใน {0} นาที"}},
      {1001,
       kBanner,
       {"쟁패전 입장 가능 ({0}분)", "The battleground is open for {0} minutes.",
        "เข้าสนามรบได้ {0} นาที"}},
      {1002,
       kBanner,
       {"용폭진 전투 {0}분 전", "The fight for the gate begins in {0} minutes.",
        "ศึกชิงด่านจะเริ่มใน {0} นาที"}},
      {1003, kBanner, {"용폭진 전투 시작", "The fight for the gate has begun.", "ศึกชิงด่านเริ่มแล้ว"}},
      {1004,
       kBanner,
       {"{0} {1} {2} 용폭진 점령!", "{0} {1} {2} took the gate!", "{0} {1} {2} ยึดด่านได้!"}},
      {1005, kBanner, {"용폭진이 잠잠해졌습니다.", "Peace returns to the gate.", "ด่านกลับสู่ความสงบ"}},
      {1006,
       kBanner,
       {"성석 쟁탈전 {0}분 전", "The war of the stones begins in {0} minutes.",
        "ศึกชิงศิลาจะเริ่มใน {0} นาที"}},
      {1007, kBanner, {"성석 쟁탈전 시작", "The war of the stones has begun.", "ศึกชิงศิลาเริ่มแล้ว"}},
      {1008, kBanner, {"성석 쟁탈전 종료", "The war of the stones is over.", "ศึกชิงศิลาสิ้นสุดแล้ว"}},
      {1009,
       kBanner,
       {"성석 쟁탈전 종료 {0}분 전", "The war of the stones ends in {0} minutes.",
        "ศึกชิงศิลาจะจบใน {0} นาที"}},
      {1010, kBanner, {"{0} {1} 점령!", "{0} took the {1}!", "{0} ยึด{1}!"}},
      {1011, kBanner, {"쟁패전 시작", "The battle has begun.", "สงครามเริ่มแล้ว"}},
      {1012, kChat, {"{0}", "{0}", "{0}"}},
      {1013, kBanner, {"쟁패전 종료", "The battle is over.", "สงครามสิ้นสุดแล้ว"}},
      {1015,
       kBanner | kChat,
       {"{0} 님이 {1} {2}개를 뽑았습니다!", "{0} drew {2} {1}!", "{0} สุ่มได้ {1} {2} ชิ้น!"}},
      {1028, kChat, {"{0} 님이 {1} 합성 성공!", "{0} composed {1}!", "{0} ผสมได้ {1}!"}},
      {1029, kBanner | kChat, {"{0}에 {1} 출현!", "{1} appeared in {0}!", "{1} ปรากฏตัวที่ {0}!"}},
      {1030, kBanner | kChat, {"{0} 처치!", "{0} was defeated!", "{0} ถูกปราบแล้ว!"}},
      {1031, kBanner, {"{0} {1} 점령 시작", "{0} {1} is taking the gate.", "{0} {1} กำลังยึดด่าน"}},
      {1032, kBanner, {"{0} {1} 점령 실패", "{0} {1} lost the gate.", "{0} {1} ยึดด่านไม่สำเร็จ"}},
      {1033,
       kBanner,
       {"구층탑 {0}분 전", "The tower opens in {0} minutes.", "หอคอยจะเปิดใน {0} นาที"}},
      {1034, kBanner, {"구층탑이 열렸습니다.", "The tower is open.", "หอคอยเปิดแล้ว"}},
      {1035, kBanner, {"구층탑이 닫혔습니다.", "The tower is closed.", "หอคอยปิดแล้ว"}},
      {1036,
       kBanner,
       {"총력전 {0}분 전", "Total war begins in {0} minutes.", "สงครามใหญ่จะเริ่มใน {0} นาที"}},
      {1038,
       kBanner,
       {"총력전 시작 {0}분 전", "Total war begins in {0} minutes.", "สงครามใหญ่จะเริ่มใน {0} นาที"}},
      {1039,
       kBanner,
       {"총력전 입장 마감 {0}분 전", "{0} minutes left to join the total war.",
        "เหลือเวลาเข้าร่วม {0} นาที"}},
      {1040,
       kBanner,
       {"총력전 입장 마감", "The total war takes no more players.", "ปิดรับเข้าสงครามใหญ่"}},
      {1041, kBanner, {"총력전 시작", "Total war has begun.", "สงครามใหญ่เริ่มแล้ว"}},
      {1042, kBanner | kChat, {"보부상이 나타났습니다.", "A pedlar has arrived.", "พ่อค้าเร่มาถึงแล้ว"}},
      {1100,
       kBanner,
       {"삼군 전투 {0}분 전", "The three armies march in {0} minutes.", "สามทัพจะเคลื่อนใน {0} นาที"}},
      {1101, kBanner, {"{0} 성문 돌파!", "{0} broke the gate!", "{0} พังประตู!"}},
      {1102, kBanner, {"삼군 전투 시작", "The three armies march.", "สามทัพเคลื่อนพล"}},
      {1103, kChat, {"보스에게 준 피해: {0}", "Damage to the boss: {0}", "ความเสียหายต่อบอส: {0}"}},
      {1104, kBanner, {"비무 상대를 기다립니다.", "Waiting for an opponent.", "กำลังรอคู่ต่อสู้"}},
      {1105,
       kBanner,
       {"곧 비무가 시작됩니다.", "The duel is about to begin.", "การประลองกำลังจะเริ่ม"}},
      {1106,
       kBanner,
       {"천하대전 입장 ({0}분)", "The war of worlds is open for {0} minutes.",
        "เข้าสงครามโลกได้ {0} นาที"}},
      {1107,
       kBanner,
       {"천하대전 입장 마감", "The war of worlds takes no more players.", "ปิดรับเข้าสงครามโลก"}},
      {1108, kBanner, {"천하대전 시작", "The war of worlds has begun.", "สงครามโลกเริ่มแล้ว"}},
      {1109,
       kChat,
       {"전쟁 순위 {0}위 {1}: {2} {3}개", "War rank {0}, {1}: {3} {2}",
        "อันดับสงคราม {0} {1}: {2} {3} ชิ้น"}},
      {1110, kBanner, {"나의 순위: {0}위", "Your rank: {0}", "อันดับของคุณ: {0}"}},
      {1111,
       kBanner,
       {"군공전 {0}분 전", "The contest of merit begins in {0} minutes.",
        "ศึกเกียรติยศจะเริ่มใน {0} นาที"}},
      {1112,
       kBanner,
       {"군공전 입장 ({0}분)", "The field of merit is open for {0} minutes.",
        "เข้าสนามเกียรติยศได้ {0} นาที"}},
      {1113,
       kBanner,
       {"문파 토벌 {0}분 전", "The guild raid begins in {0} minutes.",
        "การล่าของกิลด์จะเริ่มใน {0} นาที"}},
      {1114, kBanner, {"문파 토벌 시작", "The guild raid has begun.", "การล่าของกิลด์เริ่มแล้ว"}},
  };
  // Takes kinds 1016 to 1025, which the list above leaves free between 1015 and 1028. All ten
  // share one wording, and the number of defeated players comes in as {1}. More rounds would soon
  // run into 1028, which is already taken.
  for (int tens = 1; tens <= 10; ++tens) {
    notices.push_back({1015 + tens,
                       kBanner | kChat,
                       {"{0} 님이 {1}명 연속 처치!", "{0} has defeated {1} in a row!",
                        "{0} กำจัดต่อเนื่อง {1} คน!"}});
  }
  std::vector<VH_BROADCAST_MSG_DATA> rows;
  for (const Notice& notice : notices) {
    // Splits the sum of flags into one field for each place, in the order banner, chat, box. Kind
    // 1015 has 3, which gives true, true, false. The comparison with 0 is needed since the mask
    // alone yields 2 for chat and 4 for the box, not a plain yes. The text is registered here, so
    // the row keeps only what world.Text returns for it.
    rows.push_back({notice.kind, (notice.where & kBanner) != 0, (notice.where & kChat) != 0,
                    (notice.where & kBox) != 0, world.Text(notice.text)});
  }
  world.Put(VHBroadcastMsgTable::File, rows);
}

// The tables don't depend on each other, so the order of the steps is free. Each is written whole
// by a single Put, with its rows complete by then.
void MakeSwitches(World& world) {
  MakeFeatures(world);
  MakeNotices(world);
  std::vector<VH_CHAT_DATA> chats;
  // Servers 1 to 3 get the same settings; only the first field differs.
  for (int server = 1; server <= 3; ++server) chats.push_back({server, 5, 10, 10, 1, 1, 1, 10});
  world.Put(VHChatDataTable::File, chats);
  // Each row holds a language, a word and the stars to show for it: nine for the nine letters of
  // the English word.
  world.Put(VHBanWordTable::File,
            {{"kor", "바보", "**"}, {"eng", "blockhead", "*********"}, {"thai", "คนโง่", "***"}});
  world.Put(VHHelpDataTable::File, {{40, "https://help.example.com/forge"},
                                    {300, "https://help.example.com/compose"},
                                    {280, "https://help.example.com/qigong"}});
}
