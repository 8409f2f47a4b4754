/*
 * Readies a pooled name bar for its next user, gives it back and sets its text.
 */
#include "client/VHGame/VHInfoBar/VHUICharInfoBar.h"

#include "client/VHCommon/VHObjectPool/VHObjectPool.h"

void VHUICharInfoBar::Fields(engine::FieldVisitor& f) {
  f(FIELD(NameLbl));
}

void VHUICharInfoBar::Reset(engine::GameObject& object, VHUICharInfoBar* bar) {
  // The object lacks the wanted bar. It goes back here, since Take returns null and its caller
  // could not do it.
  if (!bar) return VHObjectPool::DespawnObject(&object);
  // A reused widget still has the transform its last user left.
  object.SetLocalScale({1, 1, 1});
  object.SetLocalRotation({});
  bar->SetPos({});
  bar->Show(false);
}

void VHUICharInfoBar::GiveBack(engine::Ref<VHUICharInfoBar> bar) {
  if (bar) VHObjectPool::DespawnObject(&bar->Owner());
}

void VHUICharInfoBar::SetName(std::string_view name) {
  if (NameLbl) NameLbl->Set(name);
}
