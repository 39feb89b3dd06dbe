/*
 * Builds a buff's functions from its row, then passes each hook to them in the order in which they
 * were added. A buff without a row has an empty list.
 */
#include "battle/buffs/IBuffFunctionManager.h"

#include "battle/units/BattleHero.h"
#include "queries/TableBuffBlo.h"

void IBuffFunctionManager::Init(int id) {
  buffId = id;
  dictBuffView = TableBuffBlo::GetTableBuffViewByBuffId(id);
  if (dictBuffView) ParseBuffFunctions(*dictBuffView);
  for (const auto& function : buffFunctions) function->OnBuffInit(*this);
}

IBuffFunction* IBuffFunctionManager::GetBuffFunction(BuffFunctionType funType) const {
  const auto found = std::ranges::find(buffFunctions, funType, &IBuffFunction::GetFunctionType);
  return found == buffFunctions.end() ? nullptr : found->get();
}

void IBuffFunctionManager::RunHook(void (IBuffFunction::*hook)()) {
  for (const auto& function : buffFunctions) {
    // Tested anew for each function, so once the buff has no unit the remaining hooks are skipped.
    if (mounter) std::invoke(hook, function);
  }
}
