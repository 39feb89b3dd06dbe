/*
 * Checks how a ranking line and its detail panel show one player. A small page made for the test
 * holds both; a single entry is put into the list with different ranks, and the last one is then
 * handed to the panel.
 */
#include <gmock/gmock.h>

#include "engine/drawing/Display.h"
#include "features/pvp/fair_play/RankPlayerInfo.h"
#include "features/pvp/fair_play/TableFairPlayBlo.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableConfig.h"
#include "ui/pages/QXPage.h"

using namespace FairPlayRank;
using testing::Contains;
using testing::IsSupersetOf;

namespace {
struct StandingsPage : QXPage {
  Ui<RankInfinityView> list{this, "list"};
  Ui<RankPlayerInfo> panel{this, "panel"};
};
// Registers the page under its name while static objects are set up, so that OpenPage can find it
// later.
PageClass<StandingsPage> entry{"StandingsPage"};

RankEntry Ranked(int rank) {
  msg::FairPlayRankPlayerInfo player;
  player.name = "Marlin";
  player.rank = rank;
  player.serverId = 12;
  // Seven ids, of which 404 has no row in the hero table given below, so the icons must cope with
  // too many and with an unknown one.
  player.fairPlayHeroIds = {5, 404, 5, 5, 5, 5, 5};  // more than there are icons
  return player;
}

struct FairPlayRanking : Paged {};
}

TEST_F(FairPlayRanking, LinesShowTheirRanksAndThePanelOneOfThem) {
  GivenTables();
  Given(TableConfig::FairPlayNoRankLimit, 100);
  GivenRows(tableFairPlayHeroDao, {{.fairPlayHeroId = 5, .star = 4, .heroId = 7}});
  OpenPage("StandingsPage");
  auto& page = *PageManager::Instance().GetPage<StandingsPage>();
  // Comes before entries is bound, because the reference points into the data that is set here.
  page.list->SetData(std::make_shared<FairPlayMainData>());
  auto& entries = page.list->mainData->rankInfo.limitNumRankInfos;
  // Replaces the sole entry, rebuilds the list and reads the first cell. A hidden number is
  // reported as "medal".
  const auto line = [&](int rank) {
    entries = {Ranked(rank)};
    page.list->Setup(1);
    const Node& cell = *page.list->CellOf(0);
    const Node& number = *cell.Find("normalRankNumTxt");
    return std::pair{number.Active() ? number.Get<Text>()->GetText() : "medal", cell.Find("bg")->Active()};
  };
  // With the limit at 100, rank 101 is past it and 0 is no rank. The background shows for the odd
  // ranks 3 and 101.
  const std::tuple<int, std::string, bool> cases[] = {{2, "medal", false},
                                                      {3, "medal", true},
                                                      {0, "Not ranked", false},
                                                      {101, "Not ranked", true},
                                                      {4, "Rank 4", false}};
  for (const auto& [rank, text, shaded] : cases) EXPECT_EQ(line(rank), std::pair(text, shaded)) << rank;

  // The entry left by the last case has rank 4. The line says "Rank 4", so a text that is exactly
  // "4" can come from the panel alone.
  page.panel->SetData(entries[0], page.panel->node.Position());
  Frames(2);
  if (const char* file = getenv("PICTURE")) SavePicture(file);
  EXPECT_THAT(Texts(), IsSupersetOf<std::string>({"Marlin", "Server 12", "4", "No union"}));
  page.panel->Close();
  EXPECT_THAT(Texts(), testing::Not(Contains("4")));
}
