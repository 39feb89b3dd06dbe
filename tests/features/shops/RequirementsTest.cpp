/*
 * Opens the NPC shop page once per table row and checks that a good whose condition is unmet shows
 * a requirement text where its price would stand, and shows the price otherwise. The row's number
 * is written both to the arena rank and to the points of zones 1, 4 and 5, so the row need not say
 * which of them its shop type reads.
 */
#include "features/player/CaptainTest.h"
#include "features/pvp/AreanDefensiveData.h"
#include "features/pvp/LadderManager.h"
#include "features/shops/NpcShopPageParam.h"
#include "local_servers/state/Shop.h"

namespace {
struct Requirement {
  int shopType;
  std::string condition;
  int have;           // the player's points, or rank
  std::string shown;  // "" where the price stands
};

struct RequirementsTest : CaptainTest, testing::WithParamInterface<Requirement> {};

TEST_P(RequirementsTest, StandInPlaceOfThePrice) {
  const auto& [shopType, condition, have, shown] = GetParam();
  AreanDefensiveData::Instance().areanRank = have;
  for (const int zone : {1, 4, 5})
    LadderManager::Instance().dictZoneInfos.Set(zone, {.playerInfo = {.integral = have}});
  // The shop is emptied so that the cell paths below can only find the one good of this row.
  auto& goods = server.Shared<sample::Shop>().goods;
  goods.clear();
  goods[7001] = {
      sample::Money(msg::ItemBaseType::COIN2, 77), sample::Item(212001), shopType, 1, 0, 100, false, condition};
  Open("NPCShopPage", NpcShopPageParam{.shopTypes = {shopType}, .pageNames = {"Shop"}});
  Advance(0.3);
  EXPECT_EQ(FindShown("Cellprefab/RankNumText") ? TextOf("Cellprefab/RankNumText") : "", shown);
  EXPECT_EQ(FindShown("Cellprefab/MoneyText") != nullptr, shown.empty());
}

// The rows sit on the edges. For "5,1000" exactly 1000 points still show the text and 1001 do not,
// while for the rank "4,100" a lower number is better: 150 falls short and 100 is enough.
INSTANTIATE_TEST_SUITE_P(Shops, RequirementsTest,
                         testing::Values(Requirement{8, "5,1000", 1000, "1000 points"},
                                         Requirement{8, "5,1000", 1001, ""},
                                         Requirement{8, "5,1000;6,1000", 3, "1000 points or more"},
                                         Requirement{9, "4,100", 150, "100 Place"}, Requirement{9, "4,100", 100, ""},
                                         Requirement{30, "3,7&4", 0, "4"}, Requirement{30, "3", 0, ""},
                                         Requirement{33, "2000", 1999, "2000"}, Requirement{34, "2000", 2000, ""}));
}
