#include "client/VHGame/VHActors/parts/ModelLook.h"

#include "client/VHApp/VHAppOption.h"

void ModelLook::Collect(std::initializer_list<engine::GameObject*> models) {
  std::vector<engine::Renderer*> renderers;
  for (const engine::GameObject* model : models)
    if (model) model->CollectComponents(renderers);
  _Renderers.assign(renderers.begin(), renderers.end());
}

void ModelLook::Take(engine::GameObject* model) {
  _Outline.Hide();
  Collect({model});
  Reset();
}

void ModelLook::Renew(std::initializer_list<engine::GameObject*> models) {
  const bool isOutlined = _Outline.IsShown();
  _Outline.Hide();
  Collect(models);
  if (!IsShown()) Enable(false);
  ApplyShadows();
  if (isOutlined) ShowOutline(_OutlineColor);
}

void ModelLook::Reset() {
  _Outline.Hide();
  _Model.Clear();
  _Shadow.Clear();
  _Shadow.Change(SHF_OPTION, VHAppOption::EnableShadow);
  Enable(true);
  ApplyShadows();
}

void ModelLook::Show(int flag, bool val) {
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
  for (const auto& renderer : _Renderers)
    if (renderer) renderer->SetShadows(_Shadow.IsShown(), false);
}
