#include "engine/space/Corners.h"

namespace {

float Volume(const Vec3& a, const Vec3& b, const Vec3& c) { return Dot(a, Cross(b, c)); }

}

// How much of each corner makes the point nearest to zero on the endless line, plane or space through all of them.
// None above zero when the corners are too flat to tell.
std::array<float, 4> Corners::Weights() const {
  const Vec3 zero = -corners[0], a = corners[1] - corners[0];
  if (count == 1) return {1};
  if (count == 2) {
    const float along = Dot(zero, a) / std::max(SqrLength(a), 1e-20f);
    return {1 - along, along};
  }
  const Vec3 b = corners[2] - corners[0], c = count == 4 ? corners[3] - corners[0] : Cross(a, b);
  const float all = Volume(a, b, c);
  if (std::abs(all) < 1e-12f) return {};
  const float wa = Volume(zero, b, c) / all, wb = Volume(a, zero, c) / all;
  const float wc = count == 4 ? Volume(a, b, zero) / all : 0;
  return {1 - wa - wb - wc, wa, wb, wc};
}

// Outside the body, the nearest point lies on a side that a corner with no weight has no part in.
Vec3 Corners::NearestToZero() {
  const auto weights = Weights();
  if (std::all_of(weights.begin(), weights.begin() + count, [](float w) { return w > 0; })) {
    Vec3 point;
    for (int i = 0; i < count; ++i) point += corners[i] * weights[i];
    return count == 4 ? Vec3::zero : point;
  }
  Corners best;
  Vec3 nearest;
  for (int left = 0; left < count; ++left) {
    if (weights[left] > 0) continue;
    Corners side = *this;
    side.corners[left] = side.corners[--side.count];
    const Vec3 point = side.NearestToZero();
    if (best.count == 0 || SqrLength(point) < SqrLength(nearest)) {
      best = side;
      nearest = point;
    }
  }
  *this = best;
  return nearest;
}
