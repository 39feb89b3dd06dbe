/*
 * Measures how long it takes to open a bundle of 5000 texts and to load one of them by name, using
 * a temporary file that each benchmark writes for itself.
 */
#include <benchmark/benchmark.h>

#include "engine/bundles/Bundle.h"

namespace {
// Five thousand small texts, in a file that is gone once it has been measured.
struct LargeBundle {
  std::filesystem::path file = std::filesystem::temp_directory_path() / fmt::format("bench-{}.ab", getpid());

  LargeBundle() {
    std::vector<BundleInput> objects;
    for (int i = 0; i < 5000; ++i) objects.push_back({AssetType::Text, Name(i), std::string(200, 'x')});
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before anyone opens it.
    std::ofstream(file, std::ios::binary) << *WriteBundle(objects);
  }
  ~LargeBundle() { std::filesystem::remove(file); }
  static std::string Name(int i) { return fmt::format("icon_of_item_{}", i); }
};

void OpenBundle(benchmark::State& state) {
  LargeBundle large;
  for (auto _ : state) benchmark::DoNotOptimize(Bundle::Open(large.file));
}
BENCHMARK(OpenBundle)->Unit(benchmark::kMicrosecond);

void LoadFromBundle(benchmark::State& state) {
  LargeBundle large;
  std::shared_ptr<Bundle> bundle;
  int next = 5000;
  auto name = LargeBundle::Name(0);
  for (auto _ : state) {
    // After 5000 loads each name has been used once. A newly opened bundle then makes sure that no
    // load repeats a name within the same bundle.
    if (next == 5000) {
      state.PauseTiming();
      bundle = Bundle::Open(large.file);
      next = 0;
      state.ResumeTiming();
    }
    benchmark::DoNotOptimize(bundle->Load(name, AssetType::Text));
    state.PauseTiming();
    name = LargeBundle::Name(++next % 5000);
    state.ResumeTiming();
  }
}
BENCHMARK(LoadFromBundle);
}
