/*
 * Follows the heroes of a home through their work, rest and hire, and checks how they are rated
 * for a building. HomeWork opens the real pages against a local server: a crew is chosen on the
 * role page, confirmed, and then sent with the request to start. HomeHeroes skips those pages and
 * builds hero data from a few table rows, so that expected weights can be worked out by hand.
 * Several tests change the server's record or push a message themselves, and then check that the
 * client follows.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "engine/lists/InfinityScrollView.h"
#include "features/home_land/assignment/HomeLandHeroData.h"
#include "features/home_land/AtHome.h"
#include "features/home_land/cream/HomeLandCreamDetailPageParam.h"
#include "features/home_land/dormitory/HomeLandDormitoryHeroPageParam.h"
#include "features/home_land/HomeLandRoleArgs.h"
#include "features/home_land/production/HomeLandProductionArgs.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "local_servers/state/World.h"
#include "tables/TableConfig.h"
#include "tables/TableHomeBuildingProduceFormula.h"
#include "tables/TableHomeHero.h"
#include "tables/TableHomeHeroBuff.h"
#include "tables/TableHomeHeroSkill.h"
#include "tables/TableTextBlo.h"

namespace {
using testing::Contains;
using testing::IsEmpty;
using enum msg::HomeBuildingType;

// Plot ids again. A page that needs the kind of building as well gets it beside the id, as in
// HomeLandProductionArgs.
constexpr int dorm = 4, creamHouse = 6, refinery = 10;

struct HomeWork : AtHome {
  // The eight frames of 0.1 give the page 0.8 seconds to open before the next press. Without a
  // param the page receives an empty Any.
  void Open(const char* page, Any param = {}) {
    OpenPage(page, std::move(param));
    Frames(8, 0.1);
  }
  // Presses a hero's card on the role page, counting rows and places from 0. The row must have a
  // cell in the scroll view at the moment, and place must lie within the row's children, since it
  // is used as an index directly.
  void Choose(int row, int place) {
    const Node* cell = FindShown("HomeLandRolePage/scrollView")->Get<InfinityScrollView>()->CellOf(row);
    ASSERT_TRUE(cell);
    Press(*cell->FindDeep("heroRow")->Children()[place]->FindDeep("card"));
    Frames(4, 0.1);
  }
};

TEST_F(HomeWork, ThreeHeroesMakeSomethingAndItIsCollected) {
  Open("HomeLandProductionPage", HomeLandProductionArgs{refinery, RefineryFactory});
  KeepPicture("products");
  Tap("itemInstance/card");
  KeepPicture("work");
  Tap("startBtn");
  // Nobody has been chosen yet, so the start is answered with a tip.
  EXPECT_THAT(Texts(), Contains(T("HomeLandStartWorkTip")));
  Tap("choseBtn");
  KeepPicture("crew");
  for (int place = 0; place < 3; ++place) Choose(0, place);
  // Three heroes fill the crew, so this fourth press brings the tip about the highest number
  // instead of adding one.
  Choose(1, 0);
  EXPECT_THAT(Texts(), Contains(T("HomeLandChoseNumberMax")));
  Tap("HomeLandRolePage/confirmBtn");
  KeepPicture("ready");
  // Dropping the recorded messages makes sure that the request found below comes from the second
  // press on startBtn.
  server.Forget();
  Tap("startBtn");
  ASSERT_TRUE(server.Last<msg::CSStartWork>());
  EXPECT_EQ(server.Last<msg::CSStartWork>()->heroIds.size(), 3u);
  EXPECT_TRUE(IsShown("stopBtn"));
  KeepPicture("at_work");
  // One second more than a minute is enough for the work to end and finishBtn to appear.
  Advance(61);
  Tap("finishBtn");
  Tap("HomeLandProductionPage/closeBtn");  // not before the player has seen what it brought
  Advance(2);
  EXPECT_THAT(Texts(), Contains(T("homeProdeceAddProgress", 100)));
  Advance(0.5);
  EXPECT_TRUE(IsShown("selectPart"));  // all that can be made again
  // Collecting also sets the crew free: nobody may still be listed as working in this plot.
  EXPECT_THAT(Home().GetOwnHeroInfosInOneGridBuilding(refinery), IsEmpty());
}

// The crew is confirmed but not yet sent, so it exists on the client alone. It has to survive a
// page laid over the workshop and a whole fight, after which the start must still carry three
// heroes.
TEST_F(HomeWork, AWorkshopHasItsCrewAgainAfterAnotherPageAndAFight) {
  Open("HomeLandProductionPage", HomeLandProductionArgs{refinery, RefineryFactory});
  Tap("itemInstance/card");
  Tap("choseBtn");
  for (int place = 0; place < 3; ++place) Choose(0, place);
  Tap("HomeLandRolePage/confirmBtn");
  Open("BagPage");
  ClosePage("BagPage");
  GivenFight();
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  Tap("startBtn");
  ASSERT_TRUE(server.Last<msg::CSStartWork>());
  EXPECT_EQ(server.Last<msg::CSStartWork>()->heroIds.size(), 3u);
  EXPECT_FALSE(IsShown("finishBtn"));
  // An end time of 1 is long past. It is written into the server's record, and the page has to
  // take it up when it comes back from under BagPage.
  Server().ProductionOf(refinery).endTime = 1;  // friends help
  Open("BagPage");
  ClosePage("BagPage");
  Frames(3);
  EXPECT_TRUE(IsShown("finishBtn"));
}

TEST_F(HomeWork, AServantLeadsInsideAndBackToTheStreet) {
  // The text becomes "10;true", which opens the page of plot 10 as a servant in the street would.
  Open("HomeLandHousePage", fmt::format("{};true", refinery));
  EXPECT_TRUE(IsFromAbove());
  Tap("detailBtn");
  Advance(1);
  ASSERT_TRUE(IsOpen("HomeLandProductionPage"));
  KeepPicture("inside");
  Tap("HomeLandProductionPage/closeBtn");
  ASSERT_TRUE(IsOpen("HomeLandHousePage"));
  // Closing the inside leads back to the view from above, and closing the house page then leads to
  // the street.
  EXPECT_TRUE(IsFromAbove());
  Tap("HomeLandHousePage/closeBtn");
  EXPECT_FALSE(IsFromAbove());
}

TEST_F(HomeWork, AStoppedShiftGivesSomeCreamBack) {
  Open("HomeLandProductionPage", HomeLandProductionArgs{refinery, RefineryFactory});
  Tap("itemInstance/card");
  Tap("choseBtn");
  for (int place = 0; place < 3; ++place) Choose(0, place);
  Tap("HomeLandRolePage/confirmBtn");
  Tap("startBtn");
  // The page is closed and opened anew so that it has to find the running work by itself rather
  // than remember it.
  ClosePage("HomeLandProductionPage");
  Open("HomeLandProductionPage", HomeLandProductionArgs{refinery, RefineryFactory});
  ASSERT_TRUE(IsShown("stopBtn"));  // it leads straight to what is being made
  Tap("stopBtn");
  Tap("MessageBoxWindow/Btns/BtnOK");
  EXPECT_THAT(Texts(), Contains(T("homeProduceRestitutionTips", 50)));
  EXPECT_TRUE(IsShown("startBtn"));
  // The first close goes back to the choice of products, and the second leaves the page.
  Tap("HomeLandProductionPage/closeBtn");
  EXPECT_TRUE(IsShown("selectPart"));
  Tap("HomeLandProductionPage/closeBtn");
  EXPECT_FALSE(IsOpen("HomeLandProductionPage"));
}

TEST_F(HomeWork, HeroesRestAndLeaveTheirBeds) {
  Open("HomeLandDormitoryHeroPage", HomeLandDormitoryHeroPageParam{dorm});
  Advance(1);
  KeepPicture("dorm");
  EXPECT_TRUE(IsShown("leaveBtn"));
  Tap("leaveBtn");
  // The request carries those who are to stay in the dormitory. Its one sleeper has left, so the
  // list is empty.
  EXPECT_THAT(server.Last<msg::CSHomeLandDormChangeHero>()->heroIds, IsEmpty());
  EXPECT_FALSE(IsShown("leaveBtn"));
  EXPECT_THAT(Texts(), Contains(T("UnlockLevelLimit", 3)));  // a bed that is not there yet
  Tap("heroItem/card");
  EXPECT_FALSE(IsShown("lodanToggle"));  // only one's own crew may sleep here
  Choose(0, 0);
  Tap("HomeLandRolePage/confirmBtn");
  EXPECT_TRUE(IsShown("leaveBtn"));
}

TEST_F(HomeWork, CreamIsMadeWhileSomebodyWorks) {
  Open("HomeLandCreamDetailPage", HomeLandCreamDetailPageParam{creamHouse, OriginalCreamHouse});
  KeepPicture("cream");
  // The first figure comes from the server's own state; the message pushed next replaces it with
  // values at the limits.
  EXPECT_EQ(TextOf("todayProductionCountDownText"), T("HomeLandCreamHouseProductCountDownFormat", 9));
  Push(msg::SCHomeLandCreamHouseInfo{
      .id = creamHouse, .productSpeed = 90, .todayLeftTime = 60, .storage = 900, .storageLimit = 500});
  // A storage of 900 is more than the limit of 500, so the text stops at 500 of 500.
  EXPECT_EQ(TextOf("storageCapacityText"), T("HomeLandCreamHouseStorageFormat", 500, 500));
  // With 60 seconds left there is no full hour to name, so another text is used. After 61 seconds
  // the time has run out and the speed gives way to a notice that production has stopped.
  EXPECT_EQ(TextOf("todayProductionCountDownText"), T("HomeLandCreamTimeLessOneHour"));
  Advance(61);
  EXPECT_EQ(TextOf("productionSpeedText"), T("HomeLandBuildingStopProducing"));
  Tap("heroBtn");
  EXPECT_TRUE(IsOpen("HomeLandRolePage"));
}

TEST_F(HomeWork, AnHourMakesCreamAndGivesStrengthToThoseWhoSleep) {
  const auto energyOf = [&](int plot) { return +Home().GetOwnHeroInfosInOneGridBuilding(plot).at(0)->energy; };
  const double atWork = energyOf(creamHouse), asleep = energyOf(dorm);
  const int64_t before = Coins().GetCoinValue(msg::ItemBaseType::HOMELAND_CREAM);
  // Lets the hours go by in a single frame, 3600 seconds for one hour, then has the server settle
  // them and gives the client three frames to take in the result.
  const auto pass = [&](double hours) {
    Frames(1, hours * 3600);
    sample::WorldOf(server).Step();
    Frames(3);
  };
  pass(1);
  // One hour brings at least 120 cream, costs the worker 5 energy and gives the sleeper 6.
  EXPECT_GE(Coins().GetCoinValue(msg::ItemBaseType::HOMELAND_CREAM), before + 120);
  EXPECT_NEAR(energyOf(creamHouse), atWork - 5, 0.1);
  EXPECT_NEAR(energyOf(dorm), asleep + 6, 0.1);
  pass(24);
  // A further day must not carry the cream past what the buildings can store together.
  EXPECT_LE(Coins().GetCoinValue(msg::ItemBaseType::HOMELAND_CREAM), Home().GetAllCreamBuildingMaxTotalStorage());
}

TEST_F(HomeWork, HeroesAreLentAndRented) {
  Open("HomeHeroHirePage");
  KeepPicture("lend");
  EXPECT_EQ(TextOf("helpCount"), "2");
  Tap("addBtn");
  Choose(0, 0);
  Choose(0, 1);
  Tap("HomeLandRolePage/confirmBtn");
  ASSERT_TRUE(server.Last<msg::CSRentOutMyHero>());
  const auto lent = server.Last<msg::CSRentOutMyHero>()->heroIds;
  EXPECT_EQ(lent.size(), 2u);
  Tap("removeBtn");
  // Taking a hero back sends the whole remaining list, so one of the two is left in it.
  EXPECT_EQ(server.Last<msg::CSRentOutMyHero>()->heroIds.size(), 1u);

  const size_t before = Home().rentHeroInfo.size();
  Open("HomeLandRolePage",
       HomeLandRoleArgs{.gridId = refinery, .type = RefineryFactory, .maxNumber = 3, .formulaId = 701});
  Tap("lodanToggle");
  KeepPicture("rent");
  // Two hires are still open here. The first two presses use them up, and the third has to be
  // answered with countLess.
  EXPECT_EQ(TextOf("leftTimes"), "2/3");
  Tap("rentBtn");
  EXPECT_THAT(Texts(), Contains(T("borrowSuccess")));
  EXPECT_EQ(Home().rentHeroInfo.size(), before + 1);
  Tap("rentBtn");
  Advance(3);
  Tap("rentBtn");
  // The tip may take a while to appear, so it is waited for instead of being read at once.
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), T("countLess")) > 0; }));
}

// Who suits a building.

struct HomeHeroes : Paged {
  // Sets up a single hero, number 7, with three known skills that lead to buffs 11, 12 and 13.
  // Buff 13 has the value 9 beside the 0.25 and 0.5 of the others, so a skill counted by mistake
  // would show plainly in the weight. The fourth entry of the skills is shorter and has no row in
  // the skill table.
  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableHomeHeroDao, {{.heroId = 7, .maxEnergy = 100, .skills = "1,0,30;2,1,5;3,3,1;4,0"}});
    GivenRows(tableHomeHeroSkillDao,
              {{.skillId = 1, .buffs = "11"}, {.skillId = 2, .buffs = "12"}, {.skillId = 3, .buffs = "13"}});
    GivenRows(tableHomeHeroBuffDao, {{.buffId = 11, .buffType = 1, .subType = 71, .value = 0.25f},
                                     {.buffId = 12, .buffType = 6, .value = 0.5f},
                                     {.buffId = 13, .buffType = 6, .value = 9}});
  }
  // The hero is looked at for plot 10. His own gridId tells where he works already, with 0 for
  // nowhere.
  static HomeLandHeroData Rented(double energy, int gridId = 0) {
    const msg::HomeLandRentHeroInfo info{
        .heroId = 7, .energy = energy, .gridId = gridId, .playerId = 5, .level = 30, .star = 5, .breach = 3};
    return HomeLandHeroData(info, 10);
  }
};

TEST_F(HomeHeroes, AWorkshopLooksForSkillsAndStrength) {
  const TableHomeBuildingProduceFormula whetstones{.formulaType = 71, .needHeroPower = 20}, ore{.formulaType = 72};
  auto hero = Rented(20);
  hero.ProductionCheckIsBetter(&whetstones);
  // The hero has exactly the 20 energy the product needs, which is enough; 19.5 below is not.
  // Skill 1 leads to buff 11, whose subType 71 matches the formulaType, hence the weight of 0.25.
  EXPECT_TRUE(hero.canChose && hero.isBetter);
  EXPECT_DOUBLE_EQ(hero.weight, 0.25);
  hero = Rented(19.5);
  hero.ProductionCheckIsBetter(&whetstones);
  EXPECT_FALSE(hero.canChose);
  hero = Rented(50);
  hero.ProductionCheckIsBetter(&ore);
  // Buff 11 is meant for type 71 and this product has type 72, so plenty of energy does not make
  // the hero better suited.
  EXPECT_FALSE(hero.isBetter);
  hero.CreamHouseIsBetter();
  EXPECT_DOUBLE_EQ(hero.weight, 0.5);    // a breakthrough wakes no skill
  EXPECT_FALSE(Rented(50, 3).canChose);  // works elsewhere
  // Being at work in the very plot that is looked for is no obstacle.
  EXPECT_TRUE(Rented(50, 10).canChose);
}

TEST_F(HomeHeroes, TheMostTiredComeFirstToBed) {
  const auto weight = [](double energy) {
    auto hero = Rented(energy);
    hero.DormCheckIsBetter();
    return hero.weight;
  };
  // Even a fully rested hero has a weight, and it grows as energy falls: 97 comes before 98, and
  // 98 before 100.
  EXPECT_EQ(weight(100), 2);
  EXPECT_GT(weight(98), weight(100));
  EXPECT_GT(weight(97), weight(98));
}

TEST_F(HomeHeroes, TheLobbyTakesOnlyThoseWhoAreFit) {
  // A rate of 50 applied to the hero's maxEnergy of 100 puts the limit at 50. The limit itself is
  // enough, while 49.9 is refused.
  Given(TableConfig::homelandRentEnergyRate, 50);
  for (const auto& [energy, may] : {std::pair(49.9, false), {50.0, true}}) {
    auto hero = Rented(energy);
    hero.HomeLobbyIsBetter();
    EXPECT_EQ(hero.canChose, may) << energy;
  }
}
}
