/*
 * Counts the bytes that a repeatedly interrupted download fetches again, instead of timing it. A
 * local server offers the file, and a new downloader takes over after each break, going on from
 * what the previous one left on the disk. The start of each request, as the server saw it, is
 * compared with the bytes stored before.
 */
#include <benchmark/benchmark.h>

#include <unistd.h>

#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/nodes/Engine.h"
#include "local_servers/DownloadServer.h"
#include "startup/updates/AsycFileDownloader.h"
#include "startup/updates/DownloadFolder.h"

namespace {
namespace fs = std::filesystem;

// A file of 8 MB is broken off after each megabyte. Counts the bytes that lay on the disk and were asked for again.
void BytesFetchedTwiceByAResumedDownload(benchmark::State& state) {
  constexpr int64_t megabyte = 1 << 20;
  const fs::path folder = fs::temp_directory_path() / fmt::format("bench-download-{}", getpid());
  ThePaths().MoveTo(folder / "client");
  const std::string bytes(8 * megabyte, 'x');
  const BundleFileInfo info{"large.ab", Hex(Sha256(bytes)), std::ssize(bytes), 0};
  (void)WriteFile(folder / info.path, bytes);
  DownloadServer server(folder);
  server.pause = 100;

  int64_t twice = 0;
  for (auto _ : state) {
    int64_t stored = 0;
    for (LoadState reached = LoadState::LOADING; reached == LoadState::LOADING;) {
      AsycFileDownloader loader(info, server.Address());
      loader.Begin();
      const auto goesOn = [&] {
        // Stops once another megabyte has come in. When all 8 MB are loaded it goes on, so that
        // Update can finish the file and report a final state.
        return loader.GetLoadedSize() < stored + megabyte || loader.GetLoadedSize() == info.size;
      };
      while ((reached = loader.Update()) == LoadState::LOADING && goesOn()) TheEngine().Frame(0);
      loader.Clear();
      // With 3 MB stored, a request from 2 MB adds 1 MB and one from 3 MB adds nothing. So stored
      // must be updated only after this.
      for (const auto& asked : server.Requests()) twice += stored - asked.from;
      server.Forget();
      stored = loader.GetLoadedSize();
    }
    // A file that doesn't match its info costs a whole file, so a broken download can't pass for a
    // thrifty one.
    if (!DownloadFolder::Holds(DownloadFolder::Temporary(info.path), info)) twice += info.size;
  }
  state.counters["figure_in_bytes"] = static_cast<double>(twice);
  EndRun();
  fs::remove_all(folder);
}
BENCHMARK(BytesFetchedTwiceByAResumedDownload)->Iterations(1);
}
