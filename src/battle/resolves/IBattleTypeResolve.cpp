/*
 * Holds the list in a function-local static, so entries can join during static initialisation in
 * any order.
 */
#include "battle/resolves/IBattleTypeResolve.h"

std::vector<std::pair<FightType, ResolveEntry::Make>>& ResolveEntry::All() {
  static std::vector<std::pair<FightType, Make>> entries;
  return entries;
}
