#pragma once
#include "base/maths/TInt3.h"

// A fixed-point rectangle: its least corner, which belongs to it, and its size.
struct TRect {
  int x = 0, y = 0, width = 0, height = 0;

  static constexpr TRect MinMaxRect(int left, int top, int right, int bottom) {
    return {left, top, right - left, bottom - top};
  }
  static TRect OrderMinMax(const TRect& rect);  // the same ground with sizes that are not negative
  constexpr bool operator==(const TRect&) const = default;
  constexpr int GetHashCode() const { return x ^ (width << 2) ^ (y >> 2) ^ (height >> 1); }
  std::string ToString(std::string_view form = "F2") const;

  constexpr int xMin() const { return x; }
  constexpr int yMin() const { return y; }
  constexpr int xMax() const { return x + width; }
  constexpr int yMax() const { return y + height; }
  constexpr TInt2 position() const { return {x, y}; }
  constexpr TInt2 size() const { return {width, height}; }
  constexpr TInt2 min() const { return position(); }
  constexpr TInt2 max() const { return {xMax(), yMax()}; }
  constexpr TInt2 center() const { return {x + (width >> 1), y + (height >> 1)}; }

  constexpr void Set(int left, int top, int newWidth, int newHeight) { *this = {left, top, newWidth, newHeight}; }
  constexpr void SetPosition(TInt2 p) { Set(p.x, p.y, width, height); }
  constexpr void SetSize(TInt2 s) { Set(x, y, s.x, s.y); }
  constexpr void SetCenter(TInt2 p) { SetPosition(position() + p - center()); }
  // These two leave the opposite corner where it is.
  constexpr void SetMin(TInt2 p) { *this = MinMaxRect(p.x, p.y, xMax(), yMax()); }
  constexpr void SetMax(TInt2 p) { *this = MinMaxRect(x, y, p.x, p.y); }

  constexpr bool Contains(TInt2 p) const { return x <= p.x && p.x < xMax() && y <= p.y && p.y < yMax(); }
  bool Contains(const TInt3& p, bool allowInverse = false) const;  // by its x and y
  bool Overlaps(const TRect& other, bool allowInverse = false) const;
};
