#pragma once
#include "engine/drawing/RendererPainter.h"
#include "engine/looks/CommandBuffer.h"

// Carries out the command buffers of one picture of a camera. Temporaries that nobody gave back end with it.
class CommandRunner {
 public:
  CommandRunner(Gpu& gpu, const Camera& camera, const ViewValues& values) : gpu(gpu), camera(camera), values(values) {}

  // False if there are none at that point; else the GPU must be aimed again.
  bool Run(CameraEvent event, std::shared_ptr<RenderTexture> cameraTarget, const PixelArea& viewport);

 private:
  void Do(const CommandBuffer::Aim& aim);
  void Do(const CommandBuffer::Wipe& wipe);
  void Do(const CommandBuffer::Look& look);
  void Do(const CommandBuffer::Global& global);
  void Do(const CommandBuffer::Borrow& borrow);
  void Do(const CommandBuffer::GiveBack& back);
  void Do(const CommandBuffer::Show& show);
  void Do(const CommandBuffer::Transfer& copy);
  std::shared_ptr<RenderTexture> Find(const CommandBuffer::Target& target) const;
  void AimAgain();

  Gpu& gpu;
  const Camera& camera;
  const ViewValues& values;
  std::shared_ptr<RenderTexture> own, aimedAt;
  PixelArea ownViewport;
  Mat4 view, projection;
  std::optional<RendererPainter> painter;  // of the present target and view
  std::map<PropertyId, std::shared_ptr<RenderTexture>> temporaries;
};
