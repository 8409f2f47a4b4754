#pragma once

#include "tools/content/World.h"

// Makes what stands behind the names in the catalogs: pictures, sounds, figures and scenes. Takes
// some seconds; the tables are ready without it.
void MakeArt(World& world);

void MakeIconPictures(World& world);
void MakeScreenPictures(World& world);
void MakeSounds(World& world);
void MakeScenes(World& world);
void MakeEffects(World& world);
void MakeCreatureFigures(World& world);
void MakeShapes(World& world);
void MakeCharacterFigures(World& world);
void MakeCharacterMotions(World& world);
void MakeCharacterStage(World& world);
void MakePetModels(World& world);
void MakeShopFlags(World& world);

// What people of that model wear.
engine::Color PersonColor(int model);
