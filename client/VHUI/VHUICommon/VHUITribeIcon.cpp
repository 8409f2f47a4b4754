/*
 * Draws an emblem from two images, a symbol in front and a flag or plate behind it. Callers give
 * either a tribe with guild data or a tribe number from the NPC table, and both ways end in
 * ShowBackground. That one first brings back the background's layout size, so an icon can be used
 * again for another row.
 */
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

COMPONENT(VHUITribeIcon);

static constexpr engine::Color kWhite{1, 1, 1, 1};

// Hangs the image there in its parent's rectangle.
static void Anchor(engine::Image& image, engine::Vec2 at) {
  engine::UIRect& rect = image.Owner().Rect();
  // With both anchors and the pivot on one point, a zero position puts the image exactly there:
  // {0.5, 1} is the middle of the top edge.
  rect.anchor_min = rect.anchor_max = rect.pivot = at;
  rect.position = {};
}

static int TribeOfNPC(int tribe) {
  // NPC numbers lie one above the tribe's own: 2 gives tribe 1, 3 gives tribe 2.
  return tribe == 1 ? VH_GLOBAL_DATA::CUR_AVATAR().RealTribe() : tribe - 1;
}

void VHUITribeIcon::Fields(engine::FieldVisitor& f) {
  f(FIELD(_TribeFG));
  f(FIELD(_TribeBG));
}

void VHUITribeIcon::SetImage(int tribe, int guildMarkSort, int guildColorIDX, bool hasguild) {
  if (!hasguild) {
    ShowSymbol(VHTribeUtil::GetTribeSYMBOLIconIndex(tribe),
               VHTribeUtil::GetTribeBGSpriteIconID(tribe));
    // Only this case fits the background to its sprite; with no sprite loaded it keeps the
    // layout's size.
    if (const auto background = _TribeBG->sprite.Get())
      _TribeBG->Owner().Rect().size = {background->area.width, background->area.height};
    return;
  }
  VHUIUtil::SetImageSprite(_TribeFG.Get(), VHGuildUtil::GetGuildSymbolIconId(guildMarkSort),
                           VHGuildUtil::GetGuildMarkColor(guildColorIDX));
  Anchor(*_TribeFG, {0.5f, 1});
  ShowBackground(VHTribeUtil::GetTribeFlagIconIndex(tribe));
}

void VHUITribeIcon::SetNPCImage(int tribe) {
  ShowSymbol(GetTribeSymbolForNPC(tribe), GetTribeBGForNPC(tribe));
}

void VHUITribeIcon::ShowSymbol(int symbolIcon, int backgroundIcon) {
  VHUIUtil::SetImageSprite(_TribeFG.Get(), symbolIcon, kWhite);
  Anchor(*_TribeFG, {0.5f, 0.5f});
  ShowBackground(backgroundIcon);
}

// Rows of lists show one after the other here: the last may have changed the size.
void VHUITribeIcon::ShowBackground(int icon) {
  engine::Vec2& size = _TribeBG->Owner().Rect().size;
  // Taken once, on the first call, before SetImage can overwrite the size with a sprite's.
  if (!_SizeOfBG) _SizeOfBG = size;
  size = *_SizeOfBG;
  VHUIUtil::SetImageSprite(_TribeBG.Get(), icon);
}

int VHUITribeIcon::GetTribeSymbolForNPC(int tribe) {
  return VHTribeUtil::GetTribeSYMBOLIconIndex(TribeOfNPC(tribe));
}

int VHUITribeIcon::GetTribeBGForNPC(int tribe) {
  return VHTribeUtil::GetTribeBGSpriteIconID(TribeOfNPC(tribe));
}
