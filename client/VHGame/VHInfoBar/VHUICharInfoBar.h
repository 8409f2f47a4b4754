#pragma once

#include <string_view>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHGame/VHInfoBar/VHPlaceOver.h"
#include "engine/ui/Graphics.h"

// A name that floats over somebody's head. Its actor places it in each frame.
class VHUICharInfoBar : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  // One from the scene's pool, hidden; null without a pool or a layout. GiveBack returns it.
  template <class Bar>
  static Bar* Take(int assetID) {
    engine::GameObject* object = VHAssetServer::CreateUIObjFromPool(assetID);
    Bar* bar = object ? object->GetComponent<Bar>() : nullptr;
    if (object) Reset(*object, bar);
    return bar;
  }
  static void GiveBack(engine::Ref<VHUICharInfoBar> bar);

  void SetName(std::string_view name);
  void SetPos(engine::Vec2 pos) { Owner().Rect().position = pos; }
  // Hides it if the place lies behind the camera.
  void ShowOver(engine::Vec3 worldPos) { Show(VHPlaceOver(Owner(), worldPos)); }
  void Show(bool val) { Owner().SetActive(val); }
  bool IsShown() const { return Owner().IsActiveSelf(); }

  engine::Ref<engine::Text> NameLbl;

 private:
  static void Reset(engine::GameObject& object, VHUICharInfoBar* bar);
};
