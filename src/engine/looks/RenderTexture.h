#pragma once
#include <string>

#include "engine/drawing/Surface.h"

// A picture on the GPU that cameras and effects draw into. Widgets and materials show it like any other. It takes
// memory only once it is drawn into.
struct RenderTexture : Surface, std::enable_shared_from_this<RenderTexture> {
  enum class Format { Argb32, Depth, Half, Rgb565 };
  enum class Wrap { Repeat, Clamp, Mirror, MirrorOnce };

  RenderTexture(int width, int height, Format format = Format::Argb32);
  RenderTexture(const RenderTexture&) = delete;

  // From a pool, to which it returns when nobody holds it any more. What it shows at first is left to chance.
  static std::shared_ptr<RenderTexture> Temporary(int width, int height, Format format = Format::Argb32,
                                                  int depthBits = 0);

  std::string name;
  Format format;
  Wrap wrap = Wrap::Clamp;
  int depthBits = 16;

  bool IsReleased() const { return released; }
  void Release();  // its memory, until it is made again or drawn into
  void Make(int newWidth, int newHeight);
  Surface Read() const;  // waits for the GPU

  const RenderTexture* OnGpu() const override { return this; }

 private:
  bool released = false;
};
