#include "engine/drawing/Display.h"

#include "base/The.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Captures.h"
#include "engine/device/Files.h"
#include "engine/device/Screen.h"
#include "engine/drawing/UiPainter.h"
#include "engine/drawing/Window.h"
#include "engine/drawing/WorldPainter.h"
#include "engine/nodes/Engine.h"
#include "engine/text/Fonts.h"
#include "engine/text/TextBox.h"

namespace {
constexpr Color32 background{24, 28, 36};

// The present display and what drawing needs, as long as this run lasts.
struct Stage : Object {
  std::unique_ptr<Display> display;
  std::unique_ptr<Fonts> fonts;
  WorldPainter world, textureWorld;
  Painter painter;
  std::deque<Quads> labels;

  Stage() {
    TheEngine().At(Step::Draw).Add({this, &Stage::Show});
    OnDrawWorld().Add({this, &Stage::PaintTexture});
  }
  ~Stage() override { Letters::Use(nullptr); }

  void Show() {
    if (display) display->Show();
  }
  void PaintWorld(int width, int height) {
    std::vector<Camera*> cameras;
    std::ranges::copy_if(Cameras(), std::back_inserter(cameras), [](Camera* camera) { return !camera->Target(); });
    if (cameras.empty()) return painter.Begin(width, height, background);
    std::ranges::stable_sort(cameras, {}, &Camera::Depth);
    world.Begin(width, height, background);
    for (const Camera* camera : cameras) world.Paint(*camera);
    painter.Begin(world.Picture());
    labels.clear();
    for (const auto& label : world.Labels()) AddLabel(label);
    for (Camera* camera : cameras) UiPainter(painter, width, height).PaintWorldTexts(*camera);
  }

  // What a camera shows elsewhere than on the screen, such as a figure on a page.
  void PaintTexture(Camera& camera) {
    const auto& texture = camera.Target();
    if (!display || !texture || texture->IsReleased()) return;
    textureWorld.Begin(texture->width, texture->height, {0, 0, 0, 0});
    textureWorld.Paint(camera);
    texture->pixels = textureWorld.Picture().pixels;
  }

  // Small, in the middle above its place.
  void AddLabel(const WorldPainter::Label& label) {
    constexpr float size = 14;
    const MarkedText text = WithoutTags(label.text);
    const ShapedText shaped = Letters::Current().Shape(text, size);
    const TextLayout layout = LayOut(text, shaped.letters, {.size = size});
    Quads& quads = labels.emplace_back();
    const TextBox box{text, shaped, layout, size, {-layout.width / 2, 0, layout.width, layout.height}};
    box.Fill({0, 0, 0, 160}, quads);
    for (Quad& shadow : quads) {
      for (Vertex& corner : shadow.corners) corner.position += Vec2{1, -1};
    }
    box.Fill({255, 255, 255}, quads);
    painter.Add(quads, {label.place}, {0, 0, TheScreen().width, TheScreen().height});
  }

  void UseFonts(bool use) {
    if (use && !fonts) fonts = std::make_unique<Fonts>();
    Letters::Use(use ? fonts.get() : nullptr);
  }
};

struct PictureDisplay : Display {
  void Show() override { RenderCameras(); }
};
}

Result<> Display::Open(Kind kind, const std::string& title) {
  Stage& stage = The<Stage>();
  stage.display.reset();
  if (kind == Kind::Picture) stage.display = std::make_unique<PictureDisplay>();
  if (kind == Kind::Window) {
    auto window = Window::Open(title);
    if (!window) return std::unexpected(window.error());
    stage.display = std::move(*window);
  }
  stage.UseFonts(kind != Kind::None);
  return {};
}

const Surface& PaintFrame() {
  Stage& stage = The<Stage>();
  const bool plain = !stage.display;
  if (plain) stage.UseFonts(true);
  const Screen& screen = TheScreen();
  stage.PaintWorld(screen.width, screen.height);
  UiPainter(stage.painter, screen.width, screen.height).Paint();
  const Surface& frame = stage.painter.Finish();
  if (plain) stage.UseFonts(false);
  return frame;
}

Surface Photograph(Camera&, int width, int height) { return {width, height}; }

Result<> SavePicture(const std::filesystem::path& file) { return WriteFile(file, Png(PaintFrame().ToPicture())); }
