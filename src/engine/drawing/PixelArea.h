/*
 * Cuts and compares pixel rectangles; an area with no width or no height counts as empty.
 */
#pragma once

// A rectangle of whole pixels, y down; right and bottom lie outside.
struct PixelArea {
  int left = 0, top = 0, right = 0, bottom = 0;

  constexpr bool operator==(const PixelArea&) const = default;
  constexpr bool Empty() const { return left >= right || top >= bottom; }
  constexpr int Width() const { return right - left; }
  constexpr int Height() const { return bottom - top; }
  // Areas that do not meet give crossed edges, which `Empty` reports: 0 to 10 within 20 to 30
  // becomes left 20, right 10.
  constexpr PixelArea Within(const PixelArea& other) const {
    return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
            std::min(bottom, other.bottom)};
  }
  constexpr bool Covers(const PixelArea& other) const {
    return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
  }
};
