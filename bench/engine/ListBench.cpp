/*
 * Measures a list of 10,000 rows while it is set up and scrolled, and the search for what was
 * pressed among 2000 graphics. Each benchmark builds its nodes on the canvas of a Screen, whose
 * destructor clears the engine for the next one. References to the list or to nodes are therefore
 * good only as long as that Screen lives.
 */
#include <benchmark/benchmark.h>

#include "base/The.h"
#include "engine/input/Input.h"
#include "engine/layout/Canvas.h"
#include "engine/lists/InfinityScrollView.h"
#include "engine/nodes/Engine.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"

namespace {
struct Screen {
  Node& canvas = MakeNode("canvas");
  Screen() { canvas.Add<Canvas>(); }
  ~Screen() {
    for (Node* node : TopNodes()) DestroyNow(node);
    TheEngine().Frame(0);
    EndRun();
  }
};

struct BareRow : InfinityBaseItem {};

InfinityScrollView& MakeList(Screen& screen) {
  Node& node = MakeNode("list", &screen.canvas);
  ScrollView::Blank(node);
  auto& list = node.Add<RowsOf<BareRow>>();
  list.Setup(10'000);
  // Lets the list go through one frame, so that the benchmarks start after its first update.
  TheEngine().Frame(0.02);
  return list;
}

void SetUpList(benchmark::State& state) {
  Screen screen;
  auto& list = MakeList(screen);
  for (auto _ : state) list.Setup(10'000);
}
BENCHMARK(SetUpList)->Unit(benchmark::kMicrosecond);

void ScrollList(benchmark::State& state) {
  Screen screen;
  auto& list = MakeList(screen);
  float at = 0;
  for (auto _ : state) {
    // Moves 40 further in each frame and starts again at the top once it is past 500,000, after
    // some 12,500 frames.
    at = at > 500'000 ? 0 : at + 40;
    list.Content().SetAnchored({0, at});
    TheEngine().Frame(0.02);
  }
}
BENCHMARK(ScrollList)->Unit(benchmark::kMicrosecond);

void PressAmong2000(benchmark::State& state) {
  Screen screen;
  for (int i = 0; i < 2000; ++i) {
    Node& node = MakeNode("graphic", &screen.canvas);
    node.Add<Image>();
    // Fifty columns and forty rows around the middle: x runs from -500 to 480, y from -300 to 285.
    node.rect->SetAnchored({static_cast<float>(i % 50) * 20 - 500, static_cast<float>(i / 50) * 15 - 300});
  }
  screen.canvas.Children().front()->Add<Button>();
  TheEngine().Frame(0);
  Input& input = The<Input>();
  for (auto _ : state) {
    input.Down({200, 100});
    // Processed between the two calls, so that press and release arrive as separate steps.
    input.Process();
    input.Up({200, 100});
    input.Process();
  }
}
BENCHMARK(PressAmong2000)->Unit(benchmark::kMicrosecond);
}
