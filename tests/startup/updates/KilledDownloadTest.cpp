#include <sys/wait.h>
#include <unistd.h>

#include "base/Random.h"
#include "kit/game/GivenAssets.h"
#include "startup/updates/DownloadFolder.h"
#include "startup/updates/UpdateServer.h"

namespace fs = std::filesystem;

namespace {
// Each client is a process of its own, and is killed when a random file has reached a random point of its way.
struct KilledDownloads : Play {
  static constexpr int64_t large = 200'000;
  UpdateServer server;
  std::vector<BundleFileInfo> files;
  int edition = 0, runs = 0;

  // Each one replaces all files of the one before.
  void PublishEdition() {
    server.manifest.Clear();
    ++edition;
    for (int i = 0; i < 40; ++i) {
      server.Put(fmt::format("{}/{}.ab", edition, i), Noise(i % 5 ? 100 : large, edition * 100 + i), i % 2);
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

  [[noreturn]] void BeTheClient(const std::string& address) {
    const auto& driver = AssetDownloadDriver::Instance();
    BeginUpdate(address);
    while (driver.CurrentState() < AssetUpdateState::Complete) {
      Frames(1, 0.0001);
      std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    _exit(driver.CurrentState() == AssetUpdateState::Complete ? 0 : 1);
  }

  // Answers whether it was killed. No request of it may ask for a byte that lay on the disk when it began.
  bool RunClientUntil(const std::function<bool()>& isTime) {
    std::map<std::string, int64_t> stored;
    const auto own = fmt::format("run{}", ++runs);  // late requests of a killed one are not its successor's
    fs::create_directory_symlink(".", server.folder / own);
    for (const auto& info : files) stored[own + "/" + info.path] = Stored(info.path);

    const pid_t client = fork();
    if (client == 0) BeTheClient(server.server.Address() + "/" + own);
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    int status = 0;
    while (waitpid(client, &status, WNOHANG) == 0) {
      if (isTime() || std::chrono::steady_clock::now() > limit) kill(client, SIGKILL);
      std::this_thread::sleep_for(std::chrono::microseconds(20));
    }
    for (const auto& [path, from] : server.server.Requests()) {
      if (stored.contains(path)) EXPECT_EQ(from, stored[path]) << path;
    }
    server.server.Forget();
    EXPECT_TRUE(WIFSIGNALED(status) || WEXITSTATUS(status) == 0);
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
}

TEST_F(KilledDownloads, LeaveNothingBrokenAndFetchNoStoredByteTwice) {
  const int kills = std::getenv("LONG_TESTS") ? 200 : 20;
  Random::Seed(9);
  GivenAssets();
  server.server.pause = 300;
  PublishEdition();
  for (int killed = 0; killed < kills && !HasFailure();) {
    const BundleFileInfo& info = files[Random::Int(0, 39)];
    const int64_t point = Random::Int(1, info.size);
    const bool whileMoving = killed % 3 == 2;
    const auto isTime = [&] {
      return whileMoving ? fs::exists(DownloadFolder::Installed(info.path)) : Stored(info.path) >= point;
    };
    const bool isPast = isTime();  // then this one may finish
    const bool isKilled = RunClientUntil([&] { return !isPast && isTime(); });
    ExpectSoundInstallation();
    if (isKilled) {
      ++killed;
    } else if (server.IsInstalled()) {
      PublishEdition();
    }
  }
  EXPECT_FALSE(RunClientUntil([] { return false; }));
  EXPECT_TRUE(server.IsInstalled());
}
