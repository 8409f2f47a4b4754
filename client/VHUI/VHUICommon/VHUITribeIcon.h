#pragma once

#include <optional>

#include "engine/ui/Graphics.h"

// The emblem beside a name: a guild's mark over its tribe's flag, or the tribe's own symbol.
class VHUITribeIcon : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void SetImage(int tribe, int guildMarkSort, int guildColorIDX, bool hasguild);
  void SetNPCImage(int tribe);  // as the NPC table counts: 1 is the player's own tribe
  static int GetTribeSymbolForNPC(int tribe);
  static int GetTribeBGForNPC(int tribe);

  engine::Ref<engine::Image> _TribeFG, _TribeBG;

 private:
  void ShowSymbol(int symbolIcon, int backgroundIcon);
  void ShowBackground(int icon);

  std::optional<engine::Vec2> _SizeOfBG;  // as the layout has it
};
