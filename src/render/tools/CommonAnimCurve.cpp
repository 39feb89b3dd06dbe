/*
 * Evaluates position and angles alike: the way from start to end, plus two offsets.
 */
#include "render/tools/CommonAnimCurve.h"

#include "engine/templates/Class.h"

static Class<CommonAnimCurve> commonAnimCurveEntry{"CommonAnimCurve"};

static Vec3 OnTheWay(const Vec3& start, const Vec3& end, const Curve& curve, float progress) {
  // Without a curve, progress 0.5 from 0 to 10 gives 5.
  return start + (end - start) * (curve.keys.empty() ? progress : curve.At(progress));
}

static Vec3 Weighed(const Vec3& offset, const Curve& curve, float progress) {
  return curve.keys.empty() ? offset : offset * curve.At(progress);
}

Vec3 CommonAnimCurve::EvaluatePosition(float progress) const {
  return OnTheWay(startPos, endPos, posCurve, progress) + Weighed(posOffset1, posOffsetCurve1, progress) +
         Weighed(posOffset2, posOffsetCurve2, progress);
}

Vec3 CommonAnimCurve::EvaluateEulerAngle(float progress) const {
  // Angles are blended as plain numbers: from 350 to 10, the middle is 180, not 0.
  return OnTheWay(startEuler, endEuler, eulerCurve, progress) + Weighed(eulerOffset1, eulerOffsetCurve1, progress) +
         Weighed(eulerOffset2, eulerOffsetCurve2, progress);
}
