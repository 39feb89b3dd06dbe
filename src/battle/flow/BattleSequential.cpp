/*
 * Rebuilds the acting order from scratch, so an empty message leaves no unit.
 */
#include "battle/flow/BattleSequential.h"

#include "protocol/battle.h"

void BattleSequential::UpdateSequential(const msg::Ref<msg::Sequential>& seq) {
  if (!seq) return;
  seqList.clear();
  for (const auto& hero : seq->seq) seqList.push_back(_SingleHero::Of(hero));
}
