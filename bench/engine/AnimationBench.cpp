/*
 * Measures a whole engine frame while 200 animators play the same looping clip. One clip and one
 * controller are shared by the units, so each adds only its nodes and its Animator.
 */
#include <benchmark/benchmark.h>

#include "base/Clock.h"
#include "base/The.h"
#include "engine/animation/Animator.h"
#include "engine/nodes/Engine.h"

// A crowded battle: 200 units, each with a clip that moves and turns ten of its parts.
static void AnimateUnits(benchmark::State& state) {
  auto clip = std::make_shared<Clip>();
  clip->name = "stand";
  clip->length = 1.3f;
  clip->loop = true;
  for (int i = 0; i < 10; ++i) {
    // Four tracks for each of ten parts make 40 in the clip, or 8000 over the 200 units.
    for (auto value : {Clip::Value::PositionY, Clip::Value::EulerX, Clip::Value::EulerY, Clip::Value::EulerZ}) {
      clip->tracks.push_back({fmt::format("body/part{}", i), value, {}});
    }
  }
  auto controller = std::make_shared<Controller>();
  controller->clips = {clip};
  controller->layers.resize(1);
  controller->layers[0].states.resize(1);
  controller->layers[0].states[0].name = "stand";
  for (int i = 0; i < 200; ++i) {
    Node& unit = MakeNode("unit");
    Node& body = MakeNode("body", &unit);
    // These names must match the paths of the tracks, such as "body/part3" below the unit.
    for (int part = 0; part < 10; ++part) MakeNode(fmt::format("part{}", part), &body);
    unit.Add<Animator>().SetController(controller);
  }
  for (auto _ : state) TheEngine().Frame(1 / 60.0);
  for (Node* node : TopNodes()) DestroyNow(node);
  TheEngine().Frame(0);
  EndRun();
}
BENCHMARK(AnimateUnits)->Unit(benchmark::kMicrosecond);
