/*
 * Looks up in the zone's objects what a map should mark at this moment: the NPC of the current
 * quest and the stones of the tribes. The results are snapshots, so a caller has to ask again when
 * the quest or a stone changes.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHMapMarks.h"

#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using State = VH_GLOBAL_DATA;

VHQuestMark VHQuestMark::Find(std::string_view who) {
  using enum VHEnum::E_QUEST_STATE;
  if (!State::IsCurQuestReady()) return {};
  const VH_QUEST_DATA* quest = nullptr;
  if (!VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest)) {
    engine::LogError(engine::Format("{0}.ResetQuestIcon> QuestData({1}) not found!!", who,
                                    State::CurQuestIndex));
    return {};
  }
  const auto state = State::GetCurQuestState();
  // In any other state there is nobody to go to, so the mark stays empty.
  if (state != READY && state != COMPLETE) return {};
  const bool isComplete = state == COMPLETE;
  // The search may find no NPC; then IsComplete can be true while NPC is null, so callers test NPC
  // first.
  return {VHGame::Instance->Objects.FindNPCByIndex(isComplete ? quest->mEndNPCNumber
                                                              : quest->mStartNPCNumber),
          isComplete};
}

std::array<std::optional<engine::Vec3>, 4> VHFindTribeStones() {
  constexpr int kStones[] = {VHTribeUtil::Jeong_Stone_index, VHTribeUtil::Sa_Stone_index,
                             VHTribeUtil::Ma_Stone_index, VHTribeUtil::Mon_Stone_index};
  std::array<std::optional<engine::Vec3>, 4> places;
  if (!VHZoneUtil::IsTribeStoneWarZone()) return places;
  for (std::size_t i = 0; i < places.size(); ++i) {
    const VHMonsterActor* stone = VHGame::Instance->Objects.FindMonsterByIndex(kStones[i]);
    // A fallen stone leaves its own place empty instead of moving the others up, since the index
    // tells whose stone it is.
    if (stone && stone->ValidState && !stone->IsDead()) places[i] = stone->GetCoord1();
  }
  return places;
}
