#pragma once
#include <span>

#include "battle/buffs/BattleBuffBase.h"

struct HitParticleCellData;

// The buffs of one unit, in the order in which they came.
class BattleHeroBuffMgr {
 public:
  explicit BattleHeroBuffMgr(BattleHero& hero) : owner(hero) {}

  void MountBuff(const OnBuffExport& record);
  void UnMountBuff(const OffBuffExport& record);
  void BuffEffect(std::span<const int64_t> buffUids);  // once for each buff, however many of its stacks are named
  void Tick();
  void ClearAllBuffParticles();
  void SetLastParticlesShown(int buffViewId, bool isShown);
  void UnMountAll();  // as if the server had taken each off
  void Clear();

  static bool IsOverlayBuff(int buffId);
  IBuff* GetBattleBuffByData(const BuffIdentity& buffData) const;
  IBuff* GetBattleBuffByBuffUid(int64_t buffUid) const;
  const std::vector<std::shared_ptr<IBuff>>& GetAllBuffs() const { return allBuffs; }
  std::vector<BattleBuffBase*> GetShownBuffs() const;  // those that have a row

  bool IsBuffAnimPausing() const;
  bool IsIgonreSelectMutiRule(int rule) const;  // skills of that shape show no hit on it
  std::optional<std::string_view> ReplacedHitAniName() const;
  const HitParticleCellData* ReplacedHitParticle() const;

  BattleHero& owner;

 private:
  template <class F>
  std::vector<F*> Functions() const;

  std::vector<std::shared_ptr<IBuff>> allBuffs;
};
