/*
 * A chosen hero is put into a formation's fighting or assisting slot. SlotPick first checks the
 * choice, then takes a clone or the formation itself, finds the slot there, fills or clears it and
 * renumbers the line-up. AssistPick goes the same way without the checks and the renumbering, but
 * gives a newly filled slot a position. Nothing is announced or sent from here; callers do that
 * with the returned formation.
 */
#include "features/formations/picker/SlotPick.h"

#include "common/Formations.h"
#include "ui/GlobalLazyMessageManager.h"

// Always true, so that a check can show its tip and report the refusal in one return.
static bool Refuse(const char* tip) {
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(tip);
  return true;
}

static bool IsKinOfFighter(const FormationData& formation, const BattleHeroData& slot, const HeroData& hero) {
  Heroes others = formation.GetAllBattleHeros();
  // The hero in the pressed slot is about to be replaced and must not count; otherwise they could
  // not be swapped for another version of themselves.
  std::erase(others, slot.battleHero);
  return CommonMethod::HasSameSourceHero(others, hero);
}

static bool IsRefused(const SlotPick& pick, const BattleHeroData& slot, const HeroData& hero) {
  // The checks run in order and stop at the first refusal, so the player sees a single tip of
  // these two.
  const bool assists = Find(pick.formation->GetAllSubBattleHeros(), &HeroData::heroId, hero.heroId) != nullptr;
  if (pick.refusesAssistants && assists) return Refuse("heroIsSubBattleHero");
  if (pick.refusesKin && IsKinOfFighter(*pick.formation, slot, hero)) return Refuse("TrialStage_HasSameSourceHero");
  return CommonMethod::HeroQualityLimitCheck(*pick.formation, hero, pick.limitType, slot.battleHero,
                                             pick.mostUltraRare.value_or(CommonMethod::limitOfTable));
}

// Those who fight come first in the line-up, the first of them as captain.
static void LineUp(FormationData& formation) {
  // False sorts before true, so filled slots lead, by their old index. Heroes at indexes 2 and 0
  // beside an empty slot become 1 and 0, and the empty one gets emptySolt.
  std::ranges::stable_sort(formation.battleHeros, {},
                           [](const BattleSlot& slot) { return std::pair(!slot->battleHero, slot->soltIndex); });
  for (int place = 0; const auto& slot : formation.battleHeros) {
    slot->soltIndex = slot->battleHero ? place++ : BattleHeroData::emptySolt;
  }
}

static BattleSlot FirstFree(const FormationData& formation) {
  BattleSlot first;
  for (const auto& slot : formation.battleHeros) {
    // The list is in line-up order, not by position, so all slots are compared to find the lowest
    // free battlePos.
    if (!slot->battleHero && (!first || slot->battlePos < first->battlePos)) first = slot;
  }
  return first;
}

SlotPick::Formation SlotPick::Put(const Param& param, const Hero& hero) const {
  const auto pressed = param.heroData;
  if (!pressed || !formation || IsRefused(*this, *pressed, *hero)) return nullptr;
  const auto changed = isCopied ? formation->Clone() : formation;
  const bool isFirstFree = !pressed->battleHero && !staysInPlace;
  // The slot is looked up again in the changed formation, since the pressed one may belong to the
  // original. If the empty position 5 is pressed while 2 is free too, the hero goes to 2 unless
  // staysInPlace is set.
  const auto slot = isFirstFree ? FirstFree(*changed) : changed->GetHeroByBattlePos(pressed->battlePos);
  if (!slot) return changed;
  if (canLeave && pressed->GetHeroId() == hero->heroId) {
    slot->CleanHero();
  } else {
    slot->SetBattleHero(hero, 0);
  }
  LineUp(*changed);
  return changed;
}

// Prefers the wanted position, then the lowest free one; a negative wish means none. With three
// slots, 0 and 1 taken and -1 wanted, the loop rejects both and 2 is returned without a test.
static int FreeAssistPosition(const FormationData& formation, int wanted) {
  const auto isFree = [&](int pos) { return !Find(formation.subBattleHeros, &SubBattleHeroData::pos, pos); };
  if (wanted >= 0 && isFree(wanted)) return wanted;
  const int last = static_cast<int>(formation.subBattleHeros.size()) - 1;
  for (int pos = 0; pos < last; ++pos) {
    if (isFree(pos)) return pos;
  }
  return last;
}

SlotPick::Formation AssistPick::Put(const SlotPick::Param& param, const SlotPick::Hero& hero) const {
  const auto& pressed = param.subHeroData;
  if (!pressed || !formation) return nullptr;
  const auto changed = isCopied ? formation->Clone() : formation;
  const auto isEmpty = [](const SubBattleHeroData& slot) { return !slot.battleHero; };
  const bool wasFilled = pressed->battleHero != nullptr;
  // A filled slot is found by its position. For an empty one any empty slot will do, because it
  // gets its position below.
  const auto slot = wasFilled ? Find(changed->subBattleHeros, &SubBattleHeroData::pos, pressed->pos)
                              : Find(changed->subBattleHeros, isEmpty);
  if (!slot) return changed;
  if (wasFilled && canLeave && pressed->battleHero->heroId == hero->heroId) {
    slot->CleanHero();
    return changed;
  }
  // Must come before the hero is set, and only for a new assistant: one who replaces another keeps
  // that position.
  if (!wasFilled) slot->pos = FreeAssistPosition(*changed, param.pos);
  slot->SetBattleHero(hero);
  return changed;
}
