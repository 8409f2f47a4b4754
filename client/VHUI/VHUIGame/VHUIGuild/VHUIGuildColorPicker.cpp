/*
 * Turns a point on the screen into a colour of the chart and hands it to the single callback set
 * by the picker's user.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildColorPicker.h"

#include <algorithm>
#include <cmath>

COMPONENT(VHUIGuildColorPicker);

void VHUIGuildColorPicker::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ColorChart));
  f(FIELD(_ColorChartRect));
  f(FIELD(_ColorImage));
  f(FIELD(_Cursor));
  f(FIELD(_CloseBlocker));
  f(FIELD(_CloseButton));
}

void VHUIGuildColorPicker::OnCreated() {
  _ColorImage->texture = _ColorChart;
  _CloseBlocker->onClick = _CloseButton->onClick = [this] { Owner().SetActive(false); };
}

void VHUIGuildColorPicker::OnDrag(const engine::Pointer& p) {
  // A drag beyond the chart is ignored, while a click there goes to Pick and is clamped to the
  // edge.
  if (engine::IsOnScreenPoint(*_ColorChartRect, p.position)) Pick(p.position);
}

void VHUIGuildColorPicker::Pick(engine::Vec2 screenPoint) {
  const auto chart = _ColorChart.Get();
  const engine::Vec2 size = engine::SizeOf(*_ColorChartRect);
  // The size divides below, so a chart without extent picks nothing.
  if (!chart || size.x <= 0 || size.y <= 0) return;
  engine::Vec2 point = engine::ToLocalPoint(*_ColorChartRect, screenPoint);
  point.x = std::clamp(point.x, -size.x / 2, size.x / 2);
  point.y = std::clamp(point.y, -size.y / 2, size.y / 2);
  _Cursor->Rect().position = point;

  const auto texel = [](float place, float length, int count) {
    const float exact = (place / length + 0.5f) * static_cast<float>(count);
    return std::clamp(static_cast<int>(std::nearbyint(exact)), 0, count - 1);
  };
  // Local y grows upwards while pixel rows count from the top: with 100 rows the upper edge gives
  // 100, clamped to 99, and so row 0.
  const int fromBelow = texel(point.y, size.y, chart->height);
  if (ColorPickerEvent)
    ColorPickerEvent(
        chart->Pixel(texel(point.x, size.x, chart->width), chart->height - 1 - fromBelow));
}
