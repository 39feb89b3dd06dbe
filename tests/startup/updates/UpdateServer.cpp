/*
 * Fills a folder with bundles for a download server to hand out, and drives a client's update
 * against it. A file that is put there lands on the disk at once but only in the manifest in
 * memory, so clients see the change once the list is saved. What is installed is compared with
 * that list in memory.
 */
#include "startup/updates/UpdateServer.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include "assets/AssetManagerConfig.h"
#include "engine/device/Digest.h"
#include "startup/updates/DownloadFolder.h"

using namespace std::chrono_literals;

// The process number in the name keeps test programs that run side by side out of each other's
// folders.
UpdateFiles::UpdateFiles()
    : folder(std::filesystem::temp_directory_path() / fmt::format("update-server-{}", getpid())) {
  std::filesystem::create_directories(folder);
}
UpdateFiles::~UpdateFiles() { std::filesystem::remove_all(folder); }

void UpdateFiles::Put(const std::string& path, std::string bytes, int level) {
  manifest.AddBundleFileInfo({path, Hex(Sha256(bytes)), std::ssize(bytes), level});
  std::filesystem::create_directories((folder / path).parent_path());
  std::ofstream(folder / path, std::ios::binary) << bytes;
}

bool UpdateFiles::IsInstalled() const {
  bool isInstalled = true;
  for (const auto& [path, info] : manifest.bundleFileInfos) {
    // There is no early return, so that one run names each file that differs.
    const bool holds = DownloadFolder::Holds(DownloadFolder::Installed(path), info);
    EXPECT_TRUE(holds) << path;
    isInstalled &= holds;
  }
  return isInstalled;
}

void BeginUpdate(const std::string& address) {
  auto& driver = AssetDownloadDriver::Instance();
  driver.Init(UpdateType::ResourceUpdate, address, AssetManagerConfig::AssetManifestResName, 7,
              ResMethedType::ForceUpdate);
  driver.fireUpdateConfirm = [&driver] { driver.ConfirmDownload(); };
  driver.Begin(false);
}

bool AwaitServer(Play& play, const std::function<bool()>& test) {
  const auto limit = std::chrono::steady_clock::now() + 60s;
  while (!test() && std::chrono::steady_clock::now() < limit) {
    play.Frames(1, 0.0003);  // so slowly that no busy server counts as silent
    std::this_thread::sleep_for(1ms);
  }
  // Asks once more after the loop, so a test that clicks something has to bear being repeated.
  return test();
}

std::string Noise(size_t size, uint32_t seed) {
  std::string bytes(size, '\0');
  for (char& byte : bytes) byte = static_cast<char>((seed = seed * 1664525 + 1013904223) >> 24);
  return bytes;
}
