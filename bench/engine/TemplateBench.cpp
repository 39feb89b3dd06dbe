/*
 * Measures how long it takes to read a page of 200 texts into a Template, and to copy the nodes of
 * one that has been read.
 */
#include <benchmark/benchmark.h>

#include "engine/nodes/Asset.h"
#include "engine/nodes/Engine.h"
#include "engine/templates/Template.h"

namespace {
// A page of 200 texts, as it lies in its file.
std::string Page() {
  std::string page = "Page  rect=stretch\n";
  for (int i = 0; i < 200; ++i) {
    page += fmt::format("  Title{}  pos=({},{}) size=(200,40)  +Text text=\"Title {}\" color=#FFEECCFF size=20\n", i, i,
                        i, i);
  }
  return page;
}

void ReadTemplate(benchmark::State& state) {
  auto page = Page();
  auto read = AssetMaker::Of(AssetType::Template)->read;
  for (auto _ : state) {
    benchmark::DoNotOptimize(read(page, "page"));
    state.PauseTiming();
    // Steps the engine between the passes, outside the measured time.
    TheEngine().Frame(0.01);
    state.ResumeTiming();
  }
}
BENCHMARK(ReadTemplate)->Unit(benchmark::kMicrosecond);

void CopyTemplate(benchmark::State& state) {
  // Read once before the loop, so that only the copying is timed.
  auto source = AssetTraits<Template>::In(*AssetMaker::Of(AssetType::Template)->read(Page(), "page"));
  for (auto _ : state) {
    auto& copy = Copy(*source);
    state.PauseTiming();
    // Each copy goes before the next is made; otherwise the tree would grow with the number of
    // passes.
    DestroyNow(&copy);
    TheEngine().Frame(0.01);
    state.ResumeTiming();
  }
}
BENCHMARK(CopyTemplate)->Unit(benchmark::kMicrosecond);
}
