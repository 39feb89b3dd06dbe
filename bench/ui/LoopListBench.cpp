#include <benchmark/benchmark.h>

#include "engine/layout/Canvas.h"
#include "engine/nodes/Engine.h"
#include "engine/text/Text.h"
#include "ui/lists/B3LoopScrollRectAction.h"

namespace {
struct DayRow : Component {
  Ui<Text> day{this, "day"};
};

// A frame of a list of 10,000 that runs up and down at 40 units a frame. A new cell on the way is a failure.
void ScrollLoopList(benchmark::State& state) {
  Node& canvas = MakeNode("canvas");
  canvas.Add<Canvas>();
  Node& node = MakeNode("list", &canvas);
  ScrollView::Blank(node);
  auto& list = node.Add<B3LoopVerticalScrollRect>();
  list.Show(std::views::iota(0, 10'000), [](DayRow& row, int day) { row.day = day; }, 20);

  float speed = 2000;
  const auto frame = [&] {
    if (list.ItemTypeStart() < 10 || list.ItemTypeEnd() > 9990) speed = list.ItemTypeStart() < 10 ? 2000 : -2000;
    list.SetVelocity({0, speed});
    TheEngine().Frame(0.02);
  };
  for (int i = 0; i < 100; ++i) frame();
  const int nodes = Node::Count();
  for (auto _ : state) frame();
  if (Node::Count() != nodes) state.SkipWithError("scrolling made new cells");

  DestroyNow(&canvas);
  TheEngine().Frame(0);
  EndRun();
}
BENCHMARK(ScrollLoopList)->Iterations(40'000)->Unit(benchmark::kMicrosecond);
}
