/*
 * Lists the members of the player's guild and carries out what can be done to each of them. The
 * page builds its records from the global guild data and hands them to the list, which asks for
 * rows by index. A row tests, asks and sends an action by itself, and the replies reach the page,
 * which rebuilds the list. For the popup of rights a row broadcasts a message that the page
 * answers. The page also keeps a timer for a hand-over of the guild.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildMemberInfo.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIGuildMemberAuthorizePopup);
COMPONENT(VHUIMyGuildMemberInfo);
COMPONENT(VHUIOtherGuildMemeberInfo);
COMPONENT(VHUIGuildMemberInfo);

using Members = VHGuildMembers;
using Parts = VHUIGuildParts;
using VHDT::GuildMemberData;

// ---- Rights

void VHUIGuildMemberAuthorizePopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(_AuthorityToggles));
  f(FIELD(_CloseBtn));
}

void VHUIGuildMemberAuthorizePopup::OnCreated() {
  _CloseBtn->onClick = [this] { Owner().SetActive(false); };
}

void VHUIGuildMemberAuthorizePopup::Open(engine::GameObject& anchor, int grade, int role,
                                         engine::GameObject& container) {
  constexpr float kAbove = 75;
  // The popup is placed from the far corner of the button, raised by 75 of the button's own units.
  // That point goes to the screen and from there into the container's space, because the two
  // objects have different parents.
  const engine::Rect button = engine::RectOf(anchor);
  const engine::Vec2 corner = engine::PlaceOnScreen(anchor).Apply(
      {button.x + button.width, button.y + button.height + kAbove});
  engine::GameObject& me = Owner();
  me.SetParent(&container);
  // Equal anchors keep the popup from stretching with its new parent, so the size measured below
  // holds.
  me.Rect().anchor_min = me.Rect().anchor_max = {0.5f, 0.5f};
  // Rows at the edge of the list have no room beside them.
  const engine::Rect room = engine::RectOf(container), own = engine::RectOf(me);
  engine::Vec2 place = engine::ToLocalPoint(container, corner);
  // The limits keep all edges inside the container. With a room from -400 to 400 and a popup from
  // -100 to 100 around its pivot, x may run from -300 to 300, so a corner at 390 becomes 300. The
  // popup must not be larger than the container, or the lower limit would exceed the upper.
  place.x = std::clamp(place.x, room.x - own.x, room.x + room.width - own.x - own.width);
  place.y = std::clamp(place.y, room.y - own.y, room.y + room.height - own.y - own.height);
  engine::SetPivotInParent(me, place);
  SetAuthorityToogle(grade, role);
  // Moved behind its siblings in order, so the rows don't cover it.
  me.SetAsLastSibling();
  me.SetActive(true);
}

void VHUIGuildMemberAuthorizePopup::SetAuthorityToogle(int grade, int role) {
  const bool isLeader = role == VHGuildRules::MASTER || role == VHGuildRules::SUB_MASTER;
  const bool isGrown = grade > 2;
  // At grade 3 a master has all five rights and a sub-master all but the first. At grade 2 both
  // are left with the middle three, and other roles have none at any grade.
  const bool rights[] = {role == VHGuildRules::MASTER && isGrown, isLeader, isLeader, isLeader,
                         isLeader && isGrown};
  // With fewer toggles than rights nothing is set, rather than indexing past the end.
  if (_AuthorityToggles.size() < std::size(rights)) return;
  for (std::size_t i = 0; i < std::size(rights); ++i) {
    // The toggles just display rights, so the player can't flip them.
    _AuthorityToggles[i]->interactable = false;
    _AuthorityToggles[i]->Set(rights[i]);
  }
}

// ---- Rows

void VHUIMyGuildMemberInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_UserNameLabel));
  f(FIELD(_UserStyleLabel));
  f(FIELD(_UserLevelLabel));
  f(FIELD(_UserGuildGradeLabel));
  f(FIELD(_UserLastConnectTimeLabel));
  f(FIELD(_AuthorizeBtnLabel));
  f(FIELD(_BossIcon));
  f(FIELD(_TribeIcon));
  f(FIELD(_FuncButtons), Members::NUM_ACTIONS);
  f(FIELD(_AythorizePopupBtn));
}

void VHUIMyGuildMemberInfo::OnCreated() {
  // The index of a button is the value of its Action, so the buttons must be stored in the order
  // of that enum.
  for (int i = 0; i < Members::NUM_ACTIONS; ++i)
    _FuncButtons[i]->onClick = [this, i] { Act(static_cast<Members::Action>(i)); };
  _AythorizePopupBtn->onClick = [this] { OnClickAuthority(); };
}

// The emblem, name, level and office stand in the rows of every guild.
static void ShowMember(auto& row, const GuildMemberData& record, engine::Text* office) {
  // Works for both kinds of row because they give these fields the same names; renaming one in a
  // single class breaks the build.
  row._UserNameLabel->Set(record.Nickname);
  row._UserLevelLabel->Set(VHPCUtil::GetLevelText(record.Level));
  row._TribeIcon->SetImage(record.Tribe, record.Guild_mMarkSort, record.Guild_mMarkColor, true);
  Parts::ShowRole(record, row._BossIcon, office);
}

void VHUIMyGuildMemberInfo::SetItem(const GuildMemberData& record) {
  // The row keeps its own copy, which the click handlers use later, even after the page has
  // rebuilt its list.
  _Memberdata = record;
  ShowMember(*this, record, _UserGuildGradeLabel.Get());
  // The same button raises a member or lowers a sub-master, so its label depends on the role.
  const bool isSubMaster = record.MemeberRole == VHGuildRules::SUB_MASTER;
  _AuthorizeBtnLabel->Set(VHStringTable::Get(isSubMaster ? 10574_str : 10575_str));
  _UserStyleLabel->Set(record.Callname.empty() ? VHStringTable::Get(12712_str) : record.Callname);
  _UserLastConnectTimeLabel->Set(Members::LastSeenText(record));
  const auto shown = Members::ActionsFor(record);
  // Each button is set on or off, not just switched on, because a row may have shown another
  // member before.
  for (std::size_t i = 0; i < shown.size(); ++i) _FuncButtons[i]->Owner().SetActive(shown[i]);
}

void VHUIMyGuildMemberInfo::OnClickAuthority() {
  // A message spares the row from knowing its page; VHUIGuildMemberInfo::OpenAuthority receives
  // it. The button goes along as the place to put the popup.
  VHRefMessenger1<int, int, engine::GameObject>::Broadcast(
      VHMsgID::UI_GUILD_AUTHORITY_CONFIRM_POPUP, _Memberdata.Guild_grade, _Memberdata.MemeberRole,
      _AythorizePopupBtn->Owner());
}

void VHUIMyGuildMemberInfo::Act(Members::Action action) {
  // Reasons against the action are told before the question, so a yes isn't asked for in vain.
  if (Parts::TellWhyNot(Members::WhyNot(action, _Memberdata))) return;
  const auto [title, text] = Members::QuestionOf(action, _Memberdata);
  // The callback holds a copy of the member. By the time of the answer this row may show somebody
  // else, and the action must still hit the one named in the question.
  Parts::Ask(
      title, engine::Format(VHStringTable::Get(text), _Memberdata.Nickname),
      [action, member = _Memberdata] {
        // Failure to send is told just for handing the guild over and for keeping it; for the
        // other actions it stays silent.
        const bool isHandOver = action == Members::HAND_OVER || action == Members::KEEP;
        if (!Members::Send(action, member) && isHandOver) Parts::Tell(10579_str);
      },
      action == Members::EXPEL);
}

void VHUIOtherGuildMemeberInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_UserNameLabel));
  f(FIELD(_UserLevelLabel));
  f(FIELD(_UserGradeLabel));
  f(FIELD(_BossIcon));
  f(FIELD(_TribeIcon));
}

void VHUIOtherGuildMemeberInfo::SetOtherGuildItem(const GuildMemberData& record) {
  ShowMember(*this, record, _UserGradeLabel.Get());
}

// ---- The list

void VHUIGuildMemberInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_GuildMemberCountLabel));
  f(FIELD(_EntrusDeclareStateLabel));
  f(FIELD(_AuthorityPopup));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIGuildMemberInfo::OnCreated() {
  _Scroller->SetSource(this);
}

void VHUIGuildMemberInfo::RegisterMsgListeners(VHMsnLRT val) {
  using Tab = VHUIGuildMemberInfo;
  using Result = VHMessenger<int>;
  VHRefMessenger1<int, G_GUILD_INFO>::RegisterListener(val, VHMsgID::R_OBJECT_GUILD_INFO,
                                                       {this, &Tab::R_OBJECT_GUILD_INFO});
  Result::RegisterListener(val, VHMsgID::R_GUILD_BANISH_OK, {this, &Tab::R_GUILD_BANISH_OK});
  Result::RegisterListener(val, VHMsgID::R_GUILD_DELEGATION_OK,
                           {this, &Tab::R_GUILD_DELEGATION_OK});
  Result::RegisterListener(val, VHMsgID::R_GUILD_MEMBER_ROLE_OK,
                           {this, &Tab::R_GUILD_MEMBER_ROLE_OK});
  VHRefMessenger1<int, int, engine::GameObject>::RegisterListener(
      val, VHMsgID::UI_GUILD_AUTHORITY_CONFIRM_POPUP, {this, &Tab::OpenAuthority});
}

void VHUIGuildMemberInfo::ActivateUI() {
  _AuthorityPopup->Owner().SetActive(false);
  SetMemberInfo();
  Owner().SetActive(true);
}

void VHUIGuildMemberInfo::SetMemberInfo() {
  const G_GUILD_INFO& guild = VH_GLOBAL_DATA::G_GUILD_INFO;
  // The list reads rows from this vector by index, so Reload has to follow each time it is
  // replaced.
  _Memberdata = Members::ListOf(guild, guild.mDelegationName);
  UpdateGuildDeclereStateUI();
  _GuildMemberCountLabel->Set(engine::Format("{0}/{1}", _Memberdata.size(),
                                             VHGuildUtil::GetGuildMemberMaxAmount(guild.mGrade)));
  _Scroller->Reload();
}

// Runs on each redraw: shows the state of a hand-over, asks the server to complete it once it is
// due, and sets the timer for the next look.
void VHUIGuildMemberInfo::UpdateGuildDeclereStateUI() {
  _EntrusDeclareStateLabel->Owner().SetActive(
      !VH_GLOBAL_DATA::G_GUILD_INFO.mDelegationName.empty());
  _EntrusDeclareStateLabel->Set(Members::HandOverText());
  if (Members::CheckGuildMasterChangeOK()) VH_NETWORK_OBJECT::Instance().T_GUILD_MASTER_CHANGE();
  // With 90 seconds left the page redraws after 91, and the added second puts that check past the
  // deadline. A negative time sets no timer.
  const std::chrono::duration<double> left = Members::TimeToHandOver();
  // The earlier call is dropped first, as redraws can come often and its time may no longer be
  // right.
  CancelCall("hand-over");
  if (left.count() >= 0) CallLater("hand-over", left.count() + 1, [this] { SetMemberInfo(); });
}

engine::Component* VHUIGuildMemberInfo::GetCellView(int index) {
  // An index outside the present list gets no row.
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIMyGuildMemberInfo* row = _Scroller->TakeRow(_Row);
  row->SetItem(_Memberdata[index]);
  return row;
}

void VHUIGuildMemberInfo::OpenAuthority(int grade, int role, engine::GameObject& anchor) {
  // The page itself is the container, so the popup stays within it and isn't tied to a row that
  // scrolls.
  _AuthorityPopup->Open(anchor, grade, role, Owner());
}

// A failure changes nothing and says nothing here. Text 0 refreshes without a message, which
// TellWhyNot allows for; a banished member is handled this way.
void VHUIGuildMemberInfo::Refresh(int result, int text) {
  if (result != 0) return;
  Parts::TellWhyNot(text);
  SetMemberInfo();
}

void VHUIGuildMemberInfo::R_GUILD_DELEGATION_OK(int result) {
  Refresh(result, 12711_str);
}
void VHUIGuildMemberInfo::R_GUILD_MEMBER_ROLE_OK(int result) {
  Refresh(result, 10582_str);
}
