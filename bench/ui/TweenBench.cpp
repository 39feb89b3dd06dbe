#include <benchmark/benchmark.h>

#include "base/The.h"
#include "engine/nodes/Engine.h"
#include "engine/widgets/Image.h"
#include "ui/tweens/UGUITweens.h"

// A whole frame in which 1,000 widgets move, swell, fade, change their colour or fill, with all ways of easing.
static void Tick1000Tweens(benchmark::State& state) {
  Node& canvas = MakeNode("canvas");
  canvas.Add<Canvas>();
  for (int i = 0; i < 200; ++i) {
    const auto widget = [&]() -> Node& { return MakeNode("widget", &canvas).Add<Image>().node; };
    for (UGUITweener* tween : std::initializer_list<UGUITweener*>{
             &UGUITweenPosition::Begin(widget(), 1, {100, 50, 0}), &UGUITweenScale::Begin(widget(), 1, {2, 2, 1}),
             &UGUITweenAlpha::Begin(widget(), 1, 0), &UGUITweenColor::Begin(widget(), 1, Color::red),
             &UGUITweenFillAmount::Begin(widget(), 1, 0)}) {
      tween->style = UGUITweener::Style::PingPong;
      tween->method = static_cast<EaseMethod>(i % 46);
    }
  }
  for (auto _ : state) TheEngine().Frame(1 / 60.0);
  DestroyNow(&canvas);
  TheEngine().Frame(0);
  EndRun();
}
BENCHMARK(Tick1000Tweens)->Unit(benchmark::kMicrosecond);
