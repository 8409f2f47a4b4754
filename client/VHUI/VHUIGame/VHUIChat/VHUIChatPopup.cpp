/*
 * Runs the chat window: it chooses which channels are shown and which one is spoken on, sends what
 * the player types, and turns incoming messages into coloured lines. Messages arrive in
 * R_CHAT_INFO, go through AddChat into the static ChatLists, and from there to the list box and
 * the HUD's box. Initialize has to run before PrepareGame, because it wires the controls and finds
 * out whether this is the world war zone, where only the COUNTRY channel may be used. The chosen
 * channels live in the app options, so they outlast the window.
 */
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatPopup.h"

#include <algorithm>

#include "client/VHApp/VHAppOption.h"
#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDefine/E_BRODCAST_MSG_TYPE.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/base/TextBreaks.h"

COMPONENT(VHUIChatPopup);

using engine::Format;
using enum VHEnum::E_CHAT_TYPE;
using Options = VHAppOption;

namespace {

// MAX is also the length of the per-channel arrays, so loops up to it stay within them.
constexpr int kNumChannels = static_cast<int>(MAX);
constexpr const char* kWhisperColor = "FF5494FF";
constexpr const char* kWorldColor = "81C147FF";
constexpr int kOnlyWorldHere = 96106_str, kNoWorldHere = 96572_str;

void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

bool IsMe(const std::string& nickname) {
  return nickname == VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName;
}

bool Send(int kind, const std::string& text, const std::string& to) {
  return VH_NETWORK_OBJECT::Instance().T_CHAT(kind, text, to);
}

}  // namespace

void VHUIChatPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(BGBlock));
  f(FIELD(ChatListBox));
  f(FIELD(CloseBtn));
  f(FIELD(ChatInput));
  f(FIELD(SendBtn));
  f(FIELD(NicknameInput));
  f(FIELD(NickBtn));
  f(FIELD(ChatTypeBtns));
  f(FIELD(ChatTypeCheckImgs));
  f(FIELD(ChatInputTypePopupBtn));
  f(FIELD(ChatInputTypePopupBtnTxt));
  f(FIELD(ChatInputTypePopupObj));
  f(FIELD(ChatInputTypeBtns));
}

// ---- The window's life

void VHUIChatPopup::OnCreated() {
  VHMessenger<int, std::string, std::string>::RegisterListener(
      VHMsnLRT::ADD_LISTENER, VHMsgID::R_CHAT_INFO, {this, &VHUIChatPopup::R_CHAT_INFO});
}

void VHUIChatPopup::OnDestroyed() {
  // The translator's callback holds this window's pointer, so its task has to end before the
  // window is gone.
  _Translator.Stop();
  VHMessenger<int, std::string, std::string>::RegisterListener(
      VHMsnLRT::REMOVE_LISTENER, VHMsgID::R_CHAT_INFO, {this, &VHUIChatPopup::R_CHAT_INFO});
}

bool VHUIChatPopup::OnABB() {
  Close();
  return true;
}

void VHUIChatPopup::Initialize(IVHUIChatPopupOwner* owner) {
  _Owner = owner;
  // Read once and kept; the channel rules below all depend on it, so a change of zone needs
  // another Initialize.
  _IsWorldWarZone = VHZoneUtil::IsWorldWarZone();
  Owner().SetActive(true);
  BGBlock->SetActive(false);
  ChatInput->Set("");
  NicknameInput->Set("");

  CloseBtn->onClick = [this] { Close(); };
  SendBtn->onClick = [this] { OnSendBtnClick(); };
  ChatInput->on_submit = [this](const auto&) { OnSendBtnClick(); };
  ChatInputTypePopupBtn->onClick = [this] { OnChatInputTypePopupBtnClick(); };
  NicknameInput->on_end_edit = [this](const auto& text) { OnNicknameInputFieldEndEdit(text); };
  NickBtn->onClick = [this] { OnNicknameInputFieldEndEdit(NicknameInput->Get()); };
  NicknameInput->on_changed = [](const auto&) {
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TEXT_INPUT_SOUND);
  };
  ChatInput->on_changed = [this](const std::string& text) {
    const std::string sendable = VHChatRules::Cut(text);
    // A text that is too long is put back in its cut form, and this call ends without the typing
    // sound.
    if (sendable != text) return ChatInput->Set(sendable);
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TEXT_INPUT_SOUND);
  };
  for (int i = 0; i < kNumChannels; ++i) {
    const auto channel = static_cast<E_CHAT_TYPE>(i);
    ChatTypeBtns[i]->onClick = [=, this] { OnChatTypeBtnClick(channel); };
    ChatInputTypeBtns[i]->onClick = [=, this] { OnChatInputTypeBtnClick(channel); };
    ChatTypeCheckImgs[i]->SetActive(CheckCurChatFlag(channel));
  }
  ChatInputTypePopupObj->SetActive(false);
  ShowNicknameInput(false);
  ChatListBox->OnNicknameClick = [this](const auto& nickname) { OnNicknameClick(nickname); };
}

void VHUIChatPopup::PrepareGame() {
  // The list box keeps a pointer to this vector, which is static and so outlives the window.
  ChatListBox->ResetList(ChatLists.Groups());
  if (_IsWorldWarZone) {
    SetCurChatInputType(COUNTRY);
    _Translator.RunChatTranslationAsync([this](const auto& nickname, const auto& message) {
      AddChat(COUNTRY, nickname, engine::AsMarkup(message), kWorldColor);
    });
  } else {
    // COUNTRY can't be spoken on outside the war zone. A player whose saved channel is still
    // COUNTRY gets back the one used before it.
    const bool comesFromWar = Options::CurChatInputType == COUNTRY;
    SetCurChatInputType(comesFromWar ? Options::PrevChatInputType : Options::CurChatInputType);
  }
  // Forced, because the flag may already be set from an earlier session: the lists must still be
  // rebuilt for the zone's rules.
  SetChatTypeBtnActive(Options::CurChatInputType, true, true);
  if (Options::CurChatInputType != WHISPER) return;
  // Without a target the name field opens to ask for one; with a target, its name replaces the
  // channel's on the button.
  ShowNicknameInput(WHISPER_TARGET_NAME.empty());
  SetWhisperTargetName(WHISPER_TARGET_NAME);
}

void VHUIChatPopup::Open() {
  Owner().SetActive(true);
  ChatListBox->UpdateListBox(true);
}

void VHUIChatPopup::OpenForWhisper(const std::string& nickname) {
  Owner().SetActive(true);
  OnNicknameClick(nickname);
  ChatListBox->UpdateListBox(true);
}

void VHUIChatPopup::Close() {
  // The owner hears of it first, while the window is still active. Only the object is switched
  // off; the message listener stays registered until OnDestroyed.
  if (_Owner) _Owner->OnChatPopupClose();
  Owner().SetActive(false);
}

void VHUIChatPopup::ActivateBGBlock(bool val) {
  BGBlock->SetActive(val);
}

// ---- Channels

bool VHUIChatPopup::CheckCurChatFlag(E_CHAT_TYPE chatType) const {
  // Keeps NONE and MAX out of the shift below, where a negative count would be undefined.
  if (chatType <= NONE || chatType >= MAX) return false;
  // The zone overrules the saved flags: inside the war zone only COUNTRY is shown, outside it
  // COUNTRY never is.
  if (_IsWorldWarZone || chatType == COUNTRY) return _IsWorldWarZone && chatType == COUNTRY;
  // One bit for each channel: with flags 5, the channel of value 2 gives 1 and is shown, the
  // channel of value 1 gives 0 and is hidden.
  return Options::CurChatFlags >> static_cast<int>(chatType) & 1;
}

void VHUIChatPopup::SetChatTypeBtnActive(E_CHAT_TYPE chatType, bool on, bool forcedly) {
  ChatTypeCheckImgs[static_cast<int>(chatType)]->SetActive(on);
  // The check mark is set before this return, so it is right even when the flag doesn't change and
  // the costly rebuild is skipped.
  if (on == CheckCurChatFlag(chatType) && !forcedly) return;
  const int flag = 1 << static_cast<int>(chatType);
  // For a channel of value 1 the flag is 2: switching it on turns 5 into 7, switching it off turns
  // 7 back into 5.
  Options::CurChatFlags = on ? Options::CurChatFlags | flag : Options::CurChatFlags & ~flag;
  UpdateChatListBox();
}

void VHUIChatPopup::SetCurChatInputType(E_CHAT_TYPE chatType) {
  const auto last = Options::CurChatInputType;
  // Whisper and COUNTRY are never remembered here, so that the channel to fall back on is one that
  // needs neither a target nor the war zone.
  if (last != WHISPER && last != COUNTRY) Options::PrevChatInputType = last;
  Options::CurChatInputType = chatType;
  ChatInputTypePopupBtnTxt->Set(VHStringTable::Get(VHChatRules::Of(chatType).Name));
}

void VHUIChatPopup::SetWhisperTargetName(const std::string& name) {
  constexpr int CHAT_WHISPER_CUT = 3;  // letters that the button has room for
  WHISPER_TARGET_NAME = name;
  // An empty name clears the target but leaves the channel's name on the button.
  if (name.empty()) return;
  std::size_t end = 0;
  // Goes by whole letters and not by bytes, so that a multi-byte letter isn't cut in half:
  // "Abcdef" becomes "Abc".
  for (int i = 0; i < CHAT_WHISPER_CUT && end < name.size(); ++i)
    end = engine::NextLetter(name, end);
  ChatInputTypePopupBtnTxt->Set(engine::AsMarkup(name.substr(0, end)));
}

void VHUIChatPopup::OnNicknameClick(const std::string& nickname) {
  if (_IsWorldWarZone || nickname.empty() || IsMe(nickname)) return;
  ChatInputTypePopupObj->SetActive(false);
  ShowNicknameInput(false);
  // This writes the channel's name on the button, so SetWhisperTargetName has to come later to put
  // the player's name over it.
  SetCurChatInputType(WHISPER);
  SetChatTypeBtnActive(WHISPER, true, false);
  SetWhisperTargetName(nickname);
}

void VHUIChatPopup::OnChatTypeBtnClick(E_CHAT_TYPE chatType) {
  if (_IsWorldWarZone) {
    if (chatType != COUNTRY) Tell(kOnlyWorldHere);
  } else if (chatType == COUNTRY) {
    Tell(kNoWorldHere);
  } else {
    SetChatTypeBtnActive(chatType, !CheckCurChatFlag(chatType), false);
  }
}

void VHUIChatPopup::OnChatInputTypePopupBtnClick() {
  if (_IsWorldWarZone) return Tell(kOnlyWorldHere);
  ChatInputTypePopupObj->SetActive(!ChatInputTypePopupObj->IsActiveSelf());
}

void VHUIChatPopup::OnChatInputTypeBtnClick(E_CHAT_TYPE chatType) {
  // Refuses both mismatches at once: another channel inside the war zone, and COUNTRY outside it.
  if (_IsWorldWarZone != (chatType == COUNTRY))
    return Tell(_IsWorldWarZone ? kOnlyWorldHere : kNoWorldHere);
  ChatInputTypePopupObj->SetActive(false);
  SetCurChatInputType(chatType);
  // Speaking on a channel also shows it, or the player wouldn't see the talk there.
  SetChatTypeBtnActive(chatType, true, false);
  if (chatType == WHISPER) NicknameInput->Set(WHISPER_TARGET_NAME);
  ShowNicknameInput(chatType == WHISPER);
}

void VHUIChatPopup::OnNicknameInputFieldEndEdit(const std::string& text) {
  ShowNicknameInput(false);
  const std::string name(engine::Trim(text));
  SetWhisperTargetName(name);
  // No name means no whisper, so input returns to the last ordinary channel, which also renews the
  // button's text.
  if (name.empty()) SetCurChatInputType(Options::PrevChatInputType);
}

// ---- Sending

void VHUIChatPopup::OnSendBtnClick() {
  const auto channel = Options::CurChatInputType;
  std::string text = ChatInput->Get();
  if (text.find_first_not_of(' ') == text.npos) return;

  const double now = engine::TheClock().RealTime();
  auto refusal = VHChatRules::Check(channel, WHISPER_TARGET_NAME, text);
  // Repeats are checked on NORMAL alone, and only for a text that passed the general rules.
  if (!refusal && channel == NORMAL) refusal = _RepeatRule.Check(text, now);
  if (refusal) {
    // A refusal may empty the field, then shows an error, a plain notice or, with no text,
    // nothing. In each case nothing is sent.
    if (refusal->EmptiesField) ChatInput->Set("");
    if (refusal->IsError) return TheRulesScene.ShowErrorMsg(refusal->Text);
    if (!refusal->Text.empty()) TheRulesScene.ShowCommonMsg(refusal->Text);
    return;
  }
  text = VHChatRules::Cut(text);  // its banned words may have been replaced by longer ones
  // When sending fails the field keeps its text for another try, and the repeat rule doesn't count
  // it.
  if (!Send(VHChatRules::Of(channel).WireKind, text, WHISPER_TARGET_NAME)) return;
  if (channel == NORMAL) _RepeatRule.OnSent(text, now);
  // The player's own whisper is put into the list here, under their own name; for the other
  // channels this method adds no line.
  if (channel == WHISPER) AddWhisper(VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName, text);
  ChatInput->Set("");
}

// ---- What is said

void VHUIChatPopup::R_CHAT_INFO(int netChatType, std::string avatarName, std::string message) {
  constexpr int kWhisper = 3, kSystem = 7, kRefusedWhisper = 9, kTribe = 11, kWorld = 12;
  static constexpr struct {
    int kind;
    E_CHAT_TYPE channel;
    const char* color;
    bool isByPlayer = true;  // else the server's own words, which may have markup
  } kKinds[] = {{0, NORMAL, "7884FFFF", false},
                {1, NORMAL, "FFFFFFFF"},
                {2, NORMAL, "FFFFFFFF"},
                {kWhisper, WHISPER, kWhisperColor},
                {4, PARTY, "41E2FFFF"},
                {5, GUILD, "9FFF74FF"},
                {6, NORMAL, "FF3C3CFF", false},
                {kSystem, NORMAL, "7884FFFF", false},
                {kRefusedWhisper, WHISPER, kWhisperColor, false},
                {10, NORMAL, "FFAD31FF", false},
                {kTribe, TRIBE, "EF81FFFF"},
                {kWorld, COUNTRY, kWorldColor}};
  const auto* kind = std::ranges::find(kKinds, netChatType, [](const auto& k) { return k.kind; });
  // Kinds that the table doesn't list are dropped without a trace.
  if (kind == std::end(kKinds)) return;

  if (netChatType == kWhisper) {
    // A player who has whispers switched off sees nothing, and the sender gets a refusal of kind 9
    // in return.
    if (Options::ReceiveWisperRequest != 0) return AddWhisper(avatarName, message);
    Send(kRefusedWhisper, "", avatarName);
    return;
  }
  // Goes on raw, since the translator needs plain text; its callback in PrepareGame makes the
  // markup and calls AddChat later. Outside the war zone the line goes on below and is stored
  // without being shown.
  if (netChatType == kWorld && _IsWorldWarZone) return _Translator.Add(avatarName, message);
  // The refusal's text comes from the client's own string table, whatever the message holds.
  if (netChatType == kRefusedWhisper) message = VHStringTable::Get(10736_str);
  // Turns a player's words into harmless display text, so that tags typed by them aren't obeyed.
  // Whispers have left by now, because AddWhisper does this itself and doing it twice would spoil
  // the text.
  if (kind->isByPlayer) message = engine::AsMarkup(message);
  if (netChatType == kSystem) VHUIScene::Current()->ShowSystemMsg(message);
  const VH_BROADCAST_MSG_DATA* call = nullptr;
  // A tribe message is also announced as a broadcast if the table has a row for it; the chat line
  // follows in either case.
  if (netChatType == kTribe &&
      VHBroadcastMsgTable::TRY_GET_BROADCAST_MESSAGE_DATA(VHEnum::TRIBE_CALL, call))
    VHUIScene::Current()->ShowBroadcastMsg(call, {message});
  AddChat(kind->channel, avatarName, message, kind->color);
}

void VHUIChatPopup::AddWhisper(const std::string& nickname, const std::string& message) {
  // Whole minutes since midnight: 14:05 is 845, which splits into 845 / 60 = 14 and 845 % 60 = 5.
  const auto minutes =
      static_cast<int>(engine::DateTime::Now().TimeOfDay() / std::chrono::minutes(1));
  AddChat(WHISPER, nickname,
          Format("{0} [{1:D2}:{2:D2}]", engine::AsMarkup(message), minutes / 60, minutes % 60),
          kWhisperColor);
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::WHISPER);
}

void VHUIChatPopup::AddChat(E_CHAT_TYPE chatType, const std::string& nickname,
                            const std::string& message, const char* color) {
  // The colour opened here is closed after the message, so it covers both name and text.
  std::string line = Format("<#{0}>", color);
  const std::string shown = engine::AsMarkup(nickname);
  // Other names become links that carry the name itself, which the list box reads back on a tap to
  // begin a whisper.
  if (nickname.find_first_of("<>\"\n") != nickname.npos)  // no name that a link could carry
    line += shown + "> ";
  else if (!nickname.empty())
    line += Format("<link={0}>{0}</link>> ", nickname);
  line += message + "</color>";

  const bool isShown = CheckCurChatFlag(chatType);
  // Lines of hidden channels are handed over too; only the redrawing is skipped for them.
  ChatLists.Add(chatType, line, isShown);
  if (!isShown) return;
  // Not forced, so a player who has scrolled up to read stays there.
  ChatListBox->UpdateListBox(false);
  if (ChatBox) ChatBox->UpdateChatText();
}

void VHUIChatPopup::UpdateChatListBox() {
  // Which lines are shown has changed as a whole, so an old scroll position means nothing and the
  // list goes to its end.
  ChatLists.Rebuild([this](E_CHAT_TYPE channel) { return CheckCurChatFlag(channel); });
  ChatListBox->UpdateListBox(true);
  if (ChatBox) ChatBox->UpdateChatText();
}
