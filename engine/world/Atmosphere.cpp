/*
 * Lists the enabled atmospheres in the order they were enabled and reports the settings of the
 * latest.
 */
#include "engine/world/Atmosphere.h"

#include <vector>

namespace engine {

COMPONENT(Atmosphere);

static std::vector<const Atmosphere*>& Enabled() {
  static std::vector<const Atmosphere*> list;
  return list;
}

void Atmosphere::Fields(FieldVisitor& f) {
  f("haze", air_.haze);
  f("reach", air_.reach);
  f("sun", air_.sun);
  f("from_sky", air_.from_sky);
  f("from_ground", air_.from_ground);
  f("heaven", heaven_, optional);
}

void Atmosphere::OnEnabled() {
  Enabled().push_back(this);
}

void Atmosphere::OnDisabled() {
  std::erase(Enabled(), this);
}

// Empty if none is enabled. When the latest is disabled, the one enabled before it counts again.
// The heaven is passed as a bare pointer that doesn't keep the mesh alive.
std::optional<Air> Atmosphere::Now() {
  if (Enabled().empty()) return {};
  const Atmosphere& last = *Enabled().back();
  Air air = last.air_;
  air.heaven = last.heaven_.Get().get();
  return air;
}

}  // namespace engine
