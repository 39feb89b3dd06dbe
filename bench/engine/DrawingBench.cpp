#include <benchmark/benchmark.h>

#include "base/The.h"
#include "engine/drawing/Display.h"
#include "engine/layout/Canvas.h"
#include "engine/nodes/Engine.h"
#include "engine/text/Fonts.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

namespace {
// A page of 500 cells: each a panel, a bar, an icon and a short text.
void Paint2000Graphics(benchmark::State& state) {
  (void)Display::Open(Display::Kind::Picture);
  Node& canvas = MakeNode("canvas");
  canvas.Add<Canvas>();
  const auto place = [](Node& node, const Area& area) {
    node.rect->SetAnchors({0, 0}, {0, 0});
    node.rect->SetSizeDelta(area.Size());
    node.rect->SetAnchored(area.Center());
  };
  for (int i = 0; i < 500; ++i) {
    Node& cell = MakeNode("cell", &canvas);
    BlankPanel(cell, BlankLook::Field);
    place(cell, {static_cast<float>(i % 20) * 64, static_cast<float>(i / 20) * 28, 62, 26});
    place(BlankPart(cell, "bar", BlankLook::Filled).node, {4, 2, 54, 4});
    place(BlankPart(cell, "icon", BlankLook::Tick).node, {2, 2, 24, 24});
    Text& text = BlankLabel(cell, fmt::format("金{}", i));
    text.SetSize(14);
    place(text.node, {26, 4, 36, 20});
  }
  TheEngine().Frame(0);
  for (auto _ : state) benchmark::DoNotOptimize(PaintFrame());
  for (Node* node : TopNodes()) DestroyNow(node);
  TheEngine().Frame(0);
  EndRun();
}
BENCHMARK(Paint2000Graphics)->Unit(benchmark::kMillisecond)->UseRealTime();

std::string ThousandCharacters() {
  std::string text;
  for (int i = 0; i < 25; ++i) text += "Sail on, captain! 海上冒险，获得<b>100</b>金币。 Ahoy ";
  return text;
}

template <class L>
void LayOut1000Characters(benchmark::State& state) {
  const std::string raw = ThousandCharacters();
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
  for (auto _ : state) benchmark::DoNotOptimize(text.PreferredHeight());
  DestroyNow(&text.node);
  TheEngine().Frame(0);
  EndRun();
}
BENCHMARK(ReadUnchangedText)->Unit(benchmark::kNanosecond);
}
