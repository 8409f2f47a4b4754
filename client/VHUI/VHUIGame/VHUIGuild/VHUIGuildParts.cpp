/*
 * Holds the small pieces that the guild's pages share: a yes-or-no question, pictures chosen by
 * index, the guild's mark, the sound of typing and the cutting of names. They are static and keep
 * no state, so what they work on is passed in.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"

#include <utility>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Text.h"

using Parts = VHUIGuildParts;

void Parts::Ask(int title, const std::string& question, std::function<void()> onYes,
                bool destroys) {
  VHUIMsgBox* box = VHUIScene::Current()->OpenYesNoMsgBox_Has_Title(
      VHStringTable::Get(title), question, 0, [onYes = std::move(onYes)](VHUIMsgBox&, int button) {
        // Any button but yes drops the question. The callback is kept by the box and runs later,
        // so it must not refer to locals of the caller.
        if (button == VHUIMsgBox::BT_YES) onYes();
      });
  if (destroys) VHUIMsgBox_YesNo::WarnOfYes(box);
}

void Parts::ShowOnly(const Images& images, int index) {
  // An index outside the list, such as -1, hides all the pictures.
  for (int i = 0; i < std::ssize(images); ++i) images[i]->Owner().SetActive(i == index);
}

void Parts::ShowMark(engine::Image& image, int sort, int color) {
  VHUIUtil::SetImageSprite(&image, VHGuildUtil::GetGuildSymbolIconId(sort),
                           VHGuildUtil::GetGuildMarkColor(color));
}

void Parts::ShowRole(const VHDT::GuildMemberData& member, const Images& icons,
                     engine::Text* label) {
  // Roles are turned into indexes counted from MASTER, so a master gets picture 0. A plain member
  // must fall outside the two pictures.
  ShowOnly(icons, member.MemeberRole - VHGuildRules::MASTER);
  if (label) label->Set(VHGuildMembers::RoleText(member));
}

void Parts::PlayTyping() {
  if (VHSoundManager::IsValid()) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TEXT_INPUT_SOUND);
}

// Servers count in UTF-16. The field doesn't tell of the cut: nobody typed it.
bool Parts::CutName(engine::InputField& field) {
  // With a limit of 4, "abc" and an emoji count 3 + 2 = 5 units, so the text is cut at byte 3 to
  // "abc". Cutting where a code point starts keeps the UTF-8 whole.
  std::string_view rest = field.Get();
  for (int units = 0; !rest.empty();) {
    const std::size_t from = field.Get().size() - rest.size();
    units += engine::TakeCodePoint(rest) < 0x10000 ? 1 : 2;
    if (units <= VHGuildRules::kLongestName) continue;
    auto handler = std::exchange(field.on_changed, nullptr);
    // The view in rest points into the old text, so it must not be read after this.
    field.Set(field.Get().substr(0, from));
    field.on_changed = std::move(handler);
    return true;
  }
  return false;
}
