/*
 * Fills the option pages and carries out what their toggles and buttons ask for. Options of the
 * device are written at once, while those that the server keeps are only requested; their stored
 * value changes in the listener for the answer. Listeners and handlers set toggles through
 * ForceToggleOnOff, which doesn't raise the action again and so can't start another request.
 */
#include "client/VHUI/VHUIGame/VHUIOption/VHUIOptionPages.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHPlatformManager/VHPlatformManager.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHSoundUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

COMPONENT(VHUIDefaultOptionSetting);
COMPONENT(VHUIGameOptionSetting);
COMPONENT(VHUICouponOption);
COMPONENT(VHUIAccountOptionSetting);

using Net = VH_NETWORK_OBJECT;
using State = VH_GLOBAL_DATA;

static void Tell(int text) {
  VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(text));
}

// Hides the row's toggles through Init, so it has to run before SetToggle.
static void Head(VHUIOptionContent& row, int title, int content) {
  row.Init(VHStringTable::Get(title), VHStringTable::Get(content));
}

// ---- The first page

void VHUIDefaultOptionSetting::OnCreated() {
  const auto row = [this](int index, int title, int content, bool isOn,
                          std::function<void(bool)> action) {
    Head(*UIOptions[index], title, content);
    UIOptions[index]->SetToggle(std::move(action), isOn);
  };
  // The reference is to an option of VHAppOption, not to a local, so the action may use it long
  // after OnCreated has returned.
  const auto option = [](VHOption<bool>& each) { return [&each](bool on) { each = on; }; };

  Head(*UIOptions[FPS], 95000_str, 95003_str);
  constexpr int kRates[] = {95001_str, 95002_str};
  for (int rate = 0; rate < 2; ++rate)
    UIOptions[FPS]->SetToggle([this, rate](bool on) { SetFrameRate(on ? rate : 1 - rate); },
                              VHAppOption::FrameRateIndex == rate, rate, kRates[rate]);
  row(WAR_COSTUME, 991486_str, 12971_str, VHAppOption::UnifyPCAttire,
      [this](bool on) { SetUniform(on); });
  // The action only sends the request; ShowCharViewCostume is written when the answer comes.
  row(CHAR_COSTUME, 96201_str, 96202_str, VHAppOption::ShowCharViewCostume,
      [](bool on) { Net::Instance().T_CHANGE_COSTUME_USE_STATE(on); });
  row(SOUND_EFFECT, 11683_str, 11684_str, VHAppOption::EnableEffectSound,
      option(VHAppOption::EnableEffectSound));
  row(SOUND_BGM, 11685_str, 11686_str, VHAppOption::EnableBgmSound, [](bool on) {
    VHAppOption::EnableBgmSound = on;
    if (!on) return VHSoundManager::STOP_BGM();
    // A negative index means that there is no music to play here.
    if (const int music = VHSoundUtil::GetBGMIndex(); music >= 0) VHSoundManager::PLAY_BGM(music);
  });
  row(PUSH_MORING, 10517_str, 11687_str, VHAppOption::EnablePush, option(VHAppOption::EnablePush));
  row(PUSH_NIGHT, 11688_str, 11689_str, VHAppOption::EnableNightPush,
      option(VHAppOption::EnableNightPush));
}

// One of the two rates is always on.
void VHUIDefaultOptionSetting::SetFrameRate(int index) {
  VHAppOption::FrameRateIndex = index;
  // Both toggles are set from the index. This must not raise their actions, or the rate going off
  // would call SetFrameRate again.
  for (int rate = 0; rate < 2; ++rate) UIOptions[FPS]->ForceToggleOnOff(rate == index, rate);
}

// The change is allowed only in the home town of the character's real tribe. Elsewhere the player
// is told so, the option keeps its value and the toggle goes back to where it was.
void VHUIDefaultOptionSetting::SetUniform(bool isOn) {
  const int home = VHZoneUtil::GetHomeTownZoneNumber(State::CUR_AVATAR().RealTribe());
  if (State::CUR_ZONE_NUMBER == home) {
    VHAppOption::UnifyPCAttire = isOn;
    return;
  }
  Tell(12746_str);
  UIOptions[WAR_COSTUME]->ForceToggleOnOff(!isOn);
}

void VHUIDefaultOptionSetting::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int>::RegisterListener(
      val, VHMsgID::R_CHANGE_COSTUME_USE_STATE_OK,
      {this, &VHUIDefaultOptionSetting::R_CHANGE_COSTUME_USE_STATE_OK});
}

void VHUIDefaultOptionSetting::R_CHANGE_COSTUME_USE_STATE_OK(int result, int state) {
  if (result != 0) return Tell(96203_str);
  // The server's state decides, not the position of the toggle; 1 means shown.
  VHAppOption::ShowCharViewCostume = state == 1;
  UIOptions[CHAR_COSTUME]->ForceToggleOnOff(state == 1);
}

// ---- The second page

namespace {

// Ties a row of the page to its texts, to the server's number for the option and to the place
// where the value is kept. The page's setup and the handler of the answer both go through this
// table, so a new on-off option needs only a new entry.
struct CommunityOption {
  int Row, Title, Content;
  int Index;  // for the server
  // Null for the option with more than two values, which is kept in ReceiveWisperRequest instead.
  VHOption<bool>* Option;
};
const CommunityOption kCommunityOptions[] = {
    {VHUIGameOptionSetting::RequestFriend, 11062_str, 11690_str, 3,
     &VHAppOption::ReceiveFriendRequest},
    {VHUIGameOptionSetting::Wisper, 11333_str, 11699_str, 0, nullptr},  // more than on and off
    {VHUIGameOptionSetting::RequestTrade, 11700_str, 11701_str, 2,
     &VHAppOption::ReceiveTradeRequest},
    {VHUIGameOptionSetting::RequestPvp, 11702_str, 11703_str, 1, &VHAppOption::ReceiveBimuRequest},
    {VHUIGameOptionSetting::GuildFlagVisible, 11693_str, 11694_str, 4, &VHAppOption::ShowGuildFlag},
};

}  // namespace

void VHUIGameOptionSetting::OnCreated() {
  // This row is the device's own and never goes to the server, so it stays out of the table.
  Head(*UIOptions[TerrainPickMove], 12793_str, 12794_str);
  UIOptions[TerrainPickMove]->SetToggle([](bool on) { VHAppOption::EnableMapTouchMove = on; },
                                        VHAppOption::EnableMapTouchMove);
  for (const auto& [row, title, content, index, option] : kCommunityOptions) {
    Head(*UIOptions[row], title, content);
    // The index is captured by value for the request. An option without a pointer starts as on
    // only when its value is exactly 1.
    UIOptions[row]->SetToggle(
        [i = index](bool on) { Net::Instance().T_SET_COMMUNITY_OPTION_INFO(i, on); },
        option ? bool{*option} : VHAppOption::ReceiveWisperRequest == 1);
  }
}

void VHUIGameOptionSetting::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int>::RegisterListener(
      val, VHMsgID::R_SET_COMMUNITY_OPTION_INFO_OK,
      {this, &VHUIGameOptionSetting::R_SET_COMMUNITY_OPTION_INFO_OK});
}

// Stores the accepted value and then sets the toggle to match. For the option without a pointer
// the whole number is kept: a value of 2 is stored as 2, while the toggle shows off.
void VHUIGameOptionSetting::R_SET_COMMUNITY_OPTION_INFO_OK(int index, int value) {
  for (const CommunityOption& each : kCommunityOptions) {
    if (each.Index != index) continue;
    if (each.Option)
      *each.Option = value == 1;
    else
      VHAppOption::ReceiveWisperRequest = value;
    UIOptions[each.Row]->ForceToggleOnOff(value == 1);
  }
}

// ---- The third page

void VHUICouponOption::Fields(engine::FieldVisitor& f) {
  f(FIELD(CouponField));
  f(FIELD(CouponBtn));
}

// Checks the code and sends it. Whether the coupon was accepted is heard by
// VHUIAccountOptionSetting, not here.
void VHUICouponOption::OnCreated() {
  CouponBtn->onClick = [this] {
    const std::string& code = CouponField->Get();
    if (code.empty()) return Tell(96095_str);
    // A request that can't be sent gets the same text as a coupon that the server refuses.
    if (!Net::Instance().T_USE_COUPON(code)) Tell(96093_str);
  };
}

void VHUIAccountOptionSetting::Fields(engine::FieldVisitor& f) {
  f(FIELD(UIOptions), NUM_ROWS);
  f(FIELD(HomePageBtn));
  f(FIELD(CustomerCenterBtn));
  f(FIELD(ManagePolicyBtn));
  f(FIELD(TermsConditions));
  f(FIELD(PersnalInfoRemedy));
  f(FIELD(RandomInfoBtn));
  f(FIELD(LogGoutBtn));
  f(FIELD(OpenAppQuitBoxBtn));
  f(FIELD(GameGradeBtn));
  f(FIELD(GameGradeBGBtn));
  f(FIELD(GameGradeOutBtn));
  f(FIELD(GameGradeImage));
  f(FIELD(CouponOption));
}

// Asks first, and does nothing without a yes. The platform's login and the connection are ended
// before the start scene is entered, so that scene begins without either.
static void LogOut() {
  VHUIScene::Current()->OpenYesNoMsgBox(VHStringTable::Get(10959_str), -1,
                                        [](VHUIMsgBox&, int button) {
                                          if (button != VHUIMsgBox::BT_YES) return;
                                          VHPlatformManager::LogOut();
                                          Net::Instance().Close();
                                          VHSoundManager::STOP_BGM();
                                          VHFirebaseManager::LogEvent_Logout(State::LoginType);
                                          VHApp::GotoStartScene();
                                        });
}

void VHUIAccountOptionSetting::OnCreated() {
  // These texts are read once, when the page is created.
  UIOptions[0]->Init(VHStringTable::Get(11714_str), State::CUR_AVATAR().mAvatarName);
  UIOptions[1]->Init(VHStringTable::Get(11715_str), State::USER_EMAIL);
  UIOptions[2]->Init(VHStringTable::Get(11717_str), "");
  UIOptions[3]->Init(VHStringTable::Get(11718_str), std::to_string(VHAppCfg::APP_VERSION));

  using enum VHEnum::E_WEB_VEIW_TYPE;
  // The page is captured by value, because the pairs are gone after the loop while the buttons
  // keep their actions.
  for (const auto& [button, page] : {std::pair{HomePageBtn, HOME},
                                     {CustomerCenterBtn, SERVICE_CENTER},
                                     {ManagePolicyBtn, OPERATION},
                                     {TermsConditions, TERMS},
                                     {PersnalInfoRemedy, PRIVACY},
                                     {RandomInfoBtn, RANDOMINFO}})
    button->onClick = [p = page] { VHUIScene::Current()->OpenWebView(p); };
  OpenAppQuitBoxBtn->onClick = [] { VHUIScene::Current()->OpenAppQuitBox(); };
  LogGoutBtn->onClick = LogOut;
  GameGradeBtn->onClick = [this] { GameGradeImage->SetActive(true); };
  // The background and the close button share one action, so a tap on either hides the picture.
  GameGradeBGBtn->onClick = GameGradeOutBtn->onClick = [this] { GameGradeImage->SetActive(false); };
  GameGradeImage->SetActive(false);
  GameGradeBtn->Owner().SetActive(false);
  RandomInfoBtn->Owner().SetActive(false);

  const VH_CONTENT_DATA* coupons = nullptr;
  // The coupon part is hidden only when the table has an entry for it that isn't active. With no
  // entry it is shown, and the test stops before the null pointer is read.
  CouponOption->Owner().SetActive(
      !VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_COUPON, coupons) ||
      coupons->mActive);
}

void VHUIAccountOptionSetting::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_USE_COUPON_OK,
                                     {this, &VHUIAccountOptionSetting::R_USE_COUPON_OK});
}

void VHUIAccountOptionSetting::R_USE_COUPON_OK(int result) {
  // Only 0 is a success; other results share one text.
  Tell(result == 0 ? 96094_str : 96093_str);
}
