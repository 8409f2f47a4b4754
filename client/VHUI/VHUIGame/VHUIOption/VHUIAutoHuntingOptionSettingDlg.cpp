/*
 * Lets the player set up automatic hunting and keeps the dialog in step with the server's list of
 * slots. Toggles and remove buttons hand their change to Send, which holds the latest value for
 * each slot until the network object accepts it. A skill picked in the popup is requested
 * directly, so that a failure can be shown. Answers come back to R_SET_AUTO_HUNT_INFO_OK, which
 * updates the device's options and the widgets without raising their actions. The potion shares
 * stay in the dialog until OnDisabled.
 */
#include "client/VHUI/VHUIGame/VHUIOption/VHUIAutoHuntingOptionSettingDlg.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>

#include "client/VHApp/VHAppOption.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"
#include "engine/scene/Engine.h"

COMPONENT(VHUIOptionSkillListPopup);
COMPONENT(VHUIAutoHuntingOptionSettingDlg);

using Dlg = VHUIAutoHuntingOptionSettingDlg;
using Popup = VHUIOptionSkillListPopup;
using State = VH_GLOBAL_DATA;

static VH_NETWORK_OBJECT& Net() {
  return VH_NETWORK_OBJECT::Instance();
}

// Changes that the server hasn't got yet, by slot: it takes one after the other.
static std::map<int, std::function<bool()>> unsent;
// The one running SendAll, if there is one. It is kept outside the dialog so that closing doesn't
// stop it.
static engine::TaskHandle sending;

static engine::Task<> SendAll() {
  while (Net().IsSocketAlive()) {
    // Each change reports whether it was sent. Those that were leave the map, and the others are
    // tried again in the next frame.
    std::erase_if(unsent, [](const auto& change) { return change.second(); });
    if (unsent.empty()) co_return;
    co_await engine::NextFrame();
  }
  unsent.clear();  // what a zone doesn't hear isn't for the next one
}

// At once, or as soon as the last change is answered; also when the dialog has closed.
static void Send(int slot, std::function<bool()> change) {
  // Replaces a change of the same slot that still waits. Turning slot 8 on and then off before the
  // network is free sends only the off.
  unsent[slot] = std::move(change);
  if (!sending.IsRunning()) sending = engine::Engine::Get().StartTask(SendAll());
}
static void Send(int slot, int value) {
  Send(slot, [=] { return Net().T_SET_AUTO_HUNT_INFO(slot, value); });
}

// The server's shares of life and mana below which potions are taken.
static std::array<int, 2> StoredPercents() {
  const auto& me = State::CUR_AVATAR();
  return {std::clamp(me.mAutoRecoveryLifeRatio, 0, 100),
          std::clamp(me.mAutoRecoveryManaRatio, 0, 100)};
}

// Single and multi skills lie side by side for weapons 1 to 3, filling slots 0 to 5. Weapon 2 with
// Multi gives 2 * 2 - 2 + 1 = 3. Another weapon has no slot and gives -1, which callers must check
// before indexing. None would give the single slot, so it has to be ruled out separately.
int Dlg::SlotOf(Popup::E_Select_Type type) {
  const int weapon = State::CUR_AVATAR().mWeapon;
  return IsBetween(weapon, 1, 3) ? 2 * weapon - 2 + (type == Popup::Multi) : -1;
}

// ---- The list of skills

void Popup::Fields(engine::FieldVisitor& f) {
  f(FIELD(CloseBtn));
  f(FIELD(Scroller));
  f(FIELD(Row));
  f(FIELD(EmptyObj));
  f(FIELD(CellSize));
  f(FIELD(NumberOfCellsPerRow));
}

void Popup::OnCreated() {
  CloseBtn->onClick = [this] { Owner().SetActive(false); };
  Scroller->SetSource(this);
}

void Popup::Listen(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::UI_AUTO_HUNTING_REGISTER_SKILL,
                                     {this, &Popup::UI_AUTO_HUNTING_REGISTER_SKILL});
}

void Popup::Reset() {
  CurrSelectAutoHuntingSkillSlotIndex = None;
  Owner().SetActive(false);
}

void Popup::Open(E_Select_Type type) {
  // Set before Reload, because GetCellView hands it on to the cells.
  CurrSelectAutoHuntingSkillSlotIndex = type;
  AttackSkillList.clear();
  const auto& me = State::CUR_AVATAR();
  for (const auto& learned : me.mSkillInfo) {
    const int skill = learned[0];
    const VH_SKILL_DATA* row = nullptr;
    // Keeps learned skills that the table knows, that attack with the weapon in hand and that fit
    // the type: subtypes 2 and 3 for one target, 4 for many. A skill number of 0 or less is passed
    // over.
    if (skill <= 0 || !VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row) ||
        !VHSkillUtil::IsThisWeaponAttackSkill(skill, me.PureTribe(), me.mWeapon) ||
        !(type == Single ? IsOneOf(row->mSubType, 2, 3) : row->mSubType == 4))
      continue;
    const VHHotKeyChoice choice{skill, true};
    // A skill learned in two entries is offered once.
    if (!std::ranges::count(AttackSkillList, choice)) AttackSkillList.push_back(choice);
  }
  // Activating the popup also registers its listener through OnEnabled, so it hears choices only
  // while it is shown.
  Owner().SetActive(true);
  EmptyObj->SetActive(AttackSkillList.empty());
  Scroller->Reload();
}

int Popup::GetNumberOfCells() {
  // Rounds up, so that a last row that isn't full still counts: 5 skills at 2 per row give (5 + 2
  // - 1) / 2 = 3, and no skills give 1 / 2 = 0. NumberOfCellsPerRow must be above 0.
  return static_cast<int>(AttackSkillList.size() + NumberOfCellsPerRow - 1) / NumberOfCellsPerRow;
}

engine::Component* Popup::GetCellView(int row) {
  VHUIHotKeyRegisterDlgCellView* view = Scroller->TakeRow(Row);
  // The second argument is the row's first skill: with 2 per row, row 2 starts at skill 4.
  view->SetItem(AttackSkillList, row * NumberOfCellsPerRow, CurrSelectAutoHuntingSkillSlotIndex);
  return view;
}

void Popup::UI_AUTO_HUNTING_REGISTER_SKILL(int skill) {
  // Worked out now and not in Open, so a weapon changed in between leads to the slot of the new
  // one.
  const int slot = Dlg::SlotOf(CurrSelectAutoHuntingSkillSlotIndex);
  if (CurrSelectAutoHuntingSkillSlotIndex == None || slot < 0) return;
  if (State::CUR_AVATAR().mAutoHuntInfo[slot] == skill)
    return VHUIScene::Current()->ShowErrorMsg(VHStringTable::Get(100339_str));
  // Sent without the queue. When that fails the popup stays open for another try; the skill's
  // picture changes only with the server's answer.
  if (!Net().T_SET_AUTO_HUNT_INFO(slot, skill))
    return VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(VHStrID::FAIL_SEND_PACKET));
  Owner().SetActive(false);
}

// ---- The dialog

void Dlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(UIOptions), NUM_ROWS);
  f(FIELD(HPPositionSlider));
  f(FIELD(MPPositionSlider));
  f(FIELD(HPPositionSliderShowLabel));
  f(FIELD(MPPositionSliderShowLabel));
  f(FIELD(OneTargetSkillBtn));
  f(FIELD(OneTargetSkillRemoveBtn));
  f(FIELD(MultiTargetSkillBtn));
  f(FIELD(MultiTargetSkillRemoveBtn));
  f(FIELD(CloseBtn));
  f(FIELD(OneTargetSkillImg));
  f(FIELD(MultiTargetSkillImg));
  f(FIELD(VHUISkillOption));
}

void Dlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  SetUpRows();
  const auto [life, mana] = StoredPercents();
  _LifePercent = life;
  _ManaPercent = mana;
  // The slider's handler keeps a reference to the member, so a drag changes _LifePercent itself
  // and OnDisabled finds the final value there.
  SetUpRatio(*HPPositionSlider, *HPPositionSliderShowLabel, _LifePercent);
  SetUpRatio(*MPPositionSlider, *MPPositionSliderShowLabel, _ManaPercent);

  const struct {
    engine::Ref<VHUIButton>&choose, &remove;
    Popup::E_Select_Type type;
  } pickers[] = {{OneTargetSkillBtn, OneTargetSkillRemoveBtn, Popup::Single},
                 {MultiTargetSkillBtn, MultiTargetSkillRemoveBtn, Popup::Multi}};
  for (const auto& [choose, remove, type] : pickers) {
    choose->onClick = [this, t = type] { VHUISkillOption->Open(t); };
    // The slot is looked up at the click, for the weapon held then. Skill 0 empties the slot.
    remove->onClick = [t = type] {
      if (SlotOf(t) >= 0) Send(SlotOf(t), 0);
    };
  }
  CloseBtn->onClick = [this] { Close(0); };
  ShowSkills();
  VHUISkillOption->Reset();
}

void Dlg::SetUpRows() {
  // In the order of E_AUTO_HUNT_UI_ORDER, since the row number picks the title.
  constexpr int kTitles[] = {991485_str, 12791_str, 11710_str, 11711_str, 13175_str, 13176_str};
  // Init hides a row's toggles, so it has to come before the calls below that fill and show them.
  for (int row = 0; row < NUM_ROWS; ++row)
    UIOptions[row]->Init(VHStringTable::Get(kTitles[row]), "");
  const auto& info = State::CUR_AVATAR().mAutoHuntInfo;

  constexpr int kModes[] = {11709_str, 11708_str};
  for (int mode = 0; mode < 2; ++mode)
    UIOptions[HUNT_MODE]->SetToggle(
        [mode](bool on) {
          // Only the mode that goes on is sent. The one that goes off would otherwise write its
          // own number into the same slot.
          if (on) Send(NET_HUNT_MODE, mode);
        },
        info[NET_HUNT_MODE] == mode, mode, kModes[mode]);

  // The option is the device's; another character may have set it.
  VHAppOption::MultiTargetSkillActiveCondition = info[NET_SKILL_RANGE];
  // Counts 1 to 5 sit at toggles 0 to 4. Init is called directly because SetToggle takes a string
  // number, while the label here is the count itself.
  for (int count = 1; count <= 5; ++count) {
    const std::string number = std::to_string(count);
    UIOptions[SKILL_RANGE]->Toggles[count - 1]->Init(
        number, number, VHAppOption::MultiTargetSkillActiveCondition == count, [count](bool on) {
          if (on) Send(NET_SKILL_RANGE, count);
        });
  }

  constexpr int kGrades[] = {11648_str, 11649_str, 11650_str, 11651_str};
  for (int grade = 0; grade < 4; ++grade) {
    const int slot = NET_ITEMGRADE_BON + grade;
    // Unlike the rows above, each grade has its own slot from 8 to 11, so both on and off are
    // sent, as 1 and 0.
    UIOptions[GAIN_ITEM_GRADE]->SetToggle([slot](bool on) { Send(slot, on); }, info[slot] != 0,
                                          grade, kGrades[grade]);
  }
}

void Dlg::SetUpRatio(engine::Slider& slider, engine::Text& label, int& percent) {
  const auto show = [&label, &percent] { label.Set(engine::Format("{0}%", percent)); };
  // The stored share is shown as it is, even outside the 10 to 90 that a drag can reach.
  slider.Set(static_cast<float>(percent) / 100, false);
  show();
  slider.on_changed = [&slider, &percent, show](float value) {
    // Snaps to whole percents within 10 and 90: 0.456 becomes 46 and the slider moves to 0.46,
    // while 0.03 becomes 10. The label and the handle then show just what will be sent.
    percent = static_cast<int>(std::lround(std::clamp(value, 0.1f, 0.9f) * 100));
    slider.Set(static_cast<float>(percent) / 100, false);
    show();
  };
}

void Dlg::OnDisabled() {
  constexpr int kRatios = -1;  // in no slot
  VHUIDlgBox::OnDisabled();
  // Nothing is sent when neither share differs from the stored pair, or when one of them is 0,
  // which a drag can't produce.
  if (_LifePercent != 0 && _ManaPercent != 0 &&
      std::array{_LifePercent, _ManaPercent} != StoredPercents())
    Send(kRatios, [life = _LifePercent, mana = _ManaPercent] {
      return Net().T_AUTO_RECOVERY_RATIO(life, mana);
    });
}

bool Dlg::OnABB() {
  if (!VHUISkillOption->IsActive()) return VHUIDlgBox::OnABB();
  VHUISkillOption->Reset();
  return true;
}

void Dlg::ShowSkills() {
  const struct {
    Popup::E_Select_Type type;
    engine::Image& image;
    VHOption<int>& option;
  } skills[] = {{Popup::Single, *OneTargetSkillImg, VHAppOption::SingleTargetAttackSkillIndex},
                {Popup::Multi, *MultiTargetSkillImg, VHAppOption::MultiTargetAttackSkillIndex}};
  for (const auto& [type, image, option] : skills) {
    // Without a slot for the weapon, the option and the picture stay as they were.
    if (SlotOf(type) < 0) continue;
    option = State::CUR_AVATAR().mAutoHuntInfo[SlotOf(type)];
    const VH_SKILL_DATA* row = nullptr;
    // An empty slot or a skill that the table doesn't know hides the picture; row is read only
    // when the lookup found it.
    const bool isThere = option > 0 && VHSkillDataTable::TRY_GET_SKILL_DATA(option, row);
    image.SetEnabled(isThere);
    if (isThere) VHUIUtil::SetImageSprite(&image, row->mDataNumber2D);
  }
}

void Dlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_SET_AUTO_HUNT_INFO_OK,
                                          {this, &Dlg::R_SET_AUTO_HUNT_INFO_OK});
}

// Brings the widgets in line with a change that the server has accepted. Skills, mode and grades
// are read from mAutoHuntInfo, so the record must already hold the new value when this message is
// sent. Slots outside 0 to 11 are ignored.
void Dlg::R_SET_AUTO_HUNT_INFO_OK(int slot, int value) {
  const auto& info = State::CUR_AVATAR().mAutoHuntInfo;
  if (slot < 0 || slot > NET_ITEMGRADE_SIN) return;
  if (slot < NET_HUNT_MODE) {
    ShowSkills();
    VHUISkillOption->Reset();
  } else if (slot == NET_HUNT_MODE) {
    VHAppOption::AutoHuntType = info[NET_HUNT_MODE];
    UIOptions[HUNT_MODE]->ForceToggleOnOff(true, value);
  } else if (slot == NET_SKILL_RANGE) {
    VHAppOption::MultiTargetSkillActiveCondition = value;
    // Counts start at 1 and toggles at 0, so a value of 3 turns on toggle 2.
    if (value > 0) UIOptions[SKILL_RANGE]->ForceToggleOnOff(true, value - 1);
  } else {
    for (int grade = 0; grade < 4; ++grade)
      UIOptions[GAIN_ITEM_GRADE]->ForceToggleOnOff(info[NET_ITEMGRADE_BON + grade] != 0, grade);
  }
}
