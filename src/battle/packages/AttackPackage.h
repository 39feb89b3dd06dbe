#pragma once
#include <deque>

#include "battle/FightType.h"
#include "battle/packages/AttackReleasePackage.h"
#include "battle/packages/BuffExportDeals.h"
#include "battle/units/places/BattleBlockSolt.h"

// Decides, before a skill is shown, which of the server's records shows when: some time into it, with one of its
// releases, or at its end. `AttackPackageFactory` makes one for each cast.
class AttackPackage {
 public:
  AttackPackage(BattleHero& source, BattleHeroSkill& sourceSkill);
  virtual ~AttackPackage() = default;

  AttackReleasePackage* GetReleasePackage(const BattleHeroSkillRelease& release);
  void OnDealRelease(const BattleHeroSkillRelease& release);
  static void OnHit(BattleHero& unit, const BattleHeroSkillRelease& release, AttackReleasePackage& package);

  Handle<BattleHero> source, mainTarget;
  BattleHeroSkill* sourceSkill;
  std::vector<Handle<BattleHero>> preferTargets;  // whom it is seen to aim at
  std::vector<BattleBlockSolt> preferBlocks;
  std::vector<DelayExport> beforeSkillExports;
  std::deque<AttackReleasePackage> allReleasePackages;
  FightExports endSkillExports;
  std::vector<Handle<BattleHero>> endSkillDeaths;  // where the skill has no hit to show them with
  std::vector<UnitPropertyChange> heroPropChange;  // one for each target
  bool isNeedResetCamera = false;                  // somebody changes place

 protected:
  virtual void SetPreferTarget(const FightSkillExport& curExport);

 private:
  friend struct AttackPackageFactory;
  void Build(const FightSkillExport& curExport);
  void FollowServersChoice(const FightSkillExport& curExport);
  FightExports Sort(const FightExports& records, BuffExportDeals& deals);  // answers those that are left
  void AddPropertyChange(const PropertyExport& change);
  void Divide(const FightSkillExport& curExport);
  void ShareOut(AttackReleasePackage& package, BuffExportDeals& deals);
  void DealHit(AttackReleasePackage& package);
  AttackReleasePackage* LastWhere(bool BattleHeroSkillRelease::* mark);
};

// On the board there are no formations: it aims at whom the server names on the other side.
class AttackPackageWarChess : public AttackPackage {
 public:
  using AttackPackage::AttackPackage;

 protected:
  void SetPreferTarget(const FightSkillExport& curExport) override;
};

struct AttackPackageFactory {
  static std::unique_ptr<AttackPackage> GetAttackPackage(FightType fightType, BattleHero& source,
                                                         BattleHeroSkill& sourceSkill,
                                                         const FightSkillExport& curExport);
};
