#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/text/Text.h"

class WheelNumber : public Component {
 public:
  Ui<Text> levelTxt{this, "levelTxt"};
};
extern template ClassInfo& ClassInfo::Of<WheelNumber>();

// A wheel of numbers: dragged or rolled, it settles with one of them in its middle.
//   Ui<ScrollElastic> low{this, "low"};      ...      low->Show(1, 60, 12);  low->selected = [](int number) { ... };
class ScrollElastic : public Component {
 public:
  static constexpr int kickNum = 3;  // blank cells at either end, so that the outermost numbers reach the middle
  Callback<void(int number)> selected;

  void Show(int first, int last, int chosen);
  int Chosen() const { return first + page; }

 private:
  void OnFrame() override;
  bool IsLaidOut();
  float PlaceOf(int number) const;
  int NearestPage(float position) const;

  Setting<float> smooting{this, "smooting", 4.f};
  Ui<ScrollView> rect{this, "rect"};
  Cell<WheelNumber> sourceObj{this, "sourceObj"};
  int first = 0, pageNum = 0, page = 0;
  float placed = 0;  // where it has put its view; anywhere else the player has
  bool isMoved = false, isNew = false;
};
extern template ClassInfo& ClassInfo::Of<ScrollElastic>();
