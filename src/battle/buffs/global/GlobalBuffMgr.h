#pragma once
#include <span>

#include "battle/buffs/global/GlobalBuff.h"

// The buffs whose records name no unit. Those that were taken off stay listed until the battle ends.
class GlobalBuffMgr {
 public:
  void MountBuff(const OnBuffExport& record);
  void UnMountBuff(const OffBuffExport& record);
  void BuffEffect(std::span<const int64_t> buffUids);
  GlobalBuff* GetBuffByBuffData(const BuffIdentity& buffData) const;
  void ClearAllBuffParticles();
  void Clear();

 private:
  std::vector<std::shared_ptr<GlobalBuff>> allBuffs;
};
