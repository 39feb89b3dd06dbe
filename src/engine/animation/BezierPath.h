#pragma once
#include "base/maths/Maths.h"
#include "engine/templates/Ui.h"

// A point between `a` and `d`, drawn towards `b` and `c`.
constexpr Vec3 Bezier(const Vec3& a, const Vec3& b, const Vec3& c, const Vec3& d, float t) {
  const Vec3 ab = Lerp(a, b, t), bc = Lerp(b, c, t), cd = Lerp(c, d, t);
  return Lerp(Lerp(ab, bc, t), Lerp(bc, cd, t), t);
}

// A curved way through key points, which move with its node.
class BezierPath : public Component {
 public:
  struct Key {
    Vec3 position;
    Vec3 in, out;  // from the position: where the way comes from and goes to
    bool operator==(const Key&) const = default;
  };

  const std::vector<Key>& Keys() const { return *keys; }
  void SetKeys(std::vector<Key> value);
  Vec3 KeyPoint(int index) const;  // in the world, as all that follows

  Vec3 At(float part) const;  // evenly along the way, 0 to 1
  std::vector<Vec3> Samples(int count) const;
  float Length() const;

 private:
  static constexpr int steps = 32;  // for each piece, straight enough to measure it
  const std::vector<float>& Lengths() const;
  Vec3 Place(float piece) const;

  Setting<std::vector<Key>> keys{this, "keys"};
  mutable std::vector<float> lengths;  // of the way up to each step, unscaled
};
extern template ClassInfo& ClassInfo::Of<BezierPath>();
