/*
 * Runs the dialogue between two players and the server over friendship, duels and trades. Ask
 * checks the target, lets the player confirm and sends the question; replies arrive in
 * R_COMMUNITY_OK, which finds the kind and step by number and hands them to OnAsked, OnQuestion or
 * OnAnswer. The three kinds share this path, and a row of Kinds supplies their numbers and texts.
 * Popups are remembered by kind and side, so that a later reply can close the right one.
 */
#include "client/VHUI/VHUIGame/VHUIGame/VHHandshakes.h"

#include <algorithm>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIBattle/VHUIBimuUI.h"
#include "client/VHUtils/VHContentUtils/VH_AVATAR_EXTENSIONS.h"
#include "client/VHUtils/VHRes.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using State = VH_GLOBAL_DATA;

// The steps of each kind as the server numbers them, and its texts.
struct VHHandshakes::Kind {
  // Each kind has three step numbers in a row; Say relies on this when it tests for the range from
  // Ask to Answer.
  int Ask, Cancel, Answer;
  int Option;  // whether the player wants such questions
  int Title, Confirm, Sent;
  int WaitTitle, AskedTitle, AskedText;
};

const VHHandshakes::Kind VHHandshakes::Kinds[] = {
    {10, 11, 12, 3, 11058_str, 11067_str, 100495_str, 11058_str, 11058_str, 11071_str},
    {1, 2, 3, 1, 11056_str, 11065_str, 100458_str, 11059_str, 11060_str, 11069_str},
    {4, 5, 6, 2, 11700_str, 11066_str, 100470_str, 11700_str, 11061_str, 11070_str},
};

namespace {

// Indexes into Kinds, so their order must follow its rows.
enum { kFriend, kDuel, kTrade };
enum { kSomebodyAsks = 4 };  // result of a question that another player has put
constexpr int kYes = 1, kNo = 2;
constexpr float kPatience = 5;

// What to say for a step and its result. Some pairs are left out because they are handled before
// Say is reached: result 0 of a question, result 4, which is another player's question, and
// results 7 to 13 of a duel's answer.
constexpr struct {
  int sort, result, text;
  bool is_error = false;
} kWords[] = {
    {1, 1, 100459_str, true},  {1, 2, 100460_str, true},  {1, 3, 100461_str, true},
    {2, 0, 100462_str},        {2, 1, 100463_str, true},  {2, 2, 100464_str, true},
    {3, 0, 100466_str, true},  {3, 1, 100467_str},        {3, 2, 100468_str},
    {3, 3, 100468_str},        {3, 4, 100468_str},        {3, 5, 100469_str},
    {3, 6, 100469_str},        {4, 1, 100459_str, true},  {4, 2, 100460_str, true},
    {4, 3, 100461_str, true},  {5, 0, 100462_str},        {5, 1, 100463_str, true},
    {5, 2, 100464_str},        {6, 0, 100466_str, true},  {6, 1, 100471_str},
    {6, 2, 100472_str},        {6, 3, 100471_str},        {6, 4, 100471_str},
    {6, 5, 100476_str},        {6, 6, 100476_str},        {10, 1, 100459_str, true},
    {10, 2, 100460_str, true}, {10, 3, 100461_str, true}, {10, 5, 100496_str, true},
    {10, 6, 100497_str, true}, {10, 7, 100496_str, true}, {10, 8, 100498_str, true},
    {11, 0, 100462_str},       {11, 1, 100463_str, true}, {11, 2, 100464_str, true},
    {12, 0, 100466_str, true}, {12, 1, 100499_str},       {12, 2, 100500_str},
    {12, 3, 100500_str},       {12, 4, 100500_str},       {12, 5, 100501_str},
    {12, 6, 100501_str},       {13, 0, 100502_str},       {13, 1, 100460_str, true},
    {13, 2, 100503_str},       {14, 0, 100504_str},
};

std::string Text(int id, const std::string& name) {
  return engine::Format(VHStringTable::Get(id), name);
}

void Error(int id) {
  VHUIScene::Current()->ShowErrorMsg(VHStringTable::Get(id));
}

void Send(int sort, int first, int second) {
  VH_NETWORK_OBJECT::Instance().T_COMMUNITY(sort, first, second);
}

// Null when there is no game. Both numbers are needed to name a player, here and in Peer.
VHPlayerActor* Find(int objectIndex, int uniqueNumber) {
  return VHGame::Instance ? VHGame::Instance->Objects.Players.Find(objectIndex, uniqueNumber)
                          : nullptr;
}

}  // namespace

void VHHandshakes::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, int, int>::RegisterListener(val, VHMsgID::R_COMMUNITY_OK,
                                                    {this, &VHHandshakes::R_COMMUNITY_OK});
}

// ---- The player asks

void VHHandshakes::OnRequestFriendClick() {
  Ask(Kinds[kFriend]);
}

void VHHandshakes::OnRequestPvpClick() {
  Ask(Kinds[kDuel]);
}

void VHHandshakes::OnTradeBtnClick() {
  Ask(Kinds[kTrade]);
}

// Refuses for reasons on the player's own side first, then for those of the target, and sends
// nothing until the player has confirmed.
void VHHandshakes::Ask(const Kind& kind) {
  constexpr float kDuelReach = 10;
  const Peer peer{State::CommunicationTargetIndex, State::CommunicationTargetUniqueNumber};
  const VHPlayerActor& me = *VHGame::Instance->MyPlayer;
  const VHPlayerActor* other = Find(peer.ObjectIndex, peer.UniqueNumber);
  const auto isEngaged = [](const VHPlayerActor& player) {
    return player.AvatarInfo.mCommunityObjectInfo[0] != 0;
  };
  if (isEngaged(me)) return Error(100460_str);
  if (!other) return Error(100461_str);  // gone since the panel showed them
  // Kinds are told apart by address, which works because each Kind passed around is an element of
  // the static table, never a copy.
  if (&kind == &Kinds[kFriend] && other->GetRealTribe() != me.GetRealTribe())
    return Error(12735_str);
  if (isEngaged(*other) || !other->IsInIdleAction() || other->IsDead()) return Error(100461_str);
  // Squared lengths are compared, so the limit is 100: a target 6 and 8 away on two axes gives
  // exactly 100 and may still be asked.
  if (&kind == &Kinds[kDuel] &&
      (other->GetCoord1() - me.GetCoord1()).SqrLength() > kDuelReach * kDuelReach)
    return Error(100494_str);

  // Remembered so that CloseAll can tell whether the open confirmation concerns the player with
  // whom a friendship was just made.
  _Chosen = peer;
  // The callback holds its own copy of the peer, so a change of target while the box is open does
  // not change who is asked.
  _Confirm = VHUIScene::Current()->OpenYesNoMsgBox_Has_Title(
      VHStringTable::Get(kind.Title), Text(kind.Confirm, other->AvatarInfo.mAvatarName), 0,
      [this, &kind, peer](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES) {
          // Noted before sending, as OnAsked takes from here whom a later cancel must name.
          _Asked = peer;
          Send(kind.Ask, peer.ObjectIndex, peer.UniqueNumber);
        } else if (&kind == &Kinds[kDuel]) {
          // Declining one's own duel is reported to the server; for friendship and trade nothing
          // is sent.
          Send(kind.Cancel, peer.ObjectIndex, peer.UniqueNumber);
        }
      });
}

// ---- What the server tells

void VHHandshakes::R_COMMUNITY_OK(int result, int sort, int objectIndex, int uniqueNumber) {
  constexpr int kDeleteFriend = 13, kRefreshFriends = 14;
  if (result == -1) return;  // it only ends the waiting
  const Peer peer{objectIndex, uniqueNumber};
  for (const Kind& kind : Kinds) {
    // This test has to precede the next, which takes any other result of the same step as news of
    // the player's own question. For example, step 4 with result 4 is somebody's offer to trade,
    // while step 4 with result 0 says that the player's offer went out.
    if (sort == kind.Ask && result == kSomebodyAsks) return OnQuestion(kind, peer);
    if (sort == kind.Ask) return OnAsked(kind, result);
    if (sort == kind.Answer) return OnAnswer(kind, result, peer);
    if (sort == kind.Cancel) {
      constexpr int kByOther = 2;
      // Result 2 closes the popup of the question put to this player; other known results close
      // the one in which the player waits. A result without words leaves both open.
      if (Say(sort, result)) ClosePopup(kind, result == kByOther ? ASKED : ASKER);
      return;
    }
  }
  if (sort == kDeleteFriend || sort == kRefreshFriends) Say(sort, result);
}

// Shows the text for this step and result, and tells the caller whether there was one; callers use
// that to decide whether to touch any popup.
bool VHHandshakes::Say(int sort, int result) {
  const auto* words = std::ranges::find_if(
      kWords, [&](const auto& each) { return each.sort == sort && each.result == result; });
  if (words != std::end(kWords)) {
    const std::string& text = VHStringTable::Get(words->text);
    words->is_error ? VHUIScene::Current()->ShowErrorMsg(text)
                    : VHUIScene::Current()->ShowCommonMsg(text);
    return true;
  }
  // Unknown results of the trade steps, 4 to 6, pass in silence; for other steps they show the
  // network error. Step 5 with result 9 says nothing, step 2 with result 9 shows it.
  const Kind& trade = Kinds[kTrade];
  if (sort < trade.Ask || sort > trade.Answer) Error(VHStrID::NET_ERR_NETWORK);
  return false;
}

// Result 0 means the question is under way and opens the waiting popup. Other results are put into
// words, and for a trade they also close a waiting popup, if one is there.
void VHHandshakes::OnAsked(const Kind& kind, int result) {
  if (result != 0) {
    if (Say(kind.Ask, result) && &kind == &Kinds[kTrade]) ClosePopup(kind, ASKER);
    return;
  }
  VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(kind.Sent));
  VHUICommunityGaugePopup* popup = OpenPopup(kind, ASKER);
  if (!popup) return;
  // The kind may be held by reference because the table is static. The peer is copied, as a later
  // question would overwrite _Asked while this popup waits.
  popup->RequesterOpen(VHStringTable::Get(kind.WaitTitle), VHStringTable::Get(10964_str), kPatience,
                       [&kind, whom = _Asked](int answer) {
                         if (answer == kYes) return;
                         // For a trade, a cancel goes out only while the player still counts as
                         // occupied.
                         if (&kind == &Kinds[kTrade] && !State::IsPlayerOccupiedByNetwork) return;
                         Send(kind.Cancel, whom.ObjectIndex, whom.UniqueNumber);
                       });
}

void VHHandshakes::OnQuestion(const Kind& kind, const Peer& asker) {
  const VHPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  const bool isTrade = &kind == &Kinds[kTrade];
  // An open private shop stands in the way of friendship and duels, but not of a trade.
  const bool hasShop =
      !isTrade && me && me->ValidState && VH_AVATAR_EXTENSIONS::IsPrivateShopOpened(me->AvatarInfo);
  // Answers no for the player without showing anything, when the option for this kind is not 1 or
  // the shop is open.
  if (State::CUR_AVATAR().mCommunityOptionInfo[kind.Option] != 1 || hasShop)
    return Send(kind.Answer, kNo, 0);
  if (isTrade && me && me->IsDead()) return ClosePopup(kind, ASKED);
  const VHPlayerActor* other = Find(asker.ObjectIndex, asker.UniqueNumber);
  if (!other) return;  // nobody whom the player can see: the question runs out
  if (VHUICommunityGaugePopup* popup = OpenPopup(kind, ASKED))
    popup->AcceptorOpen(VHStringTable::Get(kind.AskedTitle),
                        Text(kind.AskedText, other->AvatarInfo.mAvatarName), kPatience,
                        [&kind](int answer) { Send(kind.Answer, answer == 1 ? kYes : kNo, 0); });
}

// Says what came of an answer and closes the popup it settles; on results 5 and 6, the agreement,
// it clears the rest and starts what was agreed.
void VHHandshakes::OnAnswer(const Kind& kind, int result, const Peer& partner) {
  enum { kRefused = 1, kTooLate = 3, kAgreed = 5, kAgreedToo = 6, kCountdown = 7, kDuelEnds = 13 };
  // Must come before Say, which has no words for these results and would show the network error.
  if (&kind == &Kinds[kDuel] && result >= kCountdown && result <= kDuelEnds)
    return OnDuel(result, partner);
  if (!Say(kind.Answer, result)) return;
  // Result 1 ends the player's own waiting; the others end the question put to the player. After
  // an agreement CloseAll covers both sides.
  ClosePopup(kind, result == kRefused ? ASKER : ASKED);
  if (result == kTooLate) Send(kind.Answer, kNo, 0);
  if (result != kAgreed && result != kAgreedToo) return;
  CloseAll(kind, partner);
  if (&kind == &Kinds[kDuel] && VHGame::Instance) VHGame::Instance->Target.InitCurTargetInfo();
  if (&kind == &Kinds[kTrade]) OpenTrade(partner);
}

void VHHandshakes::OnDuel(int result, const Peer& about) {
  enum { kBegins = 12, kEnds = 13 };
  VHGame* game = VHGame::Instance;
  // Done before the display is looked up, so the target is dropped even when there is no duel
  // display.
  if (result == kEnds && game) game->Target.InitCurTargetInfo();
  VHUIBimuUI* duel = game ? VHUIBimuUI::GetBimuUI() : nullptr;
  if (!duel) return;
  // Results 7 to 11 count down: 12 - 7 gives 5, and 12 - 11 gives 1.
  if (result < kBegins) return duel->SetRemainTime(kBegins - result);
  if (result == kBegins) return duel->StartBimu();
  // True when the message names this player, for which both numbers must match.
  duel->SetResult(about.ObjectIndex == game->MyPlayer->ObjectIndex &&
                  about.UniqueNumber == game->MyPlayer->UniqueNumber);
}

// Without a window nobody could end the trade, and both would stay engaged.
void VHHandshakes::OpenTrade(const Peer& partner) {
  constexpr int kCancelTrade = 7;
  VHUIScene& scene = *VHUIScene::Current();
  // Has to happen before the trade window opens, or that window would be destroyed with the
  // others.
  scene.DestroyAllDlgBoxes();
  if (!scene.OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY_TRADE, 0))
    Send(kCancelTrade, partner.ObjectIndex, partner.UniqueNumber);
}

// ---- Popups

VHUICommunityGaugePopup* VHHandshakes::OpenPopup(const Kind& kind, Side side) {
  const auto path = VHRes::COMMUNITY_GAUGE_POPUP_RES_PATH;
  auto* popup = VHAssetServer::CreateUIObjFromResource<VHUICommunityGaugePopup>(
      path, VHUIScene::Current()->MsgBoxParent.Get());
  // ClosePopup leaves entries in the list, so those whose box is gone are dropped here before a
  // new one is added.
  std::erase_if(_CommunityGaugePopups, [](const Popup& each) { return !each.Box; });
  if (popup)
    _CommunityGaugePopups.push_back({&kind, side, popup});
  else
    engine::LogError(
        engine::Format("VHUIScene.OpenGaugePopup> Failed to CreateUIObjFromResource({0})!!", path));
  return popup;
}

// Matches kind and side, so the player's own question and another's of the same kind are closed
// separately. Entries whose box is gone are passed over.
void VHHandshakes::ClosePopup(const Kind& kind, Side side) {
  for (const Popup& each : _CommunityGaugePopups)
    if (each.Box && each.Of == &kind && each.As == side) each.Box->QuickDestory();
}

// Who fights or trades is free for nothing else; friends have only settled this one question.
void VHHandshakes::CloseAll(const Kind& agreed, const Peer& partner) {
  const bool isFriend = &agreed == &Kinds[kFriend];
  for (const Kind& kind : Kinds) {
    if (isFriend && &kind != &agreed) continue;
    ClosePopup(kind, ASKER);
    ClosePopup(kind, ASKED);
  }
  // After a friendship the confirmation goes only if it names the same partner; after a duel or
  // trade it goes whoever it names.
  if (_Confirm && (!isFriend || _Chosen == partner)) _Confirm->Owner().Destroy();
}
