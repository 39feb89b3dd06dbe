/*
 * Joins the server's counts with the ships of the running fight and orders the result by a list of
 * keys. RankBy() turns each key into a number, and SortInfos() lets the first key that differs
 * decide. A click moves its key to the front and sorts again.
 */
#include "features/union_fight/pages/players/USInfoSorter.h"

#include "features/union_fight/UnionFightBattleCtrl.h"
#include "protocol/player.h"

using enum USInfoSortElement;

const USInfoSorter::Priority& USInfoSorter::DefaultPriority() {
  static const Priority priority{Self, Alive, Kill, Power, Assist, Death};
  return priority;
}

// Whoever has left the fight is not listed.
std::vector<UFSortInfo> USInfoSorter::CreateSortInfos(
    const std::vector<msg::Ref<msg::USFClientPlayerFightInfo>>& fightInfos) {
  const auto& units = UnionFightBattleCtrl::Instance().unitManager;
  std::vector<UFSortInfo> infos;
  for (const auto& info : fightInfos) {
    // Without a unit manager no ship is found, so the list is empty.
    if (auto* ship = units ? units->GetUFPlayer(info->playerId) : nullptr) infos.push_back({info, *ship});
  }
  return infos;
}

// The lower comes first.
static int64_t RankBy(USInfoSortElement key, const UFSortInfo& info) {
  const UnionFightPlayer* ship = info.fightPlayer;
  if (!ship) return 0;
  switch (key) {
    case Self: return ship == UnionFightBattleCtrl::Instance().SelfPlayer ? 0 : 1;
    case Alive: return ship->State() == msg::USFUnitStateType::USF_UNIT_STATE_GHOST;
    // Negated so that more comes first: 7 kills rank as -7, ahead of 3 as -3. Widening first keeps
    // the negation from overflowing.
    case Kill: return -int64_t{info.fightInfo->killCountTotal};
    case Power: return -int64_t{ship->displayInfo->fightPower};
    case Death: return -int64_t{info.fightInfo->deathCount};
    case Assist: return -int64_t{info.fightInfo->assistCountTotal};
  }
  return 0;
}

void USInfoSorter::SortInfos(std::vector<UFSortInfo>& playerInfos, const Priority& sortPriority) {
  std::ranges::stable_sort(playerInfos, [&](const UFSortInfo& left, const UFSortInfo& right) {
    for (const auto key : sortPriority) {
      const int64_t one = RankBy(key, left), other = RankBy(key, right);
      if (one != other) return one < other;
    }
    // Equal in all keys: the stable sort keeps their former order.
    return false;
  });
}

void USInfoSorter::SortClick(std::vector<UFSortInfo>& infos, Priority& priority, USInfoSortElement first) {
  // Removed before it is put in front, so no key stands twice.
  std::erase(priority, first);
  priority.insert(priority.begin(), first);
  SortInfos(infos, priority);
}
