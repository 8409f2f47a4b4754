#pragma once

#include <array>
#include <string>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDefine/E_CHAT_TYPE.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"
#include "client/VHUI/VHUIGame/VHUIChat/VHChatRules.h"
#include "client/VHUI/VHUIGame/VHUIChat/VHChatTranslator.h"
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatBox.h"
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatListBox.h"
#include "engine/ui/InputField.h"

class IVHUIChatPopupOwner {
 public:
  virtual void OnChatPopupClose() = 0;

 protected:
  ~IVHUIChatPopupOwner() = default;
};

// The chat window: what is said on the channels that the player wants to see, and a line to speak
// on one of them. It listens while it is closed, too.
class VHUIChatPopup : public VHUIWindow, public VHListener {
 public:
  using E_CHAT_TYPE = VHEnum::E_CHAT_TYPE;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDestroyed() override;
  bool OnABB() override;

  void Initialize(IVHUIChatPopupOwner* owner);
  void PrepareGame();
  void Open();
  void OpenForWhisper(const std::string& nickname);
  void Close();
  void ActivateBGBlock(bool val);

  // What was said and whom the player whispers to outlive the window.
  static inline VHChatLists ChatLists;
  static inline std::string WHISPER_TARGET_NAME;
  static void InitAllChatList() {  // the player goes to another world, or as another character
    ChatLists.Clear();
    WHISPER_TARGET_NAME.clear();
  }

  bool CheckCurChatFlag(E_CHAT_TYPE chatType) const;  // whether the channel is shown
  void R_CHAT_INFO(int netChatType, std::string avatarName, std::string message);

  engine::Ref<engine::GameObject> BGBlock;
  engine::Ref<VHUIChatBox> ChatBox;  // by the HUD
  engine::Ref<VHUIChatListBox> ChatListBox;
  engine::Ref<VHUIButton> CloseBtn, SendBtn, NickBtn, ChatInputTypePopupBtn;
  engine::Ref<engine::InputField> ChatInput, NicknameInput;
  engine::Ref<engine::Text> ChatInputTypePopupBtnTxt;
  engine::Ref<engine::GameObject> ChatInputTypePopupObj;
  template <class T>
  using ForEachChannel = std::array<engine::Ref<T>, static_cast<std::size_t>(E_CHAT_TYPE::MAX)>;
  ForEachChannel<VHUIButton> ChatTypeBtns, ChatInputTypeBtns;
  ForEachChannel<engine::GameObject> ChatTypeCheckImgs;

 private:
  void SetChatTypeBtnActive(E_CHAT_TYPE chatType, bool on, bool forcedly);
  void SetCurChatInputType(E_CHAT_TYPE chatType);
  void SetWhisperTargetName(const std::string& name);
  void UpdateChatListBox();
  void ShowNicknameInput(bool val) { NicknameInput->Owner().SetActive(val); }

  void OnNicknameClick(const std::string& nickname);
  void OnChatTypeBtnClick(E_CHAT_TYPE chatType);
  void OnChatInputTypePopupBtnClick();
  void OnChatInputTypeBtnClick(E_CHAT_TYPE chatType);
  void OnNicknameInputFieldEndEdit(const std::string& text);
  void OnSendBtnClick();

  void AddWhisper(const std::string& nickname, const std::string& message);
  void AddChat(E_CHAT_TYPE chatType, const std::string& nickname, const std::string& message,
               const char* color);

  IVHUIChatPopupOwner* _Owner = nullptr;
  bool _IsWorldWarZone = false;
  VHChatRepeatRule _RepeatRule;
  VHChatTranslator _Translator;
};
