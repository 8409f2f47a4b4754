#pragma once

#include <functional>

#include "client/VHUI/VHUICommon/VHUIButton.h"

// A chart from which the player picks a colour with a tap or by dragging over it.
class VHUIGuildColorPicker : public engine::Component,
                             public engine::PointerHandler,
                             public engine::DragHandler {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnPointerClick(const engine::Pointer& p) override { Pick(p.position); }
  void OnDrag(const engine::Pointer& p) override;

  std::function<void(engine::Color)> ColorPickerEvent;
  void AsginPickerEvent(std::function<void(engine::Color)> event) {
    ColorPickerEvent = std::move(event);
  }

  engine::AssetRef<engine::Texture> _ColorChart;
  engine::Ref<engine::GameObject> _ColorChartRect;  // its pivot is its middle
  engine::Ref<engine::RawImage> _ColorImage;
  engine::Ref<engine::GameObject> _Cursor;
  engine::Ref<VHUIButton> _CloseBlocker, _CloseButton;

 private:
  void Pick(engine::Vec2 screenPoint);  // outside the chart: at its nearest edge
};
