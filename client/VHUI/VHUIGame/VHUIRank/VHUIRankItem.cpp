/*
 * Fills one player's row in a ranking. SetItem takes a rank record and adds the guild's mark,
 * while Show does the common part and is also called directly where there is no such record, as in
 * the event ranking.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankItem.h"

#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIRankBadge);
COMPONENT(VHUIRankItem);

using engine::Format;

void VHUIRankBadge::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RankLabel));
  f(FIELD(_RankImage));
}

void VHUIRankBadge::Show(int index) {
  VHUIGuildParts::ShowOnly(_RankImage, index);
  _RankLabel->Set(std::to_string(index + 1));
  // The number appears only past the last image: with three images, index 2 shows its image and
  // index 3 the number 4.
  _RankLabel->Owner().SetActive(index >= std::ssize(_RankImage));
}

void VHUIRankItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Badge));
  f(FIELD(_UserNameLabel));
  f(FIELD(_UserLvLabel));
  f(FIELD(_UserPointLabel));
  f(FIELD(_TribeIcon), engine::optional);
}

void VHUIRankItem::SetItem(const RANK_AVATAR_INFO_FACTOR& row, int index) {
  Show(index, Format("{0} ({1:n0})", row.mAvatarName, row.mKillPlayerPoint_1), row.mLevel,
       row.mKillPlayerPoint_3);
  const bool hasGuild = !row.mGuildName.empty();
  // Without a guild the mark's sort and colour go in as 0, whatever the record holds.
  if (_TribeIcon)
    _TribeIcon->SetImage(row.mTribe_1, hasGuild ? row.mMarkSort : 0, hasGuild ? row.mMarkColor : 0,
                         hasGuild);
}

void VHUIRankItem::Show(int index, std::string_view name, int level, int points) {
  _Badge->Show(index);
  _UserNameLabel->Set(name);
  _UserLvLabel->Set(VHPCUtil::GetLevelText(level));
  _UserPointLabel->Set(Format("{0:N0}", points));
}
