#pragma once

#include <vector>

#include "client/VHGame/VHActors/parts/HideFlags.h"
#include "client/VHGame/VHActors/parts/TargetOutline.h"

// What an actor switches on its model as a whole: whether it shows, casts a shadow, and is outlined.
// Nothing is touched until one of them changes.
class ModelLook {
 public:
  // Reasons of the model to hide, and of its shadow.
  static constexpr int MHF_TOO_NEAR_FROM_CAM = 1;
  static constexpr int SHF_OPTION = 1, SHF_DIST = 2;

  void Take(engine::GameObject* model);  // null: there is none. All is as at the start.
  // Parts were exchanged: what is new there follows the present state. A companion only shares the
  // state of the shadow.
  void Renew(engine::GameObject& model, engine::GameObject* companion);
  void Reset();  // the model stays: shown, with a shadow if the option says so

  void Show(int flag, bool val);  // true clears the reason
  bool IsShown() const { return _Model.IsShown(); }
  void Enable(bool val);  // all renderers, whatever the reasons say
  void CastShadows(int flag, bool val);

  void ShowOutline(engine::Color color) {
    if (color != _OutlineColor) _Outline.Hide();
    _OutlineColor = color;
    _Outline.Show(_Renderers, color);
  }
  void HideOutline() { _Outline.Hide(); }

 private:
  using Renderers = std::vector<engine::Ref<engine::Renderer>>;
  static Renderers Collect(const engine::GameObject* model);
  void ApplyShadows();

  Renderers _Renderers, _Companions;
  HideFlags _Model, _Shadow;
  TargetOutline _Outline;
  engine::Color _OutlineColor;
};
