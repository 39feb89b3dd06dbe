#pragma once
#include "engine/drawing/CommandRunner.h"
#include "engine/drawing/Lighting.h"
#include "engine/drawing/UiPainter.h"

// One picture of a camera: shadows, what is opaque, the sky, what one looks through, image effects, then canvases.
// A camera that lays pages over what is there sorts all of its renderers in with them instead.
class CameraPainter {
 public:
  CameraPainter(Gpu& gpu, Camera& camera, std::shared_ptr<RenderTexture> goal);
  void Paint();

 private:
  struct Item {
    const Renderer* renderer;
    const Material* material;
    const Shader* shader;
    int part, queue;
    float distance;
  };

  std::vector<Canvas*> OwnCanvases() const;
  std::vector<Item> SeenItems() const;
  bool ClearsColor() const;
  std::shared_ptr<Material> Finishing() const;  // none: the picture stays as it is

  void Begin(bool aside);
  void AimAgain();
  void RunBuffers(std::initializer_list<CameraEvent> events);
  void PaintWorld(std::vector<Item> items);
  void PaintSky();
  void KeepDepth();
  void PaintAmongPages(std::vector<Item> items);
  void Paint(const Item& item);
  UiPainter ForCanvases() const;

  Gpu& gpu;
  Camera& camera;
  const std::shared_ptr<RenderTexture> goal;
  const PixelArea goalArea;
  const std::vector<Canvas*> canvases;
  const bool showsPages, showsWorld;
  const Lighting lighting;
  CommandRunner commands;
  std::shared_ptr<RenderTexture> work;  // the goal itself, unless more is to be done to the picture
  PixelArea workArea;
  std::optional<RendererPainter> painter;
};
