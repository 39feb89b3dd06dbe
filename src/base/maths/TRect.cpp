/*
 * Tests of points and rectangles against a fixed-point rectangle, including ones whose sizes are
 * negative.
 */
#include "base/maths/TRect.h"

#include "base/Format.h"

TRect TRect::OrderMinMax(const TRect& rect) {
  const TInt2 least = TInt2::Min(rect.min(), rect.max()), most = TInt2::Max(rect.min(), rect.max());
  return MinMaxRect(least.x, least.y, most.x, most.y);
}

std::string TRect::ToString(std::string_view form) const {
  return fmt::format("(x:{}, y:{}, width:{}, height:{})", text::Of(x, form), text::Of(y, form), text::Of(width, form),
                     text::Of(height, form));
}

bool TRect::Contains(const TInt3& p, bool allowInverse) const {
  const auto within = [allowInverse](int value, int from, int size) {
    // The near corner belongs to the rectangle and the far edge does not, whichever way it
    // extends: from 10 with size -4 holds 7 to 10.
    return allowInverse && size < 0 ? from + size < value && value <= from : from <= value && value < from + size;
  };
  return within(p.x, x, width) && within(p.y, y, height);
}

bool TRect::Overlaps(const TRect& other, bool allowInverse) const {
  if (allowInverse) return OrderMinMax(*this).Overlaps(OrderMinMax(other));
  // Strict on all sides, so rectangles that merely touch, 0 to 10 and 10 to 20, do not overlap.
  return other.xMax() > x && other.x < xMax() && other.yMax() > y && other.y < yMax();
}
