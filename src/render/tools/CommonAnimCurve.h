#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

// One curved motion, such as a jump: a straight way, and two offsets that curves weigh. Whoever uses it keeps the time.
// A curve without keys counts as absent: the way is then even, and an offset holds all along.
class CommonAnimCurve : public Component {
 public:
  Setting<float> AnimRealTime{this, "AnimRealTime", 1.2f};

  Setting<Vec3> startPos{this, "startPos"}, endPos{this, "endPos"};
  Setting<Curve> posCurve{this, "posCurve", Absent()};
  Setting<Vec3> posOffset1{this, "posOffset1"}, posOffset2{this, "posOffset2"};
  Setting<Curve> posOffsetCurve1{this, "posOffsetCurve1", Absent()}, posOffsetCurve2{this, "posOffsetCurve2", Absent()};

  Setting<Vec3> startEuler{this, "startEuler"}, endEuler{this, "endEuler"};
  Setting<Curve> eulerCurve{this, "eulerCurve", Absent()};
  Setting<Vec3> eulerOffset1{this, "eulerOffset1"}, eulerOffset2{this, "eulerOffset2"};
  Setting<Curve> eulerOffsetCurve1{this, "eulerOffsetCurve1", Absent()};
  Setting<Curve> eulerOffsetCurve2{this, "eulerOffsetCurve2", Absent()};

  Vec3 EvaluatePosition(float progress) const;  // goes on beyond 0 and 1
  Vec3 EvaluateEulerAngle(float progress) const;

  static Curve Absent() { return {.keys = {}}; }
};
