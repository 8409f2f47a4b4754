/*
 * Registers the map's two views as fields of the component.
 */
#include "client/VHUI/VHUICharSelect/VHUICharSelectMap.h"

COMPONENT(VHUICharSelectMap);

void VHUICharSelectMap::Fields(engine::FieldVisitor& f) {
  f(FIELD(CharSelectView));
  f(FIELD(CharCreateView));
}
