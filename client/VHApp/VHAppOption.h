#pragma once

#include "client/VHApp/VHOption.h"
#include "client/VHDefine/E_CHAT_TYPE.h"
#include "client/VHDefine/VHPPK.h"

// The user's options. Read them like plain values; setting one stores it.
struct VHAppOption {
  static void Load();  // when the client starts
  static void LoadGameOptions();
  static void LoadChatOptions();
  static void LoadGraphicsOptions();
  static void LoadSoundOptions();
  static void LoadLanguageOptions();
  static void Reset() {}  // options outlive the client's reset

  static inline VHOption<bool> EnablePush{VHPPK::OPT_ENABLE_PUSH, false};
  static inline VHOption<bool> EnableNightPush{VHPPK::OPT_ENABLE_NIGHT_PUSH, false};

  // Game
  static inline VHOption<int> ReceiveWisperRequest{VHPPK::OPT_RECEIVE_WISPER_REQUEST, 1};
  static inline VHOption<bool> ReceiveBimuRequest{VHPPK::OPT_RECEIVE_BIMU_REQUEST, true};
  static inline VHOption<bool> ReceiveTradeRequest{VHPPK::OPT_RECEIVE_TRADE_REQUEST, true};
  static inline VHOption<bool> ReceiveFriendRequest{VHPPK::OPT_RECEIVE_FRIEND_REQUEST, true};
  static inline VHOption<bool> ReceiveRequestToJoinParty{VHPPK::OPT_RECEIVE_REQUEST_TO_JOIN_PARTY,
                                                         true};
  static inline VHOption<bool> ReceiveRequestToJoinGuild{VHPPK::OPT_RECEIVE_REQUEST_TO_JOIN_GUILD,
                                                         true};
  static inline VHOption<bool> ReceiveInvitationRequest{VHPPK::OPT_RECEIVE_INVITATION_REQUEST,
                                                        true};
  static inline VHOption<bool> ShowGuildFlag{VHPPK::OPT_SHOW_GUILD_FLAG, true};
  static inline VHOption<bool> ShowCharViewCostume{VHPPK::OPT_SHOW_CHAR_VIEW_COSTUME, true};
  static inline VHOption<int> AutoHuntType{VHPPK::OPT_AUTO_HUNT_TYPE, 0};
  static inline VHOption<int> SingleTargetAttackSkillIndex{
      VHPPK::OPT_SINGLE_TARGET_ATTACK_SKILL_INDEX, 0};
  static inline VHOption<int> MultiTargetAttackSkillIndex{
      VHPPK::OPT_MULTI_TARGET_ATTACK_SKILL_INDEX, 0};
  static inline VHOption<int> MultiTargetSkillActiveCondition{
      VHPPK::OPT_MULTI_TARGET_SKILL_ACTIVE_CONDITION, 0};
  static inline VHOption<bool> EnableMapTouchMove{VHPPK::OPT_ENABLE_MAP_TOUCH_MOVE, true};
  static bool IsHuntInPlaceMode() { return AutoHuntType == 1; }

  // Graphics and sound
  static inline VHOption<bool> UnifyPCAttire{VHPPK::OPT_UNIFY_PC_ATTIRE, true};
  static inline VHOption<bool> EnableShadow{VHPPK::OPT_ENABLE_SHADOW, true};
  static inline VHOption<bool> EnableEffect{VHPPK::OPT_ENABLE_EFFECT, true};
  static inline VHOption<bool> EnableEnvEffect{VHPPK::OPT_ENABLE_ENV_EFFECT, true};
  static inline VHOption<int> FrameRateIndex{VHPPK::OPT_FRAME_RATE_INDEX, 1};
  static inline VHOption<bool> EnableEffectSound{VHPPK::OPT_ENABLE_EFFECT_SOUND, true};
  static inline VHOption<bool> EnableBgmSound{VHPPK::OPT_ENABLE_BGM_SOUND, true};

  static inline VHOption<int> Language{VHPPK::OPT_LANGUAGE, 0};  // a system-language number

  // Chat, never stored
  static inline int CurChatFlags = 0xFFFF;  // a bit for each channel that is shown
  static inline VHEnum::E_CHAT_TYPE CurChatInputType = VHEnum::E_CHAT_TYPE::NORMAL;
  static inline VHEnum::E_CHAT_TYPE PrevChatInputType = VHEnum::E_CHAT_TYPE::NORMAL;

  // The server's view of the community and hunting options, from the avatar (a G_AVATAR_INFO) that
  // enters the game. What the device keeps stays as it is.
  template <typename Avatar>
  static void ResetFromCurAvatarInfo(const Avatar& avatar) {
    const auto& community = avatar.mCommunityOptionInfo;
    ReceiveWisperRequest.Take(community[0]);
    ReceiveBimuRequest.Take(community[1] == 1);
    ReceiveTradeRequest.Take(community[2] == 1);
    ReceiveFriendRequest.Take(community[3] == 1);
    ShowGuildFlag.Take(avatar.mGuildFlagState == 1);
    ShowCharViewCostume.Take(avatar.mCostumeViewState == 1);

    const auto& hunt = avatar.mAutoHuntInfo;  // two skills for each kind of weapon, then the rest
    const int skills = avatar.mWeapon == 1 ? 0 : avatar.mWeapon == 2 ? 2 : 4;
    SingleTargetAttackSkillIndex.Take(hunt[skills]);
    MultiTargetAttackSkillIndex.Take(hunt[skills + 1]);
    AutoHuntType.Take(hunt[6]);
    MultiTargetSkillActiveCondition.Take(hunt[7]);
  }
};
