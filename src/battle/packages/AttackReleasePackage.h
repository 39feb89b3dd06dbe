#pragma once
#include "base/OrderedMap.h"
#include "battle/packages/UnitPropertyChange.h"
#include "battle/skills/ReleaseEffectCell.h"

class BattleHeroSkillRelease;

// All that one release of a skill shows, by target, so that each can be dealt with alone. It changes no unit.
class AttackReleasePackage {
 public:
  struct Target {
    FightExports dealExports;
    std::vector<UnitPropertyDivideChange> dealPropertyChanges;
    ReleaseEffectCell dealEffects;
  };
  explicit AttackReleasePackage(BattleHeroSkillRelease& release) : release(&release) {}

  Target& CheckTarget(BattleHero& target);                  // made where there is none
  void AddExport(const std::shared_ptr<FightExport>& one);  // dropped where its target is not in the battle
  void AddExport(const FightExports& exports);
  void AddPropertyChange(const std::vector<UnitPropertyDivideChange>& shares);
  void AddEffectBuff(int64_t buffUid);
  void ComboNum(BattleHero& target, int num) { CheckTarget(target).dealEffects.ComboNum(num); }
  void DealDead(BattleHero& target, const FightSkillExport* by) { CheckTarget(target).dealEffects.OnDead(by); }

  // Of several animations or particles one is drawn; a buff of the target may put its own in that place.
  void OnHit(BattleHero& target, std::span<const std::string_view> hitAnims, float norTime,
             std::vector<std::string> audio, std::span<const float> animPause);
  void OnHitParticle(BattleHero& target, HitParticleCellData cell);
  void OnHitMaterialTrams(BattleHero& target, std::string_view materialTransData, float duration);
  void OnForce(BattleHero& target) { CheckTarget(target).dealEffects.OnForce(); }
  static bool IsNoReplaceParticle(int particleId);

  void OnDealSingelHero(BattleHero& target);
  bool IsLastHeroLeft() const { return targets.Size() == doneHeros.size() + 1; }

  BattleHeroSkillRelease* release;
  OrderedMap<Handle<BattleHero>, Target> targets;
  std::vector<Handle<BattleHero>> doneHeros;
  FightExports unFocusTargetExports;  // aimed at nobody
  std::vector<int64_t> effectBuffUids;
  std::vector<ReleaseFieldTask> fieldTasks;
  bool isDeal = false;
};
