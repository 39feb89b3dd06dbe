#pragma once
#include "base/Callback.h"

struct TableAutoChessGrade;

// One stretch of the way of a score, within one grade.
struct SliderData {
  int startExp = 0, endExp = 0;
  int backExp = 0;        // what fills the bar
  bool isMax = false;     // the highest grade has no end
  float sliderSpeed = 0;  // seconds for each point
  bool isUpOrDown = false;
  const TableAutoChessGrade* endNextrade = nullptr;  // shown at its end
};

// Counts a score up or down point by point, as fast as its owner's frames allow.
class GradeScoreSlider {
 public:
  using OnUpdate = Callback<void(float ratio, int value, int backExp, bool isMax)>;
  using OnEnd = Callback<void(const TableAutoChessGrade* reached, int value, int backExp)>;

  void InitSlider(const SliderData& data, OnUpdate onUpdate, OnEnd onEnd);
  void TickSlider();  // once a frame; it goes on telling of the end
  bool IsFinished() const { return _ExpValue == sliderData.endExp; }

 private:
  SliderData sliderData;
  OnUpdate onSliderUpdate;
  OnEnd onSliderEnd;
  int _ExpValue = 0;
  float _sliderSpeed = 0;  // until the next point
};
