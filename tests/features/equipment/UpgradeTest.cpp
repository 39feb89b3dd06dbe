/*
 * Checks the rules of upgrading without opening the upgrade page: how far one tap may lead, what
 * it costs, which promotion a level brings, and what is asked before a hero is reset. The fixture
 * fills the level table with a few rows, and each test adds the player it needs. The results
 * therefore follow from these rows and from the purse, and changing a cost or a level here changes
 * the expected numbers below.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "features/equipment/upgrade/EquipUpgradeOneKeyUtility.h"
#include "features/equipment/upgrade/EquipUpgradeUtility.h"
#include "features/equipment/upgrade/ExpReturnCheck.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipLevelUpdate.h"
#include "tables/TableHeroAssist.h"
#include "tables/TableText.h"

namespace {
using testing::ElementsAre;
using testing::Pair;
using namespace EquipUpgradeOneKeyUtility;

struct EquipmentLevels : Paged {
  void SetUp() override {
    Paged::SetUp();
    // Costs are lists of type, id and number. Rows of update type 1 are the levels and the one of
    // type 2 is a promotion. It shares level 12 with an ordinary row and stands among them, so a
    // lookup that ignored the type would mix the two.
    GivenRows(tableEquipLevelUpdateDao, {{.id = 1, .updateType = 1, .level = 11, .weaponCosts = "5,0,200"},
                                         {.id = 9, .updateType = 2, .level = 12, .weaponProps = "1,100;3,0.05"},
                                         {.id = 2, .updateType = 1, .level = 12, .weaponCosts = "5,0,200"},
                                         {.id = 3, .updateType = 1, .level = 13, .weaponCosts = "1001,7,2;5,0,200"},
                                         {.id = 4, .updateType = 1, .level = 14, .weaponCosts = "5,0,200"},
                                         {.id = 5, .updateType = 1, .level = 15, .weaponCosts = "5,0,200"}});
  }
  static EquipData Sword(int level) {
    EquipData sword;
    sword.equipType = msg::EquipType::weapon;
    sword.equipLevel = level;
    return sword;
  }
};

TEST_F(EquipmentLevels, OneStepLeadsAsFarAsThePurseAndTheWearerAllow) {
  GivenPlayer({.level = 60, .heroes = {101}, .gold = 500, .money = 300});
  EquipData sword = Sword(10);
  // Gold and money are spent together: 500 + 300 = 800 pays for four levels at 200, from 10 to 14,
  // and a fifth would need 1000.
  EXPECT_EQ(GetOneKeyAimLevel(sword), 14);  // materials that the next level does not take hold nobody back
  EXPECT_EQ(GetOneKeyCostMoney(sword), 800);
  sword.owner = *Role().GetHeroData(101);
  sword.owner->level = 12;
  EXPECT_EQ(GetOneKeyAimLevel(sword), 12);
  // The sword is already as high as its wearer, so there is no step to take: the aim is -1 and the
  // cost 0.
  sword.owner->level = 10;
  EXPECT_EQ(GetOneKeyAimLevel(sword), -1);
  EXPECT_EQ(GetOneKeyCostMoney(sword), 0);
  // Level 15 is the last row of the table, so nothing comes after it.
  EXPECT_EQ(GetOneKeyAimLevel(Sword(15)), -1);
}

TEST_F(EquipmentLevels, PromotionsAreAnotherLadder) {
  using namespace EquipUpgradeUtility;
  EXPECT_THAT(GetPromotePropDicByLevel(12, msg::EquipType::weapon), ElementsAre(Pair(1, 100), Pair(3, 0.05)));
  // Level 11 has a row, but only an ordinary one.
  EXPECT_TRUE(GetPromotePropDicByLevel(11, msg::EquipType::weapon).empty());
  // Level 0 has no text at all, so the joined string is just that of level 3.
  EXPECT_EQ(GetPromoteLevelString(0) + GetPromoteLevelString(3), "+3");
}

TEST_F(EquipmentLevels, AHeroIsNotResetBeforeAllWasAsked) {
  GivenRows(tableTextDao, {"ResetInFormation|Fights", "ResetInSubFormation|Helps", "ResetHaveEquipments|Wears",
                           "ResetLvAsk|{0} {1} {2}", "Tip|Tip", "itemBaseCoinType2|Diamonds"});
  Given(TableConfig::HeroResetExpSuperCost, "2,0,50");
  Given(TableConfig::HeroResetExpSuperRate, 80);
  GivenPlayer({.heroes = {101}});
  bool isReset = false;
  ExpReturnCheck::StartCheck(*Role().GetHeroData(101), [&] { isReset = true; });
  Frames(2);
  EXPECT_THAT(Texts(), testing::Contains("Fights"));
  // Each BtnOK answers one question, and the frames after it let the next one open. The callback
  // has to wait for the last answer.
  Press("BtnOK");
  Frames(2);
  EXPECT_FALSE(isReset);
  Press("BtnOK");
  Frames(2);
  EXPECT_TRUE(isReset);

  GivenRows(tableHeroAssistDao, {{.id = 1, .heroId = 101, .unlockCondition = "1:1"}});
  auto helped = std::make_shared<FormationData>(9, FormationData::DEFAULT_ARRAY_ID);
  // The hero now helps in a line-up placed before the one he fights in, so that question has to
  // come first. The wording of the last question is left open.
  helped->GetSubBattleHeros().at(0)->SetBattleHero(Role().GetHeroData(101));
  Role().battleFormations.insert(Role().battleFormations.begin(), helped);
  EXPECT_THAT(ExpReturnCheck::QuestionsOf(*Role().GetHeroData(101)), ElementsAre("Helps", "Fights", testing::_))
      << "in the order of the line-ups";
}
}
