/*
 * Manages a hero's skills and the two purses that pay for them: skillPoint, and skillPointAdd,
 * which comes from books read. Raise checks the limit of a skill, prices the levels in between and
 * spends the points. Unlearn does the reverse and finds the spent points by adding up the prices
 * of the present levels again. The handlers for resets and batches build on these two, then sync
 * the hero.
 */
#include "base/Cells.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/Skills.h"
#include "queries/TableHeroSkillBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableHeroPromote.h"
#include "tables/TableItem.h"

int sample::BookPoints(const msg::Hero& hero) {
  int points = 0;
  // The books are stored as text such as "7,2;", meaning two of item 7; if that is worth 5, they
  // give 10 points.
  for (const auto& [book, count] : Cells<int, int>(hero.skillEatBookInfo))
    points += count * text::ParseOr(FieldOr(tableItemDao.GetById(book), &TableItem::extendParams, ""), 0);
  return points;
}

namespace sample::heroSkills {
using SkillRef = msg::Ref<msg::Skill>;

static SkillRef SkillOf(msg::Hero& hero, int id) {
  if (const SkillRef known = Find(hero.skills, &msg::Skill::id, id)) return known;
  // An unknown skill is added to the hero, so asking has an effect; LevelOf only looks.
  return hero.skills.emplace_back(msg::Skill{.id = id});
}

static int LevelOf(const msg::Hero& hero, int id) {
  const SkillRef known = Find(hero.skills, &msg::Skill::id, id);
  return known ? known->level : 0;
}

// Of the levels up to this one. The first of a hero's own skills is free.
static const TableSkillLevelupCost& PriceOf(int skillId, int upTo, int from) {
  // This one sum is shared by all calls and overwritten by the next, so callers must copy it or
  // read it at once.
  static TableSkillLevelupCost sum;
  sum = {};
  const TableSkill* row = TableHeroSkillBlo::GetTableSkill(skillId);
  if (!row) throw Refusal{"There is no such skill"};
  // From 0 to level 3, a skill with step 1 pays for levels 2 and 3, others for 1, 2 and 3. If from
  // is already at upTo, the sum stays zero.
  for (int level = std::max(from, row->skillStep == 1 ? 1 : 0) + 1; level <= upTo; ++level) {
    const auto* price = TableHeroSkillBlo::GetTableLevelUpCost(level, row->skillCostType);
    sum.skillPoint += price ? price->skillPoint : 0;
    sum.levelUpCost += price ? price->levelUpCost : 0;
  }
  return sum;
}

static int SpentPoints(const msg::Hero& hero) {
  int points = 0;
  for (const auto& skill : hero.skills) points += PriceOf(skill->id, skill->level, 0).skillPoint;
  return points;
}

static void Unlearn(msg::Hero& hero) {
  // The total must be taken while the levels still stand. With 4 own points, 1 from books and 10
  // spent there are 15; if the books are worth 6, the split becomes 9 and 6.
  const int points = hero.skillPoint + hero.skillPointAdd + SpentPoints(hero);
  hero.skillPointAdd = BookPoints(hero);
  hero.skillPoint = points - hero.skillPointAdd;
  // What stays is a skill with step 1, put back to level 1, which costs no points, so the total
  // still holds.
  std::erase_if(hero.skills, [](const auto& skill) {
    return FieldOr(TableHeroSkillBlo::GetTableSkill(skill->id), &TableSkill::skillStep, 0) != 1;
  });
  for (const auto& skill : hero.skills) skill->level = 1;
}

// Whoever is promoted may learn more.
static int MostOf(const msg::Hero& hero, const TableSkill& skill) {
  const auto* grade =
      Find(tableHeroPromoteDao.GetByOneIndex(hero.heroId), &TableHeroPromote::promotionLevel, int{hero.promotionLevel});
  // Without a promotion, or for cost types above 3, the skill's own maximum holds.
  if (hero.promotionLevel < 1 || !grade || skill.skillCostType > 3) return skill.maxLevel;
  return skill.skillCostType == 3 ? grade->passiveSkillImprove : grade->positiveSkillImprove;
}

static void Raise(Player& me, msg::Hero& hero, int skillId, int level) {
  if (level > MostOf(hero, Needed(TableHeroSkillBlo::GetTableSkill(skillId))))
    throw Refusal{"This skill is at its best"};
  const SkillRef skill = SkillOf(hero, skillId);
  const TableSkillLevelupCost price = PriceOf(skillId, level, skill->level);
  if (hero.skillPoint + hero.skillPointAdd < price.skillPoint) throw Refusal{"Not enough skill points"};
  if (price.levelUpCost > 0) me.Take(Money(msg::ItemBaseType::COIN3, price.levelUpCost));
  // With 3 own points, 5 from books and a price of 4, own is 3 and the books give 1.
  const int own = std::min(hero.skillPoint, price.skillPoint);  // those of books are spent last
  hero.skillPoint -= own;
  hero.skillPointAdd -= price.skillPoint - own;
  skill->level = std::max(level, skill->level);
}

static void ServeSkills(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSActivateSkill& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    Raise(me, hero, asked.skillId, 1);
    me.Sync(hero);
    // The reply below carries only the skill, so the points left are pushed separately.
    server.Push(msg::SCSyncHeroInfo{
        {msg::HeroPropertyInfo{hero.guid,
                               {msg::HeroPropertyKeyValue{msg::HeroProperty::SKILLPOINT, hero.skillPoint},
                                msg::HeroPropertyKeyValue{msg::HeroProperty::SKILLPOINT_ADD, hero.skillPointAdd}}}}});
    return msg::SCActivateSkill{hero.guid, {SkillOf(hero, asked.skillId)}};
  });
  server.Answer([&](const msg::CSHeroSkillLevelUp& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    const SkillRef skill = SkillOf(hero, asked.skillId);
    // Zero or negative steps count as 1, and a step past the limit is refused by Raise, not cut
    // down.
    Raise(me, hero, skill->id, skill->level + std::clamp(asked.levelUpNum, 1, 100));
    me.Sync(hero);
    return msg::SCHeroSkillLevelUp{hero.guid, {skill}, hero.skillPoint, hero.skillPointAdd};
  });
  server.Answer([&](const msg::CSHeroSkillPutOnOrOff& asked) {
    me.HeroOf(asked.heroGuid).onSkillIds = asked.skillStr;
    return msg::SCHeroSkillPutOnOrOff{asked.heroGuid, asked.skillStr};
  });
  server.Answer([&](const msg::CSChangeSkillSwitch& asked) {
    const SkillRef skill = SkillOf(me.HeroOf(asked.heroGuid), asked.skillId);
    skill->switchType = 1 - skill->switchType;
    return msg::SCChangeSkillSwitch{asked.heroGuid, skill};
  });
}

static void ServePoints(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSHeroCostSkillPoint& asked) {
    return msg::SCHeroCostSkillPoint{.costSkillPoint = SpentPoints(me.HeroOf(asked.heroGuid))};
  });
  server.Answer([&](const msg::CSHeroSkillReset& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    me.Take(Item(214008));
    Unlearn(hero);
    hero.onSkillIds = "0,0,0,0,0";
    me.Sync(hero);
    return msg::SCHeroSkillReset{.heroGuid = hero.guid, .skills = hero.skills};
  });
  server.Answer([&](const msg::CSUseSkillBook& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    me.Take(Item(asked.itemId, asked.num));
    const int before = BookPoints(hero);
    std::map<int, int> read;
    for (const auto& [book, count] : Cells<int, int>(hero.skillEatBookInfo)) read[book] = count;
    read[asked.itemId] += asked.num;
    hero.skillEatBookInfo.clear();
    for (const auto& [book, count] : read) hero.skillEatBookInfo += fmt::format("{},{};", book, count);
    // Only the difference is added, since some earlier book points may be spent.
    hero.skillPointAdd += BookPoints(hero) - before;
    return msg::SCUseSkillBook{.heroGuid = hero.guid,
                               .skillPoint = hero.skillPoint,
                               .skillPointAdd = hero.skillPointAdd,
                               .skillEatBookInfo = hero.skillEatBookInfo};
  });
  server.Answer([&](const msg::CSHeroSkillBatchLevelUp& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    // This must be known before Unlearn lowers the levels.
    const bool forgets = std::ranges::any_of(
        asked.levelUps, [&](const auto& wanted) { return wanted->level < LevelOf(hero, wanted->skillId); });
    if (forgets && hero.level > TableConfig::RFreeResetSkillLevel) me.Take(Item(214008));
    // All points flow back first, so the wanted levels are paid from the whole sum in the order of
    // the request. Skills left out stay as Unlearn leaves them.
    Unlearn(hero);
    for (const auto& wanted : asked.levelUps)
      if (wanted->level > 0) Raise(me, hero, wanted->skillId, wanted->level);
    me.Sync(hero);
    return msg::SCHeroSkillBatchLevelUp{hero.guid, hero.skills, hero.skillPoint, hero.skillPointAdd};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& goods = server.Shared<Shop>().goods;
  // These two offers join the shop's shared goods and replace whatever stood under 120 and 121.
  goods[120] = {Money(msg::ItemBaseType::DIAMOND, 40), Item(250001)};
  goods[121] = {Money(msg::ItemBaseType::DIAMOND, 110), Item(250002)};
  ServeSkills(server);
  ServePoints(server);
}};
}
