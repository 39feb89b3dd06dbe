#include <gmock/gmock.h>

#include "base/Clock.h"
#include "data/player/DrugsData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Honours.h"
#include "local_servers/state/Spells.h"
#include "local_servers/state/Team.h"
#include "protocol/collection.h"
#include "protocol/fashion.h"
#include "protocol/system.h"
#include "protocol/union_buildings.h"

using enum msg::ItemBaseType;

namespace {
constexpr int soup = 216003, grog = 213003, luckyHour = 215007, kingOfTheReef = 2;

struct StrengthTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  sample::Player& Captain() { return sample::PlayerOf(server); }
  double Might() { return sample::OwnSide(server).waves[0].front().might; }
  template <msg::Type Request>
  bool IsDone(const Request& request) {
    const auto reply = Ask(request);
    Frames(2);
    return reply.Done() && bool(reply.Take());
  }
};

TEST_F(StrengthTest, WhoeverPromisesStrengthGivesIt) {
  const int64_t ship = Captain().ships.front()->guid;
  const std::string hero = fmt::format("{}", Captain().heroes[1]->guid);
  const int skill = Captain().heroes[1]->skills.front()->id;
  const std::pair<const char*, std::function<bool()>> promises[] = {
      {"a refit", [&] { return IsDone(msg::CSShipReform{ship}); }},
      {"a ship's points", [&] { return IsDone(msg::CSChangeShipPropPoint{.guid = ship, .propType = 1}); }},
      {"an outfit", [&] { return IsDone(msg::CSEquipHeroFashion{.fashionId = 1110012}); }},
      {"the catalogue", [&] { return IsDone(msg::CSGetAllUnitAchievementRewards{}); }},
      {"its ladder", [&] { return IsDone(msg::CSGetActiveValueReward{.dexType = 1}); }},
      {"the collection", [&] { return IsDone(msg::CSGetUnitReward{.unitType = 1100, .unitId = 111001}); }},
      {"a chapter of it", [&] { return IsDone(msg::CSActivateChapter{1}); }},
      {"the manor's training room", [&] { return IsDone(msg::CSUpgradeUnionTrainRoomSkill{.skillId = 1}); }},
      {"a title", [&] { return server.Shared<sample::Honours>().grant(kingOfTheReef), Frames(2), true; }},
      {"a layout", [&] { return IsDone(msg::CSFormationUplevel{1, {sample::Item(216102, 20)}}); }},
      {"a skill", [&] { return IsDone(msg::CSHeroSkillLevelUp{Captain().heroes[1]->guid, skill, 1}); }},
      {"soup", [&] { return IsDone(msg::CSUseItem{.itemId = soup, .count = 1}); }},
      {"grog", [&] { return IsDone(msg::CSUseItem{.itemId = grog, .count = 1, .commonParams = {hero}}); }},
  };
  Captain().Give({sample::Item(211002, 50), sample::Item(223042, 50)});
  server.Shared<sample::Spells>().buffs.clear();
  Captain().SyncStrength();
  for (const auto& [what, happens] : promises) {
    const int64_t before = Captain().info.fightPower;
    EXPECT_TRUE(happens()) << what;
    EXPECT_GT(Captain().info.fightPower, before) << what;
    EXPECT_EQ(Role().GetFightPower(), Captain().info.fightPower) << what << ": as the client shows it";
  }
}

TEST_F(StrengthTest, AMasterOfSoulsIsStrongerThanTheirCards) {
  constexpr int otherColour = 502;
  msg::Hero hero = *Captain().heroes.front();  // wears one colour
  const auto power = Captain().PowerOf(hero);
  auto& last = hero.inlaySoulCards.back();
  last = msg::SoulCardInfo{.soulCardId = otherColour, .propValue = last->propValue};
  EXPECT_LT(Captain().PowerOf(hero), power);
}

TEST_F(StrengthTest, AHeroIsAsStrongInATeamAsInTheCrew) {
  ASSERT_TRUE(IsDone(msg::CSCreateTeam{.targetId = 1}));
  auto& hero = *Captain().heroes[2];
  ASSERT_TRUE(IsDone(msg::CSChangeTeamHero{hero.guid}));
  ASSERT_TRUE(IsDone(msg::CSChangeTeamHeroEquipment{hero.heroId}));
  const auto brought = [this] { return sample::CurrentTeam(server)->members.front()->heroInfo; };
  EXPECT_EQ(brought()->fightValue, Captain().PowerOf(hero));
  EXPECT_EQ(sample::SideOf(server, *sample::CurrentTeam(server)).waves[0][0].might,
            sample::MightOf(Captain().PowerOf(hero), hero.level));
  Captain().heroes[1]->equips.clear();
  ASSERT_TRUE(IsDone(msg::CSChangeTeamHeroEquipment{Captain().heroes[1]->heroId}));
  EXPECT_LT(brought()->fightValue, Captain().PowerOf(hero)) << "without equipment";
}

TEST_F(StrengthTest, CountsInTheNextFight) {
  const double before = Might();
  ASSERT_TRUE(IsDone(msg::CSShipReform{Captain().ships.front()->guid}));
  EXPECT_GT(Might(), before);
  sample::Referee weak({1, "", {{{.heroId = 111001}}}}, {2, "", {{{.heroId = 111001}}}}, 7);
  sample::Referee strong({1, "", {{{.heroId = 111001, .might = 2}}}}, {2, "", {{{.heroId = 111001}}}}, 7);
  weak.FightToTheEnd();
  strong.FightToTheEnd();
  EXPECT_EQ(strong.Winner(), 0);
  EXPECT_LT(strong.Round(), weak.Round());
}

TEST_F(StrengthTest, FourPiecesRefinedFarEnoughMakeEachOtherBetter) {
  msg::Hero hero = sample::Hero(111001, 40);
  hero.equips.clear();
  for (const int piece : {410001, 420001, 430001, 440001}) hero.equips.push_back(sample::Stack(piece, 1, piece));
  const auto powerAt = [&](int refined) {
    for (const auto& worn : hero.equips) worn->equip->refineLevel = refined;
    return sample::Power(hero);
  };
  EXPECT_EQ(powerAt(2), powerAt(0));
  EXPECT_GT(powerAt(12), powerAt(2));
}

TEST_F(StrengthTest, WhatIsDrunkIsUsedUpInFightsAndEnds) {
  auto& spells = server.Shared<sample::Spells>();
  spells.buffs.clear();
  const std::string hero = fmt::format("{}", Captain().heroes[0]->guid);
  ASSERT_TRUE(IsDone(msg::CSUseItem{.itemId = grog, .count = 1, .commonParams = {hero}}));
  ASSERT_TRUE(IsDone(msg::CSUseItem{.itemId = soup, .count = 1}));
  const auto told = [] { return Data<DrugsData>().buffs; };
  ASSERT_EQ(told().size(), 2u);
  EXPECT_EQ(told()[0]->leftTimes, 10);
  spells.NoteFight();
  Frames(1);
  EXPECT_EQ(told()[0]->leftTimes, 9);
  for (int fight = 0; fight < 9; ++fight) spells.NoteFight();
  Frames(1);
  ASSERT_EQ(told().size(), 1u);
  EXPECT_EQ(told()[0]->itemId, soup);
}

TEST_F(StrengthTest, ALuckyHourDoublesAndASecondOneGoesOn) {
  constexpr int64_t minute = 60'000, noon = 1'800'014'400'000;
  TheClock().Drive(noon);
  const auto earned = [&] { return +sample::Sweep(server, {}).heroShouldAddExp; };
  EXPECT_EQ(earned(), 120);
  for (int hour = 0; hour < 2; ++hour) ASSERT_TRUE(IsDone(msg::CSUseItem{.itemId = luckyHour, .count = 1}));
  EXPECT_EQ(Me().expMag, 2);
  EXPECT_NEAR(static_cast<double>(Me().expMagEndTime), static_cast<double>(noon + 120 * minute), 1000);
  TheClock().Drive(noon + 119 * minute);
  EXPECT_EQ(earned(), 240);
  TheClock().Drive(noon + 121 * minute);
  EXPECT_EQ(earned(), 120);
}

TEST_F(StrengthTest, AnOutfitIsPaidForOnce) {
  constexpr int owned = 1120012, beret = 221002, blues = 1120013;
  EXPECT_FALSE(IsDone(msg::CSUnlockFashion{.fashionId = owned}));
  const int64_t before = Captain().Count(sample::Item(beret));
  EXPECT_TRUE(IsDone(msg::CSUnlockFashion{.fashionId = blues}));
  EXPECT_FALSE(IsDone(msg::CSUnlockFashion{.fashionId = blues}));
  EXPECT_EQ(Captain().Count(sample::Item(beret)), before - 1);
}
}
