/*
 * Tests how pokedex heroes are graded, sorted and grouped, without any page. Small made-up tables
 * are put in place first, then the lists are read through PokedexDataMethod, which keeps them in a
 * cache that takes a build of its own. Grading depends on the crew, hero fragments and the story
 * chapter reached.
 */
#include "data/LoginData.h"
#include "features/collections/pokedex/PokedexDataMethod.h"
#include "features/tasks/TaskData.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/task.h"
#include "tables/TableHero.h"
#include "tables/TableHeroGroup.h"
#include "tables/TablePokedex.h"

using enum HeroStatus;
using enum PokedexGroupTag;
using Preview = PokedexHeroPreviewData;

struct PokedexTest : Online {
  void SetUp() override {
    Online::SetUp();
    GivenRows(tableHeroGroupDao, {{.heroGroupId = 1}, {.heroGroupId = 2}});
    GivenRows(tableHeroDao,
              {{.heroId = 101, .isHero = 1, .heroInManual = 1, .heroGroupId = 1, .quality = 2},
               {.heroId = 150, .isHero = 1, .heroInManual = 1, .heroGroupId = 1, .quality = 2, .fragItemId = 9999},
               {.heroId = 205, .isHero = 1, .heroInManual = 1, .heroGroupId = 1, .quality = 2, .fragNeedNum = 50},
               {.heroId = 300, .heroInManual = 1, .heroGroupId = 1, .quality = 2},
               {.heroId = 400, .isHero = 1, .heroGroupId = 2, .quality = 3}});
    GivenRows(tablePokedexDao, {{.heroId = 300, .chapterId = "12"}});
    GivenPlayer({.heroes = {101}});
  }
};

TEST_F(PokedexTest, ListsWhatIsOwnedFirstAndOffersNoEmptyTab) {
  TaskData::Instance().chapterInfo = msg::SCTaskChapterInfo{.chapterId = 12};
  EXPECT_EQ(Preview(300).heroStatus, kCantHave);
  // Hero 300 belongs to chapter 12 and is no hero of the crew. It counts as had once that chapter
  // is behind the player, so 12 is too early and 13 will do.
  TaskData::Instance().chapterInfo->chapterId = 13;

  EXPECT_EQ(PokedexDataMethod::GetAllSelectorData(kQuality).size(), 5u);
  const auto group = PokedexDataMethod::GetAllSelectorData(kFormation).front();
  const auto previews = PokedexDataMethod::GetPreviewDataBySelectorData(group);
  EXPECT_EQ(Each(previews, &Preview::heroId), (std::vector{300, 101, 205, 150}));
  EXPECT_EQ(Each(previews, &Preview::heroStatus), (std::vector{kHave, kHave, kCantHave, kCanHave}));
  EXPECT_EQ(group.HaveCount(), 2);
  EXPECT_EQ(PokedexDataMethod::GetAllSelectorData(kFormation).size(), 1u);
  // The same question gave 5 before the previews were asked for; now the empty qualities are gone.
  EXPECT_EQ(PokedexDataMethod::GetAllSelectorData(kQuality).size(), 2u);

  // A new player owns other heroes. The old group is used again on purpose: its list must reflect
  // the new crew, with 101 now last.
  LoginData::EndSession();
  GivenPlayer({.heroes = {150, 205}});
  EXPECT_EQ(PokedexDataMethod::GetPreviewDataBySelectorData(group).back()->heroId, 101);
}

TEST_F(PokedexTest, OneBuildAtATimeAndAFailureIsReported) {
  std::vector<bool> results;
  const auto note = [&](bool worked) { results.push_back(worked); };
  PokedexDataMethod::BuildCache(note, true);
  ExpectError("Pokedex cache is Building!");
  // Refused at once with false because the first build is still running; that one reports true a
  // frame later.
  PokedexDataMethod::BuildCache(note, true);
  Frames(1);

  GivenRows(tableHeroGroupDao, {{.heroGroupId = 1}, {.heroGroupId = 1}});
  ExpectError("two hero groups");
  // With false the build runs to its end within the call. The doubled group id makes it fail, and
  // a new build must be possible afterwards.
  PokedexDataMethod::BuildCache(note, false);
  EXPECT_EQ(results, (std::vector{false, true, false}));
  EXPECT_TRUE(PokedexDataMethod::VaildBuildCacheOperation());
}
