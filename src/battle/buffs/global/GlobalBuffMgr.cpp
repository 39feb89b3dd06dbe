/*
 * Directs the records of global buffs to the right buff object. Mounting creates one and appends
 * it, while unmounting and effects look it up among those listed. Unmounting does not erase, so
 * the list grows until Clear.
 */
#include "battle/buffs/global/GlobalBuffMgr.h"

#include "battle/BattleFactory.h"

void GlobalBuffMgr::MountBuff(const OnBuffExport& record) {
  // This copies the shared pointer, so the buff stays valid even if the list were to grow during
  // Mount.
  const auto buff = allBuffs.emplace_back(BattleFactory::CreateGlobalBuff(record.onBuff.buffId));
  buff->Mount(record);
}

void GlobalBuffMgr::UnMountBuff(const OffBuffExport& record) {
  if (GlobalBuff* buff = GetBuffByBuffData(record.offBuff)) buff->UnMount(record);
}

void GlobalBuffMgr::BuffEffect(std::span<const int64_t> buffUids) {
  for (const int64_t uid : buffUids) {
    // Effects name only the uid, so the first buff with it plays, and an unknown uid is skipped.
    const auto found = std::ranges::find(allBuffs, uid, &GlobalBuff::buffUid);
    if (found != allBuffs.end()) (*found)->Effect();
  }
}

GlobalBuff* GlobalBuffMgr::GetBuffByBuffData(const BuffIdentity& buffData) const {
  // Both the id and the uid must match here.
  const auto found = std::ranges::find_if(
      allBuffs, [&](const auto& buff) { return BuffIdentity{buff->buffId, buff->buffUid} == buffData; });
  return found == allBuffs.end() ? nullptr : found->get();
}

void GlobalBuffMgr::ClearAllBuffParticles() {
  for (const auto& buff : allBuffs) {
    if (auto* particles = buff->GetBuffFunction()) particles->ClearAllLastBuffParticles();
  }
}

void GlobalBuffMgr::Clear() {
  // The particles are cleared while the list still leads to their buffs.
  ClearAllBuffParticles();
  allBuffs.clear();
}
