#pragma once

#include "client/VHDefine/VHStrID.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectCharBtn.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectView.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "engine/ui/InputField.h"

// Lists the account's characters and shows the selected one, which can enter the game, be deleted,
// and get another name or other looks.
class VHUICharSelectPanel : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Initialize(VHUICharSelectView* view) { _CharSelectView = view; }
  void Activate();
  void Deactivate() { Owner().SetActive(false); }

  void ResetInfo();
  void SelectCharSlot(int slot);  // a free one stands for the first that is filled
  void OnCharSelectBtnClick(int slot);
  void RefreshChangeBtnInfo();
  engine::Task<> UpdateCharDeleteRemainTime();
  void EnableCharDeleteCancelBtn() { ShowCancelBtn(true, 10372_str); }
  void DisableCharDeleteCancelBtn();
  engine::Task<> BlockWhileAnim(float duration);  // seconds without input
  void ResetBlockImage();
  bool T_DELETE_AVATAR(int slotIndex);  // the same request deletes and cancels

  engine::Ref<engine::GameObject> _NormalCharGrp, _DeleteCharBtnObj;  // one of them shows
  engine::Ref<engine::Image> _BlockImg;
  std::vector<engine::AssetRef<engine::Sprite>> _TribeSpriteBgs;  // tribe by tribe
  engine::Ref<engine::Image> _TribeBgImg, _TribeImg;
  std::vector<engine::Ref<engine::Text>> _CharInfoTxts;  // tribe, level, guild, –, place
  engine::Ref<VHUIButton> _CharDeleteBtn, _CharDeletCancelBtn;
  engine::Ref<engine::Text> _CharDeletCancelBtnLbl;
  engine::Ref<VHUIButton> _CharNameChangeBtn, _CharAvatarChangeBtn;
  engine::Ref<engine::GameObject> _CharReNameRoot;
  engine::Ref<engine::InputField> _ReNameInputField;
  engine::Ref<VHUIButton> _ReNameConfirmBtn, _ReNameCancelBtn;
  engine::Ref<VHUIButton> _StartGameBtn, _BackBtn;
  std::vector<engine::Ref<VHUICharSelectCharBtn>> _InfoPanels;  // slot by slot
  engine::Ref<VHUICharSelectView> _CharSelectView;
  int _SelectedCharSlotIndex = -1;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_DELETE_AVATAR_OK(int deleteTime);
  void R_CHANGE_AVATAR_NAME_OK(int result);

  void OnStartGameBtnClick();
  void OnBackBtnClick();
  void OnCharDeleteBtnClick();
  void OnCharDeleteCancelBtnClick();
  void OnClickReNameItem();
  void OnClickReAvatarItem();
  void OnReNameConfirmBtnClick();
  void OnRenameCancelBtn();

  void ShowAvatar(const G_AVATAR_INFO& avatar);
  void ShowDeletion(std::string_view msg);  // at the selected slot
  void ShowCancelBtn(bool enabled, int textID);
  void ShowReName(bool on);

  engine::TaskHandle _CharDeleteTimeUpdateRoutine;
};
