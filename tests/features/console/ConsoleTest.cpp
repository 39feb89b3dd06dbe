/*
 * Checks the developer console by what reaches the sample server and what the client then shows.
 * Commands go in through the input field of GMPage, through GMFunctions::Send or through the
 * buttons of TestBtns. The fixture sets up the tables first, and tests that need a player add
 * GivenSamples before they open a page.
 */
#include "data/player/PlayerCoinData.h"
#include "features/console/DebugLogAssistance.h"
#include "features/console/GMControl.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/hero.h"
#include "protocol/system.h"
#include "tables/TableHero.h"
#include "tables/TableItem.h"

namespace {
struct Console : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
  }
  // Finds the button by its exact caption and calls its Click directly, without a touch on the
  // screen. An unknown caption fails the test but does not end it.
  static void Click(std::string_view caption) {  // one of the buttons of TestBtns
    for (const auto& cell : FindAll<GMUICombine>()) {
      if (cell->node.GetBelow<Text>()->GetText() == caption) return cell->node.GetBelow<Button>()->Click();
    }
    ADD_FAILURE() << "no button " << caption;
  }
};

TEST_F(Console, SendsWhatIsTypedAndExpandsAllHeroes) {
  GivenRows(tableHeroDao, {{.heroId = 111001}, {.heroId = 121000}, {.heroId = 121001}});
  OpenPage("GMPage");
  // Only the exact text "addhero all" is expanded, into one command for each of 111001 and 121000,
  // while 121001 is left out. A trailing space is enough to have the text sent as typed.
  const std::pair<const char*, const char*> cases[] = {
      {"addhero all", "addhero 111001#addhero 121000#"}, {"addhero all ", "addhero all "}, {"addexp 5", "addexp 5"}};
  Frames(1);
  for (const auto& [typed, sent] : cases) {
    Find("inputField")->Get<InputField>()->SetText(typed);
    Press("GMPage/sendBtn");
    Frames(1);
    ASSERT_TRUE(server.Last<msg::CSGm>());
    EXPECT_EQ(server.Last<msg::CSGm>()->text, sent);
  }
  EXPECT_EQ(DebugLogAssistance::Instance().LogList().size(), 3u);
  // The three sends leave entries 0 to 2, so -1 and 3 lie just outside either end. Both calls
  // merely have to return.
  DebugLogAssistance::Instance().ShowStack(-1);
  DebugLogAssistance::Instance().ShowStack(3);
}

TEST_F(Console, TheSampleServerGivesWhatIsAskedFor) {
  GivenSamples();
  constexpr int coin = msg::ItemBaseType::COIN3;
  const int64_t before = Coins().GetCoinValue(coin);
  // A command with a word for a number and one without arguments follow the good one. The balance
  // must still rise by exactly 500.
  GMFunctions::Send(fmt::format("addmoney {} 500#addmoney x 5#additem", coin));
  EXPECT_TRUE(Until([&] { return Coins().GetCoinValue(coin) == before + 500; }));
}

TEST_F(Console, GemsThatTheServerDoesNotMergeAreLeftAlone) {
  TableItem& gem = *tableItemDao.GetById(214011);
  gem.itemSubType = msg::ItemSubType::GEM;
  gem.combineId = 214012;
  GivenSamples();
  // The merge request gets no answer, so the client has to give up by itself.
  server.Ignore<msg::CSItemCombine>();
  OpenPage("TestBtns");
  server.Forget();
  Click("Jewelry synthesis");
  ASSERT_TRUE(Until([&] { return std::ranges::count(Texts(), "The server merges no more") > 0; }, 60));
  ASSERT_TRUE(server.Last<msg::CSItemCombine>());
  // Counted after the client has given up. Three more seconds must add no request of any kind,
  // which would show a hidden retry.
  const auto asked = server.Received().size();
  Advance(3);
  EXPECT_EQ(server.Received().size(), asked);
}

TEST_F(Console, APlotOfTheHomeLandCanBeLookedAtFromAnywhere) {
  GivenSamples();
  const std::pair<const char*, const char*> cases[] = {{"Homeland No. 4 grid reclamation", "HomeAssartPage"},
                                                       {"Homeland No. 4 grid construction", "HomeLandBuildPage"},
                                                       {"Open home No. 4 grid dormitory", "HomeLandDormitoryHeroPage"}};
  for (const auto& [caption, page] : cases) {
    OpenPage("TestBtns");
    Click(caption);
    Frames(3);
    EXPECT_TRUE(FindShown(page)) << caption;
    // Each page is closed again, so that the next caption starts without it.
    ClosePage(page);
    Frames(3);
  }
}
}
