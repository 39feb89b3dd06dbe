/*
 * Keeps one SingleBuff for each uid of a stacking buff and gathers their records into its own
 * lists. The map is changed before the buff's own functions run, so they see the new number of
 * stacks.
 */
#include "battle/buffs/OverlayBattleBuff.h"

#include "battle/buffs/functions/BuffParticleFunction.h"
#include "battle/units/BattleHero.h"
#include "tables/TableBuffView.h"

void OverlayBattleBuff::ParseBuffFunctions(const TableBuffView& view) {
  maxOverlayNum = view.GroupMaxNum;
  BattleBuffBase::ParseBuffFunctions(view);
  AddIf<BuffGroupParticleFunction>(true);
}

void OverlayBattleBuff::Mount(const OnBuffExport& record) {
  // A uid that is already there adds no stack, but the hooks below still run.
  if (!IsContainBuffUid(record.onBuff.buffUid)) {
    std::ranges::copy(record.relateExports, std::back_inserter(onBuffExport));
    const auto stack = buffGroups[record.onBuff.buffUid] = std::make_shared<SingleBuff>();
    stack->Init(buffId);
    // Not lowered when a stack goes: after 1 and 2, the next is 3 even if 1 has left.
    stack->index = ++index;
    stack->Mount(record);
  }
  BattleBuffBase::Mount(record);
}

void OverlayBattleBuff::UnMount(const OffBuffExport& record) {
  // Taken out before it unmounts, so whoever counts stacks meanwhile no longer sees it.
  if (const auto stack = buffGroups.extract(record.offBuff.buffUid)) {
    std::ranges::copy(record.relateExports, std::back_inserter(offBuffExport));
    stack.mapped()->UnMount(record);
  }
  BattleBuffBase::UnMount(record);
}

void OverlayBattleBuff::Effect() {
  for (const auto& [uid, stack] : buffGroups) stack->Effect();
  BattleBuffBase::Effect();
}

std::vector<int64_t> OverlayBattleBuff::GetBuffUids() const {
  const auto uids = buffGroups | std::views::keys;
  return {uids.begin(), uids.end()};
}
