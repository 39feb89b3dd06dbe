/*
 * Measures the processor's work for drawing: a screen of widgets, a town with moving figures, and
 * the layout of mixed text. The drawing benchmarks fill the node tree, step one engine frame and
 * draw once before the loop, so that work done only the first time is left out. Inside the loop
 * they call the drawing directly, without stepping the engine. The text benchmarks need no Gpu and
 * compare two makers of letters, as well as the cost of asking an unchanged text for its height.
 */
#include <benchmark/benchmark.h>

#include "base/The.h"
#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Figure.h"
#include "engine/art/stages/Stage.h"
#include "engine/cameras/Render.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "engine/gpu/Gpu.h"
#include "engine/layout/Canvas.h"
#include "engine/looks/Particles.h"
#include "engine/nodes/Engine.h"
#include "engine/text/Fonts.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

namespace {
// The figures are the processor's share: this driver takes all calls and draws nothing.
Gpu& IdleGpu() {
  // Has to be set before the display is opened, as the driver reads it when it is loaded.
  setenv("GALLIUM_NOOP", "1", true);
  (void)Display::Open(Display::Kind::Picture);
  return *Gpu::Current().value();
}

void EndDrawing() {
  for (Node* node : TopNodes()) DestroyNow(node);
  TheEngine().Frame(0);
  EndRun();
}

// Each is a panel, a bar, an icon and a short text.
void MakeCells(int count) {
  Node& canvas = MakeNode("canvas");
  canvas.Add<Canvas>();
  const auto place = [](Node& node, const Area& area) {
    // With both anchors in one corner the size delta is the size itself, and the position is
    // measured from that corner.
    node.rect->SetAnchors({0, 0}, {0, 0});
    node.rect->SetSizeDelta(area.Size());
    node.rect->SetAnchored(area.Center());
  };
  for (int i = 0; i < count; ++i) {
    Node& cell = MakeNode("cell", &canvas);
    BlankPanel(cell, BlankLook::Field);
    // Twenty cells to a row, with a gap of two between them: cell 45 is in column 5 of row 2 and
    // starts at 320, 56.
    place(cell, {static_cast<float>(i % 20) * 64, static_cast<float>(i / 20) * 28, 62, 26});
    place(BlankPart(cell, "bar", BlankLook::Filled).node, {4, 2, 54, 4});
    place(BlankPart(cell, "icon", BlankLook::Tick).node, {2, 2, 24, 24});
    Text& text = BlankLabel(cell, fmt::format("金{}", i));
    text.SetSize(14);
    place(text.node, {26, 4, 36, 20});
  }
}

void Paint2000Graphics(benchmark::State& state) {
  Gpu& gpu = IdleGpu();
  // Four graphics in each cell make the 2000.
  MakeCells(500);
  TheEngine().Frame(0);
  DrawFrame(gpu);
  for (auto _ : state) DrawFrame(gpu);
  EndDrawing();
}
BENCHMARK(Paint2000Graphics)->Unit(benchmark::kMillisecond)->UseRealTime();

// The harbour with shadows, 40 figures that move, 300 particles and 200 graphics.
void DrawTheTown(benchmark::State& state) {
  // A limit on the average for one drawing; reaching it turns the benchmark into an error, so a
  // loss of batching does not go unnoticed.
  constexpr int mostDraws = 300;
  Gpu& gpu = IdleGpu();
  TheQuality().smoothEdges = true;
  Node& town = MakeNode("harbour");
  // The Stage must know its plan before the node becomes active.
  town.SetActive(false);
  town.Add<Stage>().planName = "harbour";
  town.SetActive(true);
  Node& camera = MakeNode("camera").Add<Camera>().node;
  camera.SetPosition({98, 10, 20});
  camera.LookAt({98, 2, 40});
  std::vector<Node*> figures;
  for (uint32_t i = 0; i < 40; ++i) {
    Node& figure = *figures.emplace_back(&MakeNode("figure"));
    art::Embody(figure, TheArt().FindModel("people/person"), {i, {}});
    // Four rows of ten, 3 apart across and 2.5 apart in depth: figure 23 stands at x 94, z 40.
    figure.SetPosition({85 + i % 10 * 3.f, 1.5f, 35 + i / 10 * 2.5f});
    // Every fourth figure has a cloud, so ten clouds of 30 make the 300 particles.
    if (i % 4 != 0) continue;
    auto& cloud = MakeNode("cloud", &figure).Add<Particles>();
    cloud.burst = 30;
    cloud.outward = Vec2{1, 2};
    // Runs half a second ahead, as the loop steps no engine frame that would do it.
    cloud.Simulate(0.5f);
  }
  MakeCells(50);
  TheEngine().Frame(0);
  DrawFrame(gpu);
  // Taken after the first drawing, so that only those of the loop are averaged.
  const int before = gpu.Draws();
  for (auto _ : state) {
    for (Node* figure : figures) figure->Turn(figure->Position(), Vec3::up, 1);
    // Has to follow the turning and come before the drawing, which relies on these marks.
    MarkWhatIsInView();
    DrawFrame(gpu);
  }
  const int draws = static_cast<int>((gpu.Draws() - before) / state.iterations());
  state.counters["draws"] = draws;
  if (draws >= mostDraws) state.SkipWithError("too many draws");
  EndDrawing();
}
BENCHMARK(DrawTheTown)->Unit(benchmark::kMillisecond);

std::string ThousandCharacters() {
  std::string text;
  // Each piece has 37 characters besides its tags, 925 in all, or 1100 with the tags. Two scripts
  // and a bold part keep the text from being one plain run.
  for (int i = 0; i < 25; ++i) text += "Sail on, captain! 海上冒险，获得<b>100</b>金币。 Ahoy ";
  return text;
}

template <class L>
void LayOut1000Characters(benchmark::State& state) {
  const std::string raw = ThousandCharacters();
  // Made once, so whatever it keeps from one pass serves the next.
  L letters;
  for (auto _ : state) {
    const MarkedText text = ReadTags(raw);
    const ShapedText shaped = letters.Shape(text, 20);
    benchmark::DoNotOptimize(LayOut(text, shaped.letters, {.size = 20, .width = 400}));
  }
  state.counters["characters"] = ReadTags(raw).Size();
}
BENCHMARK(LayOut1000Characters<PlainLetters>)->Unit(benchmark::kMicrosecond);
BENCHMARK(LayOut1000Characters<Fonts>)->Unit(benchmark::kMicrosecond);

void ReadUnchangedText(benchmark::State& state) {
  Text& text = MakeNode("text").Add<Text>();
  text.SetText(ThousandCharacters());
  // Nothing changes the text between the calls, so this is the price of asking again.
  for (auto _ : state) benchmark::DoNotOptimize(text.PreferredHeight());
  DestroyNow(&text.node);
  TheEngine().Frame(0);
  EndRun();
}
BENCHMARK(ReadUnchangedText)->Unit(benchmark::kNanosecond);
}
