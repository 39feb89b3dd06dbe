#include "base/Cells.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Rows.h"
#include "protocol/equipment.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/URHeroIntensifyBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableHeroAwakeOpen.h"

namespace sample::heroes {
static std::vector<msg::Ref<msg::PropValue>> Gains(const TableURHeroIntensify* step) {
  std::vector<msg::Ref<msg::PropValue>> gains;
  for (const auto& [property, value] : Cells<int, double>(step ? step->propNum : ""))
    gains.push_back(msg::PropValue{.propId = property, .propValue = value});
  return gains;
}

static msg::URHeroIntensifyUnitItem StateOf(const msg::Hero& hero) {
  return {.heroGuid = hero.guid, .star = hero.star, .phase = hero.urPhase};
}

static auto GainsOf(const msg::Hero& hero) {
  return Gains(URHeroIntensifyBlo::GetURHeroIntensify(hero.heroId, hero.star, hero.urPhase));
}

static void ServeLegends(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSGetURHeroIntensifyInfo& asked) {
    const msg::Hero& hero = me.HeroOf(asked.heroGuid);
    return msg::SCGetURHeroIntensifyInfo{StateOf(hero), GainsOf(hero)};
  });
  server.Answer([&](const msg::CSURHeroIntensifyUpgrade& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    auto* step = URHeroIntensifyBlo::GetURHeroIntensify(hero.heroId, hero.star, hero.urPhase);
    if (!step || step->isMaxLv == 1) throw Refusal{"This hero has all its stars"};
    me.Take(CommonMethod::ParseItemBase(step->itemCost));
    me.Take(CommonMethod::ParseItemBase(step->coinCost));
    const auto* next = &Needed(URHeroIntensifyBlo::GetNextStarAndPhase(step));
    hero.star = next->star;
    hero.urPhase = next->phase;
    me.Sync(hero);
    return msg::SCURHeroIntensifyUpgrade{StateOf(hero), GainsOf(hero)};
  });
}

static void ServeAwakening(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSHeroAwake& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    const auto* first = HeroAwakeBlo::GetHeroAwakeOpenByOneIndex(hero.heroId);
    const auto* next = HeroAwakeBlo::GetHeroAwakeOnLevel(hero.heroId, hero.awakeLevel + 1);
    if (!first || !next) throw Refusal{"This hero cannot awaken further"};
    me.Take(CommonMethod::ParseItemBase(hero.awakeLevel == 0 ? first->cost : next->cost));
    for (const TableSkill* skill : TableHeroSkillBlo::GetAllTableSkillByHeroIdAndPromotion(hero.heroId, true)) {
      const bool isGift = skill->skillId == next->skillId || skill->isRelationSkill > 0;
      if (isGift && !Find(hero.skills, &msg::Skill::id, skill->skillId))
        hero.skills.push_back(msg::Skill{.id = skill->skillId, .level = 1});
    }
    if (++hero.awakeLevel > 1) me.Sync(hero);  // the first time the client asks for the whole hero by itself
    return msg::SCHeroAwake{.heroGuid = hero.guid, .awakeLevel = hero.awakeLevel};
  });
  server.Answer([&](const msg::CSHeroAwakeSwitch& asked) {
    const msg::Hero& hero = me.HeroOf(asked.heroGuid);
    me.Sync(hero);
    return msg::SCHeroAwakeSwitch{hero};
  });
  server.Answer([&](const msg::CSSwitchHeroEffect& asked) {
    me.HeroOf(asked.heroGuid).heroEffectType = asked.effectType;
    return msg::SCSwitchHeroEffect{.heroGuid = asked.heroGuid, .effectType = asked.effectType};
  });
}

static void ServePlaces(GameServer& server) {
  auto& formations = server.Shared<msg::SCGetFormationInfo>();
  const auto exchange = [&](auto member, int from, int to) {
    const auto formation = At(formations.formationInfoList, formations.currentformationInfoIndex);
    if (!formation) return;
    auto& items = (*formation).*member;
    if (At(items, from) && At(items, to)) std::swap(items[from], items[to]);
  };
  server.Answer([=](const msg::CSExchangeFormationPos& asked) {
    exchange(&msg::PlayerFormation::formationItems, asked.curPos, asked.targetPos);
    return msg::SCExchangeFormationPos{asked.curPos, asked.targetPos};
  });
  server.Answer([=](const msg::CSExchangeAssistPos& asked) {
    exchange(&msg::PlayerFormation::assistFormationItems, asked.curPos, asked.targetPos);
    return msg::SCExchangeAssistPos{asked.curPos, asked.targetPos};
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeLegends(server);
  ServeAwakening(server);
  ServePlaces(server);
}};
}
