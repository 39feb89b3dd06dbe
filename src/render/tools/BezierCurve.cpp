/*
 * Samples a cubic Bezier curve by repeated Lerp between its four points. The list is a member that
 * each call fills anew, so a reference returned earlier shows the latest result.
 */
#include "render/tools/BezierCurve.h"

#include "engine/templates/Class.h"

static Class<BezierCurve> bezierCurveEntry{"BezierCurve"};

const std::vector<Vec3>& BezierCurve::CalculateCurve() {
  const Vec3 a = Tran0->Position(), b = Tran1->Position(), c = Tran2->Position(), d = Tran3->Position();
  points.clear();
  for (int i = 0; i < SEGMENT_COUNT; ++i) {
    const float t = Ratio(i, SEGMENT_COUNT);
    const Vec3 middle = Lerp(b, c, t);
    points.push_back(Lerp(Lerp(Lerp(a, b, t), middle, t), Lerp(middle, Lerp(c, d, t), t), t));
  }
  return points;
}
