/*
 * Shows a web page over the game through the platform's web view service and leaves a strip at the
 * right for the close button. The button and the back key both end in Close, which shuts the page
 * and destroys this window.
 */
#include "client/VHUI/VHUICommon/VHUIWebView.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"
#include "engine/services/Services.h"

COMPONENT(VHUIWebView);

namespace {
constexpr int kTitle = 121_str, kNotOpened = 990006_str;
}

void VHUIWebView::OnCreated() {
  CloseBtn->onClick = [this] { Close(); };
}

void VHUIWebView::Open(std::string_view url) {
  Owner().SetActive(true);
  const engine::Rect safe = engine::TheServices().device->SafeArea();
  const auto* canvas = Owner().GetComponentInParents<engine::Canvas>();
  // Canvas units become screen units: a safe width of 2400 on a reference of 1200 makes the margin
  // 120.
  const float margin = RIGHT_MARGIN * (canvas ? safe.width / canvas->reference.x : 1);
  const bool isShown = engine::TheServices().web_view->Show(
      {std::string(url),
       VHStringTable::Get(kTitle),
       {0, 0, std::trunc(safe.width - margin), std::trunc(safe.height)}});
  if (!isShown && _Text) _Text->Set(engine::Format(VHStringTable::Get(kNotOpened), url));
}

void VHUIWebView::Close() {
  engine::TheServices().web_view->Close();
  Owner().Destroy();
}

bool VHUIWebView::OnABB() {
  Close();
  return true;
}
