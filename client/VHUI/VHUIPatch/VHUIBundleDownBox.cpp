/*
 * Shows the size of a download and calls back when the box closes. The OK button and OnABB both go
 * through Close, which also destroys the box.
 */
#include "client/VHUI/VHUIPatch/VHUIBundleDownBox.h"

#include <utility>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"

COMPONENT(VHUIBundleDownBox);

namespace {
constexpr int kDownloadSize = 110_str;  // {0}: megabytes
}

void VHUIBundleDownBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(OKBtn));
  f(FIELD(DownLoadTxt));
}

void VHUIBundleDownBox::OnCreated() {
  OKBtn->onClick = [this] { Close(); };
}

void VHUIBundleDownBox::Open(std::uint64_t downSize, std::function<void()> onClose) {
  _OnClose = std::move(onClose);
  // Bytes become megabytes: 5242880 / 1024 / 1024 = 5. The cast comes first so that fractions are
  // kept.
  DownLoadTxt->Set(engine::Format(VHStringTable::Get(kDownloadSize),
                                  static_cast<float>(downSize) / 1024 / 1024));
  ShowOnTop();
}

void VHUIBundleDownBox::Close() {
  // The member is emptied before the call, so a repeated Close does not call back twice.
  if (const auto onClose = std::exchange(_OnClose, nullptr)) onClose();
  Owner().Destroy();
}

bool VHUIBundleDownBox::OnABB() {
  Close();
  return true;
}
