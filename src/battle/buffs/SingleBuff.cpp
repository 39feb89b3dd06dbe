/*
 * Mounts and unmounts one application: it keeps the records that come with it, applies them, and
 * then runs the hooks of its functions.
 */
#include "battle/buffs/SingleBuff.h"

#include "battle/buffs/functions/BuffStateFunctions.h"
#include "battle/exports/BattleExportUtility.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "tables/TableBuffView.h"

void SingleBuff::ParseBuffFunctions(const TableBuffView& view) {
  AddIf<BuffSheildFunction>(view.IsShield > 0);
  AddIf<BuffDizzyFunction>(view.IsDizzy > 0);
}

void SingleBuff::Mount(const OnBuffExport& record) {
  buffUid = record.onBuff.buffUid;
  // Has to be set before the hooks, which are skipped without a unit.
  mounter = Battlefield::Unit(record.target);
  isImmediate = record.isBuffImmediate;
  buffArgs = record.buffArgs;
  // Kept before they are applied, so that whoever asks for them during CalcExport finds them.
  std::ranges::copy(record.relateExports, std::back_inserter(onExport));
  std::ranges::for_each(record.relateExports, &BattleExportUtility::CalcExport);
  IBuffFunctionManager::Mount(record);
}

void SingleBuff::UnMount(const OffBuffExport& record) {
  std::ranges::copy(record.relateExports, std::back_inserter(offExport));
  std::ranges::for_each(record.relateExports, &BattleExportUtility::CalcExport);
  IBuffFunctionManager::UnMount(record);
}
