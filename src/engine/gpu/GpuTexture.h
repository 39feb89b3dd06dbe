#pragma once
#include "engine/looks/RenderTexture.h"

// A surface as the GPU keeps it: rows from the bottom. That of a render texture can be drawn into.
class GpuTexture {
 public:
  explicit GpuTexture(const Surface& surface);
  GpuTexture(const GpuTexture&) = delete;
  ~GpuTexture();

  bool Fits(const Surface& surface) const;
  void Update(const Surface& surface);  // if its pixels have changed

  unsigned Name() const { return color ? color : depth; }
  unsigned FrameBuffer() const { return frameBuffer; }

 private:
  void MakeTarget(const RenderTexture& target);
  void Upload(const Surface& surface);

  unsigned color = 0, depth = 0, frameBuffer = 0;
  int width, height, revision = 0;
  bool hasSmallerCopies = false;
};
