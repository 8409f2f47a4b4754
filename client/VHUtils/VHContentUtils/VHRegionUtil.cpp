/*
 * Makes the choices that depend on country: which worlds belong to this client, and which image,
 * objects and web pages are used.
 */
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"

#include "client/VHApp/VHAppDef.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

bool VHRegionUtil::IsMyRegionServer(int worldNumber) {
  // Worlds 1 to 10 have code 0 and 11 to 20 code 1. The range test is needed because
  // GET_COUNTRY_CODE also gives 0 for world 0 and below.
  return IsBetween(worldNumber, 1, 98) &&
         GET_COUNTRY_CODE(worldNumber) == static_cast<int>(VHCountry::COUNTRY_CODE);
}

int VHRegionUtil::GetCountryImage(E_COUNTRY_CODE code) {
  return code == E_COUNTRY_CODE::PH ? 640001 : code == E_COUNTRY_CODE::THAI ? 640002 : 640000;
}

void VHRegionUtil::SetCountryConditionImage(std::span<const engine::Ref<engine::GameObject>> obj) {
  const std::size_t shown = VHCountry::COUNTRY_CODE == E_COUNTRY_CODE::KR ? 0 : 1;
  for (std::size_t i = 0; i < obj.size(); ++i) {
    // Objects after the second are hidden everywhere.
    if (obj[i]) obj[i]->SetActive(i == shown);
  }
}

const std::string& VHRegionUtil::GET_WEB_VEIW_URL(VHEnum::E_WEB_VEIW_TYPE webViewType) {
  using D = VHAppDef;
  static constexpr const std::string* kPages[][2] = {
      {&D::HOME_URL, &D::EN_HOME_URL},  // where all others lead
      {&D::NOTICE_URL, &D::EN_NOTICE_URL},
      {&D::HOME_URL, &D::EN_HOME_URL},
      {&D::SERVICE_CENTER_URL, &D::EN_SERVICE_CENTER_URL},
      {&D::OPERATION_URL, &D::EN_OPERATION_URL},
      {&D::TERMS_URL, &D::EN_TERMS_URL},
      {&D::PRIVACY_URL, &D::EN_PRIVACY_URL},
      {&D::RANDOM_INFO_URL, &D::EN_RANDOM_INFO_URL},
  };
  const int type = static_cast<int>(webViewType);
  // The comparison serves as the column: 0 for KR, 1 elsewhere. HELP is 8, so it takes row 0.
  return *kPages[IsBetween(type, 1, 7) ? type : 0][VHCountry::COUNTRY_CODE != E_COUNTRY_CODE::KR];
}
