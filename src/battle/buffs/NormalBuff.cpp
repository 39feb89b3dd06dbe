/*
 * Passes each step of a buff's life to its one application first, then to the buff's own
 * functions.
 */
#include "battle/buffs/NormalBuff.h"

#include "battle/units/BattleHero.h"
#include "tables/TableBuffView.h"

void NormalBuff::ParseBuffFunctions(const TableBuffView& view) {
  if (!isImmediate || view.IsIgonreWhenImmediately < 1) BattleBuffBase::ParseBuffFunctions(view);
}

void NormalBuff::Mount(const OnBuffExport& record) {
  const auto application = mainBuff = std::make_shared<SingleBuff>();  // a record that it causes may replace it
  application->Init(buffId);
  application->Mount(record);
  BattleBuffBase::Mount(record);
}

void NormalBuff::UnMount(const OffBuffExport& record) {
  // The local copy keeps the application alive until its UnMount returns, even if mainBuff changes
  // meanwhile.
  const auto application = mainBuff;
  application->UnMount(record);
  BattleBuffBase::UnMount(record);
}

void NormalBuff::Effect() {
  mainBuff->Effect();
  BattleBuffBase::Effect();
}
