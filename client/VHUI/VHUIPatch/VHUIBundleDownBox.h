/*
 * Declares a box that takes a size and a callback in Open, and runs the callback when Close or
 * OnABB ends it.
 */
#pragma once

#include <cstdint>
#include <functional>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"

// Tells how much will be downloaded.
class VHUIBundleDownBox : public VHUIWindow {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Open(std::uint64_t downSize, std::function<void()> onClose);  // bytes
  void Close();
  bool OnABB() override;

  engine::Ref<VHUIButton> OKBtn;
  engine::Ref<engine::Text> DownLoadTxt;

 private:
  // Empty before Open and after Close; an empty one is not called.
  std::function<void()> _OnClose;
};
