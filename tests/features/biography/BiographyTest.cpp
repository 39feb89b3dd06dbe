/*
 * Plays the biography pages from the shelf of books to the episodes of a chapter, and checks what
 * is shown against what the server was asked. Most of the tests begin with Open, which takes a
 * hero's book from the shelf and leaves the chapter page on screen, where Row and Episodes address
 * the episode rows. The waits are part of the tests, because books and leaves move for a while and
 * some checks are meant to fall in the middle of that movement. The last test needs no game and
 * checks only where the shelf scroll comes to rest.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "data/progress/RaidSailLogChapterData.h"
#include "data/progress/SailLogEpisodeData.h"
#include "features/biography/CharacterBiographyChapterPage.h"
#include "features/biography/CharacterBiographyPage.h"
#include "features/biography/FixedBookScroll.h"
#include "features/guide/GuideWord.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "protocol/raid.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

// Chapter and episode ids extend the hero id by one digit each: 112003 has chapter 1120031, whose
// first episode is 11200311.
constexpr int sefa = 112003, mira = 112001, nerissa = 112004;  // the last one is not aboard

struct BiographyTest : InBattle {
  // Its ASSERTs end only this method, so callers wrap it in ASSERT_NO_FATAL_FAILURE to stop the
  // test as well.
  void Open(int heroId) {
    OpenPage("CharacterBiographyPage");
    Advance(0.5);
    ASSERT_TRUE(FindShown(fmt::format("CharacterBiographyPage/{}", heroId)));
    Tap(fmt::format("CharacterBiographyPage/{}/bookBtn", heroId), 2.5);
    ASSERT_TRUE(FindShown("CharacterBiographyChapterPage/book"));
  }
  static std::string Row(int episode, std::string_view part) { return fmt::format("{}/{}", episode, part); }
  // Gives the node names of the rows, which are the episode ids. The episode grid has to be on
  // screen when this is called.
  static std::vector<std::string> Episodes() {
    std::vector<std::string> names;
    for (const auto* row : FindShown("episodeGrid")->GetAllBelow<CharacterBiographyEpisodeInfo>())
      names.push_back(row->node.Name());
    return names;
  }
};

TEST_F(BiographyTest, AnEpisodeIsFoughtAndItsBookGoesBackToTheShelf) {
  ASSERT_NO_FATAL_FAILURE(Open(sefa));
  EXPECT_THAT(Episodes(), ElementsAre("11200311", "11200312", "11200313"));
  Tap(Row(11200313, "onFightBtn"), 1);
  EXPECT_EQ(server.Last<msg::CSSailLogEnterFight>()->episodeId, 11200313);
  ASSERT_TRUE(PlayToResult());
  EXPECT_THAT(Role().GetPassIds(), Contains(11200313));
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("CharacterBiographyChapterPage/book"); })) << "the book lies open again";
  Advance(3);  // it turns to the chapter that the fight has opened
  // The player starts with 8 tries of 10, and the fight has used one.
  EXPECT_EQ(Role().surplusTimes, 7);

  Tap("CharacterBiographyChapterPage/closeBtn", 2.5);
  EXPECT_FALSE(FindShown("CharacterBiographyChapterPage"));
  EXPECT_TRUE(FindShown(fmt::format("CharacterBiographyPage/{}/bg", sefa)));
  EXPECT_THAT(Texts(), Contains("7/10"));
}

TEST_F(BiographyTest, WhatHasAllItsStarsIsSweptWithATicket) {
  ASSERT_NO_FATAL_FAILURE(Open(sefa));
  // An episode with all its stars offers quickBattle in place of the fight button.
  EXPECT_FALSE(FindShown(Row(11200311, "onFightBtn")));
  Tap(Row(11200311, "quickBattle"), 0.5);
  EXPECT_FALSE(server.Last<msg::CSSaillogFastFight>()) << "the player is asked first";
  Tap("Btns/BtnOK", 1);
  ASSERT_TRUE(server.Last<msg::CSSaillogFastFight>());
  EXPECT_TRUE(FindShown("CharactorBiographyRapidFight"));
  EXPECT_THAT(Texts(), Contains("2/3")) << "tries of this episode";
  EXPECT_EQ(Role().surplusTimes, 7);
}

TEST_F(BiographyTest, AnotherChapterComesWithALeafAndTheStoryMayNeedItsHero) {
  ASSERT_NO_FATAL_FAILURE(Open(mira));
  EXPECT_THAT(Episodes(), Contains("11200121")) << "the last open chapter";
  Tap("1120011/chapterBtn", 0.5);
  EXPECT_TRUE(FindShown("preventClick")) << "it turns back";
  Advance(2);
  EXPECT_THAT(Episodes(), ElementsAre("11200111", "11200112", "11200113"));
  EXPECT_FALSE(FindShown("preventClick"));
  // The short wait stops in the middle of the turn: the leaf is still visible, yet the grid
  // already lists the episodes of the new chapter.
  Tap("1120012/chapterBtn", 0.2);
  EXPECT_TRUE(FindShown("leaf"));
  KeepPicture("biography_leaf");
  EXPECT_THAT(Episodes(), Contains("11200121"));
  Advance(1.5);
  Tap("CharacterBiographyChapterPage/closeBtn", 2.5);

  ASSERT_NO_FATAL_FAILURE(Open(nerissa));
  PageManager::Instance().HideUI();  // as a plot does
  Advance(0.5);
  PageManager::Instance().ShowUI();
  Advance(2);  // its first episode has just been uncovered
  // The point is taken once and pressed three times, so the later presses land there whatever the
  // first one has brought up.
  const Vec2 fight = CenterOf(*FindShown("11200411/onFightBtn"));
  for (int presses = 0; presses < 3; ++presses) Tap(fight, 0.3);
  Advance(1);
  EXPECT_FALSE(server.Last<msg::CSSailLogEnterFight>());
  const auto texts = Texts();
  EXPECT_EQ(std::ranges::count(texts, T("Biography_Content")), 1) << "however often the player has pressed";
}

TEST_F(BiographyTest, WhoIsTooWeakForAnEpisodeIsToldHowToGrow) {
  // The difficulty is raised before the page opens, so the rows are drawn with it and offer
  // fightPointBtn.
  for (const auto& episode : Role().GetRaidSailLogChapterData(1120031)->allEpisodeInfo)
    episode->difficulty = 90'000'000;
  ASSERT_NO_FATAL_FAILURE(Open(sefa));
  KeepPicture("biography_too_weak");
  Tap(Row(11200313, "fightPointBtn"), 1);
  EXPECT_TRUE(FindShown("UIUpgradeRecommendPage"));
}

TEST_F(BiographyTest, OneBookIsTakenOutAtATime) {
  OpenPage("CharacterBiographyPage");
  Advance(0.5);
  const auto book = [](int heroId, std::string_view part) {
    return fmt::format("CharacterBiographyPage/{}/{}", heroId, part);
  };
  Tap(book(sefa, "bookBtn"), 0.3);  // it shines
  // The second book is pressed 0.3 seconds after the first, long before the 2.5 seconds that Open
  // allows for a book. Closing one chapter page must then be enough to bring both books back to
  // the shelf.
  Tap(CenterOf(*FindShown(book(mira, "bookBtn"))), 4);
  Tap("CharacterBiographyChapterPage/closeBtn", 2.5);
  EXPECT_TRUE(FindShown(book(sefa, "bg")));
  EXPECT_TRUE(FindShown(book(mira, "bg")));
}

TEST_F(BiographyTest, ABookmarkAddsAChallenge) {
  OpenPage("CharacterBiographyPage");
  Advance(0.5);
  const auto use = [] {
    Tap("CharacterBiographyPage/addBtn", 0.5);
    Tap("Btns/BtnOK", 0.5);
    Tap("UseItemPage/confirm", 1);
  };
  // Only the use of an item gets this empty answer. Any other request yields nullopt and is left
  // to the ordinary server.
  server.instead = [](const Message& request) {
    return request.As<msg::CSUseItem>() ? std::optional<Message>(msg::SCUseItem{}) : std::nullopt;
  };
  use();
  EXPECT_THAT(Texts(), Contains("8/10")) << "it was refused";
  server.instead = nullptr;
  use();
  EXPECT_THAT(Texts(), Contains("9/10"));
}

TEST_F(BiographyTest, MilestonesPayOnce) {
  OpenPage("RoleBiographyPage");
  Advance(0.5);
  Tap("RoleBiographyPage/getBtn", 0.5);
  EXPECT_EQ(server.Last<msg::CSGetRaidSailStarReward>()->id, 1);
  ASSERT_TRUE(FindShown("GetPage"));
  Advance(2);
  ClosePage("GetPage");
  Advance(0.5);
  EXPECT_THAT(Texts(), Contains(T("Received")));
}

TEST_F(BiographyTest, TheTutorialFindsTheFirstBookAndItsFirstEpisode) {
  ASSERT_NO_FATAL_FAILURE(Open(sefa));
  EXPECT_EQ(GuideWord::Fill("grid/$FirstBiography$/bookBtn"), "grid/113003/bookBtn") << "the best hero's";
  // This word depends on the open book, so the chapter page must be showing before it is filled
  // in.
  EXPECT_EQ(GuideWord::Fill("$CurBiographyFirst$/onFightBtn"), "11200311/onFightBtn");
}

// Shelves lie 284 apart. 400 is nearer to 284 than to 568, while 430 is past the middle at 426 and
// goes on to 568. Exactly half way, at 142, the scroll falls back to 0.
TEST(FixedBookScrollTest, TheNearestShelfComesToRest) {
  for (const auto& [from, to] : {std::pair(400, 284), {430, 568}, {142, 0}, {143, 284}, {-100, 0}})
    EXPECT_EQ(FixedBookScroll::RestingPlace(static_cast<float>(from)), static_cast<float>(to)) << from;
}
}
