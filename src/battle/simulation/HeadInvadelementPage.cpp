/*
 * Shows the damage lists that TeamBossActivityManager holds, and on the next button the rewards.
 * Both ways out of ShowReward lead to StopBattle, at once or through the reward panel.
 */
#include "battle/simulation/HeadInvadelementPage.h"

#include "battle/results/PopIn.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "engine/templates/Class.h"
#include "features/bosses/invade/TeamBossActivityManager.h"
#include "protocol/boss.h"

static Class<HeadInvadelementPage> headInvadelementPageEntry{"HeadInvadelementPage"};
static Class<HeadInvadelementCell> headInvadelementCellEntry{"HeadInvadelementCell"};

void HeadInvadelementPage::Show() {
  const auto& fight = TeamBossActivityManager::Instance();
  // The index starts at 0 and the shown rank at 1.
  const auto fill = [](HeadInvadelementCell& cell, const auto& hurt, int index) { cell.SetHurt(*hurt, index + 1); };
  node.SetActive(true);
  totalDamageTxt = fight.totalHurt;
  // The list is not sorted here: whoever comes first in it is named as the best player.
  mvpPlayerTxt = fight.playerHurts.empty() ? "" : fight.playerHurts.front()->nickName;
  playerCell.Show(fight.playerHurts, fill);
  heroCell.Show(fight.heroHurts | std::views::take(3), fill);
  PopIn(*sheet);
}

void HeadInvadelementPage::ShowReward() {
  const ItemList& rewards = TeamBossActivityManager::Instance().rewards;
  if (rewards.empty()) return SimulationBattleManager::StopBattle();
  // The button calls this very method, so it is hidden to keep the rewards from being opened
  // twice.
  next.SetActive(false);
  rewardPanel->SetData(rewards, true, &SimulationBattleManager::StopBattle);
}
