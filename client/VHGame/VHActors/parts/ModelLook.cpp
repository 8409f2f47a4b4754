#include "client/VHGame/VHActors/parts/ModelLook.h"

#include "client/VHApp/VHAppOption.h"

void ModelLook::Take(engine::GameObject* model) {
  _Outline.Hide();
  _Renderers.clear();
  if (model) {
    std::vector<engine::Renderer*> renderers;
    model->CollectComponents(renderers);
    _Renderers.assign(renderers.begin(), renderers.end());
  }
  Reset();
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
