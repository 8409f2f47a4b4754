/*
 * Plays the client against a practice world, brings up one view after another and collects what
 * CheckLook finds in them. Visitor::Run sets the order, which matters, since later views use the
 * bag, the lists and the scene that earlier steps leave behind. A Show method prepares data on the
 * client or the practice server, runs frames until it has arrived, and calls Look. Scripts run by
 * Tour get there by taps, and their shots end in Look as well. Look tries all screen shapes and
 * merges equal faults into one line.
 */
#include "tests/gallery/Gallery.h"

#include <any>
#include <cmath>
#include <map>
#include <set>

#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIFieldAuction.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUITutorial/VHUITutorial.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "engine/base/Format.h"
#include "engine/content/AssetLibrary.h"
#include "engine/services/File.h"
#include "tests/gallery/CheckLook.h"
#include "tests/journeys/PlayedClient.h"

using VHEnum::E_DLG_ID;

namespace {

// What dialogs are opened with; all others open with nothing.
const std::map<E_DLG_ID, std::any>& Samples() {
  // std::any hands a value back only as the exact type that was put in, so a sample must have the
  // very type that its dialog reads.
  static const std::map<E_DLG_ID, std::any> samples = {
      {E_DLG_ID::COMPOSE, 0},
      {E_DLG_ID::FORGE, 0},
      {E_DLG_ID::PET, 0},
      {E_DLG_ID::INDICATOR, 1},
      {E_DLG_ID::TRIBE_CHANGE, 0},
      {E_DLG_ID::GACHA,
       std::vector<ITEM_FACTOR>{
           {90185, 1}, {99251, 10}, {139, 50}, {90185, 1}, {25, 200}, {99672, 20}, {90186, 1}}}};
  return samples;
}

// What is written over a figure goes with it, out of the screen too.
bool IsOfFigure(const std::string& fault) {
  // The wording is matched with that in CheckLook.cpp, so both must change together. Other faults
  // over a figure, such as letters that are too small, still count.
  return fault.find("/UIDynamicInfoParent/") != fault.npos &&
         (fault.find(" leaves the screen") != fault.npos ||
          fault.find(" lies where messages stand") != fault.npos);
}

// The board of widgets only shows how they look.
bool IsOfBoard(const std::string& fault) {
  // Matches the end of the fault for a button without a handler, again by its wording in
  // CheckLook.cpp.
  return fault.find("/Samples/Body/Column") != fault.npos && fault.ends_with(" is tapped");
}

// Entries of the string table: the long one fills the boxes, the short one serves as their title.
constexpr int kLongText = 95143, kShortText = 10028;

struct Box {
  const char* name;
  // A plain function pointer, so the lambdas below can't capture anything.
  void (*open)(VHUIScene&, const std::string& title, const std::string& text);
};
const Box kBoxes[] = {
    {"OK box", [](auto& s, auto&, auto& text) { s.OpenOKMsgBox(text); }},
    {"yes/no box", [](auto& s, auto&, auto& text) { s.OpenYesNoMsgBox(text); }},
    {"titled box",
     [](auto& s, auto& title, auto& text) { s.OpenYesNoMsgBox_Has_Title(title, text); }},
    {"big box", [](auto& s, auto& title, auto& text) { s.OpenYesNoMsgBox_BIG(title, text, text); }},
    {"gauge",
     [](auto& s, auto& title, auto& text) { s.OpenGaugePopup(title, text, text, 60, nullptr); }},
    {"banners",
     [](auto& s, auto& title, auto& text) {
       // All three are shown at the same time, so that the view has them side by side.
       s.ShowCommonMsg(text);
       s.ShowNoticeMsg(title);
       s.ShowSystemMsg(text);
     }},
};

// Tells whether a dialog has both a row in the asset table and a template in the library. row has
// no value until the table finds one, so the order of the two tests matters.
bool HasLayout(int dialog) {
  const VH_ASSET_DATA* row;
  return VHUIAssetDataTable::TRY_GET_UI_ASSET_DATA(dialog, row) &&
         engine::TheAssets().FindRaw(row->mBundleName, engine::AssetType::Template,
                                     row->mAssetName);
}

// Holds the world, the client that plays in it and the faults found so far. The views share this
// one client, so each method clears away what would cover the next view.
class Visitor {
 public:
  Visitor(int language, const SeeView& see) : client_(world_, language), see_(see) {
    world_.preferences.SetInt(VHPPK::IS_TUTORIAL_PLAYED, 1);  // it is looked at with the dialogs
  }

  // The first script has to end in the game, because ShowOverGame uses its screen at once. The bag
  // is filled before the awakening view, and lists and growth before the dialogs. The tools and
  // the widget board load scenes that replace the game, so they come last. The faults are moved
  // out at the end, so one visitor makes one walk.
  std::vector<std::string> Run() {
    // The path is relative: the program must be started in the directory that holds tests.
    const auto steps = engine::ReadFile("tests/gallery/tour.play");
    if (!steps) throw std::runtime_error("no tests/gallery/tour.play");
    Tour(*steps);
    ShowOverGame();
    ShowWars();
    ShowFights();
    FillBag();
    Tour(R"(
        tap MainMenuBtn
        tap _NewForgeBtn
        wait 0.5
        shot awakening
        back)");
    FillLists();
    Train();
    ShowDialogs();
    ShowBoxes();
    ShowPage();
    for (const std::string_view tool : {VHSceneName::SIMULATIONS, VHSceneName::SIMULATIONS_TATONG})
      ShowTool(tool);
    client_.engine.LoadScene("Widgets", engine::LoadMode::Single);
    Tour(R"(
        wait widget _OpenBtns
        shot widgets
        tap _OpenBtns/1
        wait 0.5
        shot list dialog
        back
        tap _OpenBtns/2
        wait 0.5
        shot tabbed dialog
        back
        tap _OpenBtns/3
        wait 0.5
        shot grid dialog)");
    return std::move(faults_);
  }

 private:
  // Runs a script to its end, one client frame for each Play that returns true. The steps are text
  // that names widgets, so renaming a widget means changing the scripts too.
  void Tour(std::string_view steps) {
    engine::PlayScript tour(steps, [this](const std::string& view) { Look(view); });
    while (tour.Play()) client_.Frame();
  }

  // Checks the present view in each shape and gathers by fault, so one seen in several shapes
  // takes one line. Were it found at 1280x720 and 2400x1080, the line would be the view, "
  // 1280x720 2400x1080: " and the fault.
  void Look(const std::string& view) {
    std::map<std::string, std::string> shapes;  // that have this fault
    for (int shape = 0; shape < static_cast<int>(std::size(kShapes)); ++shape) {
      const engine::Vec2 size = kShapes[shape];
      client_.services.device->SetScreen(size);
      // The new size needs frames to reach the widgets before they are measured.
      client_.Frames(2);
      for (const std::string& fault : CheckLook("_!S", client_.MessageStrip()))
        if (!IsOfFigure(fault) && !IsOfBoard(fault))
          shapes[fault] += engine::Format(" {0}x{1}", size.x, size.y);
      // Called once per shape after the check, while the view still stands in that shape; an empty
      // see is allowed.
      if (see_) see_(view, shape);
    }
    for (const auto& [fault, where] : shapes) faults_.push_back(view + where + ": " + fault);
    // Back to the first shape, so that the taps that follow meet the layout they began with.
    client_.services.device->SetScreen(kShapes[0]);
    client_.Frame();
  }

  // Shows what can lie over the running game. Each part is opened, looked at and closed again, or
  // the next view would show it too.
  void ShowOverGame() {
    VHUIGame& screen = *VHUIGame::Instance;
    screen.HUD->AutoMoveMsg->MsgObj->SetActive(true);
    auto* gauge = screen.ShowWarGauge(VHStringTable::Get(kShortText), 40, 60, nullptr);
    Look("on the way, in a war");
    screen.HUD->AutoMoveMsg->MsgObj->SetActive(false);
    gauge->QuickDestory();

    // Stays null if the table has no such quest; the talk then opens with 0 in place of a
    // character's number.
    const VH_QUEST_DATA* quest = nullptr;
    VHQuestDataTable::TRY_GET_QUEST_DATA(VH_GLOBAL_DATA::CurQuestIndex, quest);
    screen.HUD->LEFT_MENU->OpenQuestPanel(true);
    screen.HUD->QuestNoticeBox->Open();
    screen.HUD->OpenQuestDialogBox(quest ? quest->mStartNPCNumber : 0);
    Look("quest: the talk");
    screen.HUD->QuestNoticeBox->Close();
    // One press leads from the talk to the reward in the same box.
    screen.HUD->QuestDialogBox->OnNextBtnClick();
    Look("quest: the reward");
    screen.HUD->QuestDialogBox->Close();
    screen.HUD->LEFT_MENU->Close();

    ShowCompany();

    auto* tour = screen.OpenDlgBox(E_DLG_ID::TUTORIAL)->Owner().GetComponent<VHUITutorial>();
    // The click comes before the look, so the first view is step 1 and step 0 is not shown here.
    // With five steps there are four views.
    for (std::size_t step = 1; step < tour->_Steps.size(); ++step) {
      tour->_StepBtn[0]->onClick();  // opens what the step explains
      client_.Frames(30);
      Look(engine::Format("step {0} of the tour", step));
    }
    tour->Close(0);
    screen.HUD->LEFT_MENU->Close();

    ShowFieldAuction(screen);

    VHGame::Instance->PowerSave.EnterPowerSaveMode();
    Look("saving power");
    VHGame::Instance->PowerSave.ExitPowerSaveMode();
  }

  // Fills the chat by sending lines the way the client is told of them, then walks through the
  // chat and party windows by script.
  void ShowCompany() {
    // Several scripts, a line long enough to wrap, one without a name and one with a markup tag,
    // so that fonts and line breaks are put to the test.
    const struct {
      int kind;
      const char *name, *text;
    } lines[] = {{7, "", "The servers rest tonight at 2:00."},
                 {1, "Haneul", "안녕하세요! 같이 사냥하실 분?"},
                 {4, "Somchai", "ขอบคุณ แล้วเจอกันที่ประตู"},
                 {5, "Yuna",
                  "Our guild meets at the gate in ten minutes. Bring what you need, it may "
                  "take until the evening."},
                 {11, "Dalho", "To the tower!"},
                 {3, "Partner", "<b>Shall</b> we trade?"}};
    // The messenger is a class for each list of argument types, so the types written here must be
    // those of the listeners.
    for (const auto& [kind, name, text] : lines)
      VHMessenger<int, std::string, std::string>::Broadcast(VHMsgID::R_CHAT_INFO, kind, name, text);
    // The waits of several seconds leave time for the answers of the practice world. The script
    // leaves the first party before it founds its own, and leaves that one too, so later views
    // start without a party.
    Tour(R"(
        wait 4
        shot last lines of the chat
        tap ChatBG
        wait 0.3
        shot chat
        tap ChatInputTypePopupBtn
        wait 0.3
        shot chat: channels
        tap ChatInputTypeBtns/4
        wait 0.3
        shot chat: to whom
        tap CloseBtn
        tap PartyOpenBtn
        wait 0.3
        shot no party
        tap _PartySearchBtn
        wait widget _PartyEnterBtn
        wait 4
        shot open parties
        tap _PartyEnterBtn
        wait 4
        shot in a party
        tap _PartyOutBtn
        wait 0.5
        tap _PartCreateBtn
        wait 0.3
        shot new party
        tap _CreateBtn
        wait 6
        shot own party
        tap _PartyOutBtn
        wait 4
        tap PartyOpenBtn)");
  }

  // Opens an auction on the server and follows it by frames: after 30 it is announced, 360 later
  // the player bids, and 240 after that the bid has been beaten. These counts hang on the timing
  // of the practice auction.
  void ShowFieldAuction(VHUIGame& screen) {
    PracticeGame& game = world_.server.game;
    game.realm.auction.Open(*game.zone);
    client_.Frames(30);
    Look("field auction: soon");
    client_.Frames(360);
    screen.FieldAuctionParent->GetComponentInChildren<VHUIFieldAuction>()->OnImmedBidBtnClick();
    client_.Frames(240);
    Look("field auction: outbid");
    // The panels would otherwise stand in all views that follow.
    for (engine::GameObject* panel : screen.FieldAuctionParent->Children()) panel->Destroy();
  }

  // The ways to all wars and dungeons, and the panel of each war in the middle of it.
  void ShowWars() {
    VHUIGameHUD& hud = *VHUIGame::Instance->HUD;
    constexpr int kOfAllWars = 120;
    // Set on the client alone; ShowFights later gives client and server one level again.
    VH_GLOBAL_DATA::SetCurAvatarLevel(kOfAllWars);
    G_WORLD_INFO& world = VH_GLOBAL_DATA::G_WORLD_INFO;
    world.mTribeStone_1 = world.mTribeStone_2 = world.mMonsterStone = 1;
    world.mTribeStone_3 = world.mZONE_038_BATTLE_WIN_TRIBE = 2;
    world.mZone049TypeWinTribe.fill(3);
    const auto ways = hud.DungeonPanel->Owner().Children();
    // Switches on the children at even places only: 0, 2, 4 and so on.
    for (std::size_t i = 0; i < ways.size(); i += 2) ways[i]->SetActive(true);
    hud.DUNGEON_INFO->Owner().Children()[0]->SetActive(true);
    VHMessenger<int>::Broadcast(VHMsgID::ZONE94_TYPE_FLOOR_START, 3);
    VHMessenger<>::Broadcast(VHMsgID::ZONE401_ENTER);
    Look("ways to wars, and a floor's mission");
    // These panels would cover the war panels, which are looked at one by one. They come back
    // after the loop.
    hud.DungeonPanel->Owner().SetActive(false);
    hud.DUNGEON_INFO->Owner().SetActive(false);
    hud.LEFT_MENU->Owner().SetActive(false);
    for (int id = 1300; id <= 1308; ++id) ShowWar(id, *hud.WarUIParent);
    // The casts bring three different types to one, as the braced list needs a single element
    // type.
    for (engine::Component* hidden : {static_cast<engine::Component*>(hud.DungeonPanel.Get()),
                                      static_cast<engine::Component*>(hud.DUNGEON_INFO.Get()),
                                      static_cast<engine::Component*>(hud.LEFT_MENU.Get())})
      hidden->Owner().SetActive(true);
  }

  // Shows one war panel with made-up scores. The panels differ in the components they carry, so
  // each is looked up and filled only if it is there. An id without a layout becomes a fault of
  // its own, and the walk goes on.
  void ShowWar(int id, engine::GameObject& parent) {
    engine::GameObject* object = VHAssetServer::CreateUIObj(id);
    if (!object) return faults_.push_back(engine::Format("war {0} has no layout", id));
    object->SetParent(&parent);
    auto* war = object->GetComponent<VHUIWarUI>();
    if (war) {
      war->SetRemainTime(754);
      if (war->_ScorePanel) {
        war->SetGauge("Mira", 700, 1200);
        war->SetGaugeLabel("Mira");
        war->_ScorePanel->InitTime(1200, 1043, 877);
      }
      if (war->_LiveRankPanel) war->_LiveRankPanel->Owner().SetActive(true);
    }
    VHRankRows ranks = {{1, "", "Haneul", 14}, {2, "", "Mira", 9}, {3, "", "Somchai", 8}};
    if (war && war->_LiveRankPanel) war->_LiveRankPanel->SetRankInfo(ranks);
    if (auto* worlds = object->GetComponent<VHUIWarZone801TypeUI>())
      worlds->ScoreUpdate(801, 1200, 1043, 877);
    if (auto* stones = object->GetComponent<VHUIWarTribeStoneTypeUI>()) stones->OpenStoneTypeUI();
    Look(engine::Format("war {0} {1}", id, object->Name()));
    // This kind has a second view, the result, which is looked at after the running war.
    if (auto* tribes = object->GetComponent<VHUIWarZone49TypeUI>()) {
      tribes->SetResult(2);
      Look("won war");
    }
    if (war) war->CloseGauge();
    object->Destroy();
    // Lets the old panel go before the next one is made.
    client_.Frames(2);
  }

  // Moves the player on the server and waits until the client has followed. The loading scene must
  // be awaited first: the game scene is usually the one being left, so a wait for it alone could
  // be met at once.
  void GoTo(int zone) {
    world_.server.game.GoTo(zone);
    Tour("wait scene 07_Loading\n wait scene 08_Game\n wait widget SkillPanel\n wait 3");
  }

  // The screen at its fullest: on the hunt with every effect, among many, and in the midst of a war.
  void ShowFights() {
    constexpr int kMeadows = 7, kTribeWar = 49, kHome = 6, kLevel = 20;
    PracticeGame& game = world_.server.game;
    // Assigned from right to left, so the server's two records and the client get the same level.
    VH_GLOBAL_DATA::SetCurAvatarLevel(game.Avatar().mLevel = game.me.mLevel = kLevel);
    GoTo(kMeadows);
    for (int buff = 0; buff < 22; ++buff) VHUIGame::Instance->UpdateBuffIcon(buff, 60);
    // The character first walks to the hunting ground, for which the 1800 frames below are meant,
    // and starts to hunt after that.
    VHGame::Instance->AutoMove.OnTouchGround(VHAutoMove::WORLD, {3, 0, -12});
    client_.Frames(1800);
    VHGame::Instance->AutoHunt.TurnAutoHuntMode(true);
    client_.Frames(400);
    Look("battle");
    // Off again, so that the hunt doesn't run on into the crowd view.
    VHGame::Instance->AutoHunt.TurnAutoHuntMode(false);
    ShowCrowd();

    // Opened before the player enters the zone.
    world_.server.realm.war.Open(engine::TheClock().RealTime());
    GoTo(kTribeWar);
    client_.Frames(90 * 60);
    Look("war");
    // Leaves the war, so that the bag, the dialogs and the rest are shown away from the fighting.
    GoTo(kHome);
  }

  // Surrounds the player with 80 copies of its own record, sent to the client as new avatars of
  // the zone, and picks one of them as target.
  void ShowCrowd() {
    constexpr int kCrowd = 80;
    const PracticeGame& game = world_.server.game;
    for (int i = 0; i < kCrowd; ++i) {
      G_OBJECT_FOR_AVATAR other = game.me;
      // A spiral: 2.4 radians per step is close to the golden angle, which spreads points evenly.
      // The distance grows with the root, from 2 for the first to 10 for i = 64.
      const float way = static_cast<float>(i) * 2.4f, far = 2 + std::sqrt(static_cast<float>(i));
      // A reference into the copy, so the game's own record of the player stays as it is.
      auto& place = other.mG_ACTION_INFO.mCoord_1;
      place = {place[0] + far * std::sin(way), place[1], place[2] + far * std::cos(way)};
      other.mG_ACTION_INFO.mIndex = 2;
      other.mAvatarName = engine::Format("Hero{0}", i);
      // Both numbers rise with i, so that each avatar counts as a new one.
      game.zone->Tell(VHPacketID::R_INSERT_AVATAR_OBJECT, 100 + i, 5000 + i, other);
    }
    client_.Frames(300);
    VHPlayerActor* friendly = VHGame::Instance->Objects.Players.First(
        [](const VHPlayerActor& p) { return p.AvatarInfo.mAvatarName == "Hero7"; });
    // If that avatar isn't on the client, the view is taken without a target.
    if (friendly) VHGame::Instance->ManualTarget.SetPickingTarget(VHObjectSort::PLAYER, *friendly);
    client_.Frames(30);
    Look("crowd, with a friend as target");
  }

  // Opens each kind of box with the same two texts and removes it before the next, so a fault
  // belongs to the box that the view is named after.
  void ShowBoxes() {
    const std::string title = VHStringTable::Get(kShortText), text = VHStringTable::Get(kLongText);
    for (const Box& box : kBoxes) {
      box.open(*VHUIScene::Current(), title, text);
      client_.Frames(30);
      Look(box.name);
      for (engine::GameObject* open : VHUIScene::Current()->MsgBoxParent->Children())
        open->Destroy();
      client_.Frames(2);
    }
  }

  void ShowPage() {
    VHUIScene::Current()->OpenWebView("https://example.org/help");
    client_.Frames(2);
    Look("web page");
    VHUIScene::Current()->CloseWebView();
  }

  // Replaces the whole scene, so nothing that needs the game may follow.
  void ShowTool(std::string_view scene) {
    client_.engine.LoadScene(scene, engine::LoadMode::Single);
    client_.Frames(30);
    Look(std::string(scene));
  }

  // Something of every kind, in every grade.
  void FillBag() {
    PracticeGame& game = world_.server.game;
    for (int slot = 0; slot < 100; ++slot) game.SetBag(slot, {});  // what the character began with
    std::set<std::pair<int, int>> kinds;
    // Tries all numbers from 1 to 99,999. The row is tested first, as many numbers may have none;
    // emplace then reports true only for a pair of sort and grade not seen before, so the first
    // item of each pair goes in. Stackable ones come as 12.
    for (int index = 1; index < 100'000; ++index) {
      const VHItemRow row = index;
      if (row && kinds.emplace(static_cast<int>(row.Sort()), row.Grade()).second)
        game.AddItem({.mIndex = index, .mDuplication = row->mStacking ? 12 : 1}, 0);
    }
    // Emptied before the two kinds below are added, as those need free slots as well.
    for (int slot = 90; slot < 100; ++slot) game.SetBag(slot, {});  // room for what boxes give
    constexpr int kChest = 90265, kCoinOfEvent = 90011;
    for (const int item : {kChest, kCoinOfEvent})
      game.AddItem({.mIndex = item, .mDuplication = 12}, 0);
    client_.Frames(30);
  }

  // Gives the mailbox, the friends and the event ranking enough entries to look at. The server's
  // data and the client's are separate, so some things are set in both.
  void FillLists() {
    PracticeGame& game = world_.server.game;
    // Mail times are kept in whole seconds, the clock counts milliseconds.
    const auto now = static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000);
    constexpr int kGoods[] = {0, 90001, 23, 99251};
    for (int i = 1; i < 8; ++i) {
      // Copies the first mail and changes the copy, so the mailbox must already hold one.
      MAILBOX_FACTOR& mail = game.mails.emplace_back(game.mails.at(0));
      mail.mSendTime = now;
      mail.mLimitTime = i * 30'000;
      // i % 4 walks through the list: 90001, 23, 99251, then 0 for i = 4, and the first three
      // again.
      mail.mItemIndex = kGoods[i % 4];
      mail.mItemDuplication = i * 7;
    }
    if (const ZonePlayer* partner = game.realm.FindPlayer("Partner")) game.Befriend(*partner);
    // The same slot on the server and, in the next line, on the client.
    game.Avatar().mFriendInfo[3] = "Somchai";
    VH_GLOBAL_DATA::SetFriendInfo(3, "Somchai");
    const std::vector<std::string> best = {"Haneul", "Mira", "Somchai", "Yuna", "Dalho"};
    // Three lists side by side: entries at the same place belong to one player.
    VH_GLOBAL_DATA::SetGlobalEventRank(best, std::vector{120, 96, 113, 45, 78},
                                       std::vector{18'250, 9'400, 7'115, 2'040, 980});
  }

  // Something to see on the screens of growth.
  void Train() {
    G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
    PracticeGame& game = world_.server.game;
    // Written on both sides, whereas the lines below it change the client's record alone.
    me.mQigongInfo[0] = game.Avatar().mQigongInfo[0] = {9, 14};
    me.mQigongInfo[20] = {18, 30};
    me.mLifePotion = 120;
    me.mGuildName = "Reed Flute Company";
    me.mGuildMarkColor = 240'180'080;
    game.Avatar().mLevel = 120;
    for (const int stone : {90033, 90035}) game.AddItem({.mIndex = stone, .mDuplication = 5}, 0);
    client_.Frames(5);
  }

  // The dialogs of the guild found one.
  void PrepareFounding() {
    constexpr int kPrice = 10'000'000, kLevel = 30;
    VH_GLOBAL_DATA::SetCurAvatarGuildName("");
    VH_GLOBAL_DATA::SetCurAvatarLevel(kLevel);
    world_.server.game.AddSilver(kPrice);
    client_.Frames(5);
  }

  // Pets to feed and to compose, a stack of materials and one of skill books.
  void LayOutPets() {
    constexpr int kPet = 30300, kMaterial = 138, kBook = 40;
    PracticeGame& game = world_.server.game;
    // Overwrites the first eight slots, whatever FillBag has put there, and the first place of the
    // equipment.
    for (int slot = 0; slot < 6; ++slot) game.SetBag(slot, {kPet, 1});
    game.SetBag(6, {kMaterial, 12});
    game.SetBag(7, {kBook, 12});
    game.SetEquip(0, {kPet, 1});
    client_.Frames(30);
  }

  // Must run while the inventory is open, since the view is of the news over that dialog.
  void ShowJackpot() {
    VHMessenger<std::string, int, int>::Broadcast(VHMsgID::UI_R_JACKPOT_INFO, "Mira", 99251, 88);
    client_.Frames(240);
    Look("inventory: jackpot");
  }

  // The player leads its tribe, which votes for the next master.
  void HoldElection() {
    PracticeRealm& realm = world_.server.realm;
    const double now = engine::TheClock().RealTime();
    for (std::string& master : realm.tribe.mTribeMaster_1)
      master = world_.server.game.me.mAvatarName;
    realm.election.Begin(TribeElection::kRegistration, now);
    realm.election.Begin(TribeElection::kVoting, now);
    VH_NETWORK_OBJECT::Instance().T_DEMAND_RANK_INFO();
    client_.Frames(30);
  }

  // What the server tells while a dialog is open.
  static void TellOf(E_DLG_ID id) {
    if (id != E_DLG_ID::REVIVE) return;
    VHMessenger<int>::Broadcast(VHMsgID::R_REVIVE_TIME, 4);
    VHMessenger<float, int>::Broadcast(VHMsgID::R_EXPERIENCE_INFO, 1250.f, 1);
  }

  // Opens all dialogs that have a layout, in the order of their numbers. Preparations stand before
  // the opening, since a dialog may read its data at that point. Then come the first view, the
  // dialog's own script if there is one, and the clearing away.
  void ShowDialogs() {
    VH_GLOBAL_DATA::KILLER.AvatarName = "Haneul";
    for (int id = 1; id <= static_cast<int>(E_DLG_ID::EVENTRANK); ++id) {
      // Numbers without a layout are gaps in the list, not faults.
      if (!HasLayout(id)) continue;
      if (id == static_cast<int>(E_DLG_ID::PET)) LayOutPets();
      if (id == static_cast<int>(E_DLG_ID::GUILD_CREATE)) PrepareFounding();
      if (id == static_cast<int>(E_DLG_ID::RANK_OTHER_GUILD_INFO)) continue;  // from the rankings
      if (id == static_cast<int>(E_DLG_ID::RANK)) VH_GLOBAL_DATA::SetCurAvatarGuildName("");
      if (id == static_cast<int>(E_DLG_ID::TRIBE_STORAGE)) HoldElection();
      // A dialog without a sample is opened with an empty std::any.
      const auto sample = Samples().find(static_cast<E_DLG_ID>(id));
      VHUIScene::Current()->OpenDlgBox(static_cast<E_DLG_ID>(id),
                                       sample == Samples().end() ? std::any() : sample->second);
      TellOf(static_cast<E_DLG_ID>(id));
      client_.Frames(30);
      // Null if the dialog has closed itself within the 30 frames; that is reported as a fault
      // below.
      const VHUIDlgBox* dialog = VHUIScene::Current()->CurrentDlgBox();
      const std::string name = engine::Format("dialog {0}", id);
      if (dialog)
        Look(name + " " + dialog->Type().name);
      else
        faults_.push_back(name + " doesn't stay open: does it need a sample in Gallery.cpp?");
      // What there is to see beyond the first view.
      const auto steps = engine::ReadFile(engine::Format("tests/gallery/dialogs/{0}.play", id));
      // The script file is optional; without it the first view is all there is.
      if (dialog && steps) Tour(*steps);
      if (id == static_cast<int>(E_DLG_ID::INVENTORY)) ShowJackpot();
      // All of them, as the script may have opened further dialogs on top.
      VHUIScene::Current()->DestroyAllDlgBoxes();
      client_.Frames(2);
    }
  }

  // The client is built from the world, so the world must be declared first: members are made in
  // this order and destroyed in the reverse one.
  PlayedWorld world_;
  PlayedClient client_;
  // Only a reference: the caller's function must live as long as the visitor.
  const SeeView& see_;
  std::vector<std::string> faults_;
};

}  // namespace

// Each call starts with a new world and client. It throws if the main script is missing; faults in
// the views are returned, and an empty list means that none was found.
std::vector<std::string> WalkGallery(int language, const SeeView& see) {
  return Visitor(language, see).Run();
}
