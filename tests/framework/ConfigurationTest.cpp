/*
 * Checks configuration, numbered texts, log files, data messages and player milestones, mostly by
 * feeding text to a loader and reading the result through the tool that uses it. Expected errors
 * are announced before the call that raises them. The log tests load their settings first, since
 * those decide what the manager writes and keeps.
 */
#include "data/player/PlayerData.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/text/Text.h"
#include "framework/config/ConfigureTool.h"
#include "framework/config/GameConfig.h"
#include "framework/language/LanguageKit.h"
#include "framework/language/LanguageTool.h"
#include "framework/log/AppEventTracker.h"
#include "framework/log/ExLog.h"
#include "framework/log/LogManager.h"
#include "framework/storage/DataSave.h"
#include "framework/tools/DataMessageTool.h"
#include "kit/Play.h"
#include "platform/SocialSdk.h"

namespace fs = std::filesystem;

namespace {
struct Configuration : Play {};

struct Logs : Play {
  const std::string hours = ThePaths().cache + "/LogFile/";
  void Collect(int level, int from, bool stacks = false) {
    ConfigureTool::LoadText(fmt::format(
        "LogNeedCollect=1\nLogCollectLevel={}\nLogCollectFrom={}\nLogNeedPrintTrace={}\n", level, from, int{stacks}));
  }
  std::string Uploaded() {
    const auto file = LogManager::Instance().GetLogFile();
    return file ? *ReadFile(*file) : "none";
  }
};
}

TEST_F(Configuration, IsReadFromLines) {
  // The text holds a byte order mark, spaces, comments and both kinds of line end. The later
  // Platform wins, so keys ending in _4 apply. A line with two equals signs is dropped, and asking
  // for its key logs an error and gives an empty text.
  ConfigureTool::LoadText(
      "\xEF\xBB\xBF  Platform = 3  /// store\r\n///\n\nSig=a=b\nAppVersion=1.2.0.0\nPlatform=4\n"
      "ServerAddress_4 = http://x\nFullPackage_4=True\n");
  auto& config = GameConfig::Instance();
  EXPECT_EQ(config.ServerAddress(), "http://x");
  EXPECT_FALSE(config.IsFull());
  ExpectError("Configure don't have the key of Sig");
  EXPECT_EQ(ConfigureTool::GetData("Sig"), "");
}

TEST_F(Configuration, ForgetsContentOfAnotherMajorVersion) {
  ConfigureTool::LoadText("AppVersion=1.2.5.0");
  auto& config = GameConfig::Instance();
  config.SetResVersion(70);
  EXPECT_EQ(config.ResVersion(), 0);
  config.SetPreAppVersion("1.2.0.0");
  config.SetResVersion(70);
  EXPECT_EQ(config.ResVersion(), 70);
  DataSave::Instance().SetValue("ResVersion", "seventy");
  EXPECT_EQ(config.ResVersion(), 0);
}

TEST_F(Configuration, HasTextsByNumber) {
  ExpectError("Language error. 1003|a|b");
  ExpectError("Language error. x|a");
  // Empty fields are skipped, so 1002||Wait is fine, while 1003 with two texts and the key x are
  // refused.
  LanguageTool::LoadText(" 1001|Connecting...\n1002||Wait\n\n1003|a|b\nx|a\n1004|last");
  EXPECT_EQ(LanguageTool::GetTextNoUpdate(1001), "Connecting...");
  EXPECT_EQ(LanguageTool::GetTextNoUpdate(1002), "Wait");
  LanguageTool::Reset();
  EXPECT_FALSE(LanguageTool::IsInit());
  EXPECT_EQ(LanguageTool::GetTextNoUpdate(1004), "last");
  ExpectError("Language noupdate dont has this key:7");
  EXPECT_EQ(LanguageTool::GetTextNoUpdate(7), "");
}

TEST_F(Logs, AreWrittenByTheHour) {
  Collect(2, 3);
  auto& manager = LogManager::Instance();
  ExLog::LogWarning("Net", "hello {0}", 5);
  ExLog::Log("Net", "not this one");
  // Braces in an engine message are plain text and stay as they are, unlike the {0} filled in
  // above.
  manager.AddMessageForDebug(LogMessage::FromEngine(Log::Kind::Error, "broken {0}"));
  EXPECT_EQ(Uploaded(),
            "2023/11/14 22:13:20.000: ExLog: Warning: ***Net*** hello 5\r\n"
            "2023/11/14 22:13:20.000: Enjin: Error: broken {0}\r\n\n");
  EXPECT_TRUE(fs::exists(hours + "2023111422"));
}

TEST_F(Logs, KeepTheNewestHoursOnly) {
  for (int hour = 10; hour < 22; ++hour) ASSERT_TRUE(WriteFile(hours + fmt::format("20231114{}", hour), ""));
  ASSERT_TRUE(WriteFile(ThePaths().cache + "/LogFile2Up/old_2up", ""));
  Collect(1, 2);
  // Creating the log file does the cleaning, which is why the object is otherwise unused.
  const LogFile file;
  EXPECT_FALSE(fs::exists(hours + "2023111411"));
  EXPECT_TRUE(fs::exists(hours + "2023111412"));
  EXPECT_FALSE(fs::exists(ThePaths().cache + "/LogFile2Up/old_2up"));
}

TEST_F(Logs, DropWhatIsTooMuch) {
  Collect(3, 1);
  auto& manager = LogManager::Instance();
  // With no room the message is dropped, but there is still a file, an empty one.
  manager.SetCacheSize(0);
  ExLog::Log("", "dropped");
  EXPECT_TRUE(manager.IsHaveOutOfCacheSizeWarning());
  EXPECT_EQ(Uploaded(), "");
}

TEST_F(Logs, NeedNoFiles) {
  ConfigureTool::LoadText("LogNeedCollect=0\nLogCollectLevel=9\nLogCollectFrom=\nLogNeedPrintTrace=");
  EXPECT_EQ(Uploaded(), "none");
  EXPECT_FALSE(fs::exists(hours));
}

TEST_F(Configuration, DataMessagesReachTheirHandlers) {
  struct RedPoint : Object {
    int refreshed = 0;
    void Refresh() { ++refreshed; }
  } point;
  DataMessageTool::AddHandler(1, {&point, &RedPoint::Refresh});
  DataMessageTool::AddMessage(1);
  DataMessageTool::RemoveHandler(1, {&point, &RedPoint::Refresh});
  DataMessageTool::AddMessage(1);
  EXPECT_EQ(point.refreshed, 1);
}

TEST_F(Configuration, ShowsTextsByNumberInWidgets) {
  // The text holds a backslash and an n, which the widget shows as a line break.
  LanguageTool::LoadText("5|first\\nsecond");
  auto& text = MakeNode("text").Add<Text>();
  text.node.Add("ConstTextKit");
  text.node.Get<LanguageKit>()->id = 5;
  Frames(1);
  EXPECT_EQ(text.GetText(), "first\nsecond");
}

TEST_F(Configuration, ReportsMilestonesOncePerPlayer) {
  auto& sdk = SocialSdk::Instance();
  AppEventTracker::LogLevelMilestone(7, 12);  // lost, and so not marked
  sdk.isInitialized = true;
  // Of these only 10 is reported. The character is reported once, and not before the player has an
  // id, so there are two events in all.
  for (int level : {9, 10, 11}) AppEventTracker::LogLevelMilestone(7, level);
  AppEventTracker::LogCreateCharacter("Roe");
  Me().playerId = 7;
  for (int i = 0; i < 2; ++i) AppEventTracker::LogCreateCharacter("Roe");
  ASSERT_EQ(sdk.events.size(), 2u);
  EXPECT_EQ(sdk.events[0].valueToSum, 10);
  EXPECT_EQ(sdk.events[1].parameters["character_name"].Text(), "Roe");
}
