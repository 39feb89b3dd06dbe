#pragma once
#include "engine/templates/Ui.h"

// Points along the cubic curve that four nodes span.
class BezierCurve : public Component {
 public:
  Ui<Node> Tran0{this, "Tran0"}, Tran1{this, "Tran1"}, Tran2{this, "Tran2"}, Tran3{this, "Tran3"};
  Setting<int> SEGMENT_COUNT{this, "SEGMENT_COUNT", 30};
  std::vector<Vec3> points;

  const std::vector<Vec3>& CalculateCurve();  // where each segment begins, so without the curve's end
};
