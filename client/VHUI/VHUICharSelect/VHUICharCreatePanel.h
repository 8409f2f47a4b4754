#pragma once

#include <array>

#include "client/VHUI/VHUICharSelect/VHUICharCreateView.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "engine/ui/InputField.h"

// Designs a new character: first its tribe, then looks, weapon and name. Also gives other looks to
// a character that exists; tribe, weapon and name then stay. The choices count from 0, -1 is none.
class VHUICharCreatePanel : public VHUIPanel {
 public:
  using Arrows = std::array<engine::Ref<VHUIButton>, 2>;  // one back, one on
  using Sprites = std::vector<engine::AssetRef<engine::Sprite>>;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override;

  void Initialize(VHUICharCreateView* view) { _CharCreateView = view; }
  void Activate(int charSlotIndex, int tribeIndex);
  void ActivateForReAvatar(int charSlotIndex, int tribeIndex);  // the tribe from 1
  void Deactivate() { Owner().SetActive(false); }

  void InitInfo();
  void ResetInfo(int charSlotIndex);
  void SetTribe(int tribe);
  void SetGender(int gender);
  void SetHead(int head);
  void SetFace(int face);
  void SetWeapon(int weapon);
  void SetTribeAndWeaponInfo();
  void ResetCCViewPC();
  void SetCCViewPCEquipItem(int slot, int item);
  bool T_CREATE_AVATAR();

  engine::Ref<engine::GameObject> _TribeSelectPanel;
  std::array<engine::Ref<VHUIButton>, 3> _TribeBtns, _TribeSelectBtns;
  engine::Ref<VHUIButton> _TribeSelectBackBtn;
  std::array<engine::Ref<engine::Text>, 3> _TribeSelectTxts;
  std::array<engine::Ref<engine::Image>, 3> _TribeSelectImgs;
  Arrows _GenderBtns, _HeadBtns, _FaceBtns, _WeaponBtns;
  engine::Ref<VHUIButton> _CharCreateBtn, _BackBtn, _ReCharCreateBtn;
  engine::Ref<engine::Text> _GenderTxt, _HeadTxt, _FaceTxt, _WeaponTxt;
  engine::Ref<engine::InputField> _InputName;
  engine::Ref<engine::Text> _TribeInfoTitle;
  std::array<engine::Ref<engine::Text>, 8> _TribeInfoTxts;
  std::array<engine::Ref<engine::Image>, 4> _SkillImgs;
  Sprites _SkillSprite_Jungpa, _SkillSprite_Sapa, _SkillSprite_Magyo;  // four for each weapon
  engine::Ref<engine::Image> _changeTribeBlockImg;  // over what stays in a change of looks

  int _CharSlotIndex = -1;
  int _TribeIndex = -1, _GenderIndex = -1, _HeadIndex = -1, _FaceIndex = -1, _WeaponIndex = -1;
  engine::Ref<VHUICharCreateView> _CharCreateView;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_CREATE_AVATAR_OK(int result);
  void R_CHANGE_AVATAR_SHAPE_OK(int result);

  void OnTribeBtnClick(int tribe);
  void OnGenderBtnClick(int step);
  void OnHeadBtnClick(int step);
  void OnFaceBtnClick(int step);
  void OnWeaponBtnClick(int step);
  void OnTypingNickname(const std::string& text);
  void OnCharCreateBtnClick();
  void OnReCharBtnClick();
  void OnTribeSelectBackBtnClick();
  void OnBackBtnClick();

  void ChangeOnlyLooks(bool on);  // or everything
  void ChooseWeapon(int weapon);
  void ZoomToFace();
};
