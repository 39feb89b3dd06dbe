/*
 * Lent heroes are offered and placed here, in the tower's formation or in one of the player's own,
 * whichever the parameters point to. Candidates and IsPlaced both look at what each slot shows;
 * Choose tests the choice and then builds the whole list of lent heroes by position. The slots are
 * only read: the new list goes to CommonMethod::SetDemoFormtion, and a refusal ends with false
 * before that.
 */
#include "features/formations/picker/DemoPick.h"

#include "base/Numbers.h"
#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/CrawTowerFormationData.h"
#include "ui/GlobalLazyMessageManager.h"

static bool IsForTower(const DemoPick::Param& param) { return param.curType == SwitchType::CrawlTower; }

static std::shared_ptr<FormationData> DemoFormation(const DemoPick::Param& param) {
  return IsForTower(param) ? CrawTowerFormationData::Instance().CurrentDefineFormation
                           : Role().GetFormationDataById(param.curFormationId);
}

// Null means either that there is no formation or that no slot shows this hero; callers treat both
// as not placed.
static BattleSlot SlotShowing(const DemoPick::Param& param, int heroId) {
  const auto formation = DemoFormation(param);
  if (!formation) return nullptr;
  return Find(formation->battleHeros, [=](const BattleHeroData& slot) {
    const auto shown = slot.GetBattleHeroWithDemo();
    return shown && shown->heroId == heroId;
  });
}

bool DemoPick::IsPlaced(const Param& param, const HeroData& hero) { return SlotShowing(param, hero.heroId) != nullptr; }

Heroes DemoPick::Candidates(const Param& param) {
  Heroes heroes = All(Role().GetDemoHeroList(), [&](const HeroData& hero) {
    const auto slot = SlotShowing(param, hero.heroId);
    // A hero shown in another slot is left out, but the one in the pressed slot stays, so that
    // choosing them again can take them out.
    return !slot || (param.heroData && slot->battlePos == param.heroData->battlePos);
  });
  SortBy(heroes, [](const auto& hero) { return hero->demoEndTime; });
  return heroes;
}

static const char* ReasonAgainst(const DemoPick::Param& param, const FormationData& formation, const HeroData& hero) {
  if (!hero.IsValidDemoHero()) return "demoHeroInvalid";
  if (!IsForTower(param)) return nullptr;
  // Reads param.heroData untested, so Choose has to rule out null before it asks for a reason.
  if (!param.heroData->battleHero) return "emptyDemoHeroFormationLimit";
  return formation.curArrayId == CrawTowerFormationData::Instance().CurOnFightArray ? nullptr
                                                                                    : "crawFormationNoFightState";
}

bool DemoPick::Choose(const Param& param, const PickerMode::Hero& hero) {
  const auto formation = DemoFormation(param);
  if (!formation || !param.heroData) return false;
  if (const char* reason = ReasonAgainst(param, *formation, *hero)) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(reason);
    return false;
  }
  // Someone who leaves adds nobody to the line-up, so the quality limit is skipped for them.
  const bool leaves = IsPlaced(param, *hero);
  if (!leaves && CommonMethod::HeroQualityLimitCheck(*formation, *hero, msg::CommonFormationType::CURRENT_FORMATION,
                                                     param.heroData->battleHero))
    return false;

  std::vector<msg::Ref<msg::DemoHeroPos>> placed;
  for (const auto& slot : formation->battleHeros) {
    const bool isPressed = slot->battlePos == param.heroData->battlePos;
    // The pressed slot takes the new hero, other slots keep whom they have, and 0 stands for
    // nobody lent. With 7 lent at position 1 and 9 at position 2, pressing 1 and choosing 8 gives
    // 8 and 9; choosing 7 again gives only 9 at position 2.
    const int lent = !leaves && isPressed ? hero->heroId : slot->IsHaveDemoHero() ? slot->demoHeroData->heroId : 0;
    if (lent > 0 && !(leaves && lent == hero->heroId))
      placed.push_back(msg::DemoHeroPos{.heroId = lent, .pos = slot->battlePos});
  }
  CommonMethod::SetDemoFormtion(formation->curArrayId, formation->formationId, std::move(placed), IsForTower(param));
  return true;
}
