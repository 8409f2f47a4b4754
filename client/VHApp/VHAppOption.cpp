/*
 * Loads the user's options group by group from the device's preferences. Load leaves out the
 * language, which has its own call because its fallback depends on the device.
 */
#include "client/VHApp/VHAppOption.h"

#include "client/VHLocalization/VHLocalization.h"
#include "engine/services/Services.h"

namespace {

// Loads from left to right, each option with the fallback it was constructed with.
void LoadAll(auto&... options) {
  (options.Load(), ...);
}

}  // namespace

void VHAppOption::Load() {
  LoadAll(EnablePush, EnableNightPush);
  LoadGameOptions();
  LoadChatOptions();
  LoadGraphicsOptions();
  LoadSoundOptions();
}

void VHAppOption::LoadGameOptions() {
  LoadAll(ReceiveWisperRequest, ReceiveBimuRequest, ReceiveTradeRequest, ReceiveFriendRequest,
          ReceiveRequestToJoinParty, ReceiveRequestToJoinGuild, ReceiveInvitationRequest,
          ShowGuildFlag, ShowCharViewCostume, AutoHuntType, SingleTargetAttackSkillIndex,
          MultiTargetAttackSkillIndex, MultiTargetSkillActiveCondition, EnableMapTouchMove);
}

// Nothing is read here: all 16 channel bits are set and the input returns to NORMAL.
void VHAppOption::LoadChatOptions() {
  CurChatFlags = 0xFFFF;
  CurChatInputType = PrevChatInputType = VHEnum::E_CHAT_TYPE::NORMAL;
}

void VHAppOption::LoadGraphicsOptions() {
  LoadAll(UnifyPCAttire, EnableShadow, EnableEffect, EnableEnvEffect, FrameRateIndex);
}

void VHAppOption::LoadSoundOptions() {
  LoadAll(EnableEffectSound, EnableBgmSound);
}

void VHAppOption::LoadLanguageOptions() {
  const int systemLanguage = engine::TheServices().device->system_language;
  // The fallback is not stored, so until a language is set, each load looks at the device's again.
  Language.Load(VHLocalization::IsSupportLanguage(systemLanguage) ? systemLanguage
                                                                  : VHLocalization::KOREAN);
}
