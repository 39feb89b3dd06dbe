#include "kit/game/Paged.h"
#include "local_servers/fights/Foes.h"
#include "queries/TableBloodyFightBlo.h"
#include "tables/TableHero.h"
#include "tables/TableLimitChallengeLevel.h"
#include "tables/TableSceneMonster.h"
#include "tables/TableSceneMonsterArea.h"
#include "tables/TableUltimateChapter.h"

using namespace sample;

namespace {
using FoesTest = Paged;

Side Crew(double might) {
  Side crew{.playerId = 1, .waves = {{}}};
  int level = 40;
  for (const int heroId : {111001, 112001, 112002, 112003, 113001})
    crew.waves[0].push_back({.heroId = heroId, .level = level--, .might = might});
  return crew;
}
}

TEST_F(FoesTest, WhoIsNamedInARowComes) {
  const auto expectKnown = [](std::string_view name) {
    const auto& foe = *tableHeroDao.GetById(FoeNamed(name));
    EXPECT_TRUE(foe.heroName == name || foe.heroPaint == name) << name;
  };
  for (const auto* area : tableSceneMonsterAreaDao) {
    const int monster = text::ParseOr(area->ratio.substr(0, area->ratio.find(',')), 0);
    const auto* row = tableSceneMonsterDao.GetById(monster);
    if (row && row->clickEvent.empty() && area->sceneId < 10000) expectKnown(row->name);
  }
  for (const auto* row : tableBloodyFightRaidTollgateDao) expectKnown(row->bossImage);
  for (const auto* row : tableLimitChallengeLevelDao) expectKnown(row->bossPicture);
  for (const auto* row : tableUltimateChapterDao) expectKnown(row->chapterTitle);
}

TEST_F(FoesTest, WhoComesAgainBringsOthers) {
  std::set<std::multiset<int>> bands;
  for (int company = 0; company < 4; ++company) {
    std::multiset<int> band;
    for (const Fighter& foe : Band(Crab, 25, 1, company).waves[0]) band.insert(foe.heroId);
    EXPECT_TRUE(band.contains(Crab));
    bands.insert(band);
  }
  EXPECT_EQ(bands.size(), 4u);
}

TEST_F(FoesTest, NoShoreIsTooStrongForANewCrewAndNoneGoneAtTheFirstBlow) {
  using enum Waters;
  constexpr int fights = 10;
  for (const double might : {0.5, 1., 2.}) {
    const Side crew = Crew(might);
    for (const auto waters : {PalmShore, WreckersCoast, WhalersBay, AmberSea, Deep, Stormrock}) {
      for (int who = 0; who < 5; ++who) {
        int won = 0, rounds = 0;
        for (uint32_t seed = 1; seed <= fights; ++seed) {
          Referee fight(crew, BandOf(waters, who, LevelAgainst(crew, 1), 2), seed);
          fight.FightToTheEnd();
          won += fight.Winner() == 0;
          rounds += fight.Round();
        }
        EXPECT_GE(won, fights - 1) << int(waters) << ", " << who << ", " << might;
        EXPECT_GE(rounds, 3 * fights) << int(waters) << ", " << who << ", " << might;
      }
    }
  }
}
