#include <benchmark/benchmark.h>

#include "base/The.h"
#include "engine/nodes/Engine.h"
#include "render/effects/OneShotObject.h"
#include "render/models/ModelRenderKit.h"

namespace {
std::shared_ptr<Template> WrittenTemplate(std::string_view text) {
  return std::make_shared<Template>("written", *MakeNodes(form::Read(text).value(), "written").at(0));
}

void EndModelRun() {
  for (Node* top : TopNodes()) DestroyNow(top);
  TheEngine().Frame(0);
  EndRun();
}
}

// A whole frame with 100 initialized kits and their animation controls, on models that stand turned.
static void Tick100ModelKits(benchmark::State& state) {
  auto hero = WrittenTemplate(R"(hero euler=(0,35,0) +SailorAnimation +ModelRenderKit
  body +SkinnedRenderer
  "Bip001 Spine" euler=(5,0,0)
    "Bip001 HeadNub")");
  for (int i = 0; i < 100; ++i) Copy(*hero).Get<ModelRenderKit>()->Initialize();
  hero = nullptr;
  for (auto _ : state) TheEngine().Frame(1 / 60.0);
  EndModelRun();
}
BENCHMARK(Tick100ModelKits)->Unit(benchmark::kMicrosecond);

// An effect of three clouds goes back to its pool and starts again.
static void FireOneShot(benchmark::State& state) {
  auto& shot = MakeNode("button").Add<OneShotObject>();
  shot.prefab = WrittenTemplate("flash +Particles\n  ring +Particles\n  sparks +Particles");
  for (int shots = 0; auto _ : state) {
    shot.Fire(1);
    if (++shots % 16 == 0) TheEngine().Frame(1 / 60.0);
  }
  EndModelRun();
}
BENCHMARK(FireOneShot)->Unit(benchmark::kMicrosecond);
