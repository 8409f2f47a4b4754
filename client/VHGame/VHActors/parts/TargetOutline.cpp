/*
 * Puts the target material on a model's renderers and remembers them for its removal.
 */
#include "client/VHGame/VHActors/parts/TargetOutline.h"

#include "client/VHAsset/VHAssetServer.h"

void TargetOutline::Show(Renderers renderers, engine::Color color) {
  if (_IsShown) return;
  _IsShown = true;
  if (!VHAssetServer::TargetMat) return;
  VHAssetServer::TargetMat->SetColor("_OutlineColor", color);
  for (const auto& renderer : renderers) VHAssetServer::AddTargetMaterial(renderer.Get());
  // A copy, because the caller's list may be replaced before Hide runs.
  _Outlined.assign(renderers.begin(), renderers.end());
}

void TargetOutline::Hide() {
  for (const auto& renderer : _Outlined) VHAssetServer::RemoveTargetMaterial(renderer.Get());
  _Outlined.clear();
  _IsShown = false;
}
