/*
 * Keeps the renderers of a model and applies to them what the two sets of reasons say. Take starts
 * afresh with another model, while Renew collects the renderers again and carries reasons and
 * outline over.
 */
#include "client/VHGame/VHActors/parts/ModelLook.h"

#include "client/VHApp/VHAppOption.h"

ModelLook::Renderers ModelLook::Collect(const engine::GameObject* model) {
  std::vector<engine::Renderer*> renderers;
  if (model) model->CollectComponents(renderers);
  return {renderers.begin(), renderers.end()};
}

void ModelLook::Take(engine::GameObject* model) {
  _Outline.Hide();
  _Renderers = Collect(model);
  _Companions.clear();
  Reset();
}

void ModelLook::Renew(engine::GameObject& model, engine::GameObject* companion) {
  // Hide forgets that there was an outline, so this is noted first; the new renderers get it back
  // at the end.
  const bool isOutlined = _Outline.IsShown();
  _Outline.Hide();
  _Renderers = Collect(&model);
  _Companions = Collect(companion);
  if (!IsShown()) Enable(false);
  ApplyShadows();
  if (isOutlined) ShowOutline(_OutlineColor);
}

void ModelLook::Reset() {
  _Outline.Hide();
  _Model.Clear();
  _Shadow.Clear();
  // The reasons were just cleared, so this adds one if the option is off and changes nothing if it
  // is on.
  _Shadow.Change(SHF_OPTION, VHAppOption::EnableShadow);
  Enable(true);
  ApplyShadows();
}

void ModelLook::Show(int flag, bool val) {
  // With two reasons given, clearing one changes nothing; the renderers come back with the last.
  if (_Model.Change(flag, val)) Enable(IsShown());
}

void ModelLook::Enable(bool val) {
  for (const auto& renderer : _Renderers)
    if (renderer) renderer->SetEnabled(val);
}

void ModelLook::CastShadows(int flag, bool val) {
  if (_Shadow.Change(flag, val)) ApplyShadows();
}

// None of them takes the shadows of others.
void ModelLook::ApplyShadows() {
  for (const Renderers* list : {&_Renderers, &_Companions})
    for (const auto& renderer : *list)
      if (renderer) renderer->SetShadows(_Shadow.IsShown(), false);
}
