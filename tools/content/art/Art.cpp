/*
 * Runs the makers of pictures, sounds, figures and scenes one after another on the same World, and
 * picks coat colours by model number.
 */
#include "tools/content/art/Art.h"

#include "tools/content/art/Palette.h"

engine::Color PersonColor(int model) {
  using namespace palette;
  static constexpr engine::Color kCoats[] = {kTeal, kRed, kBlue, kGreen, kOrange, kViolet};
  // Models count from 1 and the six coats repeat, so model 7 wears teal like model 1.
  return kCoats[(model - 1) % std::size(kCoats)];
}

void MakeArt(World& world) {
  MakeIconPictures(world);
  MakeScreenPictures(world);
  MakeSounds(world);
  MakeScenes(world);
  MakeEffects(world);
  MakeCreatureFigures(world);
  MakeShapes(world);
  MakeCharacterFigures(world);
  MakeCharacterMotions(world);
  MakeCharacterStage(world);
  MakePetModels(world);
  MakeShopFlags(world);
}
