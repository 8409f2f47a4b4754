#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"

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
        if (button == VHUIMsgBox::BT_YES) onYes();
      });
  if (destroys) VHUIMsgBox_YesNo::WarnOfYes(box);
}

void Parts::ShowOnly(const Images& images, int index) {
  for (int i = 0; i < std::ssize(images); ++i) images[i]->Owner().SetActive(i == index);
}

void Parts::ShowMark(engine::Image& image, int sort, int color) {
  VHUIUtil::SetImageSprite(&image, VHGuildUtil::GetGuildSymbolIconId(sort),
                           VHGuildUtil::GetGuildMarkColor(color));
}

void Parts::ShowRole(const VHDT::GuildMemberData& member, const Images& icons,
                     engine::Text* label) {
  ShowOnly(icons, member.MemeberRole - VHGuildRules::MASTER);
  if (label) label->Set(VHGuildMembers::RoleText(member));
}

std::string Parts::LevelText(int level) {
  return engine::Format("{0} {1}", VHPCUtil::GetPCDisplayLevel(level),
                        VHPCUtil::GetPCGradeName(level));
}

void Parts::PlayTyping() {
  if (VHSoundManager::IsValid()) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TEXT_INPUT_SOUND);
}

// Servers count in UTF-16.
bool Parts::IsTooLong(const std::string& name) {
  int units = 0;
  for (const char32_t c : engine::CodePoints(name)) units += c < 0x10000 ? 1 : 2;
  return units > VHGuildRules::kLongestName;
}

std::string Parts::WithoutLast(const std::string& text) {
  std::size_t end = text.size();
  while (end > 0 && (text[--end] & 0xC0) == 0x80) {
  }
  return text.substr(0, end);
}
