/*
 * Conversions to and from the space vector stand here, where its type is complete.
 */
#include "base/maths/TInt2.h"

#include "base/maths/TInt3.h"

TInt2 TInt2::FromInt3XZ(const TInt3& v) { return v.xz(); }
TInt3 TInt2::ToInt3XZ(TInt2 v) { return {v.x, 0, v.y}; }

TInt2 TInt2::Rotate(TInt2 v, int quarters) {
  const TInt2 turned[] = {v, {v.y, -v.x}, -v, {-v.y, v.x}};
  // Masking wraps every count: -1 & 3 is 3, one quarter the other way.
  return turned[quarters & 3];
}

TInt2 TInt2::normalized() const { return ToInt3XZ(*this).NormalizeTo(IntMath::Precision).xz(); }

TInt2 TInt2::ClampMagnitude(TInt2 v, int maxLength) {
  // Squares are compared in 64 bits, so a root is taken only when the vector must shrink.
  if (int64_t{maxLength} * maxLength >= v.sqrMagnitudeLong()) return v;
  return v * TFraction(maxLength, v.magnitude());
}
