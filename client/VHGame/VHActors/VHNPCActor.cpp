/*
 * Plays one NPC: its motions, the greeting toward the player, its name bar and its speech bubbles.
 * Set builds the model and the bar from the table row, and Off lets go of both. GREET arrives from
 * outside through CHANGE_ACTION; Logic then leads on to ATTEND and back to IDLE as the motion ends
 * and the player walks away. Speech runs beside this on its own two times and needs a visible bar.
 */
#include "client/VHGame/VHActors/VHNPCActor.h"

#include "client/VHApp/VHLayer.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCAnimDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHNPCUtil.h"
#include "client/VHUtils/VHExtentions.h"
#include "client/VHUtils/VHMath.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

using engine::Format;
using engine::Vec3;

COMPONENT(VHNPCActor);

namespace {

enum Action { IDLE = 1, GREET = 2, ATTEND = 3 };

// Squares of 3 and 10 units, compared with SqrLength to spare the root.
constexpr float kAttendDistSq = 9, kSpeechDistSq = 100;
constexpr double kSpeechTime = 5, kSpeechPause = 3;  // seconds

constexpr int kInfoBar = 1004;
constexpr int kStorekeepers[] = {9, 30, 49}, kStorage = 12600_str;

engine::Quat Facing(float front) {
  return engine::Quat::AngleAxis(front, {0, 1, 0});
}

}  // namespace

void VHNPCActor::Initialize(VHGame& ownerGame, int clientIndex) {
  _OwnerGame = &ownerGame;
  ClientIndex = clientIndex;
  _Body.Make(Owner(), VHLayer::NPC);
  Owner().SetActive(false);
}

void VHNPCActor::Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_NPC& info) {
  const VH_NPC_DATA* row = nullptr;
  // A missing row returns before anything is touched, so the slot isn't taken.
  if (!VHNPCDataTable::TRY_GET_NPC_DATA(info.mIndex, row))
    return engine::LogError(Format("VHNPCActor.Set> NPCData({0}) not found!!", info.mIndex));
  Owner().SetActive(true);
  TakeSlot(objectIndex, uniqueNumber);
  NPCData = row;
  NPCInfo = info;
  // Kept apart because a greeting turns the NPC away from its post; Logic turns it back to this
  // heading.
  _OriFront = info.mG_ACTION_INFO.mFront;
  OBJECT_RADIUS = row->ObjectRadius();
  OBJECT_HEIGHT = row->ObjectHeight();
  IsRendererActive = true;
  // Times left from the slot's previous NPC would delay the first speech.
  _SpeechEnd = _NextSpeech = 0;

  SafeDestroy(_NPCObject);
  _NPCObject = VHAssetServer::CreateNPCObj(row->mDataSortNumber);
  if (_NPCObject) AttachChildObj(&Owner(), _NPCObject);
  _Look.Take(_NPCObject.Get());
  _Motion.Take(_NPCObject ? _NPCObject->GetComponent<engine::ClipPlayer>() : nullptr);
  _Body.SetSize(row->mSize);
  CreateInfoBar();
  // Comes last, since it needs NPCData and the motion's player from the lines above.
  CHANGE_ACTION(NPCInfo.mG_ACTION_INFO.mIndex);
}

void VHNPCActor::Off() {
  FreeSlot();
  NPCData = nullptr;
  IsRendererActive = false;
  // The look and the motion let go of the model before it is destroyed.
  _Look.Take(nullptr);
  _Motion.Take(nullptr);
  SafeDestroy(_NPCObject);
  _NPCObject = nullptr;
  VHUICharInfoBar::GiveBack(_InfoBar);
  _InfoBar = nullptr;
  Owner().SetActive(false);
}

// ---- What it does

void VHNPCActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {
  NPCInfo.mG_ACTION_INFO = actionInfo;
  CHANGE_ACTION(actionInfo.mIndex);
}

void VHNPCActor::CHANGE_ACTION(int actionIndex) {
  NPCInfo.mG_ACTION_INFO.mIndex = actionIndex;
  // The action is stored even without a clip player, but then there is neither motion nor turn.
  if (!_Motion.HasPlayer()) return;
  // Standing and attending share motion 1. The numbers given to PLAY_MOTION are motions, not
  // actions.
  if (actionIndex == IDLE || actionIndex == ATTEND) PLAY_MOTION(1);
  if (actionIndex != GREET) return;
  PLAY_MOTION(2);
  // FrontTo gets _OriFront rather than the heading shown, so an earlier greeting doesn't influence
  // this one.
  Owner().SetLocalRotation(Facing(
      VHMath::FrontTo(_OriFront, Owner().LocalPosition(), _OwnerGame->MyPlayer->GetCoord1())));
}

void VHNPCActor::PLAY_MOTION(int actionIndex) {
  const VH_NPC_ANIM_DATA* row = nullptr;
  VHNPCAnimDataTable::TRY_GET_NPC_ANIM_DATA(NPCData->mDataSortNumber, actionIndex, row);
  const bool starts = _Motion.Play(*row, VHAssetServer::LoadNPCAnimation,
                                   "VHNPCActor.PLAY_MOTION> Failed to LoadNPCAnimation");
  if (starts && row->mSoundID > 0) _OwnerGame->Sound.PLAY_SOUND_3D(row->mSoundID, GetCoord1());
}

void VHNPCActor::Logic(float deltaTime) {
  _Motion.Advance(deltaTime);
  const int action = NPCInfo.mG_ACTION_INFO.mIndex;
  // The greeting lasts for its clip. ATTEND then holds until the player is more than 3 units away.
  if (_Motion.HasPlayer() && action == GREET && _Motion.HasEnded()) {
    CHANGE_ACTION(ATTEND);
  } else if (_Motion.HasPlayer() && action == ATTEND &&
             (GetCoord1() - _OwnerGame->MyPlayer->GetCoord1()).SqrLength() > kAttendDistSq) {
    // CHANGE_ACTION doesn't turn the NPC for IDLE, so it has to happen here.
    Owner().SetLocalRotation(Facing(_OriFront));
    CHANGE_ACTION(IDLE);
  }
  UpdateSpeech();
}

void VHNPCActor::ActivateRenderer(bool val) {
  IsRendererActive = val;
  _Look.Enable(val);
}

// ---- What it says

void VHNPCActor::UpdateSpeech() {
  if (!_InfoBar) return;
  const double now = engine::TheClock().Time();
  // A _SpeechEnd of 0 means that no bubble is waiting to be closed. This comes before the checks
  // below, so a bubble also closes when the bar is hidden or the player has left.
  if (_SpeechEnd > 0 && now >= _SpeechEnd) {
    _InfoBar->HideSpeechBubble();
    _SpeechEnd = 0;
  }
  // The first entry decides whether the NPC speaks at all.
  if (now < _NextSpeech || NPCData->mSpeech[0] <= 0 || !_InfoBar->IsShown()) return;
  if ((GetCoord1() - _OwnerGame->MyPlayer->GetCoord1()).SqrLength() > kSpeechDistSq) return;
  const int speech = ChooseSpeech();
  const std::string text = speech > 0 ? VHStringTable::Get(speech) : "";
  _InfoBar->ShowSpeechBubble(text);
  // A text shown at second 20 closes at 25, and the next may come at 28. An empty text gets no
  // showing time, only the pause.
  _SpeechEnd = now + (text.empty() ? 0 : kSpeechTime);
  _NextSpeech = _SpeechEnd + kSpeechPause;
}

int VHNPCActor::ChooseSpeech() const {
  // Taken from the row's own array, so the loop follows a change of its size.
  constexpr int kCount = std::size(VH_NPC_DATA{}.mSpeech);
  // Starts anywhere and goes round once, skipping unfilled entries: with three entries, a start at
  // 2 tries 2, 0, 1.
  const int start = engine::RandomInt(0, kCount);
  for (int i = 0; i < kCount; ++i)
    if (const int id = NPCData->mSpeech[(start + i) % kCount]; id > 0) return id;
  return 0;
}

// ---- Its name

void VHNPCActor::CreateInfoBar() {
  // The old bar goes back first, as the assignment below would drop the only reference to it held
  // here.
  VHUICharInfoBar::GiveBack(_InfoBar);
  _InfoBar = VHUICharInfoBar::Take<VHUINPCInfoBar>(kInfoBar);
  if (!_InfoBar)
    return engine::LogError("VHNPCActor.CreateInfoBar> Failed to CreateUIObjFromPool()!!");
  _InfoBar->ResetInfo(*this);
  _InfoBar->SetName(NameText());
}

// "Title-Name" gets two lines.
std::string VHNPCActor::NameText() const {
  const std::string name = VHNPCUtil::GetNPCName(NPCData);
  if (const auto dash = name.find('-'); dash != name.npos) {
    // Without a second dash, npos is cut down to the length. "Smith-Han-2" has dashes at 5 and 9,
    // which gives "Smith" and "Han"; the rest is left out.
    const auto end = std::min(name.find('-', dash + 1), name.size());
    return Format("<color=#FFDBCA>{0}</color>\n<color=#F2D06B>{1}</color>", name.substr(0, dash),
                  name.substr(dash + 1, end - dash - 1));
  }
  const std::string text = Format("<color=#F2D06B>{0}</color>", name);
  // Names with a dash have already returned, so the storage line is added to plain names only.
  if (!std::ranges::count(kStorekeepers, NPCData->mIndex)) return text;
  return text + Format("\n<size=16>({0})</size>", VHStringTable::Get(kStorage));
}

// Hiding keeps the bar in hand for the next showing. While it is hidden, UpdateSpeech starts no
// new speech.
void VHNPCActor::ShowInfoBar(bool val) {
  if (!_InfoBar) return;
  if (val)
    _InfoBar->ShowOver(GetCoord1() + Vec3{0, OBJECT_HEIGHT + 0.5f, 0});
  else
    _InfoBar->Show(false);
}

void VHNPCActor::ShowQuestIcon(VHEnum::E_QUEST_STATE questState) {
  if (_InfoBar) _InfoBar->ShowQuestIcon(questState);
}

void VHNPCActor::HideQuestIcon() {
  if (_InfoBar) _InfoBar->HideQuestIcon();
}
