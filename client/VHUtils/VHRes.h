/*
 * Holds compile-time constants only: the resource paths of UI templates and the colours for the
 * kinds of chat line. Being constexpr, the members are implicitly inline, so that the header can
 * be included in many places without a separate definition.
 */
#pragma once

#include <string_view>

// Built-in UI templates, and the colours of chat lines (RRGGBBAA).
struct VHRes {
  // Paths are relative, with forward slashes and without a file extension.
  static constexpr std::string_view TOUCH_BLOCK_RES_PATH = "ui/prefab/common/ui_touch_block";
  static constexpr std::string_view FADER_RES_PATH = "ui/prefab/common/ui_fader";
  static constexpr std::string_view NOTIFICATION_RES_PATH = "ui/prefab/common/ui_notification";
  static constexpr std::string_view TOAST_MSG_RES_PATH = "ui/prefab/common/ui_toast_msg";
  static constexpr std::string_view HOME_GAUGE_RES_PATH = "ui/prefab/common/ui_home_gauge";
  static constexpr std::string_view WAR_GAUGE_RES_PATH = "ui/prefab/common/ui_war_gauge";
  static constexpr std::string_view GAUGE_POPUP_RES_PATH = "ui/prefab/common/ui_gauge_popup";
  static constexpr std::string_view COMMUNITY_GAUGE_POPUP_RES_PATH =
      "ui/prefab/common/ui_gauge_popup_com";
  static constexpr std::string_view WEB_VIEW_RES_PATH = "ui/prefab/common/ui_web_view";
  // The message boxes have a folder of their own; each variant differs from the others in the end
  // of its name.
  static constexpr std::string_view OK_MSG_BOX_RES_PATH = "ui/prefab/msg_box/ui_msg_box_ok";
  static constexpr std::string_view YES_NO_MSG_BOX_RES_PATH = "ui/prefab/msg_box/ui_msg_box_yesno";
  static constexpr std::string_view YES_NO_MSG_BOX_HAS_TITLE_RES_PATH =
      "ui/prefab/msg_box/ui_msg_box_yesno_has_title";
  static constexpr std::string_view YES_NO_MSG_BOX_BIG_RES_PATH =
      "ui/prefab/msg_box/ui_msg_box_yesno_big";
  // These three lie directly in the prefab folder, not in one of its subfolders.
  static constexpr std::string_view GAME_USE_AGREE_BOX_RES_PATH = "ui/prefab/ui_game_use_agree_box";
  static constexpr std::string_view BUNDLE_DOWN_BOX_RES_PATH = "ui/prefab/ui_bundle_down_box";
  static constexpr std::string_view APP_QUIT_BOX_RES_PATH = "ui/prefab/ui_app_quit_box";

  // Eight hex digits without a leading '#'. The party colour 41E2FFFF is red 65, green 226, blue
  // 255 and alpha 255; all colours here end in FF and so are opaque.
  static constexpr std::string_view CHAT_COLOR_NORMAL = "FFFFFFFF";
  static constexpr std::string_view CHAT_COLOR_PARTY = "41E2FFFF";
  static constexpr std::string_view CHAT_COLOR_GUILD = "9FFF74FF";
  static constexpr std::string_view CHAT_COLOR_WHISPER = "FF5494FF";
  static constexpr std::string_view CHAT_COLOR_TRIBE = "EF81FFFF";
  static constexpr std::string_view CHAT_COLOR_COUNTRY = "81C147FF";
  static constexpr std::string_view CHAT_COLOR_SYSTEM = "7884FFFF";
  static constexpr std::string_view CHAT_COLOR_ALARM = "FF3C3CFF";
  static constexpr std::string_view CHAT_COLOR_TRADE = "FFAD31FF";
};
