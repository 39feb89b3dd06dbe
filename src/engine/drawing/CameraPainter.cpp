/*
 * Draws one picture of a camera into its goal texture. The constructor settles what stays fixed
 * for that picture: the area, the canvases, whether pages or the world are shown, and the
 * lighting, whose shadow map is drawn on the way. Paint then works in `work`, which is the goal
 * itself or a temporary beside it, and takes it through the items, the image effects and a last
 * pass into the goal. Command buffers run between these steps, and after one has run the GPU is
 * aimed at `work` again.
 */
#include "engine/drawing/CameraPainter.h"

#include "engine/cameras/Frustum.h"
#include "engine/cameras/Render.h"
#include "engine/device/Screen.h"
#include "engine/drawing/RealDrawing.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/looks/Surroundings.h"
#include "engine/widgets/DrawingOrder.h"

namespace {
// Edges are rounded, not sizes, so two areas that share an edge share the pixel too: 0.4 becomes 0
// and 100.5 becomes 101. The clamp keeps huge values within what an int can hold.
PixelArea WholePixels(const Area& area) {
  const auto pixel = [](float at) { return static_cast<int>(std::floor(std::clamp(at, -1e4f, 1e4f) + 0.5f)); };
  return {pixel(area.x), pixel(area.y), pixel(area.Max().x), pixel(area.Max().y)};
}

// "Default" is the hindmost layer.
std::pair<std::string_view, int> Rank(const std::string& layer, int order) {
  // An empty name sorts before every other, and the remaining layers compare by name, then by
  // order. The view points into `layer`, so a rank must not outlive that string.
  return {layer == "Default" ? std::string_view() : layer, order};
}
auto Rank(const Renderer& renderer) { return Rank(renderer.SortingLayer(), renderer.Order()); }

// How much of the screen's height the world gets. A window may have grown far beyond the size that the quality was
// chosen for; only a software driver is spared that.
float WorldScale(const Gpu& gpu) {
  const auto enough = static_cast<float>(TheQuality().renderHeight);
  // No height set means no limit, and the world is drawn at full size.
  if (enough <= 0) return 1;
  // With 720 wanted on a screen 1440 high the ratio is 0.5. A software driver keeps that, others
  // are raised to 0.75. A screen smaller than wanted stays at 1.
  return std::clamp(enough / static_cast<float>(TheScreen().height), gpu.IsSoftware() ? 0.25f : 0.75f, 1.f);
}

bool FillsScreen(Canvas* canvas) { return canvas->Root().GetMode() == Canvas::Mode::Camera; }
}

// The members are built in the order of their declaration, and each step leans on the one before:
// `showsPages` reads `canvases`, `showsWorld` reads `showsPages`, the lighting reads `showsWorld`,
// and the command runner keeps a reference to the lighting's values. A camera with a target and no
// skybox shows neither pages nor the world.
CameraPainter::CameraPainter(Gpu& gpu, Camera& camera, std::shared_ptr<RenderTexture> goal)
    : gpu(gpu),
      camera(camera),
      goal(std::move(goal)),
      goalArea(WholePixels(camera.PixelArea())),
      canvases(OwnCanvases()),
      showsPages(camera.GetClear() != Camera::Clear::Skybox && std::ranges::any_of(canvases, FillsScreen)),
      showsWorld(!showsPages && (!camera.Target() || camera.GetClear() == Camera::Clear::Skybox)),
      lighting(gpu, camera, showsWorld),
      commands(gpu, camera, lighting.Values()) {}

void CameraPainter::Paint() {
  using enum CameraEvent;
  if (goalArea.Empty()) return;
  // Asked before Begin, because a last pass needs a picture beside the goal to read from, just as
  // image effects do.
  const auto finishing = Finishing();
  Begin(finishing || HasImageEffects(camera));
  RunBuffers({BeforeDepth, AfterDepth, BeforeOpaque});
  if (showsPages) {
    PaintAmongPages(SeenItems());
  } else {
    PaintWorld(SeenItems());
  }
  RunBuffers({AfterTransparent, BeforeImageEffects});
  // The camera may be gone once its image effects have run. The handle tells, and from then on
  // nothing here may touch `camera`.
  const Handle<Camera> alive = camera;
  work = ThroughImageEffects(camera, std::move(work));
  if (!alive) return;
  RunBuffers({AfterImageEffects});

  gpu.Aim(*goal, goalArea);
  if (work != goal) PaintThrough(gpu, work, finishing.get());
  // Buffers that run after everything get the goal, not the temporary that has just been painted
  // into it.
  work = goal, workArea = goalArea;
  UiPainter ui = ForCanvases();
  if (!showsPages) {
    // The canvases are asked for again instead of taken from the constructor's list, so the
    // pointers are those of the canvases that exist after the effects.
    for (Canvas* canvas : OwnCanvases()) ui.Paint(*canvas);
  }
  ui.PaintWorldTexts();
  // What the canvases have gathered must be drawn before the last buffers run, or it would land on
  // top of their work.
  ui.Flush();
  RunBuffers({AfterEverything});
}

std::vector<Canvas*> CameraPainter::OwnCanvases() const {
  std::vector<Canvas*> all = DrawnCanvases();
  std::erase_if(all, [this](Canvas* canvas) {
    const Canvas& root = canvas->Root();
    // A world canvas belongs to each camera that sees its layer, one that fills the screen only to
    // the camera named by its root. Mode and layer are both read from the root, so nested canvases
    // follow it.
    const bool isOwn = root.GetMode() == Canvas::Mode::World || (FillsScreen(canvas) && root.Camera() == &camera);
    return !isOwn || !camera.Sees(root.node.Layer());
  });
  return all;
}

std::vector<CameraPainter::Item> CameraPainter::SeenItems() const {
  std::vector<Item> items;
  const Mat4 view = camera.View();
  const Frustum seen(camera.Projection() * view);
  for (const Renderer* renderer : Renderer::All()) {
    if (!camera.Sees(renderer->node.Layer()) || !renderer->IsShown()) continue;
    const Box reach = renderer->Reach();
    // What casts shadows only is left to the shadow map.
    if (renderer->CastsShadows() == Renderer::Shadows::Only || !seen.Meets(reach)) continue;
    const auto& materials = renderer->SharedMaterials();
    const auto* shaped = dynamic_cast<const MeshRenderer*>(renderer);
    const int parts = shaped && shaped->Mesh() ? shaped->Mesh()->PartCount() : 1;
    // There is one item for each part or each material, whichever are more. Three parts with one
    // material give three items that share it; two parts with three materials give a third item
    // with part 2.
    for (int part = 0; part < std::max<int>(parts, std::ssize(materials)); ++part) {
      const Material* material =
          materials.empty() ? nullptr : materials[std::min<size_t>(part, materials.size() - 1)].get();
      const Shader& own = RendererPainter::ShaderOf(*renderer, material);
      // A material's own queue counts only while its own shader is used; otherwise the queue comes
      // from the shader that stands in.
      const int queue = material && material->Shader().get() == &own ? material->Queue() : own.queue;
      // A replacement changes what an item is drawn with but not its queue, so the order of the
      // picture stays the same.
      const Shader* shader = camera.replacementShader ? camera.replacementShader.get() : &own;
      items.push_back({renderer, material, shader, part, queue, -view.Point(reach.Center()).z});
    }
  }
  return items;
}

bool CameraPainter::ClearsColor() const {
  return camera.GetClear() == Camera::Clear::Skybox || camera.GetClear() == Camera::Clear::Color;
}

std::shared_ptr<Material> CameraPainter::Finishing() const {
  const Surroundings::Grading& grading = TheSurroundings().grading;
  if (camera.Target() || showsPages || !ClearsColor()) return nullptr;
  // A scale below 1 is reason enough for a last pass, since the smaller picture has to be enlarged
  // into the goal.
  if (!TheQuality().smoothEdges && grading == Surroundings::Grading() && WorldScale(gpu) == 1) return nullptr;
  const auto material =
      std::make_shared<Material>(Shader::Find(TheQuality().smoothEdges ? "Hidden/SmoothFinish" : "Hidden/Finish"));
  material->SetVector("_Grading", {grading.vignette, grading.saturation, grading.contrast});
  material->SetColor("_ColorFilter", grading.filter);
  return material;
}

void CameraPainter::Begin(bool aside) {
  work = goal, workArea = goalArea;
  if (aside) {
    // The first three conditions are those under which Finishing gives none, so a reduced picture
    // has a last pass to enlarge it. At 0.75 a goal of 1600 by 900 is worked on at 1200 by 675.
    const float scale = camera.Target() || showsPages || !ClearsColor() ? 1 : WorldScale(gpu);
    work = RenderTexture::Temporary(static_cast<int>(goalArea.Width() * scale),
                                    static_cast<int>(goalArea.Height() * scale), ImageFormat(camera), 24);
    workArea = {0, 0, work->width, work->height};
  }
  AimAgain();
  // A camera that keeps the colours beneath it starts from what the goal shows, because its
  // picture is painted into the goal afterwards.
  if (aside && !ClearsColor()) PaintThrough(gpu, goal);
  // On a texture the background may be seen through.
  const Color color = camera.Target() ? camera.Color() : camera.Color().WithAlpha(1);
  // A temporary holds no depth worth keeping, so its depth is cleared even for a camera that
  // clears nothing.
  gpu.Clear(aside || camera.GetClear() != Camera::Clear::Nothing, ClearsColor() ? std::optional(color) : std::nullopt);
}

// The painter is made here and nowhere else, so Begin must have run before an item can be painted.
void CameraPainter::AimAgain() {
  gpu.Aim(*work, workArea);
  painter.emplace(gpu, lighting.Values(), camera.View(), camera.Projection());
}

void CameraPainter::RunBuffers(std::initializer_list<CameraEvent> events) {
  for (const CameraEvent event : events) {
    if (commands.Run(event, work, workArea)) AimAgain();
  }
}

void CameraPainter::PaintWorld(std::vector<Item> items) {
  using enum CameraEvent;
  // The partition returns the second group, so `clear` begins where the opaque items end.
  const auto clear =
      std::ranges::stable_partition(items, [](const Item& item) { return item.queue <= Shader::LastOpaqueQueue; });
  const std::ranges::subrange opaque(items.begin(), clear.begin());
  // Nearest first within a queue, so that what lies behind fails the depth test and costs little.
  std::ranges::stable_sort(opaque, {}, [](const Item& item) { return std::tuple(item.queue, item.distance); });
  // The sea is no veil: all that one looks through lies over it, whatever its order.
  std::ranges::stable_sort(clear, {}, [](const Item& item) {
    // False sorts before true, which puts shaders that do not blend in front. Layer and order come
    // next, then the queue, then the farthest: of two at distances 5 and 20, the one at 20 is
    // painted first.
    return std::tuple(item.shader->blend != Shader::Blend::Opaque, Rank(*item.renderer), item.queue, -item.distance);
  });

  for (const Item& item : opaque) Paint(item);
  RunBuffers({AfterOpaque, BeforeSky});
  PaintSky();
  RunBuffers({AfterSky});
  const bool depthIsRead = std::ranges::any_of(clear, [](const Item& item) { return item.shader->readsDepth; });
  // The depth is copied after the sky and before anything in `clear`, so shaders there read the
  // depth of what lies behind them.
  if (depthIsRead || camera.GetDepthTexture() != Camera::DepthTexture::None) KeepDepth();
  RunBuffers({BeforeTransparent});
  for (const Item& item : clear) Paint(item);
  if (depthIsRead && camera.GetDepthTexture() != Camera::DepthTexture::None) KeepDepth();  // with the sea, for effects
}

void CameraPainter::PaintSky() {
  // Without a sky the colour cleared in Begin stays as the background.
  if (camera.GetClear() != Camera::Clear::Skybox || !TheSurroundings().sky) return;
  if (const GpuProgram* program = gpu.Program("Sky")) {
    program->Use(gpu, {});
    // Coming after the opaque items, the sky is tested against their depth and fills only what
    // they left free.
    gpu.Cover({.testsDepth = true});
  }
}

void CameraPainter::KeepDepth() {
  static const PropertyId id = "_CameraDepthTexture";
  // Dropped first, so that shaders find no depth of another picture when this target has none.
  TheShaderGlobals().SetTexture(id, nullptr);
  if (work->depthBits <= 0) return;
  // A copy is needed because a target cannot well be read while it is being drawn to.
  auto depth = RenderTexture::Temporary(work->width, work->height, RenderTexture::Format::Depth);
  gpu.CopyDepth(*work, *depth);
  TheShaderGlobals().SetTexture(id, std::move(depth));
}

// A renderer comes after the canvases of its order. One on a canvas that has no order of its own comes in its turn
// among the graphics there.
void CameraPainter::PaintAmongPages(std::vector<Item> items) {
  using enum CameraEvent;
  // There is no opaque part or sky here, but buffers attached to those points still get their
  // turn.
  RunBuffers({AfterOpaque, BeforeSky, AfterSky, BeforeTransparent});
  std::ranges::stable_sort(
      items, {}, [](const Item& item) { return std::tuple(Rank(*item.renderer), item.queue, -item.distance); });
  std::unordered_map<const Node*, std::vector<Item>> inTurn;
  std::erase_if(items, [&](const Item& item) {
    // Only a renderer at layer "Default" and order 0, on a canvas that this picture paints, waits
    // for its node; the others are sorted between whole canvases.
    Canvas* canvas = Rank(*item.renderer) == Rank("Default", 0) ? CanvasOf(item.renderer->node) : nullptr;
    if (!canvas || !std::ranges::count(canvases, &canvas->Root())) return false;
    inTurn[&item.renderer->node].push_back(item);
    return true;
  });

  UiPainter ui = ForCanvases();
  const auto paint = [&](const Item& item) {
    // Quads gathered so far belong beneath the renderer, so they have to be drawn before it.
    ui.Flush();
    Paint(item);
  };
  const auto passed = [&](const Node& node) {
    if (const auto found = inTurn.find(&node); found != inTurn.end()) std::ranges::for_each(found->second, paint);
  };
  auto next = items.begin();
  for (Canvas* canvas : canvases) {
    const auto rank = Rank(canvas->SortingLayer(), canvas->SortOrder());
    // A merge of two sorted lists, which relies on `canvases` being in rising rank. Between
    // canvases of order 0 and 5, a renderer of order 2 is painted before the second; one of order
    // 5 waits until that canvas is done.
    for (; next != items.end() && Rank(*next->renderer) < rank; ++next) paint(*next);
    // The figures of a page do not reach through the next one.
    if (!items.empty() || !inTurn.empty()) gpu.Clear(true, {});
    if (inTurn.empty()) {
      ui.Paint(*canvas);
    } else {
      ui.Paint(*canvas, passed);
    }
  }
  std::for_each(next, items.end(), paint);
  ui.Flush();
}

void CameraPainter::Paint(const Item& item) { painter->Paint(*item.renderer, item.material, *item.shader, item.part); }

UiPainter CameraPainter::ForCanvases() const {
  const int height = goal->height;
  // Canvases count y from the other end, so the edges swap. In a goal 100 high, an area from 10 to
  // 60 becomes 40 to 90.
  return {gpu, &camera, {goalArea.left, height - goalArea.bottom, goalArea.right, height - goalArea.top}, height};
}
