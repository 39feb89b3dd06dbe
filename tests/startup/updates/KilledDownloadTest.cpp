#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "base/Random.h"
#include "engine/device/Paths.h"
#include "kit/game/GivenAssets.h"
#include "startup/updates/DownloadFolder.h"
#include "startup/updates/UpdateServer.h"

namespace fs = std::filesystem;

namespace {
// Each client is a process of its own, and is killed when a random file has reached a random point of its way.
struct KilledDownloads : Play {
  static constexpr int large = 100'000, count = 24;
  UpdateServer server;
  const fs::path home = server.folder / "client";
  std::vector<BundleFileInfo> files;
  int edition = 0, runs = 0;

  // Each one replaces all files of the one before.
  void PublishEdition() {
    server.manifest.Clear();
    ++edition;
    for (int i = 0; i < count; ++i) {
      server.Put(fmt::format("{}/{}.ab", edition, i), Noise(i % 3 ? 100 : large, edition * 100 + i), i >= count / 2);
    }
    server.Publish();
    files = server.manifest.DifferenceTo({});
  }

  static int64_t SizeOf(const std::string& path) {
    std::error_code error;
    const auto size = fs::file_size(path, error);
    return error ? 0 : static_cast<int64_t>(size);
  }
  static int64_t Stored(const std::string& path) {
    using Folder = DownloadFolder;
    return std::max({SizeOf(Folder::Partial(path)), SizeOf(Folder::Temporary(path)), SizeOf(Folder::Installed(path))});
  }

  // This program once more, with only the test below to run.
  pid_t StartClient(const std::string& address) const {
    std::string program = "/proc/self/exe", only = "--gtest_filter=KilledClient.*",
                all = "--gtest_also_run_disabled_tests";
    std::string brief = "--gtest_brief=1", from = "UPDATE_FROM=" + address, to = "UPDATE_TO=" + home.string();
    std::string temporary = "TMPDIR=" + server.folder.string();
    char* arguments[] = {program.data(), only.data(), all.data(), brief.data(), nullptr};
    char* settings[] = {from.data(), to.data(), temporary.data(), nullptr};
    pid_t client = 0;
    if (posix_spawn(&client, program.c_str(), nullptr, nullptr, arguments, settings) != 0)
      throw InvalidOperation("no client");
    return client;
  }

  // Answers whether it was killed. No request of it may ask for a byte that lay on the disk when it began.
  bool RunClientUntil(const std::function<bool()>& isTime) {
    std::map<std::string, int64_t> stored;
    const auto own = fmt::format("run{}", ++runs);  // late requests of a killed one are not its successor's
    fs::create_directory_symlink(".", server.folder / own);
    for (const auto& info : files) stored[own + "/" + info.path] = Stored(info.path);

    const pid_t client = StartClient(server.server.Address() + "/" + own);
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    int status = 0;
    while (waitpid(client, &status, WNOHANG) == 0) {
      if (isTime() || std::chrono::steady_clock::now() > limit) kill(client, SIGKILL);
      std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
    EXPECT_LT(std::chrono::steady_clock::now(), limit) << "the client hangs";
    for (const auto& [path, from] : server.server.Requests()) {
      if (stored.contains(path)) EXPECT_EQ(from, stored[path]) << path;
    }
    server.server.Forget();
    EXPECT_TRUE(WIFSIGNALED(status) || WEXITSTATUS(status) == 0);
    ExpectSoundInstallation();
    return WIFSIGNALED(status);
  }

  void ExpectSoundInstallation() {
    const auto listed = BundleManifestInfo::LoadFromFile(DownloadFolder::Installed("AssetManifest_res.x"));
    ASSERT_TRUE(listed);
    for (const auto& [path, info] : listed->bundleFileInfos) {
      if (std::isdigit(path[0])) EXPECT_TRUE(DownloadFolder::Holds(DownloadFolder::Installed(path), info)) << path;
    }
  }
};
struct KilledClient : Play {};
}

// No test of its own: it is what the processes of the next one run.
TEST_F(KilledClient, DISABLED_StartsAndUpdates) {
  if (!std::getenv("UPDATE_FROM")) GTEST_SKIP();
  ThePaths().MoveTo(std::getenv("UPDATE_TO"));
  GivenAssets();
  const auto& driver = AssetDownloadDriver::Instance();
  BeginUpdate(std::getenv("UPDATE_FROM"));
  AwaitServer(*this, [&] { return driver.CurrentState() >= AssetUpdateState::Complete; });
  _exit(driver.CurrentState() == AssetUpdateState::Complete ? 0 : 1);
}

TEST_F(KilledDownloads, LeaveNothingBrokenAndFetchNoStoredByteTwice) {
  const int kills = std::getenv("LONG_TESTS") ? 200 : 20;
  Random::Seed(9);
  ThePaths().MoveTo(home);
  GivenAssets();
  server.server.pause = 1000;
  for (int killed = 0; killed < kills && !HasFailure();) {
    PublishEdition();
    // Four times on the way of the files, in the order in which they come, and once while they move.
    for (int part = 0; part < 4; ++part) {
      const BundleFileInfo& info = files[Random::Int(part * count / 4, (part + 1) * count / 4)];
      const int64_t point = Random::Int(1, info.size);
      if (Stored(info.path) < point) killed += RunClientUntil([&] { return Stored(info.path) >= point; });
    }
    const auto moved = DownloadFolder::Installed(files[Random::Int(count / 2, count)].path);
    if (!fs::exists(moved)) killed += RunClientUntil([&] { return fs::exists(moved); });
    EXPECT_FALSE(RunClientUntil([] { return false; }));
    EXPECT_TRUE(server.IsInstalled());
  }
}
