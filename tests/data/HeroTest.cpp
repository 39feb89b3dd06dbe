/*
 * Checks what the client makes of one hero: skills and slots, descriptions, experience, equipment,
 * properties, training and lookup. The fixture fills small tables, gives a player hero 7 and keeps
 * both the client's hero and a server message about it. Many tests alter that message, send it
 * whole with Tell and read the outcome from the hero, which stays the same object across pushes.
 * Changes to the message add up within a test, so a later push repeats what an earlier one set.
 */
#include <gmock/gmock.h>

#include "data/heroes/ExpItemData.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/pokedex/GroupData.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/player.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableHeroSkillBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableEquipRefineMaster.h"

using enum msg::HeroPropEnum;
using enum msg::SkillType;
using testing::ElementsAre;

namespace {
constexpr int first[] = {1}, fourth[] = {4};

struct HeroTest : Online {
  std::shared_ptr<HeroData> hero;
  using Training = msg::HeroNewTrainInfo;
  msg::Hero record{.guid = GuidOfHero(7),
                   .heroId = 7,
                   .level = 1,
                   .star = 1,
                   .newTrainInfos = {Training{.trainType = 1}, Training{.trainType = 2}, Training{.trainType = 3}}};

  void SetUp() override {
    Online::SetUp();
    GivenRows(tableHeroDao, {{.heroId = 7, .isHero = 1, .heroGroupId = 2, .quality = 3}, {.heroId = 8, .quality = 3}});
    // Skill 2 waits for skill 1, while passive skills 3 and 4 name the skill they strengthen.
    // Skill 9 has promotionSkill 1 and takes over once the record has awakeLevel 1. The rows must
    // be in place before GivenPlayer, since heroes are built from them.
    GivenRows(tableSkillDao,
              {{.skillId = 1, .heroId = 7, .skillType = normal_skill, .maxLevel = 12, .PropList = "1,100,10;2,-0.05,0"},
               {.skillId = 2, .heroId = 7, .skillType = ultimate_skill, .maxLevel = 5, .preSkillId = first},
               {.skillId = 3,
                .heroId = 7,
                .skillType = passive_skill,
                .effectSkillId = first,
                .costActionPoint = 2,
                .needSwitch = 1},
               {.skillId = 4, .heroId = 7, .skillType = passive_skill, .effectSkillId = fourth},  // strengthens itself
               {.skillId = 9, .heroId = 7, .skillType = normal_skill, .promotionSkill = 1}});
    // Level 4 has exp -1 and is the last one, so a hero can take 100 + 200 + 300 from the start of
    // level 1.
    GivenRows(tableHeroLevelDao, {{.id = 1, .level = 1, .exp = 100, .factor = 1},
                                  {.id = 2, .level = 2, .exp = 200, .factor = 3},
                                  {.id = 3, .level = 3, .exp = 300},
                                  {.id = 4, .level = 4, .exp = -1}});
    GivenPlayer({.level = 4, .heroes = {7}});
    hero = Role().GetHeroData(7);
  }
  void Tell() { Push(msg::SCSyncHero{.data = {record}}); }
};

msg::Item Piece(int64_t guid, int id, int refineLevel) {
  return {.itemId = id, .itemGuid = guid, .equip = msg::Equipment{.refineLevel = refineLevel, .identify = 1}};
}
}

TEST_F(HeroTest, SkillsUnlockAfterThoseBeforeThemAndAreStrengthenedByPassiveOnes) {
  // Skill 77 has no row in the table, and skills 1 and 3 must still be applied. Skill 1 at level 2
  // is too low to open skill 2; level 3 in the next push is enough.
  record.skills = {msg::Skill{.id = 1, .level = 2}, msg::Skill{.id = 3, .level = 1, .switchType = 1},
                   msg::Skill{.id = 77}};
  Tell();
  EXPECT_FALSE(hero->GetSkillById(2)->IsCanLevelUp());
  EXPECT_EQ(hero->GetSkillById(1)->GetSkillCostActionAdditionPoint(), 0);  // the passive one is switched off
  EXPECT_TRUE(hero->IsHaveEmptySkillOnSolt());
  int& isExtension = hero->GetSkillById(1)->dictData->isExtensionSkill;
  isExtension = 1;
  EXPECT_FALSE(hero->IsHaveEmptySkillOnSolt()) << "that one works without a place";
  // Put back so that the next "no empty place" result comes from skill 1 standing in a slot and
  // not from this flag.
  isExtension = 0;

  record.skills = {msg::Skill{.id = 1, .level = 3}, msg::Skill{.id = 3, .level = 1}};
  record.onSkillIds = "1,0,0,0,0";
  Tell();
  EXPECT_TRUE(hero->GetSkillById(2)->IsCanLevelUp());
  EXPECT_EQ(hero->GetSkillById(1)->GetSkillCostActionAdditionPoint(), 2);
  EXPECT_FALSE(hero->IsHaveEmptySkillOnSolt());

  const auto old = hero->GetSkillById(1);
  // The slot text still says "1,0,0,0,0", but awakening takes skill 1 away, so the old skill must
  // no longer count as equipped.
  record.awakeLevel = 1;
  Tell();
  EXPECT_THAT(Each(hero->skillInfo, &SkillData::skillId), ElementsAre(9));
  EXPECT_FALSE(old->IsEquiped());
  // The fixture's own pointer has to go before Clear, or it would keep the hero alive and the
  // orphaned skill would not be tested.
  hero = nullptr;
  Role().Clear();
  EXPECT_FALSE(old->Clone()->IsCanLevelUp());  // a page may keep a skill for longer than its hero lives
}

TEST_F(HeroTest, SlotsTakeWhatTheyCanOfTheirText) {
  // In the second text "x" is no number and 55 is no skill of this hero, so both become 0, and
  // whatever follows the fifth slot is dropped.
  for (const auto& [sent, held] :
       {std::pair("1,0,0,2,0", "1,0,0,2,0"), {"x,1,55,2,0,1,1", "0,1,0,2,0"}, {"", "0,0,0,0,0"}}) {
    record.onSkillIds = sent;
    Tell();
    EXPECT_EQ(hero->ParseSkillEquipInfo(), held);
  }
  hero->SetSkillEquipInfo("0,0,0,2,0");
  // Skill 2 fills the fourth slot, and the fifth does not count as free until the promotion level
  // is raised to 3.
  EXPECT_EQ(hero->GetEmptySolt(ultimate_skill), nullptr);
  hero->SetPromotionLevel(3);
  EXPECT_EQ(hero->GetEmptySolt(ultimate_skill)->GetIndex(), SkillOnData::_Ultimate_Skill_5);
}

TEST_F(HeroTest, DescriptionsShowTheNumbersOfTheLevel) {
  GivenRows(tableSkillLevelupDamageDao,
            {{.selectRuleMuti = -1, .damage10 = 1.1, .damageVal = 50, .damageValLevelup = 2.5}});
  GivenRows(tableBuffActiveDao, {{.buffId = 6, .buffParam2 = 0.25}});
  SkillData& skill = *hero->GetSkillById(1);
  // Values grow from level 1: 100 + 2 * 10 = 120 and 50 + 2 * 2.5 = 55 at level 3, while level 0
  // reads like level 1. Fractions are shown as percentages without their sign, so -0.05 gives 5. A
  // tag that has no value or is unknown leaves nothing behind, but "[]" and an unclosed bracket
  // stay as written.
  const std::tuple<int, const char*, const char*> cases[] = {
      {3, "Hits for [attributeval].", "Hits for 120."}, {0, "{attributeval}\\n[attributevalper1]%", "100\n5%"},
      {3, "[atkval] and [atkper]%", "55 and 110%"},     {31, "<[atkper]>", "<>"},
      {1, "[buffper2,6]/[buffper2,5]", "25/"},          {1, "a[unknown]b[]c[attributeval", "ab[]c[attributeval"}};
  for (const auto& [level, text, shown] : cases) {
    skill.SetLevel(level);
    skill.skillDesc = text;
    EXPECT_EQ(skill.GetSkillDesc(), shown);
  }
}

TEST_F(HeroTest, NoSampleSkillKeepsItsNumbersToItself) {
  GivenTables();
  for (const TableSkill* row : tableSkillDao) {
    const std::string told = SkillData(row->skillId, nullptr).GetSkillDesc();
    // A tag without a value vanishes, which would leave a blank right before the percent sign or
    // the full stop.
    EXPECT_FALSE(told.contains(" %") || told.contains(" .")) << row->skillId << ": " << told;
  }
}

TEST_F(HeroTest, PreviewsWhatExperienceWouldDo) {
  // Each case starts with 20 points in hand. Adding 180 at level 1 fills its 100 and leaves 100 of
  // the next 200, hence one level and 0.5. Limit 0 stops at a full bar after 80 points, and 9999
  // points are cut to 80 + 200 + 300 = 580. At level 4 nothing is used and the bar is full.
  const struct {
    int level;
    float exp;
    int limit, levels;
    float used, percent;
  } cases[] = {{1, 30, 3, 0, 30, 0.5f}, {1, 80, 3, 1, 80, 1},    {1, 180, 3, 1, 180, 0.5f}, {1, 280, 3, 2, 280, 0},
               {1, 999, 0, 0, 80, 1},   {1, 9999, 3, 3, 580, 1}, {4, 50, 0, 0, 0, 1}};
  for (const auto& each : cases) {
    hero->ExpChange(each.level, 20);
    // No case expects -1, so an output that was not written shows up as a failure.
    float used = -1, percent = -1;
    const int levels = hero->GetAddLevelByExp(each.exp, each.limit, used, percent);
    EXPECT_EQ(std::tuple(levels, used, percent), std::tuple(each.levels, each.used, each.percent)) << each.exp;
  }
  EXPECT_EQ(hero->GetAllExpCanAdd(), 0);
  hero->ExpChange(1, 20);
  EXPECT_EQ(hero->GetAllExpCanAdd(), 580);

  GivenRows(tableHeroStarGrowthDao, {{.heroId = 7, .starNum = 1, .atk = 5}});
  EXPECT_EQ(hero->GetDeltaProperty(atk, 1), 0);  // the morale is not known yet
  Push(msg::SCMoraleSyncData{.data = msg::MoraleData{.maxMorale = 100, .proDecr = 50}});
  EXPECT_EQ(hero->GetDeltaProperty(atk, 1), 5);
  EXPECT_EQ(hero->GetDeltaProperty(cri, 1), 0);
}

TEST_F(HeroTest, AFullSetOfEquipmentGivesTheBonusOfItsLeastRefinedPiece) {
  GivenRows(tableEquipmentDao, {{.equipId = 1, .equipPosition = 1, .equipQuality = 2, .suitId = 5},
                                {.equipId = 2, .equipPosition = 2, .equipQuality = 1}});
  // The rows are deliberately out of order: the highest refineLevel reached must win, not the last
  // row that fits.
  GivenRows(tableEquipRefineMasterDao, {{.id = 1, .refineLevel = 10, .isHeroEquip = 2},
                                        {.id = 2, .refineLevel = 15, .isHeroEquip = 2},
                                        {.id = 3, .refineLevel = 5, .isHeroEquip = 2},
                                        {.id = 4, .refineLevel = 5, .isHeroEquip = 1}});
  // The least refined of the first four pieces has 12, which reaches 10 but not 15, so row 1
  // applies. Were the fifth piece counted, its 0 would reach no row.
  record.equips = {Piece(1, 1, 12), Piece(2, 1, 15), Piece(3, 1, 20), Piece(4, 1, 12), Piece(5, 1, 0)};
  Tell();
  EXPECT_EQ(hero->GetRefineMasterActiveId(), 1);
  EXPECT_EQ(hero->GetEquip(5), nullptr);

  // The piece with guid 4 turns into one of quality 1. The set then follows the rows with
  // isHeroEquip 1, where 12 reaches the 5 of row 4, and suit 5 is down to three pieces.
  hero->UpdateEquip(Piece(4, 2, 12));
  EXPECT_EQ(hero->GetRefineMasterActiveId(), 4);
  EXPECT_EQ(hero->GetEquip(1)->GetActiveSuitCount(), 3);
  EXPECT_EQ(Role().GetAllEquipsByType(1, true).size(), 3u);
  EXPECT_EQ(Role().GetEquipByGuid(4, true), hero->GetEquipByType(2));

  ExpectError("id:99");
  record.equips = {Piece(1, 99, 0)};  // one that this client's tables do not know
  record.skillPoint = 8;
  Tell();
  EXPECT_EQ(std::pair(hero->GetRefineMasterActiveId(), hero->skillPoint), std::pair(0, 8));
}

TEST_F(HeroTest, ScoresAndPropertiesAreReckonedIntoEachOther) {
  // 1648 points of score make one point of cri: 3296 adds 2 to the 10 here, and below a cri of 2
  // adds 3296 to a score of 100.
  hero->UpdateProps({msg::PropValue{cri, 10}, msg::PropValue{criScore, 3296}});
  EXPECT_EQ(hero->GetTransPropNum(cri), 12);
  EXPECT_EQ(hero->GetFightPower(), PowerOfHero(7));  // a list changes only what it names

  EquipData equip;
  // The hit points exceed 32 bits. Fire alone is enough for the question about whole, but not for
  // antiwhole.
  equip.mainProps = {msg::PropValue{criScore, 100}, msg::PropValue{fire, 1}, msg::PropValue{maxHp, 3e9}};
  equip.rareProps = {msg::PropValue{cri, 2}};
  EXPECT_EQ(equip.GetTransPropNum(criScore), 3396);
  EXPECT_EQ(equip.GetPropValue(maxHp), 3'000'000'000);
  EXPECT_TRUE(equip.IsHaveProp(whole) && !equip.IsHaveProp(antiwhole));
}

TEST_F(HeroTest, TrainingKeepsCompletedLevelsAndStaysWithinItsTracks) {
  using enum NewHeroTrainType;
  const int full = TableConfig::hero_train_strength_max_progress, top = TableConfig::hero_train_spring_max_progress;
  record.newTrainInfos[0] = Training{1, {full, full, full - 1}, 2, 7};
  Tell();
  // Levels 0 and 4 lie outside the three of the track and level 1 is already complete, so none of
  // these calls may change a number.
  for (const int level : {0, 1, 4}) hero->UpdataTrainData(Attack, NewHeroTrainPageType::Strengthen, level, -5);
  EXPECT_THAT(*hero->GetStrengthenDataByType(Attack), ElementsAre(full, full, full - 1));
  EXPECT_EQ(hero->GetCurStrengthenDataByType(Attack).CurLevel, 3);
  // With three levels the list has three entries: level 1 complete, level 2 at the 7 that was
  // sent, level 3 untouched.
  Given(TableConfig::hero_train_spring_max_level, 3);
  EXPECT_THAT(*hero->GetSpringDataByType(Attack), ElementsAre(top, 7, 0));

  // The first record of a kind wins, so Attack keeps 2, and HP, now without a record, reports -1.
  record.newTrainInfos[1] = Training{.trainType = 1};  // a kind sent twice
  Tell();
  EXPECT_EQ(std::pair(hero->GetCurSpringTrainLevelByType(Attack), hero->GetCurSpringTrainLevelByType(HP)),
            std::pair(2, -1));
}

TEST_F(HeroTest, AHeroIsFoundByItsPresentGuidAndListsThatWereHandedOutStay) {
  const auto before = Role().GetAllHaveHerosDatas();
  EXPECT_TRUE(before == Role().GetAllHaveHerosDatas());
  // The first push gives hero 7 a new guid, under which alone it may be found; the second brings
  // in hero 8. The list taken earlier still holds one hero.
  record.guid = 5;
  Tell();
  record.heroId = record.guid = 8;
  Tell();
  EXPECT_EQ(Role().GetHeroDataByGuid(GuidOfHero(7)), nullptr);
  EXPECT_EQ(Role().GetHeroDataByGuid(5), hero);
  EXPECT_EQ(std::pair(before.size(), Role().GetAllHaveHerosDatas().size()), std::pair(1uz, 2uz));
}

TEST_F(HeroTest, GroupKeysAndExperienceItems) {
  TableHeroGroup crew{.heroGroupId = 2};
  const GroupData group{.groupInfo = &crew}, quality{PokedexGroupTag::kQuality, &crew, 3};
  EXPECT_TRUE(group.isGroup(7) && quality.isGroup(7) && group.isGroup(group));
  // Hero 8 has quality 3 as well, but its row has neither isHero nor a group. The two groups share
  // the crew row and still differ by tag and quality.
  EXPECT_FALSE(group.isGroup(8) || quality.isGroup(8) || quality.isGroup(99) || group.isGroup(quality));

  std::vector<ExpItemData> items{{{}, 100, 0, 0, 0, 0}, {{}, 500, 0, 1, 0, 0}, {{}, 300, 0, 2, 0, 0}};
  SortBy(items, &ExpItemData::CompareTo);
  EXPECT_THAT(Each(items, &ExpItemData::ExpValue), ElementsAre(500, 300, 100));
}
