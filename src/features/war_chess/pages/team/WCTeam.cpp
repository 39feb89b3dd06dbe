/*
 * Reads and changes the hero list of the current copy, in which a slot holds a hero's id or 0 when
 * it is free. Without a copy the list is empty and there are no cells, so nobody can join.
 */
#include "features/war_chess/pages/team/WCTeam.h"

#include "features/war_chess/pages/heroes/WCHeroHeal.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "ui/GlobalLazyMessageManager.h"

static std::vector<int>& Team() {
  static std::vector<int> none;
  const auto& copy = WarChess().warChessData;
  return copy ? copy->heroList : none = {};
}

static size_t StartGrids() {
  const auto& copy = WarChess().warChessData;
  return copy ? copy->heroGrids.size() : 0;
}

bool war_chess::IsInTeam(int heroId) { return std::ranges::count(Team(), heroId) > 0; }

bool war_chess::JoinTeam(int heroId) {
  auto& tips = GlobalLazyMessageManager::Instance();
  if (HpPercentOf(heroId) <= 0) return tips.CreateGlobalPopTip("Hero_Dead_Cant_Join_Team"), false;
  auto& team = Team();
  // Gaps are filled before the list grows: with 5 joining, 7, 0, 9 becomes 7, 5, 9.
  const auto free = std::ranges::find(team, 0);
  if (free != team.end()) {
    *free = heroId;
  } else if (team.size() < StartGrids()) {
    team.push_back(heroId);
  } else {
    return tips.CreateGlobalPopTip("Team_Full"), false;
  }
  return true;
}

void war_chess::LeaveTeam(int heroId) {
  const auto slot = std::ranges::find(Team(), heroId);
  // Erasing the slot would move those behind it to other cells.
  if (slot != Team().end()) *slot = 0;
}

void war_chess::ClearInvalidHeros() {
  size_t kept = 0;
  for (int& heroId : Team()) {
    if (heroId == 0) continue;
    // With two cells and all alive, 7, 9, 4 becomes 7, 9, 0.
    if (kept == StartGrids() || HpPercentOf(heroId) <= 0) {
      heroId = 0;
    } else {
      ++kept;
    }
  }
}
