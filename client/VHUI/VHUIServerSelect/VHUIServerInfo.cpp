/*
 * Shows one world as an entry of the server list. On creation it records positions, sizes and the
 * colour from the layout; each SetServerInfo then starts from those values, so an entry can be
 * filled again and again with different worlds. A click goes to the server select scene, which
 * reads the number and bonuses kept here.
 */
#include "client/VHUI/VHUIServerSelect/VHUIServerInfo.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIServerSelect/VHUIServerSelect.h"
#include "engine/base/Format.h"

COMPONENT(VHUIServerInfo);

namespace {

constexpr int kInspection = 100022_str, kNoNewCharacters = 11226_str;
constexpr float kNameRise = 10;   // for the line under it
constexpr float kBadgeRoom = 10;  // for the value

void ShowBadge(const VHUIServerInfo::Object& badge, engine::Text* label, engine::Vec2 size,
               std::string_view text, int value) {
  if (!badge) return;
  badge->SetActive(value > 0);
  // Computed from the layout's size, not the current one, so repeated updates do not widen the
  // badge further. A value of 0 hides it and restores that size.
  badge->Rect().size = value > 0 ? engine::Vec2{size.x + kBadgeRoom, size.y} : size;
  if (label) label->Set(engine::Format(text, value));
}

}  // namespace

void VHUIServerInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_SelectImg));
  f(FIELD(_UnSelectImg));
  f(FIELD(_ConditionImgs));
  f(FIELD(NameLabel));
  f(FIELD(_CheckingText));
  f(FIELD(ServerBtn));
  f(FIELD(_ExpUpObj), engine::optional);
  f(FIELD(_ExpUpLabel), engine::optional);
  f(FIELD(_DropUpObj), engine::optional);
  f(FIELD(_DropLabel), engine::optional);
  f(FIELD(_NewServerObj));
}

void VHUIServerInfo::OnCreated() {
  ServerBtn->onClick = [this] { OnClickSelf(); };
  // The layout's values must be recorded before the first SetServerInfo, which moves and recolours
  // the name.
  _DefaultNamePos = NameLabel->Owner().Rect().position;
  _DefaultNameColor = NameLabel->color;
  if (_ExpUpObj) _DefaultExpObjWidth = _ExpUpObj->Rect().size;
  if (_DropUpObj) _DefaultDropObjWidth = _DropUpObj->Rect().size;
}

void VHUIServerInfo::SetServerInfo(const VHDT::SERVER_INFO& info) {
  ServerNumber = info.mServerNumber;
  ServerEventExperience = info.mEventExperience;
  ServerEventDrop = info.mEventDrop;

  const int state = info.mServerState;
  const bool inspected = state == 1;
  NameLabel->Set(info.mServerName);
  // Undoes the shift that ShowUnderName may have made for the previous world. Both notices below
  // depend on starting from this plain state.
  NameLabel->Owner().Rect().position = _DefaultNamePos;
  NameLabel->color = inspected ? engine::Color{1, 1, 1, 0.5f} : _DefaultNameColor;
  _CheckingText->Owner().SetActive(false);
  if (inspected) ShowUnderName(kInspection);
  if (state >= 5) ShowUnderName(kNoNewCharacters);

  // Open and closed worlds share the three pictures: states 3 and 6 both give 1, states 4 and 7
  // both give 2. An unknown state 0 also takes 2, and -1 matches no picture, so a world under
  // inspection shows none.
  const int condition = inspected ? -1 : state == 0 ? 2 : (state - 2) % 3;
  for (int i = 0; i < std::ssize(_ConditionImgs); ++i)
    if (_ConditionImgs[i]) _ConditionImgs[i]->SetActive(i == condition);

  ShowBadge(_ExpUpObj, _ExpUpLabel.Get(), _DefaultExpObjWidth, "EXP {0}%", info.mEventExperience);
  ShowBadge(_DropUpObj, _DropLabel.Get(), _DefaultDropObjWidth, "DROP {0}%", info.mEventDrop);
  _NewServerObj->SetActive(info.mNewStateInfo != 0);
}

void VHUIServerInfo::ShowUnderName(int textID) {
  _CheckingText->Set(VHStringTable::Get(textID));
  _CheckingText->Owner().SetActive(true);
  // Set from the default position, so a second call does not shift the name twice.
  NameLabel->Owner().Rect().position = _DefaultNamePos + engine::Vec2{0, kNameRise};
}

void VHUIServerInfo::SetSelect(bool selected) {
  _SelectImg->SetActive(selected);
  _UnSelectImg->SetActive(!selected);
}

void VHUIServerInfo::OnClickSelf() {
  VHUIServerSelect::Instance->OnServerInfoClick(this);
}
