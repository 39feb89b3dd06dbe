/*
 * Holds a camp buff's identity, the exports of its start and end, and the effects made from its
 * row. Init fills in the id and row, then Mount the uid and camp.
 */
#pragma once
#include "battle/buffs/global/BuffGlobalParticleFunction.h"
#include "battle/exports/FightExport.h"

// A buff on a whole camp.
class GlobalBuff {
 public:
  void Init(int id);
  void Mount(const OnBuffExport& record);
  void UnMount(const OffBuffExport& record);
  void Effect();

  const FightExports& GetOnExport() const { return onExport; }
  const FightExports& GetOffExport() const { return offExport; }
  float GetBuffOnViewDuration() const;
  float GetBuffOffViewDuration() const;
  BuffGlobalParticleFunction* GetBuffFunction() const { return particles.get(); }  // none without a row

  int buffId = 0;
  int64_t buffUid = 0;
  FightCampEnum targetCamp = FightCampEnum::Left;
  const TableBuffViewGlobal* dictBuffViewGlobal = nullptr;

 private:
  FightExports onExport, offExport;
  // They keep a reference to this buff, so it must stay at the same address after Init.
  std::unique_ptr<BuffGlobalParticleFunction> particles;
};
