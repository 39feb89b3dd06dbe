#pragma once

enum class Alignment {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};

// 0 left and bottom, 1 right and top.
constexpr float AcrossOf(Alignment alignment) { return static_cast<float>(static_cast<int>(alignment) % 3) / 2; }
constexpr float UpOf(Alignment alignment) { return 1 - static_cast<float>(static_cast<int>(alignment) / 3) / 2; }
