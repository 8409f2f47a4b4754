/*
 * Fills a login form with the last id and a stored password, and passes what the player enters to
 * VHUILogin::Instance. The secret store answers through a callback, so the default password stands
 * in the field until then. When a country toggle is on, its country is applied and the string
 * table set up again before the login goes out.
 */
#include "client/VHUI/VHUILogin/VHUIDevLoginPanel.h"

#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHServiceCountry.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUILogin/VHUILogin.h"
#include "engine/base/TextBreaks.h"
#include "engine/services/Preferences.h"
#include "engine/services/Services.h"

COMPONENT(VHUIDevLoginPanel);

namespace {
constexpr int kIdTooShort = 100005_str;
}  // namespace

void VHUIDevLoginPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(IdInput));
  f(FIELD(PwdInput));
  f(FIELD(LoginBtn));
  f(FIELD(_Country));
}

void VHUIDevLoginPanel::OnCreated() {
  LoginBtn->on_click = [this] { OnLoginBtnClick(); };
  const std::string id = engine::ThePreferences().GetString(VHPPK::LOGIN_ID);
  IdInput->Set(id.empty() ? VHAppDef::DEV_LOGIN_ID : id);
  PwdInput->Set(VHAppDef::DEV_LOGIN_PWD);
  // The answer may come when the field is gone or the player has typed, so it replaces nothing but
  // the untouched default. The lambda holds its own Ref to the field and does not need the panel.
  const auto fillIn = [input = PwdInput](const std::optional<std::string>& password) {
    const bool isTouched = !input || input->Get() != VHAppDef::DEV_LOGIN_PWD;
    if (!isTouched && !password.value_or("").empty()) input->Set(*password);
  };
  engine::TheServices().secrets->Get(std::string(VHPPK::LOGIN_PWD), fillIn);
}

void VHUIDevLoginPanel::OnLoginBtnClick() {
  const std::string id = IdInput->Get();
  // A single letter is too short even when it takes several bytes: after one of three bytes the
  // next letter would start at 3, which is the size.
  if (id.empty() || engine::NextLetter(id, 0) >= id.size())
    return VHUIScene::Current()->ShowErrorMsg(VHStringTable::Get(kIdTooShort));
  // Toggle i belongs to entry i of kServiceCountries, and the shorter list bounds the loop.
  for (std::size_t i = 0; i < std::min(_Country.size(), std::size(kServiceCountries)); ++i) {
    if (!_Country[i] || !_Country[i]->IsOn()) continue;
    kServiceCountries[i].Apply();
    VHStringTable::Init();
    VHStringTable::RESetup();
  }
  VHUILogin::Instance->OnLogin(VHEnum::E_LOGIN_TYPE::EDITOR, id, PwdInput->Get(), "", id);
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
}
