/*
 * Fills a player's bar with guild, call name and country, and arranges the images beside the name.
 * ResetInfo binds the bar to a player and must come before RefreshTribeUI, which reads that player
 * unchecked. Whatever changes an image's visibility ends in RefreshImagePosition, which works from
 * what is active at that moment.
 */
#include "client/VHGame/VHInfoBar/VHUIPCInfoBar.h"

#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

COMPONENT(VHUIPCInfoBar);

void VHUIPCInfoBar::Fields(engine::FieldVisitor& f) {
  VHUICharInfoBar::Fields(f);
  f(FIELD(_TribeIcon));
  f(FIELD(_CallNameLabel));
  f(FIELD(_TargetImageForward));
  f(FIELD(_TargetImageBack));
  f(FIELD(_TragetRegionImage));
  f(FIELD(_Pos1));
  f(FIELD(_Pos2));
  f(FIELD(_Pos3));
}

void VHUIPCInfoBar::ResetInfo(VHPlayerActor& owner) {
  _Player = &owner;
  const bool isWorldWar = VHZoneUtil::IsWorldWarZone();
  // Set before RefreshTribeUI, because the placing at its end asks whether the country image is
  // active.
  _TragetRegionImage->Owner().SetActive(isWorldWar);
  if (isWorldWar)
    VHUIUtil::SetImageSprite(
        _TragetRegionImage.Get(),
        VHRegionUtil::GetCountryImage(static_cast<E_COUNTRY_CODE>(owner.CountryCode)));
  RefreshTribeUI();
}

void VHUIPCInfoBar::RefreshTribeUI() {
  const G_OBJECT_FOR_AVATAR& info = _Player->AvatarInfo;
  // A player without a guild shows no mark, and in a Mooto zone nobody does.
  const bool showsGuild =
      !info.mGuildName.empty() && !VHZoneUtil::IsMootoZone(VHZoneUtil::CurZoneType());
  _TribeIcon->Owner().SetActive(showsGuild);
  if (showsGuild)
    _TribeIcon->SetImage(info.RealTribe(), info.mGuildMarkSort, info.mGuildMarkColor, true);
  // The empty text wipes the call name of the bar's previous player.
  _CallNameLabel->Set(showsGuild ? info.mGuildMemberCallName : "");
  RefreshImagePosition();
}

void VHUIPCInfoBar::SetActiveLockOnIcon(bool val) {
  _TargetImageForward->SetActive(val);
  _TargetImageBack->SetActive(val);
  RefreshImagePosition();
}

void VHUIPCInfoBar::RefreshImagePosition() {
  const bool showsCountry = _TragetRegionImage->Owner().IsActiveSelf();
  if (_TribeIcon->Owner().IsActiveSelf()) _TribeIcon->Owner().Rect().position = _Pos1;
  if (showsCountry) _TragetRegionImage->Owner().Rect().position = _Pos1;
  // The country image takes _Pos1, so the front target mark makes way for it: with the default
  // values its x goes from 12.5 to -12.5.
  _TargetImageForward->Rect().position = showsCountry ? _Pos2 : _Pos1;
}
