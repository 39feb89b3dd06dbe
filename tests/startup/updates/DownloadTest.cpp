/*
 * Takes the download driver through whole updates against a local server that can stall, ignore
 * ranges or hand out wrong bytes. Begin publishes the server's files and starts an update, and Run
 * waits for its end or failure. The tests then compare the requests the server saw with the files
 * installed on the device. A second update in the same test goes on from the files the first one
 * left.
 */
#include <gmock/gmock.h>

#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/layout/Canvas.h"
#include "framework/config/GameConfig.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"
#include "startup/Events.h"
#include "startup/updates/DownloadFolder.h"
#include "startup/updates/ExtendResourcePanel.h"
#include "startup/updates/UpdateServer.h"

namespace {
using State = AssetUpdateState;
using Sizes = std::vector<int64_t>;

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
  // The counts are set back afterwards, so a later Run in the same test waits for its own end
  // rather than seeing the earlier one.
  State Run() {
    Begin();
    EXPECT_TRUE(Until([this] { return ended + failed > 0; }));
    ended = failed = 0;
    return driver.CurrentState();
  }
  // Requests read as path@offset. An offset of 0 asks for the whole file, a larger one for the
  // rest of it.
  std::vector<std::string> Asked() const {
    std::vector<std::string> asked;
    for (const auto& [path, from] : server.server.Requests()) asked.push_back(fmt::format("{}@{}", path, from));
    return asked;
  }
  // A file that is not installed reads as "none", which lets a test join several files into one
  // comparison.
  std::string Text(const std::string& path) const { return ReadFile(DownloadFolder::Installed(path)).value_or("none"); }
};
using Names = std::vector<std::string>;
}

TEST_F(Downloads, BringWhatChangedAndDropWhatIsGone) {
  server.Put("ui/a.ab", "A");
  server.Put("b.ab", "B", 1);
  server.Put("empty.ab", "");
  // Files of level 2 are not brought by the update.
  server.Put("never.ab", "N", 2);
  // This name is full of characters that mean something in an address, so it arrives only if the
  // path is escaped.
  server.Put("odd/a b#1?%41é.ab", "O");
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Text("ui/a.ab") + Text("b.ab") + Text("empty.ab") + Text("never.ab"), "ABnone");
  EXPECT_EQ(Text("odd/a b#1?%41é.ab"), "O");
  EXPECT_EQ(GameConfig::Instance().ResVersion(), 7);
  EXPECT_EQ(driver.GetProcess(), 1);

  // Empties the log, so that the requests checked below belong to the second update alone.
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
  server.server.stallsAt = 50'000;
  Begin();
  const auto partial = DownloadFolder::Partial("large.ab");
  // One file is complete and the other stuck halfway, which is the state an interrupted update
  // leaves behind.
  ASSERT_TRUE(Until([&] { return driver.GetLoadedNumber() == 1 && std::filesystem::file_size(partial) > 50'000; }));
  driver.Clear();
  // The size is taken after Clear, when nothing is written any more, because it has to match the
  // offset asked for next.
  const auto there = std::filesystem::file_size(partial);
  server.server.stallsAt = SIZE_MAX;
  server.server.Forget();
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Asked(), (Names{"AssetManifest_res.x@0", fmt::format("large.ab@{}", there)}));
  EXPECT_TRUE(server.IsInstalled());
}

TEST_F(Downloads, TakeNothingThatIsNotWhatTheManifestNames) {
  AllowErrors();  // about bytes that were exchanged
  server.Put("a.ab", "right");
  // The manifest names "right" while the server now sends "wrong". Both have five bytes, so the
  // size cannot give the exchange away.
  ASSERT_TRUE(WriteFile(server.folder / "a.ab", "wrong"));
  std::optional<State> error;
  const Callback<void(State)> note = [&](State during) { error = during; };
  EventManager::AddEventListener(CommonEvent::ON_RESOURCE_DOWNLOAD_ERROR, note);
  EXPECT_EQ(Run(), State::Error);
  EXPECT_EQ(error, State::DownloadingForceAsset);
  EXPECT_EQ(Asked().size(), 5u);  // the list, and four attempts
  EXPECT_EQ(Text("a.ab"), "none");

  ASSERT_TRUE(WriteFile(server.folder / "a.ab", "right"));
  // The partial file is a true beginning, but the server ignores the offset and sends everything.
  // Appending that would give "rigright", so the driver has to start the file over.
  ASSERT_TRUE(WriteFile(DownloadFolder::Partial("a.ab"), "rig"));
  server.server.ignoresRanges = true;
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Text("a.ab"), "right");
}

TEST_F(Downloads, FailSoonOnASilentServerHoweverManyFilesWait) {
  for (int i = 0; i < 40; ++i) server.Put(fmt::format("{}.ab", i), "A");
  for (const State stalled : {State::DownloadManifest, State::DownloadingForceAsset}) {
    Begin();
    ASSERT_TRUE(Until([&] { return driver.CurrentState() == stalled; }));
    server.server.isStalled = true;
    // 450 frames of 0.2 seconds make 90 seconds. In that time the update must fail once, not once
    // for each of the 40 files, both during the list and during the files.
    Frames(450, 0.2);
    EXPECT_EQ(std::exchange(failed, 0), 1);
    server.server.isStalled = false;
  }
}

TEST_F(Downloads, LeaveTheRestForTheBackground) {
  server.Put("first.ab", "1", 0);
  server.Put("later.ab", "22", 1);
  ASSERT_TRUE(WriteFile(DownloadFolder::Installed("later.ab"), "outdated"));  // a kill came before its removal
  Sizes asked;
  Begin();
  // The driver asks twice: for the forced file of one byte and for the later one of two. The
  // second time the player enters the game on mobile data before agreeing.
  driver.fireUpdateConfirm = [&](bool isForce, int64_t bytes) {
    asked.push_back(bytes);
    if (isForce) return driver.ConfirmDownload();
    TheDevice().network = NetworkKind::Mobile;
    driver.EnterGameLoading();
    driver.ConfirmDownload();
  };
  ASSERT_TRUE(Until([&] { return driver.CurrentState() == State::DownloadingSilenceAsset; }));
  EXPECT_EQ(asked, (Sizes{1, 2}));
  // The outdated copy is already gone although its replacement has not been fetched, so it cannot
  // be used by mistake.
  EXPECT_EQ(Text("first.ab") + Text("later.ab"), "1none");
  Frames(5);
  EXPECT_TRUE(driver.HasComparedManifest() && !driver.IsFullResReady());
  EXPECT_EQ(driver.SilenceRemainSize(), 2);
  EXPECT_EQ(Asked().size(), 2u);  // nothing over a carrier's network
  // Going on explicitly lifts the hold that mobile data put on the download.
  driver.Continue();
  ASSERT_TRUE(Until([&] { return ended == 1; }));
  EXPECT_EQ(Text("later.ab"), "22");
  EXPECT_FALSE(driver.HasComparedManifest());
}

TEST_F(Downloads, InTheBackgroundAreShownByTheirPanel) {
  // This file has level 1, so there is nothing to force and the background download is the first
  // to ask. Its 2048 bytes are what the panel shows as 2.00K.
  server.Put("later.ab", Noise(2048, 1), 1);
  Node& panel = MakeNode("panel");
  panel.Add<Canvas>();
  panel.Add<ExtendResourcePanel>();
  Begin();
  driver.fireUpdateConfirm = [&] {
    TheDevice().network = NetworkKind::Mobile;  // which holds the download back
    driver.EnterGameLoading();
    driver.ConfirmDownload();
  };
  ASSERT_TRUE(Until([&] { return driver.CurrentState() == State::DownloadingSilenceAsset; }));
  Frames(2);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Using mobile data", "Enter the game", "0B/s", "0B/2.00K"}));
}

TEST_F(Downloads, UseWhatAnInterruptedMoveLeft) {
  server.Put("a.ab", "A");
  server.Put("b.ab", "B");
  // The file is in place with the right content before the update begins, so it must be recognised
  // and only b.ab fetched.
  ASSERT_TRUE(WriteFile(DownloadFolder::Installed("a.ab"), "A"));
  EXPECT_EQ(Run(), State::Complete);
  EXPECT_EQ(Asked(), (Names{"AssetManifest_res.x@0", "b.ab@0"}));
  EXPECT_TRUE(server.IsInstalled());
}

TEST_F(Downloads, OfAnotherVersionOfTheApplicationAreCleared) {
  auto& config = GameConfig::Instance();
  ASSERT_TRUE(WriteFile(DownloadFolder::Installed("old.ab"), "old"));
  // The application version has not changed yet, so the downloaded files stay. With the older
  // version set below they are cleared, and the current version is remembered.
  driver.HandleOutDownloadAsset();
  EXPECT_EQ(Text("old.ab"), "old");
  config.SetPreAppVersion("0.1.0.0");
  driver.HandleOutDownloadAsset();
  EXPECT_EQ(Text("old.ab"), "none");
  EXPECT_EQ(config.PreAppVersion(), config.AppVersion());

  driver.Init(UpdateType::ResourceUpdate, "", "AssetManifest_res.x", 7, ResMethedType::DontNeedUpdate);
  driver.onUpdateEndHandler = [this] { ++ended; };
  driver.Begin(false);  // the package's own lists take the place of those that are gone
  // No frames have passed, so an update that is not needed ends within Begin itself.
  EXPECT_EQ(ended, 1);
  EXPECT_NE(Text("AssetManifest_res.x"), "none");
}
