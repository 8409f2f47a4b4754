#pragma once

#include "client/VHGlobalData/ItemRecords.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/ScrollView.h"

// What an item for sale does: its first effects, or a description.
class VHUIStoreItemStat : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Show(const ITEM_FACTOR& item, bool withEffects);

  engine::Ref<engine::GameObject> _TitleMark;
  engine::Ref<engine::Text> _Title, _DescriptionLabel;
  engine::Ref<engine::ScrollView> _DescriptionView;
  std::vector<engine::Ref<engine::Text>> _StatTitles, _StatDescs;  // three lines

 private:
  void SetTitle(int text);  // 0: none
};
