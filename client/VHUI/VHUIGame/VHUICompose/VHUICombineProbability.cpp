/*
 * Lists what a composition can yield, one row for each chance, in a panel that is opened with the
 * chances already worked out. Open clones as many rows as it lacks from a model, fills them and
 * hides the surplus, so rows are kept from one opening to the next.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHUICombineProbability.h"

#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIProbabilityItem);
COMPONENT(VHUICombineProbability);

void VHUIProbabilityItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Item));
  f(FIELD(_NameLabel));
  f(FIELD(_ProbalityLabel));
}

void VHUIProbabilityItem::SetItem(const VHComposeChance& chance) {
  _Item->InitializeOrReset({.mIndex = chance.Item, .mDuplication = 1});
  _NameLabel->Set(VHItemUtil::GetItemName(chance.Item));
  _ProbalityLabel->Set(engine::Format("{0:F2}%", chance.Percent));
  // The row may have been hidden by an earlier, shorter list.
  Owner().SetActive(true);
}

void VHUICombineProbability::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ProbabilityItem));
  f(FIELD(_CloseBtn));
  f(FIELD(_ContentRect));
}

void VHUICombineProbability::OnCreated() {
  _CloseBtn->onClick = [this] { Close(); };
}

void VHUICombineProbability::Open(const std::vector<VHComposeChance>& chances) {
  // With three rows kept and five chances, two are cloned; with fewer chances nothing is
  // destroyed.
  while (_Rows.size() < chances.size()) {
    auto& row = engine::Instantiate(_ProbabilityItem->Owner(), _ContentRect->content.Get());
    _Rows.push_back(row.GetComponent<VHUIProbabilityItem>());
  }
  for (std::size_t i = 0; i < _Rows.size(); ++i) {
    if (i < chances.size())
      _Rows[i]->SetItem(chances[i]);
    else
      _Rows[i]->Owner().SetActive(false);
  }
  Owner().SetActive(true);
  // The panel may still be scrolled from its last use.
  _ContentRect->SetOffset(0);
}
