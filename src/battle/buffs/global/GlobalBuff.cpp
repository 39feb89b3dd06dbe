/*
 * Runs one camp buff from its records. Init looks up the row and builds the effects, so it has to
 * come before Mount, or none would play. Mount and UnMount each store the record's related
 * exports, calculate them and then play the matching effects. A buff without a row still handles
 * its exports, but shows nothing and has view durations of 0.
 */
#include "battle/buffs/global/GlobalBuff.h"

#include "battle/exports/BattleExportUtility.h"
#include "queries/TableBuffBlo.h"

void GlobalBuff::Init(int id) {
  buffId = id;
  dictBuffViewGlobal = TableBuffBlo::GetTableBuffViewGlobal(id);
  if (dictBuffViewGlobal) particles = std::make_unique<BuffGlobalParticleFunction>(*this, *dictBuffViewGlobal);
}

void GlobalBuff::Mount(const OnBuffExport& record) {
  buffUid = record.onBuff.buffUid;
  const FightCampEnum serverCamp = record.sourceId != 0 ? FightCampEnum::Right : FightCampEnum::Left;
  // The record tells only whether there is a source: an id of 0 means Left and any other Right,
  // which is then converted with the battle's camp signal.
  targetCamp = CommonMethod::GetSingaledCamp(serverCamp, CommonMethod::GetBattleCampSingal());
  std::ranges::copy(record.relateExports, std::back_inserter(onExport));
  std::ranges::for_each(record.relateExports, &BattleExportUtility::CalcExport);
  // This comes after targetCamp is set, since the effects read it as they play.
  if (particles) particles->OnBuffMount();
}

void GlobalBuff::UnMount(const OffBuffExport& record) {
  std::ranges::copy(record.relateExports, std::back_inserter(offExport));
  std::ranges::for_each(record.relateExports, &BattleExportUtility::CalcExport);
  if (particles) particles->OnBuffUnmount();
}

void GlobalBuff::Effect() {
  if (particles) particles->OnBuffEffect();
}

float GlobalBuff::GetBuffOnViewDuration() const {
  // The longer of the two wins: a preferred 1.5 s with particles of 2 s gives 2 s. The row is
  // there whenever the particles are.
  return particles ? std::max(dictBuffViewGlobal->PreferViewDuration, particles->GetBuffOnParticleDuration()) : 0;
}

float GlobalBuff::GetBuffOffViewDuration() const {
  return particles ? std::max(dictBuffViewGlobal->PreferViewOffDuration, particles->GetBuffOffParticleDuration()) : 0;
}
