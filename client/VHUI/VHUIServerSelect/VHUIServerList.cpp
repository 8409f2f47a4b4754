/*
 * Spreads worlds over a fixed set of entries: surplus entries are hidden, surplus worlds left out.
 * Selection goes by server number and skips hidden entries, whose numbers may be stale.
 */
#include "client/VHUI/VHUIServerSelect/VHUIServerList.h"

COMPONENT(VHUIServerList);

void VHUIServerList::UpdateServerInfos(std::span<const VHDT::SERVER_INFO> infos) {
  for (std::size_t i = 0; i < ServerInfoUI.size(); ++i) {
    ServerInfoUI[i]->Owner().SetActive(i < infos.size());
    if (i < infos.size()) ServerInfoUI[i]->SetServerInfo(infos[i]);
  }
}

void VHUIServerList::SelectServerInfo(int serverNumber) {
  for (const auto& entry : ServerInfoUI)
    if (entry->Owner().IsActiveSelf()) entry->SetSelect(entry->ServerNumber == serverNumber);
}
