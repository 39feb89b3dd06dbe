/*
 * Takes the server's records of one cast apart and assigns them to a delay, a release or the end
 * of the skill. Build runs once for each package: it picks the targets, sorts the records into
 * buff deals, property changes by unit and others, and divides the changes over the releases. Each
 * release then gets a package with its hit effects and, if it counts as a hit, its shares. What no
 * earlier step has claimed falls to the last release or to the end lists. Later calls find a
 * package again by the address of its release.
 */
#include "battle/packages/AttackPackage.h"

#include "assets/load_events/GameObjectInfoLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleViewManager.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/exports/FightSkillExport.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/Selector.h"
#include "protocol/battle.h"
#include "queries/TableBuffBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableSailorSkillRelease.h"

namespace {
using AreaRule = TableSelectRuleMutiEnum;

// Rules without a shape: the server's records tell whom they picked.
struct ServersChoice {
  AreaRule rule;
  // The search for targets stops once this many have been taken. It is an upper bound, as the
  // records may name fewer.
  size_t limit;
  // Passes over records aimed at the caster, which would otherwise use up the limit.
  bool excludesCaster;
};
constexpr ServersChoice serversChoices[] = {
    {AreaRule::WithRandomOne, 2, false},
    {AreaRule::WithRandomTwo, 3, false},
    {AreaRule::RandomOne, 1, false},
    {AreaRule::SelfRandomOne, 1, false},
    {AreaRule::SelfRandomOneExcept, 1, true},
    {AreaRule::SelfMinHpExcept, 1, true},
    {AreaRule::SelfMinPerhpExcept, 1, true},
    {AreaRule::SelfMinHp, 1, true},
    {AreaRule::SelfMinPerhp, 1, true},
    {AreaRule::MinHp, 1, true},
    {AreaRule::MinPerHp, 1, true},
};

// Empty where the battle has no such unit, so callers test the result before they use it.
BattleHero* UnitNamed(_SingleHero name) { return CurrentBattle()->GetBattleHeroByCampAndGuid(name); }
_SingleHero NameOf(const BattleHero& unit) { return {unit.uid, unit.camp}; }

// Requests the materials and particles of a buff while the records are still being sorted, before
// anything is shown. Empty names and ids below 1 mean that there is nothing to load.
void PreloadBuff(int buffId) {
  const auto* view = TableBuffBlo::GetTableBuffViewByBuffId(buffId);
  if (!view) return;
  auto& manager = BattleViewManager::Instance();
  for (const auto name : view->MaterialTransInfo) {
    if (name.empty()) continue;
    manager.loadEventManager->SendEvent<GameObjectInfoLoadEvent>(fmt::format("MaterialTrans/{}", name));
  }
  // The two single ids are put in an array so that the loop below can treat them like the lists.
  const int single[] = {view->ChangeHitParticleId, view->DiceNumBuffParticle};
  for (const auto ids : {view->BuffParticle, view->GroupBuffParticleId, std::span<const int>(single)}) {
    for (const int id : ids) {
      if (id >= 1) manager.LoadParticle(id);
    }
  }
}

// Joins the sounds of the skill's row with the cries of the unit's model. The model worn at the
// moment decides which cries are used, and the actor's default model stands in where none is worn.
// A unit without an actor gets the row's sounds alone.
std::vector<std::string> HitSounds(const BattleHero& unit, const TableSailorSkillRelease& row) {
  std::vector<std::string> sounds(row.HitAudio.begin(), row.HitAudio.end());
  if (row.HitActorAudioType <= 0 || !unit.sailorActor) return sounds;
  const auto* worn = unit.CurModelCell();
  const int modelId = worn ? worn->modelId : unit.sailorActor->defaultModelId;
  for (const auto* cry :
       TableSailorModelBlo::GetTableSailorModelHitAudioByModelIdAndAudioType(modelId, row.HitActorAudioType)) {
    sounds.emplace_back(cry->AudioName);
  }
  return sounds;
}
}

std::unique_ptr<AttackPackage> AttackPackageFactory::GetAttackPackage(FightType fightType, BattleHero& source,
                                                                      BattleHeroSkill& sourceSkill,
                                                                      const FightSkillExport& curExport) {
  // Build is called on the finished object and not from the constructor, because it calls the
  // virtual SetPreferTarget. During construction of the base, that call would not reach the
  // override for the board.
  auto package = fightType == FightType::WarChess ? std::make_unique<AttackPackageWarChess>(source, sourceSkill)
                                                  : std::make_unique<AttackPackage>(source, sourceSkill);
  package->Build(curExport);
  return package;
}

AttackPackage::AttackPackage(BattleHero& source, BattleHeroSkill& sourceSkill)
    : source(&source), sourceSkill(&sourceSkill) {}

// The order matters. Targets must be known before DealHit and ShareOut read them, Sort must fill
// the deals and property changes before PairUp and Divide work on them, and both must be done
// before any release takes its part. A deal that has been handed on is closed, so an earlier step
// takes precedence over a later one.
void AttackPackage::Build(const FightSkillExport& curExport) {
  using Timing = BuffExportDeals::Timing;
  SetPreferTarget(curExport);
  BuffExportDeals deals;
  const FightExports others = Sort(curExport.allExports, deals);
  deals.PairUp();
  Divide(curExport);
  beforeSkillExports = deals.HandOnDelayed();

  for (auto* release : sourceSkill->allReleases) {
    auto& package = allReleasePackages.emplace_back(*release);
    // Only releases that count as hits take a share of the property changes, but DealHit runs for
    // the others too, so they can still show effects.
    if (release->IsHitCounter()) ShareOut(package, deals);
    DealHit(package);
  }
  if (auto* first = LastWhere(&BattleHeroSkillRelease::isFirst)) deals.HandOn(Timing::FirstRelease, *first);
  if (auto* meant = LastWhere(&BattleHeroSkillRelease::isBuffEffect)) deals.HandOn(Timing::BuffEffectRelease, *meant);
  // The last release also carries the records that belong to no particular hit, and the deaths.
  // Without such a release they go to the end lists instead.
  if (auto* last = LastWhere(&BattleHeroSkillRelease::isLast)) {
    last->AddExport(others);
    for (const _SingleHero killed : curExport.killUnits) {
      if (auto* unit = UnitNamed(killed)) last->DealDead(*unit, &curExport);
      // The buffs that a killed unit loses are shown together with its death, rather than being
      // left for the end of the skill.
      deals.HandOnLossesOf(killed, *last);
    }
    // Finds something only where no release was marked isBuffEffect, since the call above has
    // otherwise closed these deals.
    deals.HandOn(Timing::BuffEffectRelease, *last);
  } else {
    endSkillExports = others;
    for (const _SingleHero killed : curExport.killUnits) endSkillDeaths.emplace_back(UnitNamed(killed));
  }
  // Runs in both cases, so buff records whose timing matched no release still show when the skill
  // ends.
  std::ranges::copy(deals.HandOnTheRest(), std::back_inserter(endSkillExports));
}

// Asks the deals first. A property change caused by a buff is therefore taken as that buff's
// effect and is not divided over the skill's hits.
FightExports AttackPackage::Sort(const FightExports& records, BuffExportDeals& deals) {
  FightExports others;
  for (const auto& record : records) {
    if (const auto* on = record->As<OnBuffExport>()) PreloadBuff(on->onBuff.buffId);
    if (deals.Take(record)) continue;
    const bool isOfSkill = record->sourceType == FightExport::BySkill;
    const auto* change = record->As<PropertyExport>();
    if (isOfSkill && change && UnitPropertyChange::Takes(change->propId)) {
      AddPropertyChange(*change);
    } else {
      // A change of place only raises the flag here. The record itself still goes with the others.
      isNeedResetCamera |= isOfSkill && record->As<PosChangeExport>();
      others.push_back(record);
    }
  }
  return others;
}

void AttackPackage::AddPropertyChange(const PropertyExport& change) {
  BattleHero* unit = UnitNamed(change.target);
  if (!unit) return;
  // Keeps one entry for each unit, so that several records for the same target are divided
  // together.
  const auto known = std::ranges::find(heroPropChange, Handle(unit), &UnitPropertyChange::target);
  (known == heroPropChange.end() ? heroPropChange.emplace_back(*unit, *sourceSkill) : *known).AddExport(change);
}

// Works out the misses and shares of each unit, then passes on the final values that the server
// gave for it. A unit without an entry in finalValueCache keeps the result of the division.
void AttackPackage::Divide(const FightSkillExport& curExport) {
  for (UnitPropertyChange& change : heroPropChange) {
    change.CalcMissInfo();
    change.ParseDividePropertyExport();
    const auto told = curExport.finalValueCache.find(NameOf(*change.target));
    if (told == curExport.finalValueCache.end()) continue;
    for (const auto [propId, value] : told->second) change.UpdateNewValue(propId, value);
  }
}

void AttackPackage::ShareOut(AttackReleasePackage& package, BuffExportDeals& deals) {
  const auto& release = *package.release;
  for (const UnitPropertyChange& change : heroPropChange) {
    BattleHero& unit = *change.target;
    // A release that misses this unit shows a miss and nothing else from here: no share, no broken
    // shield and no combo number.
    if (change.IsReleaseMiss(release.releaseId)) {
      package.AddExport(std::make_shared<MissExport>(NameOf(unit)));
      continue;
    }
    package.AddPropertyChange(change.GetPropertyChangeByReleaseId(release.releaseId));
    // Ties the loss of the shield buff to the very release that broke it.
    if (change.sheildBreakReleaseId == release.releaseId) deals.HandOnBrokenShield(NameOf(unit), package);
    // Units outside the aimed group still get their property changes, but no combo number.
    if (std::ranges::count(preferTargets, change.target) == 0) continue;
    // The number is the release's own count, so a release with a releaseCountNum of 3 passes 3. It
    // passes 0 if the skill has no combo, or if a buff exempts the unit from the skill's selection
    // rule.
    const bool counts =
        sourceSkill->GetSkillTotalComboNum() >= 1 && !unit.buffMgr->IsIgonreSelectMutiRule(sourceSkill->selectMutiRule);
    package.ComboNum(unit, counts ? release.releaseCountNum : 0);
  }
}

void AttackPackage::DealHit(AttackReleasePackage& package) {
  const auto& release = *package.release;
  // Rule 0 hits the whole aimed group, and any other value only the main target. With neither
  // present, no unit is hit.
  if (release.GetReleaseSelectRule() == 0) {
    for (const auto& unit : preferTargets) OnHit(*unit, release, package);
  } else if (mainTarget) {
    OnHit(*mainTarget, release, package);
  }
  const HitParticleCellData& effect = release.hitParticleCell;
  // A global effect is added once for each release, at the centre of the opposing camp plus its
  // offset. Other effects are added for each unit in OnHit.
  if (!effect.isGloabl) return;
  const FightCampEnum foes = CommonMethod::GetOppoCamp(source->camp);
  package.fieldTasks.push_back({effect, ViewPositionCalc::GetCampCenterPosition(foes) + effect.GetOffset(foes)});
}

void AttackPackage::OnHit(BattleHero& unit, const BattleHeroSkillRelease& release, AttackReleasePackage& package) {
  // Such a unit gets no hit effects from this release. Its property changes are not affected, as
  // ShareOut adds them separately.
  if (unit.buffMgr->IsIgonreSelectMutiRule(release.ownSkill->selectMutiRule)) return;
  const auto& row = *release.dictData;
  package.OnHit(unit, row.HitAnims, float(row.HitAnimNormalizeTime), HitSounds(unit, row), row.HitAnimPause);
  if (!row.HitMaterialTransData.empty()) {
    package.OnHitMaterialTrams(unit, row.HitMaterialTransData, float(row.HitMaterialTransDuration));
  }
  if (!release.hitParticleCell.isGloabl) package.OnHitParticle(unit, release.hitParticleCell);
  package.OnForce(unit);
}

// Searches from the back, so if several releases carry the mark the latest one is chosen. This
// holds for isFirst as well.
AttackReleasePackage* AttackPackage::LastWhere(bool BattleHeroSkillRelease::* mark) {
  for (auto& package : allReleasePackages | std::views::reverse) {
    if (package.release->*mark) return &package;
  }
  return nullptr;
}

AttackReleasePackage* AttackPackage::GetReleasePackage(const BattleHeroSkillRelease& release) {
  const auto found = std::ranges::find(allReleasePackages, &release, &AttackReleasePackage::release);
  return found == allReleasePackages.end() ? nullptr : &*found;
}

void AttackPackage::OnDealRelease(const BattleHeroSkillRelease& release) {
  if (auto* package = GetReleasePackage(release)) package->isDeal = true;
}

// Expands the main target into blocks by the skill's selection rule and takes the units standing
// on them. Without a main target both lists stay empty. Where the selector gives no blocks for the
// rule, the server's records decide.
void AttackPackage::SetPreferTarget(const FightSkillExport& curExport) {
  mainTarget = UnitNamed(curExport.mainTarget);
  if (!mainTarget) return;
  const BattleViewCtrl& battle = *CurrentBattle();
  const BattleBlockSolt base(mainTarget->fPosition.ToFPId(), mainTarget->camp);
  auto blocks = Selector::SelectMuti(battle.allBlocks, base, sourceSkill->selectMutiRule);
  if (!blocks) return FollowServersChoice(curExport);
  preferBlocks = std::move(*blocks);
  for (const BattleBlockSolt& block : preferBlocks) {
    for (BattleHero* unit : battle.GetBattleHerosByPos(block.row, block.col, block.camp)) {
      // The dead are left out, and so are summons that are not loaded yet.
      if (unit->isAlive && (!unit->IsSummon() || unit->IsLoadReady())) preferTargets.emplace_back(unit);
    }
  }
}

// Takes targets from the skill's own records, in their order, until the rule's limit is reached.
// For SelfMinHp the limit is 1 and the caster is excluded: a first record aimed at the caster is
// passed over, and the next one aimed at another unit of the main target's camp fills the list and
// ends the search. A rule that isn't in the table selects nobody.
void AttackPackage::FollowServersChoice(const FightSkillExport& curExport) {
  const auto* choice = Find(serversChoices, &ServersChoice::rule, AreaRule{sourceSkill->selectMutiRule});
  if (!choice) return;
  for (const auto& record : curExport.allExports) {
    if (record->sourceType != FightExport::BySkill) continue;
    if (const auto* summon = record->As<SummonExport>(); summon && summon->summonTarget) {
      // The camp of a summon is converted with the battle's camp signal before it is used for a
      // block. Units found in the battle are used with the camp they already have.
      const auto camp = FightCampEnum{summon->summonTarget->camp};
      preferBlocks.emplace_back(summon->summonTarget->fpId,
                                CommonMethod::GetSingaledCamp(camp, CommonMethod::GetBattleCampSingal()));
    }
    const auto* aimed = record->As<FightTargetExport>();
    BattleHero* unit = aimed ? UnitNamed(aimed->target) : nullptr;
    if (!unit || unit->camp != mainTarget->camp || (choice->excludesCaster && unit == source.Get())) continue;
    preferTargets.emplace_back(unit);
    preferBlocks.emplace_back(unit->fPosition.ToFPId(), unit->camp);
    if (preferTargets.size() >= choice->limit) return;
  }
}

// Sides are compared with the caster and not with the player, so it works for a cast from either
// side. No blocks are filled in, and the named targets are taken even if the main target isn't
// found.
void AttackPackageWarChess::SetPreferTarget(const FightSkillExport& curExport) {
  mainTarget = UnitNamed(curExport.mainTarget);
  const BattleHero* caster = UnitNamed(curExport.hero);
  if (!caster) return;
  for (const _SingleHero name : curExport.exportTargets) {
    BattleHero* unit = UnitNamed(name);
    if (unit && unit->IsOwnSelf() != caster->IsOwnSelf()) preferTargets.emplace_back(unit);
  }
}
