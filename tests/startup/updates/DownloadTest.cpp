#include <sys/wait.h>
#include <unistd.h>

#include "base/Random.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "framework/events/EventManager.h"
#include "framework/log_config/GameConfig.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"
#include "startup/updates/DownloadFolder.h"
#include "startup/updates/UpdateServer.h"

using namespace std::chrono_literals;

namespace {
using State = AssetUpdateState;
using Sizes = std::vector<int64_t>;

std::string Noise(size_t size, uint32_t seed) {
  std::string bytes(size, '\0');
  for (char& byte : bytes) byte = static_cast<char>((seed = seed * 1664525 + 1013904223) >> 24);
  return bytes;
}

struct Downloads : Play {
  UpdateServer server;
  AssetDownloadDriver& driver = AssetDownloadDriver::Instance();
  int ended = 0, failed = 0;

  void SetUp() override { GivenAssets(); }
  void Begin() {
    server.Publish();
    BeginUpdate(server.server.Address());
    driver.onUpdateEndHandler = [this] { ++ended; };
    driver.onUpdateFailedHandler = [this] { ++failed; };
  }
  bool Until(const std::function<bool()>& test) { return AwaitServer(*this, test); }
  State Run() {
    Begin();
    EXPECT_TRUE(Until([this] { return ended + failed > 0; }));
    ended = failed = 0;
    return driver.CurrentState();
  }
  std::vector<std::string> Asked() const {
    std::vector<std::string> asked;
    for (const auto& [path, from] : server.server.Requests()) asked.push_back(fmt::format("{}@{}", path, from));
    return asked;
  }
  std::string Text(const std::string& path) const { return ReadFile(DownloadFolder::Installed(path)).value_or("none"); }
};
using Names = std::vector<std::string>;
}

TEST_F(Downloads, BringWhatChangedAndDropWhatIsGone) {
  server.Put("ui/a.ab", "A");
  server.Put("b.ab", "B", 1);
  server.Put("empty.ab", "");
  server.Put("never.ab", "N", 2);
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Text("ui/a.ab") + Text("b.ab") + Text("empty.ab") + Text("never.ab"), "ABnone");
  EXPECT_EQ(GameConfig::Instance().ResVersion(), 7);
  EXPECT_EQ(driver.GetProcess(), 1);

  server.server.Forget();
  server.Put("ui/a.ab", "A2");
  server.Remove("b.ab");
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Text("ui/a.ab") + Text("b.ab"), "A2none");
  EXPECT_EQ(Asked(), (Names{"AssetManifest_res.x@0", "ui/a.ab@0"}));

  server.Put("b.ab", "B", 1);  // the same as before, but it was dropped meanwhile
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_TRUE(Text("b.ab") == "B");
}

TEST_F(Downloads, GoOnWhereTheyEnded) {
  server.Put("large.ab", Noise(500'000, 1));
  server.Put("done.ab", "done");
  server.server.pause = 20'000;
  Begin();
  const auto partial = DownloadFolder::Partial("large.ab");
  ASSERT_TRUE(Until([&] { return driver.GetLoadedNumber() == 1 && std::filesystem::file_size(partial) > 50'000; }));
  driver.Clear();
  const auto there = std::filesystem::file_size(partial);
  server.server.pause = 0;
  server.server.Forget();
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Asked(), (Names{"AssetManifest_res.x@0", fmt::format("large.ab@{}", there)}));
  EXPECT_TRUE(server.IsInstalled());
}

TEST_F(Downloads, TakeNothingThatIsNotWhatTheManifestNames) {
  server.Put("a.ab", "right");
  ASSERT_TRUE(WriteFile(server.folder / "a.ab", "wrong"));
  std::optional<State> error;
  const Callback<void(State)> note = [&](State during) { error = during; };
  EventManager::AddEventListener(CommonEvent::ON_RESOURCE_DOWNLOAD_ERROR, note);
  EXPECT_EQ(Run(), State::Error);
  EXPECT_EQ(error, State::DownloadingForceAsset);
  EXPECT_EQ(Asked().size(), 5u);  // the list, and four attempts
  EXPECT_EQ(Text("a.ab"), "none");

  ASSERT_TRUE(WriteFile(server.folder / "a.ab", "right"));
  ASSERT_TRUE(WriteFile(DownloadFolder::Partial("a.ab"), "rig"));
  server.server.ignoresRanges = true;
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Text("a.ab"), "right");
}

TEST_F(Downloads, EndWithAFailureWhenTheServerFallsSilent) {
  server.Put("a.ab", "A");
  server.server.isStalled = true;
  Begin();
  driver.Clear();
  server.server.isStalled = false;
  Begin();
  ASSERT_TRUE(Until([&] { return driver.CurrentState() == State::DownloadingForceAsset; }));
  server.server.isStalled = true;
  for (int i = 0; i < 200 && failed == 0; ++i) Advance(1);
  EXPECT_EQ(failed, 1);
  server.server.isStalled = false;
}

TEST_F(Downloads, LeaveTheRestForTheBackground) {
  server.Put("first.ab", "1", 0);
  server.Put("later.ab", "22", 1);
  Sizes asked;
  Begin();
  driver.fireUpdateConfirm = [&](bool isForce, int64_t bytes) {
    asked.push_back(bytes);
    if (isForce) return driver.ConfirmDownload();
    TheDevice().network = NetworkKind::Mobile;
    driver.EnterGameLoading();
    driver.ConfirmDownload();
  };
  ASSERT_TRUE(Until([&] { return driver.CurrentState() == State::DownloadingSilenceAsset; }));
  EXPECT_EQ(asked, (Sizes{1, 2}));
  EXPECT_EQ(Text("first.ab"), "1");
  Frames(5);
  EXPECT_TRUE(driver.HasComparedManifest() && !driver.IsFullResReady());
  EXPECT_EQ(driver.SilenceRemainSize(), 2);
  EXPECT_EQ(Asked().size(), 2u);  // nothing over a carrier's network
  driver.Continue();
  ASSERT_TRUE(Until([&] { return ended == 1; }));
  EXPECT_EQ(Text("later.ab"), "22");
  EXPECT_FALSE(driver.HasComparedManifest());
}

TEST_F(Downloads, UseWhatAnInterruptedMoveLeft) {
  server.Put("a.ab", "A");
  server.Put("b.ab", "B");
  ASSERT_TRUE(WriteFile(DownloadFolder::Installed("a.ab"), "A"));
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Asked(), (Names{"AssetManifest_res.x@0", "b.ab@0"}));
  EXPECT_TRUE(server.IsInstalled());
}

// Each client runs in a process of its own, which ends without notice.
TEST_F(Downloads, SurviveTheEndOfTheClientAtAnyMoment) {
  const int kills = std::getenv("LONG_TESTS") ? 200 : 20;
  Random::Seed(9);
  uint32_t content = 0;
  const auto publish = [&] {
    for (int i = 0; i < 5; ++i) server.Put(fmt::format("large{}.ab", i), Noise(100'000, ++content));
    for (int i = 0; i < 60; ++i) server.Put(fmt::format("small/{}.ab", i), Noise(100, ++content));
    server.Publish();
    server.server.Forget();
  };
  publish();
  server.server.pause = 1000;
  for (int killed = 0; killed < kills;) {
    const pid_t client = fork();
    if (client == 0) {
      BeginUpdate(server.server.Address());
      while (driver.CurrentState() < State::Complete) Frames(1, 0.001);
      _exit(driver.CurrentState() == State::Complete ? 0 : 1);
    }
    std::this_thread::sleep_for(std::chrono::microseconds(Random::Int(0, 150'000)));
    kill(client, SIGKILL);
    int status = 0;
    waitpid(client, &status, 0);
    if (WIFSIGNALED(status)) {
      ++killed;
      continue;
    }
    ASSERT_EQ(WEXITSTATUS(status), 0);
    ASSERT_TRUE(server.IsInstalled());
    publish();
  }
  server.server.pause = 0;
  server.server.Forget();
  std::map<std::string, int64_t> there;
  for (const auto& [path, info] : server.manifest.bundleFileInfos) {
    std::error_code error;
    const auto size = std::filesystem::file_size(DownloadFolder::Partial(path), error);
    there[path] = error ? 0 : static_cast<int64_t>(size);
  }
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_TRUE(server.IsInstalled());
  for (const auto& [path, from] : server.server.Requests()) EXPECT_EQ(from, there[path]) << path;
}

TEST_F(Downloads, OfAnotherVersionOfTheApplicationAreCleared) {
  auto& config = GameConfig::Instance();
  ASSERT_TRUE(WriteFile(DownloadFolder::Installed("old.ab"), "old"));
  driver.HandleOutDownloadAsset();
  EXPECT_EQ(Text("old.ab"), "old");
  config.SetPreAppVersion("0.1.0.0");
  ExpectError("清理外部更新资源");
  driver.HandleOutDownloadAsset();
  EXPECT_EQ(Text("old.ab"), "none");
  EXPECT_EQ(config.PreAppVersion(), config.AppVersion());

  driver.Init(UpdateType::ResourceUpdate, "", "AssetManifest_res.x", 7, ResMethedType::DontNeedUpdate);
  driver.onUpdateEndHandler = [this] { ++ended; };
  driver.Begin(false);  // the package's own lists take the place of those that are gone
  EXPECT_EQ(ended, 1);
  EXPECT_NE(Text("AssetManifest_res.x"), "none");
}
