/*
 * Plays the step of the login that compares versions, from the question to the account server to
 * the end of the download. The fixture answers that question with text each test can change, and
 * publishes bundles on a local download server whose address travels in the answer. Tests then
 * click through the message boxes and watch `prepared`, which grows when the login gets past the
 * step. Files that were installed stay for a restart within the same test, which is how later
 * starts are played.
 */
#include <sys/resource.h>

#include <csignal>

#include "assets/AssetManager.h"
#include "base/Text.h"
#include "data/settings/GameConfigData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/Desktop.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "framework/config/ConfigureTool.h"
#include "kit/game/GivenAssets.h"
#include "kit/Loopback.h"
#include "kit/Play.h"
#include "network/session/NetworkLogicController.h"
#include "startup/login/LoginCheckVersion.h"
#include "startup/updates/AssetUpdateConfig.h"
#include "startup/updates/DownloadFolder.h"
#include "startup/updates/ProgressiveDownloadGate.h"
#include "startup/updates/UpdateServer.h"

using namespace std::chrono_literals;

namespace {
// The login machine without its views, an account server and a download server.
struct VersionCheck : Play {
  UpdateServer updates;
  Loopback<httplib::Server> accounts{"http"};
  // `current` is the inside of the answer's `data` object, without its braces, so a test can
  // replace it or append to it. `asked` keeps the body of the latest request.
  std::string current = R"("appVersion":"1.0.0.0","resVersoin":"7","dataVersion":"1")", asked;
  StageLoginLogicManager login;
  Handle<Node> view;
  int prepared = 0;

  void SetUp() override {
    // Reads `current` anew at each request, so a change made after the set-up still counts.
    accounts.server.Post("/checkVersion", [this](const httplib::Request& request, httplib::Response& response) {
      asked = request.body;
      response.set_content(fmt::format(R"({{"result":{{"status":true,"message":""}},"data":{{{}}}}})", current), "x/y");
    });
    const auto configuration = BuiltIn<TextAsset>(ConfigureTool::ConfigName)->bytes;
    // Has to come before the login asks anything, as the built-in configuration names a fixed
    // address where this server does not listen.
    ConfigureTool::LoadText(text::Replace(configuration, "http://127.0.0.1:8080", accounts.address));
    GivenAssets();
    NetworkLogicController::Instance().InitNetworkDriver();
    login.GetCheckVersionUILogic = [this] {
      return view->GetOrAdd<CheckVersionUILogic>().node.Get<CheckVersionUILogic>();
    };
    login.LoadLoginUI = [this] {
      view = MakeNode("view");
      return true;
    };
    login.DestroyLoginUI = [this] { DestroyNow(view); };
    login.PrepareData = [this] { ++prepared; };
    login.InitState();
  }
  void TearDown() override {
    login.StopStateManager();
    Play::TearDown();
  }
  // Appends to the answer, so call it once in a test, and after anything that replaces `current`.
  // Later changes to the files need only `updates.Publish()`.
  void Publish() {
    updates.Publish();
    current += fmt::format(R"(,"resMethod":2,"resUrl":"{}","resMaxLevel":1)", updates.server.Address());
  }
  void Start() {
    login.LoadLoginUI();
    login.SwitchState(LoginLogicType::CheckVersion);
  }
  // Takes down the machine, the driver and the view before it begins again. It also serves as a
  // first start, while there is no view yet.
  void Restart() {
    login.StopStateManager();
    AssetDownloadDriver::Instance().Reset();
    DestroyNow(view);
    Start();
  }
  // Confirms every box but one with these words, and answers whether that one is open.
  bool AgreeUntil(std::string_view words) {
    // Stops at the first box with the words and leaves it open. Boxes met before it have been
    // confirmed by then, so repeated calls move the login on.
    for (MessageBoxWindow* box : FindAll<MessageBoxWindow>()) {
      for (const Text* label : box->node.GetAllBelow<Text>()) {
        if (label->GetText().contains(words)) return true;
      }
      box->ClickYes();
    }
    return false;
  }
  bool Until(const std::function<bool()>& test) { return AwaitServer(*this, test); }
  MessageBoxWindow* Box() {
    EXPECT_TRUE(Until([] { return !FindAll<MessageBoxWindow>().empty(); }));
    return FindAll<MessageBoxWindow>().at(0);
  }
  static std::string Installed(const std::string& path) {
    return ReadFile(DownloadFolder::Installed(path)).value_or("none");
  }
};
}

TEST_F(VersionCheck, GoesOnAtOnceWhenEverythingIsCurrent) {
  Start();
  ASSERT_TRUE(Until([this] { return prepared == 1; }));
  EXPECT_TRUE(login.isCheckVersionOver);
  EXPECT_EQ(GameConfigData::serverAppVersion, "1.0.0.0");
  // Compares the raw text, so the order of the members in the request matters too.
  EXPECT_TRUE(asked.starts_with(R"({"appVersion":"1.0.0.0","resVersoin":"0","deviceId":"device","deviceInfo":{)"));
  EXPECT_TRUE(asked.ends_with(R"("lang":"EN"})"));
}

TEST_F(VersionCheck, OffersTheFastDownloadAndBringsTheRestDuringTheGame) {
  updates.Put("first.ab", "1", 0);
  updates.Put("later.ab", "22", 1);
  Publish();
  updates.server.pause = 5000;
  Start();
  // No chooses the fast download here: the login goes on with level 0 alone, and the file of level
  // 1 follows while frames pass.
  Box()->ClickNo();
  ASSERT_TRUE(Until([this] { return prepared == 1; }));
  EXPECT_EQ(Installed("first.ab"), "1");
  EXPECT_EQ(AssetUpdateConfig::PlayerMaxForceLevel(), 0);
  ASSERT_TRUE(Until([] { return Installed("later.ab") == "22"; }));
  Frames(5);
  EXPECT_EQ(prepared, 1);  // the end of the download ends the step only once
}

TEST_F(VersionCheck, KeepsThePlayerOutOfWhatIsMissing) {
  updates.Put("later.ab", "22", 1);
  Publish();
  Start();
  Box();
  // The box is open and unanswered at this point, so `later.ab` is still missing. One scene is
  // barred for that, the other is not.
  EXPECT_FALSE(ProgressiveDownloadGate::IsSceneAllowed("maps/far"));
  EXPECT_TRUE(ProgressiveDownloadGate::IsSceneAllowed("maps\\03shinei\\000_xuzhangkechuan"));
  // Starts as true, so that only a callback that reports a refusal can make it false.
  bool hasEntered = true;
  CoroutineManager::Instance().Run(AssetManager::Instance().LoadSceneAsync(
      "maps/far", false, [&](const std::string&, bool succeeded) { hasEntered = succeeded; }));
  EXPECT_FALSE(hasEntered);
  EXPECT_FALSE(AssetManager::Instance().IsLoadingScene());
  Box()->ClickYes();  // everything now
  ASSERT_TRUE(Until([this] { return prepared == 1; }));
  EXPECT_TRUE(ProgressiveDownloadGate::IsSceneAllowed("maps/far"));
}

TEST_F(VersionCheck, GoesIntoTheGameWhenTheRestIsDeclinedAndAsksNoMore) {
  updates.Put("later.ab", "22", 1);
  Publish();
  TheDevice().network = NetworkKind::Mobile;
  Start();
  Box()->ClickNo();
  ASSERT_TRUE(Until([this] { return prepared == 1; }));
  EXPECT_FALSE(AssetUpdateConfig::HasChosenDownloadMode());
  Restart();
  // Nothing clicks a box here, so a second question would hold the login up until the time limit.
  ASSERT_TRUE(Until([this] { return prepared == 2; }));
  EXPECT_EQ(Installed("later.ab"), "none");
}

TEST_F(VersionCheck, DemandsTheRestAtALaterStartAfterTheFastDownload) {
  updates.Put("later.ab", "22", 1);
  Publish();
  // Sets up what an earlier start with the fast download leaves behind: a player who has level 0
  // only.
  AssetUpdateConfig::SetPlayerMaxForceLevel(0);
  Start();
  Box()->ClickNo();
  // The level has risen to the 1 that `Publish` announces as `resMaxLevel`, although the player
  // refused and the game quits.
  EXPECT_EQ(AssetUpdateConfig::PlayerMaxForceLevel(), 1);
  EXPECT_TRUE(TheEngine().IsQuitting());
}

TEST_F(VersionCheck, SaysWhenTheDownloadFailsAndSucceedsOnceTheFaultIsGone) {
  AllowErrors();  // about bytes that were exchanged
  const auto file = updates.folder / "a.ab";
  std::string bytes;
  rlimit room{};
  getrlimit(RLIMIT_FSIZE, &room);
  // Without this, a write beyond the size limit would kill the test program; ignored, the signal
  // leaves just a failed write.
  std::signal(SIGXFSZ, SIG_IGN);
  // Each fault strikes after its round has published good files, so it spoils the folder, the
  // server or the disk and not the manifest in memory. The wrong hash comes from bytes of the
  // right size made with seed 0, which no round uses, as rounds count from 1.
  const std::pair<const char*, std::function<void()>> faults[] = {
      {"a path that leads out",
       [&] {
         // Forges a copy, or the bad path would be published again when the fault is mended.
         auto forged = updates.manifest;
         forged.AddBundleFileInfo({"../datasave", "0", 1, 0});
         forged.SaveToFile(updates.folder / "AssetManifest_res.x");
       }},
      {"a list cut short", [&] { std::filesystem::resize_file(updates.folder / "AssetManifest_res.x", 20); }},
      {"a bundle cut short", [&] { std::filesystem::resize_file(file, 1000); }},
      {"a missing bundle", [&] { std::filesystem::remove(file); }},
      {"a wrong hash", [&] { (void)WriteFile(file, Noise(bytes.size(), 0)); }},
      {"a stalled server", [&] { updates.server.isStalled = true; }},
      {"a full disk",
       [&] {
         // Lowers only the soft limit, here to 200,000 bytes for a bundle of 400,000. The hard
         // limit stays, since an ordinary process could not raise it again.
         const rlimit full{bytes.size() / 2, room.rlim_max};
         setrlimit(RLIMIT_FSIZE, &full);
       }},
  };
  Publish();
  int round = 0;
  for (const auto& [name, fault] : faults) {
    SCOPED_TRACE(name);
    // New bytes in each round, so that the bundle installed in the round before does not pass for
    // this one. They are kept because some faults need their size and the repair writes them
    // again.
    updates.Put("a.ab", bytes = Noise(400'000, ++round));
    updates.Publish();
    fault();
    Restart();
    const bool hasSaid = Until([this] {
      // A stalled server is noticed only as the game's clock runs, and `AwaitServer` moves that by
      // a mere 0.0003 a frame.
      if (updates.server.isStalled) Frames(1, 1);
      return AgreeUntil("The download failed");
    });
    // Comes before the assertions: a failed one leaves the test, and the limit would then hold for
    // the rest of the program.
    setrlimit(RLIMIT_FSIZE, &room);
    ASSERT_TRUE(hasSaid);
    EXPECT_EQ(prepared, round - 1);

    updates.server.isStalled = false;
    // Writes the bundle again, which mends a file that was cut, removed or overwritten; publishing
    // then replaces a spoiled list.
    updates.Put("a.ab", bytes);
    updates.Publish();
    Restart();
    // Confirms other boxes on the way, but can't pass while one tells of a failure. With
    // `prepared` equal to the round, each round has got through exactly once.
    ASSERT_TRUE(Until([&] { return !AgreeUntil("failed") && prepared == round; }));
    EXPECT_TRUE(updates.IsInstalled());
  }
}

TEST_F(VersionCheck, SaysWhenWhatWasDownloadedCannotBeRead) {
  // The hash in the list fits these bytes, so the download itself succeeds and only reading them
  // as a list fails. The file must not stay installed afterwards.
  updates.Put("BundleConfig.x", "no list");
  Publish();
  AllowErrors();
  Start();
  ASSERT_TRUE(Until([this] { return AgreeUntil("could not be read"); }));
  EXPECT_EQ(Installed("BundleConfig.x"), "none");
  Box()->ClickNo();
  EXPECT_TRUE(TheEngine().IsQuitting());
}

TEST_F(VersionCheck, AsksForAnotherTryWhenAServerDoesNotAnswer) {
  // Makes the answer invalid JSON, as `data` then holds a bare word between its braces.
  current = "broken";
  Start();
  Box()->ClickNo();
  EXPECT_TRUE(TheEngine().IsQuitting());
}

TEST_F(VersionCheck, SendsThePlayerToTheStoreWhenTheApplicationIsTooOld) {
  current = R"("appVersion":"1.1.0.0","appMethod":2,"appUrl":"https://store.example/game")";
  Start();
  Box()->ClickYes();
  EXPECT_EQ(TheDesktop().Opened(), std::vector<std::string>{"https://store.example/game"});
  EXPECT_TRUE(TheEngine().IsQuitting());
}
