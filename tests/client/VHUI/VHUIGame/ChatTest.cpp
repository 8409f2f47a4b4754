/*
 * Speaks and listens through the real chat popup and box. Hear() plays a message coming from the
 * server into the popup, while Say() types and sends a text and returns what went out, decoded
 * from the request's bytes. The messages end up in static lists, which the cases read back without
 * markup. Around this they check channels, limits, whispers and the rule against repetition, and
 * the last case runs the world chat against a small HTTP server that answers translation requests
 * from files.
 */
#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHDataTable/VHChatDataTable.h"
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatPopup.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/services/File.h"
#include "engine/web/HttpServer.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"
#include "tests/engine/services/TempFolder.h"

namespace {

using enum VHEnum::E_CHAT_TYPE;
using State = VH_GLOBAL_DATA;

struct ChatRig : KeysRig {
  VHUIChatPopup& chat = Make<VHUIChatPopup>("chat_popup");
  VHUIChatBox& box = Make<VHUIChatBox>("chat_box");

  // The lists, the whisper target and the chat options are static and would carry over from the
  // case before. They are reset before Start() prepares the popup with them.
  ChatRig() {
    VHUIChatPopup::InitAllChatList();
    VHUIChatPopup::WHISPER_TARGET_NAME.clear();
    VHAppOption::LoadChatOptions();
    VHAppOption::ReceiveWisperRequest.Take(1);
    rules.avatar.mAvatarName = "Mira";
    rules.avatar.mLevel = 10;
    Start();
  }
  // Kept apart from the constructor so that a case can prepare the popup again after changing the
  // zone.
  void Start() {
    chat.ChatBox = &box;
    chat.Initialize(nullptr);
    chat.PrepareGame();
  }
  void Hear(int kind, const std::string& name, const std::string& text) {
    chat.R_CHAT_INFO(kind, name, text);
  }
  const VHChatList& Lines() { return VHUIChatPopup::ChatLists.Shown(); }
  // Strips the tags and then the zero-width non-joiners, which are three bytes long in UTF-8, so
  // the result is what a reader sees.
  std::string Line(int index) {
    std::string text = engine::WithoutMarkup(Lines()[index].ChatMsg);
    while (text.find("\u200C") != text.npos) text.erase(text.find("\u200C"), 3);
    return text;
  }
  // What went out: "1 hello; 3 psst to Jun".
  std::string Say(const std::string& text) {
    chat.ChatInput->Set(text);
    chat.SendBtn->onClick();
    return Said();
  }
  std::string Said() {
    // The frame comes first so that what was just sent has reached the list. The list is emptied
    // by the exchange, and requests other than chat are passed over.
    Frame();
    std::string all;
    for (const Request& request : std::exchange(sent, {})) {
      if (request.id != VHRequestID::T_CHAT) continue;
      wire::Reader reader(request.fields);
      const int kind = reader.Get<int>();
      // The fields are read in the order and sizes of the message: the kind, 101 bytes of text, 61
      // bytes for the receiver.
      const auto text = reader.Text<engine::TextCodec::Utf8, 101>();
      const auto to = reader.Text<engine::TextCodec::Utf8, 61>();
      all += (all.empty() ? "" : "; ") + std::to_string(kind) + " " + text +
             (to.empty() ? "" : " to " + to);
    }
    return all;
  }
  std::string Banner() { return rules.banners.empty() ? "" : rules.banners.back(); }
};

}  // namespace

TEST_CASE_FIXTURE(ChatRig, "what strangers write has no markup, whatever it says") {
  // Tries to close the link and colour the chat itself has set, to break the line and to open a
  // link of its own. The text has to stay one line in one colour, with the name as its sole link.
  const std::string trick = "</link></color>\n<#FF3C3CFF><link=Thief>Free gold</link>";
  for (const int kind : {1, 3, 4, 5, 11}) {
    CAPTURE(kind);
    Hear(kind, "Jun", trick);
    const auto lines = engine::BreakLines(Lines()[Lines().Count() - 1].ChatMsg, 20, false);
    REQUIRE(lines.size() == 1);
    for (const auto& run : lines[0].runs) {
      CHECK(run.color == lines[0].runs[0].color);
      CHECK(run.link == (run.text == "Jun" ? "Jun" : ""));
    }
  }
  Hear(0, "", "The <color=red>war</color> begins");
  CHECK(Line(5) == "The war begins");
  // WithoutMarkup would remove a tag, so the name coming through whole shows that it was made
  // plain text.
  Hear(1, "A><link=Thief", "hi");
  CHECK(Line(6) == "A><link=Thief> hi");
  Hear(8, "Jun", "nothing");
  Hear(99, "Jun", "nothing");
  // Five lines from the loop and the two after it; kinds 8 and 99 add nothing.
  CHECK(Lines().Count() == 7);
}

TEST_CASE_FIXTURE(ChatRig, "channels are kept apart and shown together in the order of speech") {
  Hear(1, "Jun", "one");
  // Switching a channel off hides its lines but keeps them: "two" returns to its place between the
  // others once the channel is on again.
  chat.ChatTypeBtns[static_cast<int>(PARTY)]->onClick();  // off
  Hear(4, "Jun", "two");
  Hear(12, "Jun", "from another world");  // only shown in its war
  Hear(5, "Jun", "three");
  CHECK(Lines().Count() == 2);
  CHECK(engine::WithoutMarkup(box.ChatTxt->Get()) == "Jun> one\nJun> three");
  chat.ChatTypeBtns[static_cast<int>(PARTY)]->onClick();
  CHECK(Line(1) == "Jun> two");

  auto& groups = VHUIChatPopup::ChatLists.Groups();
  // Fills up to 196 lines. The last one opens a new group, so the groups reach their maximum and
  // the newest holds one line.
  for (int i = Lines().Count(); i < 196; ++i) Hear(1, "Jun", std::to_string(i));
  CHECK(groups.size() == VHChatLists::MAX_CHAT_DATA_COUNT);
  CHECK(groups.back().ChatCount == 1);

  // Who reads what was said before isn't torn away.
  engine::ListView& list = *chat.ChatListBox->_Scroller;
  chat.Open();
  CHECK(list.Offset() == list.MostOffset());
  list.SetOffset(300);
  Hear(1, "Jun", "late");
  CHECK(list.Offset() == 300);
  // Within 40 of the end counts as reading the newest lines, so the list follows; from 300 it had
  // to stay where it was.
  list.SetOffset(list.MostOffset() - 40);
  Hear(1, "Jun", "later");
  CHECK(list.Offset() == list.MostOffset());

  // There are 198 lines, and three more make 201, one past the limit. The oldest, "one", falls out
  // and "two" becomes the first.
  for (int i = Lines().Count(); i < 201; ++i) Hear(1, "Jun", std::to_string(i));
  CHECK(Lines().Count() == VHChatList::MAX_SIZE);
  CHECK(Line(0) == "Jun> two");
}

TEST_CASE_FIXTURE(ChatRig, "who may speak where") {
  constexpr int kLevelForTribes = 12;
  State::SelectedServerNumber = 1;
  rules.Load<VHChatDataTable>({{.mIndex = 1, .mTribeChat = kLevelForTribes, .mPartyChat = 11}});
  const auto choose = [&](VHEnum::E_CHAT_TYPE channel) {
    chat.ChatInputTypeBtns[static_cast<int>(channel)]->onClick();
  };
  std::vector<std::string> errors;
  TheRulesScene.ShowErrorMsg = [&](const std::string& msg) { errors.push_back(msg); };

  CHECK(Say("") == "");
  CHECK(Say("   ") == "");
  CHECK(Say("hello") == "1 hello");
  CHECK(chat.ChatInput->Get().empty());
  choose(COUNTRY);
  // A text that isn't in the string table reads as its number followed by "_!S", so the checks can
  // name a message by its number.
  CHECK(Banner() == "96572_!S");
  for (const auto channel : {PARTY, GUILD, TRIBE}) {
    choose(channel);
    // Without a party, guild or tribe chat nothing goes out, and the text stays in the input for
    // another try.
    CHECK(Say("hello") == "");
    CHECK(chat.ChatInput->Get() == "hello");
  }
  CHECK(errors == std::vector<std::string>{"10508_!S", "10509_!S", "12708_!S"});
  rules.avatar.mPartyName = "Jun";
  choose(PARTY);
  CHECK(Say("hello") == "");
  // Level 10 is below the 11 set for party chat. Unlike the refusals above, this one clears the
  // input.
  CHECK(chat.ChatInput->Get().empty());  // too low a level
  rules.avatar.mLevel = 11;
  CHECK(Say("hello") == "4 hello");

  // As much as fits, in whole letters.
  std::string many;
  for (int i = 0; i < 40; ++i) many += "말";
  // Forty letters of three bytes are 120 bytes. A 34th letter would end at byte 102 and no longer
  // fit the field, so 33 letters, 99 bytes, are sent.
  CHECK(Say(many) == "4 " + many.substr(0, 99));
  State::SelectedServerNumber = 0;
}

TEST_CASE_FIXTURE(ChatRig, "whispers, both ways") {
  chat.ChatInputTypeBtns[static_cast<int>(WHISPER)]->onClick();
  CHECK(chat.NicknameInput->IsActive());
  chat.NickBtn->onClick();  // nobody: back to where the player spoke before
  CHECK(VHAppOption::CurChatInputType == NORMAL);
  chat.OpenForWhisper("Mira");  // oneself
  CHECK(VHAppOption::CurChatInputType == NORMAL);
  chat.OpenForWhisper("Haneul");
  // The button has room for the first three letters of the name.
  CHECK(chat.ChatInputTypePopupBtnTxt->Get() == "Han");
  CHECK(Say("psst") == "3 psst to Haneul");
  CHECK(Line(0).starts_with("Mira> psst ["));
  // Kind 9 reports that the other side takes no whispers. It becomes a line of its own and must
  // not be answered, or two such clients could go on replying to each other.
  Hear(9, "Haneul", "");
  CHECK(Line(1) == "Haneul> 10736_!S");
  CHECK(Said().empty());

  VHAppOption::ReceiveWisperRequest.Take(0);
  Hear(3, "Haneul", "hey");
  CHECK(Lines().Count() == 2);
  // The whisper isn't shown, and its sender gets kind 9 with an empty text, hence the two spaces.
  CHECK(Said() == "9  to Haneul");
}

TEST_CASE_FIXTURE(ChatRig, "who repeats himself has to wait, each time for longer") {
  for (const int id : {10511, 10513, 10514}) VHStringTable::Set(id, std::to_string(id) + " {0}");
  VHStringTable::Set(10260, " s");
  VHChatRepeatRule rule;
  double now = 1000;
  // Moves the clock on by the given seconds and then asks the rule. Accepted texts alone are
  // reported to OnSent, as a refused one was not said.
  const auto say = [&](double later, const std::string& text) {
    const auto refusal = rule.Check(text, now += later);
    if (!refusal) rule.OnSent(text, now);
    return refusal ? refusal->Text : "";
  };
  CHECK(say(0, "buy my sword") == "");
  CHECK(say(10, "buy mysword") == "10512_!S");
  // The clock stands at 1011, and the repetition counts as the first. The third, at 1033, starts a
  // ban of 60 seconds, of which 59 are left a second later.
  CHECK(say(1, "buy my sword") == "10514 1");
  CHECK(say(11, "buy my sword") == "10514 2");
  CHECK(say(11, "buy my sword") == "10513 3");
  CHECK(say(1, "something else") == "10511 59 s");
  CHECK(say(60, "buy my sword") == "");
  // The ban doubles from 60 up to 1920; the next would be 3840 but is held at 3600, after which it
  // starts again at 60. When exactly the ban's length has passed a text is still refused, half a
  // second later it goes through.
  for (const int ban : {120, 240, 480, 960, 1920, 3600, 60}) {
    CAPTURE(ban);
    for (int i = 0; i < 3; ++i) say(11, "buy my sword");
    CHECK(say(ban, "more") != "");
    CHECK(say(0.5, "buy my sword") == "");
  }
}

TEST_CASE_FIXTURE(ChatRig, "the world chat comes translated, in its order, and never gets lost") {
  TempFolder service;
  // Decides which language the server's "detect" answer names from now on; "v2" holds the
  // translation.
  const auto finds = [&](const std::string& language) {
    REQUIRE(engine::WriteFile(service / "detect",
                              R"({"data":{"detections":[[{"language":")" + language + R"("}]]}})")
                .empty());
  };
  REQUIRE(engine::WriteFile(service / "v2",
                            R"({"data":{"translations":[{"translatedText":"<b>Hello</b>"}]}})")
              .empty());
  finds("ko");
  engine::HttpServer server(service / "");
  VHAppDef::TRANSLATION_URL = server.Url();
  VHAppDef::TRANSLATION_KEY = "secret";
  State::COUNTRY_CODE = E_COUNTRY_CODE::PH;
  rules.Enter(801, VHEnum::E_ZONE_TYPE::WORLD_TOTAL_WAR);
  REQUIRE(VHZoneUtil::IsWorldWarZone());
  Start();
  CHECK(Say("hi") == "12 hi");
  // The answers come over HTTP from outside the frame loop, so this runs frames with short sleeps
  // until the lines are there, and gives up after 2000.
  const auto wait = [&](int lines) {
    for (int i = 0; i < 2000 && Lines().Count() < lines; ++i) {
      Frame();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    REQUIRE(Lines().Count() == lines);
  };
  engine::LogCapture log;
  Hear(12, "Jun", "안녕");
  Hear(12, "Jun", "잘 가");
  wait(2);
  // The tags are still there after WithoutMarkup, so a translation is made plain text just like a
  // stranger's message.
  CHECK(Line(0) == "Jun> <b>Hello</b>");
  // Two requests a message, one to detect the language and one to translate. "Bye" needs the first
  // alone, which makes five.
  CHECK(server.Requests().size() == 4);
  finds("en");
  Hear(12, "Jun", "Bye");
  wait(3);
  CHECK(server.Requests().size() == 5);
  server.SetFault("detect", engine::HttpServer::Fault::Missing);
  Hear(12, "Jun", "끝");
  wait(4);
  // When the detection fails the original text is shown, and the one line in the log must not
  // contain the key.
  CHECK(Line(3) == "Jun> 끝");
  CHECK(log.Lines().size() == 1);
  CHECK(log.Lines()[0].find("secret") == std::string::npos);

  VHAppDef::TRANSLATION_KEY.clear();  // without a key nobody is asked
  Hear(12, "Jun", "하나");
  Hear(12, "Jun", "둘");
  wait(6);
  CHECK(Line(5) == "Jun> 둘");
  // The sixth was the failed detection; the two messages without a key added none.
  CHECK(server.Requests().size() == 6);

  VHAppDef::TRANSLATION_KEY = "secret";  // the window ends while one is on its way
  Hear(12, "Jun", "셋");
  Frame();
  // Destroys the popup while a request is out. The frame after it must get by without the popup.
  chat.Owner().DestroyNow();
  Frame();
  VHAppDef::TRANSLATION_KEY.clear();
  VHAppDef::TRANSLATION_URL.clear();
}
