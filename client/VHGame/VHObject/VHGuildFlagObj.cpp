/*
 * Puts a guild's mark, its colour and the tribe's background colour on a flag.
 */
#include "client/VHGame/VHObject/VHGuildFlagObj.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"

COMPONENT(VHGuildFlagObj);

void VHGuildFlagObj::Fields(engine::FieldVisitor& f) {
  f(FIELD(FlagRenderer), engine::optional);
}

void VHGuildFlagObj::SetGuildMarkInfo(int tribe, int markSort, int markColor) {
  const auto mark = VHAssetServer::LoadGuildMarkTexture(markSort);
  // Without a renderer or a texture for the mark, the flag keeps its present look.
  if (!FlagRenderer || !mark) return;
  // Changes go to this flag's own material, so that other flags keep their marks.
  engine::Material& flag = FlagRenderer->OwnMaterial();
  flag.SetTexture("_MainTex", mark);
  flag.SetColor("_MarkColor", VHGuildUtil::GetGuildMarkColor(markColor));
  flag.SetColor("_BGColor", VHGuildUtil::GetGuildMarkBGColor(tribe));
}
