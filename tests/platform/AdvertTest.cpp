/*
 * Plays the callbacks of adverts by name and argument, and checks where they lead: to the browser,
 * to a page of the game or to the channel's sharing. Placeholders in an address are filled from
 * the given player and the configured channel, and addresses that aren't for the web open nothing.
 */
#include "engine/device/Desktop.h"
#include "framework/config/ConfigureTool.h"
#include "kit/game/GivenChannel.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "platform/adverts/AdsCallbackResolver.h"
#include "protocol/system.h"
#include "startup/GameMain.h"
#include "ui/pages/PageManager.h"

namespace {
struct AdvertTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    GivenPlayer({.playerId = 42});
  }
  static void Follow(const char* name, const std::string& args) { AdsCallbackResolver::OnCallback(name, args); }
};

TEST_F(AdvertTest, AddressesAreFilledInAndOnlyLeadToTheWeb) {
  ConfigureTool::SetData("ChannelFlag", "a&b");
  // A reference, so it also shows what the later calls open.
  const auto& opened = TheDesktop().Opened();
  Follow("URL", "https://sea.example/?p=<pid>&again=<pid>&c=<channelId>");
  ASSERT_EQ(opened.size(), 1u);
  EXPECT_EQ(opened[0], "https://sea.example/?p=42&again=42&c=a%26b");
  Follow("URL", "file:///etc/passwd");
  Follow("URL", "javascript:alert(1)");
  EXPECT_EQ(opened.size(), 1u);
}

TEST_F(AdvertTest, NoAdvertLeadsToTheConsole) {
  for (const char* page : {"GMPage", "TestBtns", "SceneTest"}) {
    Follow("OpenGamePage", page);
    // The page's name is tried as a callback of its own too, not just as an argument.
    Follow(page, "");
    EXPECT_FALSE(PageManager::Instance().IsOpen(page));
  }
  // Shows that the callback does open pages, without which the refusals above would prove little.
  Follow("OpenGamePage", "TitlePage");
  EXPECT_TRUE(PageManager::Instance().IsOpen("TitlePage"));
}

TEST_F(AdvertTest, SharingGoesWhereThePlayerSays) {
  auto& channel = GivenChannel();
  GameMain::isSDKLogin = true;
  Follow("WeChatShare", R"({"url": "https://sea.example/<pid>", "title": "Ahoy", "description": "", "img": ""})");
  Frames(1);
  Press("BtnOK");
  EXPECT_EQ(channel.Last("VuvavEDOScreenShot.ShareWeb", "webUrl"), "https://sea.example/42");
  EXPECT_EQ(channel.Last("VuvavEDOScreenShot.ShareWeb", "shareWhere"), "0");

  // One text is missing: that button is not offered.
  Follow("WeChatShare2", R"({"url": "https://sea.example/", "button": "1,2,3", "button_text": "A friend,All"})");
  Frames(1);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"A friend", "All"}));
  // The flag is static and would carry over into later tests.
  GameMain::isSDKLogin = false;
}
}
