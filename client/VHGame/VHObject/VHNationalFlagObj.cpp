/*
 * Loads a country's picture and sets it on the flag's material with both colours white; if the
 * renderer or the picture is missing, the flag keeps the look it had.
 */
#include "client/VHGame/VHObject/VHNationalFlagObj.h"

#include "client/VHAsset/VHAssetServer.h"

COMPONENT(VHNationalFlagObj);

void VHNationalFlagObj::Fields(engine::FieldVisitor& f) {
  f(FIELD(FlagRenderer), engine::optional);
}

void VHNationalFlagObj::SetNationalFlagInfo(int cc) {
  const auto picture = VHAssetServer::LoadNationalFlagTexture(static_cast<E_COUNTRY_CODE>(cc));
  if (!FlagRenderer || !picture) return;
  engine::Material& flag = FlagRenderer->OwnMaterial();
  flag.SetTexture("_MainTex", picture);
  flag.SetColor("_MarkColor", {1, 1, 1, 1});
  flag.SetColor("_BGColor", {1, 1, 1, 1});
}
