#pragma once
#include "engine/drawing/Surface.h"

// A picture that cameras and effects draw into. Widgets show it like any other.
struct RenderTexture : Surface {
  enum class Format { Argb32, Depth, Half, Rgb565 };
  enum class Wrap { Repeat, Clamp, Mirror, MirrorOnce };

  RenderTexture(int width, int height, Format format = Format::Argb32) : Surface(width, height), format(format) {}

  std::string name;
  Format format;
  Wrap wrap = Wrap::Clamp;
  int depthBits = 16;

  bool IsReleased() const { return pixels.empty(); }
  void Release() { pixels = {}; }  // its memory, until it is made again
  void Make(int newWidth, int newHeight) { static_cast<Surface&>(*this) = Surface(newWidth, newHeight); }
};
