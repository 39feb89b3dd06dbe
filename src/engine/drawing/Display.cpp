/*
 * Brings the frames of a run to a display or into a picture. A shared Showing holds the chosen
 * display, the fonts and the screen texture, and has the display show itself at the engine's Draw
 * step. DrawFrame renders the cameras and then the overlays into that texture; PaintFrame repeats
 * this while pictures are owed and reads the result back. Photograph does the like for one camera
 * with textures of its own.
 */
#include "engine/drawing/Display.h"

#include "base/The.h"
#include "engine/cameras/Render.h"
#include "engine/device/Captures.h"
#include "engine/device/Files.h"
#include "engine/device/Screen.h"
#include "engine/drawing/RealDrawing.h"
#include "engine/drawing/UiPainter.h"
#include "engine/drawing/Window.h"
#include "engine/nodes/Engine.h"
#include "engine/text/Fonts.h"
#include "engine/widgets/DrawingOrder.h"

namespace {
constexpr Color32 background{24, 28, 36};

// The present display and what drawing needs, as long as this run lasts.
struct Showing : Object {
  std::unique_ptr<Display> display;
  std::unique_ptr<Fonts> fonts;
  std::shared_ptr<RenderTexture> screen = std::make_shared<RenderTexture>(0, 0);
  Surface frame;

  Showing() { TheEngine().At(Step::Draw).Add({this, &Showing::Show}); }
  // The letters must let go of the fonts here, because the fonts are destroyed right after this
  // body.
  ~Showing() override { Letters::Use(nullptr); }

  void Show() {
    if (!display) return;
    MarkWhatIsInView();
    display->Show();
  }

  void UseFonts(bool use) {
    // Once made, the fonts are kept, so turning them off and on again does not make them anew.
    if (use && !fonts) fonts = std::make_unique<Fonts>();
    Letters::Use(use ? fonts.get() : nullptr);
  }
};

struct PictureDisplay : Display {
  void Show() override { RenderCameras(); }
};

void PaintOverlays(Gpu& gpu, RenderTexture& screen) {
  gpu.Aim(screen);
  UiPainter painter(gpu, nullptr, {0, 0, screen.width, screen.height}, screen.height);
  for (Canvas* canvas : DrawnCanvases()) {
    // World canvases and those with a pointer camera are left to the cameras.
    if (canvas->Root().GetMode() != Canvas::Mode::World && !canvas->PointerCamera()) painter.Paint(*canvas);
  }
  painter.Flush();
}

// Draws again when pictures were missing, which may in turn have missed some.
void DrawWhole(Gpu& gpu, const std::function<void()>& draw) {
  constexpr int mostRounds = 3;
  draw();
  // Four drawings at the most: the first and three more. It ends sooner when nothing is owed.
  for (int round = 0; round < mostRounds && gpu.PaintOwed(); ++round) draw();
}
}

Result<> Display::Open(Kind kind, const std::string& title) {
  Showing& showing = The<Showing>();
  // The old display goes before the new one is made, so a window that fails to open leaves none.
  showing.display.reset();
  if (kind == Kind::Picture) showing.display = std::make_unique<PictureDisplay>();
  if (kind == Kind::Window) {
    auto window = Window::Open(title);
    if (!window) return std::unexpected(window.error());
    showing.display = std::move(*window);
  }
  showing.UseFonts(kind != Kind::None);
  return {};
}

const RenderTexture& DrawFrame(Gpu& gpu) {
  RenderTexture& screen = *The<Showing>().screen;
  // The texture starts at 0 by 0, so the first frame makes it; later ones do so only when the size
  // changes.
  if (screen.width != TheScreen().width || screen.height != TheScreen().height) {
    screen.Make(TheScreen().width, TheScreen().height);
  }
  const RealDrawing drawing(gpu, &screen);
  gpu.Aim(screen);
  gpu.Clear(true, background);
  RenderCameras();
  PaintOverlays(gpu, screen);
  gpu.Tidy();
  return screen;
}

const Surface& PaintFrame() {
  Showing& showing = The<Showing>();
  Gpu* gpu = GpuOrError();
  // Without a GPU the caller still gets a picture of the right size, in the plain background
  // colour.
  if (!gpu) return showing.frame = Surface(TheScreen().width, TheScreen().height, background);
  const bool plain = !showing.display;
  // With no display the fonts are out of use, so they are lent for this one picture.
  if (plain) showing.UseFonts(true);
  DrawWhole(*gpu, [gpu] { DrawFrame(*gpu); });
  if (plain) showing.UseFonts(false);
  // The reference is to the shared frame, which the next call overwrites.
  return showing.frame = gpu->Read(*showing.screen);
}

// Twice as large and then halved, for smooth edges.
Surface Photograph(Camera& camera, int width, int height) {
  Gpu* gpu = GpuOrError();
  if (!gpu) return {width, height};
  const auto large = RenderTexture::Temporary(width * 2, height * 2, RenderTexture::Format::Argb32, 24);
  const auto small = RenderTexture::Temporary(width, height);
  const auto before = camera.Target();
  camera.SetTarget(large);
  const RealDrawing drawing(*gpu);
  DrawWhole(*gpu, [&] { camera.Render(); });
  // The camera gets its own target back before the large picture is reduced.
  camera.SetTarget(before);
  gpu->Aim(*small);
  PaintThrough(*gpu, large);
  return gpu->Read(*small);
}

Result<> SavePicture(const std::filesystem::path& file) {
  // Asked first, because PaintFrame would hide the missing GPU behind a plain picture, and that
  // would be saved.
  if (const auto gpu = Gpu::Current(); !gpu) return std::unexpected(gpu.error());
  return WriteFile(file, Png(PaintFrame().ToPicture()));
}
