/*
 * Times the asset manager on 5,000 made texts in 50 bundles: first many loads and releases of
 * assets that are already there, then the longest engine frame while all of them are being loaded.
 * Resources writes the bundles and two zipped lists to a folder of its own, lets the manager start
 * from them and clears everything away at its end. Each round releases as often as it loads, so
 * the rounds begin alike.
 */
#include <benchmark/benchmark.h>

#include <unistd.h>

#include "assets/AssetManager.h"
#include "assets/AssetManagerConfig.h"
#include "base/The.h"
#include "engine/bundles/BundleFile.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "engine/nodes/Engine.h"

namespace {
constexpr int bundles = 50, assetsEach = 100, all = bundles * assetsEach;

// Pages match bundles: asset 123 is UI/Page1/Asset123 and lies in bundle 1.
std::string PathOf(int asset) { return fmt::format("UI/Page{}/Asset{}", asset / assetsEach, asset); }

// The manager with 5,000 texts of 4 KB, each bundle needing the first one.
class Resources {
 public:
  Resources() {
    ThePaths().MoveTo(folder);
    std::string bundleList = "header\n", assetList = "header\n";
    for (int bundle = 0; bundle < bundles; ++bundle) {
      const auto path = fmt::format("{}.ab", bundle);
      std::vector<BundleInput> objects;
      for (int asset = bundle * assetsEach; asset < (bundle + 1) * assetsEach; ++asset) {
        objects.push_back({AssetType::Text, fmt::format("Asset{}", asset), std::string(4096, 'x')});
        // The line of asset 123 has its path, its bundle 1, a 5, and 0|1 for the first bundle and
        // its own. In bundle 0 the last field reads 0|0.
        assetList += fmt::format("{}\t{}\t5\t0|{}\n", PathOf(asset), bundle, bundle);
      }
      // Bundle 0 leaves the last field empty, as it needs no other.
      bundleList += fmt::format("{}\t2\t{}\n", path, bundle ? "0" : "");
      Put(path, *WriteBundle(objects));
    }
    Put(AssetManagerConfig::BundleConfigFileName, Gzip(bundleList));
    Put(AssetManagerConfig::AssetConfigFileName, Gzip(assetList));
    // Init comes after the lists and bundles are written, and it is finished only after some
    // engine frames.
    assets.Init();
    while (!assets.IsInitialized()) TheEngine().Frame(0);
  }
  ~Resources() {
    for (Node* node : TopNodes()) DestroyNow(node);
    TheEngine().Frame(0);
    EndRun();
    std::filesystem::remove_all(folder);
  }

  AssetManager& assets = AssetManager::Instance();

 private:
  const std::string folder = (std::filesystem::temp_directory_path() / fmt::format("bench-{}", getpid())).string();
  static void Put(const std::string& file, std::string_view bytes) {
    (void)WriteFile(AssetManagerConfig::PlatformBundleFolderPathOutsidePackage() + "/" + file, bytes);
  }
};

void TenThousandLoadsAndReleases(benchmark::State& state) {
  Resources resources;
  std::vector<std::string> paths;
  for (int i = 0; i < all; ++i) {
    paths.push_back(PathOf(i));
    // This first load is never released, so every asset stays held and the timed loads below don't
    // read from bundles.
    resources.assets.LoadAssetImmediately(paths.back());
  }
  for (auto _ : state) {
    // 10,000 calls over 5,000 paths ask for each asset twice, and the next loop gives both back.
    for (int i = 0; i < 10'000; ++i) resources.assets.LoadAsset(paths[i % all]);
    for (int i = 0; i < 10'000; ++i) resources.assets.UnloadAsset(paths[i % all]);
  }
}
BENCHMARK(TenThousandLoadsAndReleases)->Unit(benchmark::kMillisecond);

// The longest frame from the moment when all are asked for until the last one is there.
void FrameWithFiveThousandWaitingLoads(benchmark::State& state) {
  Resources resources;
  int frames = 0;
  for (auto _ : state) {
    for (int i = 0; i < all; ++i) resources.assets.LoadAsset(PathOf(i), i % 10);
    double longest = 0;
    for (frames = 0; frames < 150; ++frames) {
      // Only the engine's frame lies between the two clock readings; asking and releasing are left
      // out.
      const auto start = std::chrono::steady_clock::now();
      TheEngine().Frame(0.033);
      longest = std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
    // Reports the worst frame of the round instead of the sum, which is why the benchmark uses
    // manual time.
    state.SetIterationTime(longest);
    for (int i = 0; i < all; ++i) resources.assets.UnloadAsset(PathOf(i));
  }
  state.counters["frames"] = frames;
}
BENCHMARK(FrameWithFiveThousandWaitingLoads)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);
}
