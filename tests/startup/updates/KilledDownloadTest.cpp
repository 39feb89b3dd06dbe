#include <fcntl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "assets/InstalledFiles.h"
#include "base/Random.h"
#include "framework/config/GameConfig.h"
#include "startup/updates/DownloadFolder.h"
#include "startup/updates/UpdateServer.h"

namespace fs = std::filesystem;

namespace {
// Where a client is killed. It sends itself the signal, so that it dies just there however busy the machine is.
struct KillPoint {
  rlim_t fileSize = 0;       // as soon as a file grows beyond it
  std::string newName = {};  // or when a file gets this name,
  bool isAfter = false;      // just before or just after
};
const KillPoint* killPoint = nullptr;  // only ever set in a client's process

void Die(int = 0) { kill(getpid(), SIGKILL); }

void Arm(const KillPoint& point) {
  killPoint = &point;
  if (point.fileSize == 0) return;
  std::signal(SIGXFSZ, &Die);
  const rlimit most{point.fileSize, point.fileSize};
  setrlimit(RLIMIT_FSIZE, &most);
}
}

// Takes the place of the C library's in this program. Each step of an update that lasts ends with it.
extern "C" int rename(const char* from, const char* to) noexcept {
  const bool isDeadly = killPoint && killPoint->newName == to;
  if (isDeadly && !killPoint->isAfter) Die();
  const int result = renameat(AT_FDCWD, from, AT_FDCWD, to);
  if (isDeadly) Die();
  return result;
}

namespace {
// Each client is a fork of this process, which therefore has threads only while one runs: those of its server.
struct KilledDownloads : Play {
  static constexpr int large = 100'000, perLevel = 12;
  static constexpr const char* manifestName = "AssetManifest_res.x";
  UpdateFiles published;
  std::vector<BundleFileInfo> files;
  int edition = 0;

  // Each one replaces all files of the one before. Every third file is a large one.
  void PublishEdition() {
    published.manifest.Clear();
    ++edition;
    for (int i = 0; i < 2 * perLevel; ++i) {
      published.Put(fmt::format("{}/{}.ab", edition, i), Noise(i % 3 ? 100 : large, edition * 100 + i), i / perLevel);
    }
    published.Publish();
    files = published.manifest.DifferenceTo({});
  }

  // In the order in which a client comes by: while it compares the lists; then, for each level, within a file, as a
  // file is finished, and while the files move.
  std::vector<KillPoint> RandomPoints() const {
    const auto named = [](std::string path) { return KillPoint{.newName = path, .isAfter = Random::Int(0, 2) == 1}; };
    std::vector points{
        named(edition % 2 ? DownloadFolder::Installed(manifestName) : DownloadFolder::Temporary(manifestName))};
    for (const int first : {0, perLevel}) {
      points.push_back({.fileSize = static_cast<rlim_t>(Random::Int(1, large))});
      points.push_back(named(DownloadFolder::Temporary(files[first + 3 * Random::Int(0, perLevel / 3)].path)));
      points.push_back(named(DownloadFolder::Installed(files[first + Random::Int(0, perLevel)].path)));
    }
    return points;
  }

  // Its clock stands still, so that no server is too slow for it.
  [[noreturn]] void BeClient(int addressPipe, const KillPoint& point) noexcept {
    alarm(300);                                                // ends one that hangs
    AssetDownloadDriver::Instance().HandleOutDownloadAsset();  // what each start does to the folder
    EXPECT_TRUE(InstalledFiles::CopyFromPackage());
    std::array<char, 64> address{};
    if (read(addressPipe, address.data(), address.size() - 1) <= 0) _exit(2);
    Arm(point);
    BeginUpdate(address.data());
    const auto& driver = AssetDownloadDriver::Instance();
    while (driver.CurrentState() < AssetUpdateState::Complete && !HasFailure()) {
      Frames(1, 0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    _exit(driver.CurrentState() == AssetUpdateState::Complete && !HasFailure() ? 0 : 1);
  }

  // Answers how its process ended. No request of it may ask for a byte that lay on the disk when it began.
  int RunClient(const KillPoint& point = {}) {
    std::map<std::string, int64_t> stored;
    for (const auto& info : files) stored[info.path] = Stored(info.path);

    int ends[2];
    std::fflush(nullptr);
    const pid_t client = pipe(ends) == 0 ? fork() : -1;
    if (client < 0) throw InvalidOperation("no process for a client");
    if (client == 0) BeClient(ends[0], point);
    const DownloadServer server(published.folder);
    EXPECT_GT(write(ends[1], server.Address().data(), server.Address().size()), 0);
    for (const int end : ends) close(end);
    int status = 0;
    EXPECT_EQ(waitpid(client, &status, 0), client);

    for (const auto& [path, from] : server.Requests()) {
      if (stored.contains(path)) EXPECT_EQ(from, stored[path]) << path;
    }
    ExpectSoundInstallation();
    return status;
  }

  static int64_t Stored(const std::string& path) {
    using Folder = DownloadFolder;
    for (const auto& place : {Folder::Partial(path), Folder::Temporary(path), Folder::Installed(path)}) {
      if (fs::exists(place)) return static_cast<int64_t>(fs::file_size(place));
    }
    return 0;
  }

  static void ExpectSoundInstallation() {
    const auto listed = BundleManifestInfo::LoadFromFile(DownloadFolder::Installed(manifestName));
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
  ASSERT_TRUE(InstalledFiles::CopyFromPackage());  // as if this were not the first start
  GameConfig::Instance().SetPreAppVersion(GameConfig::Instance().AppVersion());
  for (int killed = 0; killed < kills;) {
    PublishEdition();
    for (const KillPoint& point : RandomPoints()) {
      SCOPED_TRACE(fmt::format("kill {}, at byte {} or at {}", ++killed, point.fileSize, point.newName));
      ASSERT_PRED1(testing::KilledBySignal(SIGKILL), RunClient(point));
      if (HasFailure()) return;
    }
    ASSERT_PRED1(testing::ExitedWithCode(0), RunClient());
    ASSERT_TRUE(published.IsInstalled());
  }
}
