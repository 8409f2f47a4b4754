/*
 * Lists the worlds of the player's region, keeps the list current and logs in to the selected one.
 * A task queries the gate information in a loop and rebuilds _ServerInfos, from which the entries
 * are filled and the selection is marked again. Start stores the selection, connects, and sends
 * the login request; the reply arrives later through R_LOAD_OK, which goes on to character
 * selection or shows the result. _AwaitsLogin spans the time between request and reply, during
 * which OnUpdate watches the network.
 */
#include "client/VHUI/VHUIServerSelect/VHUIServerSelect.h"

#include <algorithm>

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDataTable/VHServerNameDataTable.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"
#include "client/VHUI/VHUICommon/VHResultMsg.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Random.h"
#include "engine/services/Preferences.h"

COMPONENT(VHUIServerSelect);

using State = VH_GLOBAL_DATA;

namespace {
constexpr int kNoServerSelected = 10001_str, kServerInspected = 10382_str;
constexpr int kInspection = 1;  // of the states
}  // namespace

void VHUIServerSelect::Fields(engine::FieldVisitor& f) {
  f(FIELD(ServerListUI));
  f(FIELD(GameStartBtn));
  f(FIELD(BackBtn));
  f(FIELD(_MainBg), engine::optional);
  f(FIELD(_MainBgImgs), engine::optional);
  f(FIELD(_Titles), 2, engine::optional);
}

void VHUIServerSelect::OnCreated() {
  VHUIScene::OnCreated();
  Instance = this;
  GameStartBtn->onClick = [this] { OnGameStartBtnClick(); };
  BackBtn->onClick = VHApp::GotoStartScene;
  if (_MainBg && !_MainBgImgs.empty())
    _MainBg->texture = _MainBgImgs[engine::RandomInt(0, static_cast<int>(_MainBgImgs.size()))];
  VHRegionUtil::SetCountryConditionImage(_Titles);
  // Entering this scene drops the current connection; ConnectSelectedServer makes a new one to the
  // chosen world.
  VH_NETWORK_OBJECT::Instance().Close();
  VHSoundManager::PLAY_BGM(0);
}

void VHUIServerSelect::OnFirstFrame() {
  OpenWebView(VHEnum::E_WEB_VEIW_TYPE::ANNOUNCEMENT);
  // Read before the task starts, because the first update of the list already uses it. A stored 0
  // makes that update pick the first world.
  _SelServerNumber = engine::ThePreferences().GetInt(VHPPK::SERVER_SELECT);
  StartTask(KeepServerListUpToDate());
}

void VHUIServerSelect::OnUpdate() {
  VHUIScene::OnUpdate();
  // The network is watched only while a login reply is due. If it fails then, no reply will clear
  // the wait, so the flag and the panel are cleared here.
  if (!_AwaitsLogin || VHConnectionWatch::CheckNetwork()) return;
  _AwaitsLogin = false;
  ActivateNetProcessPanel(false);
}

void VHUIServerSelect::OnDestroyed() {
  // A newer scene may already have put itself here in its OnCreated; that reference must survive
  // the end of the old one.
  if (Instance == this) Instance = nullptr;
  VHUIScene::OnDestroyed();
}

void VHUIServerSelect::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_LOAD_OK, {this, &VHUIServerSelect::R_LOAD_OK});
}

// ---- The list

int VHUIServerSelect::GetServerState(const GATE_INFO& world) {
  // Base of the three load steps: 2 for open worlds, 5 for those closed to new characters.
  const int first = world.mActiveState == 2 ? 2 : 5;
  if (world.mActiveState == kInspection) return kInspection;
  if (world.mActiveState != 2 && world.mActiveState != 3) return 0;
  // Without a limit, one player fills a world.
  const float load = world.mPlayerPresentNum * 0.1f / (world.mPlayerLimitNum * 0.1f);
  // A world in active state 3 with 75 of 100 players has a load of 0.75 and becomes 7; one in
  // active state 2 with 50 of 100 becomes 3. No players and no limit give NaN, which fails both
  // comparisons and so counts as calm.
  return load >= 0.7f ? first + 2 : load >= 0.3f ? first + 1 : first;
}

engine::Task<> VHUIServerSelect::KeepServerListUpToDate() {
  UpdateServerList();  // as the start of the client brought it
  while (true) {
    const int result = co_await VH_NETWORK_OBJECT::Instance().GetGateInfo();
    // A failed query leaves the last list on show, and the next attempt follows after the same
    // pause.
    if (result == 0) UpdateServerList();
    // The pause starts after the reply, so the time between two queries is the interval plus the
    // time the answer took.
    co_await engine::Seconds(UPDATE_INTERVAL);
  }
}

void VHUIServerSelect::UpdateServerList() {
  const VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  _ServerInfos.clear();
  // Only the first mTOTAL_GATE_INFO_NUM entries are read, and that number must not exceed the size
  // of the array.
  for (const GATE_INFO& w : std::span(net.mGATE_INFO).first(net.mTOTAL_GATE_INFO_NUM)) {
    if (w.mActiveState == 0 || !VHRegionUtil::IsMyRegionServer(w.mWorldNumber)) continue;
    // Filled by position, in the order of SERVER_INFO's members. The new-state value stands
    // between the two bonuses; swapping these numbers would still compile.
    _ServerInfos.push_back({w.mWorldNumber, w.mWorldIP, w.mWorldPort, GetServerState(w),
                            VHServerNameDataTable::GET_SERVER_NAME(w.mWorldNumber),
                            w.mEventExperience, w.mNewStateInfo, w.mEventDrop});
  }
  ServerListUI->UpdateServerInfos(_ServerInfos);
  // With no worlds the selection stays as it is, ready for when the list fills again.
  if (_ServerInfos.empty()) return;
  if (_SelServerNumber == 0) _SelServerNumber = _ServerInfos[0].mServerNumber;
  // Bonuses can change between queries, so they are renewed here. If the selected world has gone
  // from the list, its number and last bonuses are kept.
  if (const VHDT::SERVER_INFO* selected = FindServerInfo(_SelServerNumber)) {
    _SelServerExpBonus = selected->mEventExperience;
    _SelServerDropBonus = selected->mEventDrop;
  }
  // Marks again after each update, since an entry may now show a different world.
  ServerListUI->SelectServerInfo(_SelServerNumber);
}

// The pointer leads into _ServerInfos and is valid only until the next UpdateServerList, which
// clears that list. Null means the world is not listed.
const VHDT::SERVER_INFO* VHUIServerSelect::FindServerInfo(int serverNumber) const {
  const auto found = std::find_if(_ServerInfos.begin(), _ServerInfos.end(), [&](const auto& info) {
    return info.mServerNumber == serverNumber;
  });
  return found == _ServerInfos.end() ? nullptr : &*found;
}

void VHUIServerSelect::OnServerInfoClick(VHUIServerInfo* entry) {
  if (!entry) return;
  _SelServerNumber = entry->ServerNumber;
  _SelServerExpBonus = entry->ServerEventExperience;
  _SelServerDropBonus = entry->ServerEventDrop;
  ServerListUI->SelectServerInfo(_SelServerNumber);
}

// ---- Login

void VHUIServerSelect::OnGameStartBtnClick() {
  // A further press while a connection is being made is ignored, so two attempts do not overlap.
  if (_ConnectRoutine.IsRunning()) return;
  State::SetSelectedServerNumber(_SelServerNumber);
  State::SetSelectedServerEventExperince(_SelServerExpBonus);
  State::SetSelectedServerEventDrop(_SelServerDropBonus);
  // Stored before the attempt and whatever its outcome, so the next visit starts with this world
  // selected.
  engine::ThePreferences().SetInt(VHPPK::SERVER_SELECT, _SelServerNumber);
  _ConnectRoutine = StartTask(ConnectSelectedServer());
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::SERVER_SELECT_SOUND);
}

engine::Task<> VHUIServerSelect::ConnectSelectedServer() {
  const VHDT::SERVER_INFO* const found = FindServerInfo(_SelServerNumber);
  // Looks at the latest list, so a world that vanished or went into inspection since the click is
  // refused before connecting.
  if (!found || found->mServerState == kInspection) {
    ShowCommonMsg(VHStringTable::Get(found ? kServerInspected : kNoServerSelected));
    co_return;
  }
  const std::string address = found->mServerIP;  // the list may change meanwhile
  const int port = found->mServerPort;
  ActivateNetProcessPanel(true);
  const int failure = co_await VH_NETWORK_OBJECT::Instance().Connect_2(address, port);
  // The panel goes down whether or not the connection succeeded; T_LOAD raises it again if the
  // login request goes out.
  ActivateNetProcessPanel(false);
  if (failure != 0) {
    OpenCriticalErrorMsgBox(VHStringTable::Get(VHStrID::NET_ERR_FAIL_CONNECT));
  } else if (!T_LOAD()) {
    OpenCriticalErrorMsgBox(VHStringTable::Get(VHStrID::NET_ERR_NETWORK));
  } else {
    // Remembered only once the connection stands and the login request was accepted for sending.
    State::CurLoginServerIP = address;
    State::CurLoginServerPort = port;
  }
}

bool VHUIServerSelect::T_LOAD() {
  // The result decides both the wait and the panel, so a request that could not be sent leaves
  // neither behind.
  _AwaitsLogin =
      VH_NETWORK_OBJECT::Instance().T_LOAD(VHAppCfg::APP_VERSION, State::LoginType, State::USER_ID,
                                           State::SOCIAL_ID, State::USER_PWD, 0, "", 0);
  ActivateNetProcessPanel(_AwaitsLogin);
  return _AwaitsLogin;
}

void VHUIServerSelect::R_LOAD_OK(int result) {
  // Ends the wait first, for success and failure alike, so OnUpdate stops watching for this reply.
  _AwaitsLogin = false;
  ActivateNetProcessPanel(false);
  if (result == 0)
    GotoCharSelectScene();
  else
    VHResultMsg::Show(VHResultMsg::LOAD, result);
}

void VHUIServerSelect::GotoCharSelectScene() {
  VHApp::TIME_DIFF_WITH_SVR = VHTimeUtil::GetTimeDiffWithServer();
  VHSceneLoader::LoadScene(VHSceneName::CHAR_SELECT);
}
