#pragma once

#include "engine/ui/Graphics.h"

// A line for each tribe: the time that it still has, or its points.
class VHUIWarScorePanel : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void InitTime(int jeongPa, int saPa, int maGyo);
  void InitScore(int jeongPa, int saPa, int maGyo);
  void SetRemainTime(int value, int tribe);  // a tribe that doesn't exist changes nothing
  void SetScore(int value, int tribe);
  void Open() { Owner().SetActive(true); }
  void Close() { Owner().SetActive(false); }

  engine::Ref<engine::Text> _JeongPaRemainTime, _SaPaRemainTime, _MaGyoaRemainTime;

 private:
  void SetLine(int format, int value, int tribe);
};
