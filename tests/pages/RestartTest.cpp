/*
 * Plays at random, starts the game again from its files and checks that chosen pages have lost
 * none of their words. Each page is read three times: twice before the restart, to find which
 * words stay by themselves, and once after it. The reading is done by PageVisit, one visit for
 * each page. The folder for the files must be set before the first login, so that all of the play
 * belongs to the player who is loaded again later.
 */
#include "base/Clock.h"
#include "engine/device/Paths.h"
#include "kit/game/RandomPlayer.h"
#include "pages/PageVisit.h"

// Somebody plays at random, ends the game and comes back: the pages that tell what lasts say what they said before.
namespace {
const std::set<std::string> lastingPages = {"AchievementPage",
                                            "AnniversaryPage",
                                            "ArenaPage",
                                            "BountyHuntPage",
                                            "CarnivalActivityPage",
                                            "CharacterBiographyPage",
                                            "CrawlTowerPage",
                                            "HomeLandTaskPage",
                                            "NauticaPage",
                                            "NewActivityCopyPage",
                                            "NewLuckyCardPage",
                                            "PartnerPage",
                                            "PersonCanival/PersonCarnivalBPPage",
                                            "PlayerShopSellPage",
                                            "PuzzlePage",
                                            "ShipPortPage",
                                            "ShipTradeListPage",
                                            "SoulBoundPage",
                                            "SummerActivity/SummerActivityFlipPage",
                                            "TitlePage",
                                            "UIFriendPage",
                                            "UISeaPassPage",
                                            "UITaskPage"};

struct RestartTest : RandomPlayer {
  using Words = std::multiset<std::string>;

  std::map<std::string, Words> WhatPagesSay(const std::vector<EnteredPage>& pages) {
    std::map<std::string, Words> said;
    // The visit is a temporary that ends with this statement, so its page is closed and its faults
    // are reported before the next one begins.
    for (const EnteredPage& page : pages) said[page.name] = PageVisit(*this, page).Read();
    return said;
  }

  // As the player's next client, which finds the same files.
  void StartAgain() {
    // Must come before the login, which would otherwise find the state of an earlier write.
    game.file.Write();
    ASSERT_TRUE(LogInAgain());
  }
};

TEST_F(RestartTest, EverythingIsStillThere) {
  game.file.folder = ThePaths().persistent + "/players";
  ASSERT_TRUE(LogInAgain());
  AllowErrors();  // other tests look for them
  // Whether the variable is set decides, not its value: "0" also asks for the long run.
  const bool isLong = std::getenv("LONG_TESTS") != nullptr;
  constexpr double anHour = 3600;
  // Plays in pieces and looks at the clock only between them, so the last piece may run past the
  // hour.
  for (const double end = TheClock().unscaledTime + anHour; isLong && TheClock().unscaledTime < end;) Play(60);
  if (!isLong) Play(200);

  const std::vector<EnteredPage> pages =
      All(EnteredPages(), [](const EnteredPage& page) { return lastingPages.contains(page.name); });
  // A page that was renamed or removed fails here instead of silently dropping out of the
  // comparison.
  ASSERT_EQ(pages.size(), lastingPages.size());
  const auto first = WhatPagesSay(pages);
  // Lets time pass without play, so that countdowns and the like differ between the first two
  // readings.
  Advance(61);
  const auto before = WhatPagesSay(pages);  // what has changed by itself does not count
  StartAgain();
  const auto after = WhatPagesSay(pages);
  for (const auto& [page, words] : before) {
    Words lasting, lost;
    // Both algorithms need sorted input, which the multisets give, and they count repeated words
    // singly. With "Level 5, 10:00" first and "Level 5, 08:59" before the restart, only "Level 5"
    // is lasting, and it is lost if the page says "Level 4" afterwards. A word that stood twice
    // and now stands once is lost once.
    std::ranges::set_intersection(first.at(page), words, std::inserter(lasting, lasting.end()));
    std::ranges::set_difference(lasting, after.at(page), std::inserter(lost, lost.end()));
    EXPECT_TRUE(lost.empty()) << page << " has forgotten " << testing::PrintToString(lost) << " and says "
                              << testing::PrintToString(after.at(page));
  }
}
}
