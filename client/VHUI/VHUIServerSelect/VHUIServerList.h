#pragma once

#include <span>
#include <vector>

#include "client/VHUI/VHUIServerSelect/VHUIServerInfo.h"

// As many worlds as the layout has entries, the first ones first.
class VHUIServerList : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(ServerInfoUI), 10); }
  void OnCreated() override { InitServerInfos(); }
  void InitServerInfos() { UpdateServerInfos({}); }
  void UpdateServerInfos(std::span<const VHDT::SERVER_INFO> infos);
  void SelectServerInfo(int serverNumber);

  std::vector<engine::Ref<VHUIServerInfo>> ServerInfoUI;
};
