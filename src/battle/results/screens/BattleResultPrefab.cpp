#include "battle/results/screens/BattleResultPrefab.h"

#include "battle/results/PopIn.h"
#include "engine/templates/Class.h"

static Class<BattleResultPrefab> battleResultPrefabEntry{"BattleResultPrefab"};

void BattleResultPrefab::ShowResult(bool isWin) {
  win = isWin;
  node.SetActive(true);
  StampIn(isWin ? *winObj : *lose);
  Run(ShowNext());
}

Routine BattleResultPrefab::ShowNext() {
  co_await Seconds(2);
  PopIn(next->node);
}
