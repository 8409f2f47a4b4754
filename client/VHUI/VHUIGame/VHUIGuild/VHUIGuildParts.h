#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHGuildMembers.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/InputField.h"

// What the guild's pages do alike.
struct VHUIGuildParts {
  using Images = std::vector<engine::Ref<engine::Image>>;

  template <typename... T>
  static void Tell(int text, const T&... values) {
    TheRulesScene.ShowCommonMsg(engine::Format(VHStringTable::Get(text), values...));
  }
  static bool TellWhyNot(int text) {  // false for 0: nothing speaks against it
    if (text) Tell(text);
    return text != 0;
  }
  // A yes does something that can't be undone if it `destroys`.
  static void Ask(int title, const std::string& question, std::function<void()> onYes,
                  bool destroys = false);

  static void ShowOnly(const Images& images, int index);
  static void ShowMark(engine::Image& image, int sort, int color);
  static void ShowRole(const VHDT::GuildMemberData& member, const Images& icons,
                       engine::Text* label);

  static void PlayTyping();
  static bool CutName(
      engine::InputField& field);  // to what a guild's name may have; false: it fits
};
