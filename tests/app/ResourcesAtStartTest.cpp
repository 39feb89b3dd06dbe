/*
 * Starts the game while something is wrong with its resources: a folder that cannot be written, a
 * login view that is not found, a script without a signature, or files not downloaded yet. The
 * first two tests put the fault right before they press OK, so the same run must get through to
 * the login. The others check what is reported, how often the player is asked, and which settings
 * outlive a second start.
 */
#include "data/settings/GameSettingData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "framework/events/EventManager.h"
#include "kit/game/Started.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/updates/AssetUpdateConfig.h"
#include "startup/updates/ProgressiveDownloadGate.h"
#include "ui/boxes/MessageBoxWindow.h"

struct ResourcesAtStart : Started {};

TEST_F(ResourcesAtStart, ThatCannotBeWrittenEndInAQuestion) {
  AllowErrors();
  // Nothing can be created below /dev/null, which is no folder, so writing fails whoever runs the
  // test.
  const std::string writable = std::exchange(ThePaths().persistent, "/dev/null/full");
  ASSERT_TRUE(WaitFor("free space"));
  // Has to be back before OK, or the next attempt meets the same fault.
  ThePaths().persistent = writable;
  PressText("OK");
  EXPECT_TRUE(Wait([] { return State() == LoginLogicType::GameLogin; }));
}

TEST_F(ResourcesAtStart, ThatBringNoLoginViewEndInAQuestion) {
  AllowErrors();
  Node* panel = Find("LoginPanel");
  // Under another name the panel is not found, though the node still exists.
  panel->SetName("Misplaced");
  ASSERT_TRUE(WaitFor("free space"));
  panel->SetName("LoginPanel");
  PressText("OK");
  EXPECT_TRUE(Wait([] { return State() == LoginLogicType::GameLogin; }));
}

TEST_F(ResourcesAtStart, HaveTheirScriptsCheckedAfterTheTables) {
  const std::string folder = ThePaths().cache + "/loose";
  ASSERT_TRUE(WriteFile(folder + "/DLLRes/DLLData.bytes", "Forged = {}"));
  TheAssetSources().AddFolder(folder);
  ExpectError("DLLRes/DLLData is not signed by the publisher");
  ASSERT_TRUE(OpenServerPage());
  Frames(5);
}

TEST_F(ResourcesAtStart, ThatAreMissingAreOfferedOnceAndLeadBackToTheLogin) {
  ASSERT_TRUE(OpenServerPage());
  std::string blocked;
  EventManager::AddEventListener(CommonEvent::ON_RESOURCE_LOCKED_CONTENT,
                                 Callback<void(const std::string&)>([&](const std::string& path) { blocked += path; }));
  ProgressiveDownloadGate::NotifyBlocked("a");
  ProgressiveDownloadGate::NotifyBlocked("b");
  // The listener hears of both paths, in order, while the player sees a single box.
  EXPECT_EQ(blocked, "ab");
  ASSERT_TRUE(WaitFor("has not been downloaded"));
  EXPECT_EQ(FindAll<MessageBoxWindow>().size(), 1u);
  Confirm();
  EXPECT_EQ(AssetUpdateConfig::PlayerMaxForceLevel(), 1);
  EXPECT_TRUE(Wait([] { return !Find("uiServer"); }));
  EXPECT_TRUE(WaitForServerPage());
}

TEST_F(ResourcesAtStart, AFirstStartThatBeginsAgainKeepsTheFirstSettings) {
  ASSERT_TRUE(Wait([] { return State() == LoginLogicType::GameLogin; }));
  GameMain::BackToLogin();
  ASSERT_TRUE(OpenServerPage());
  EXPECT_TRUE(GameSettings().teamApplyVibration && GameSettings().showWarChessSceneGrid);
  EXPECT_EQ(GameSettings().voiceCheckMarks, 9);
}
