/*
 * Shows what the player's heroes did in a fight, with the boss's name and the player's rank if it
 * was a bounty hunt. ShowResult looks up the statistics by the fight's uid, Fill turns them into
 * rows and totals, and Reveal brings in the summary blocks.
 */
#include "battle/results/screens/FightDataResult.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/counters/DamageStatisticManager.h"
#include "battle/resolves/BountyHuntBossResolve.h"
#include "battle/results/PopIn.h"
#include "data/player/Me.h"
#include "data/player/PlayerRoleData.h"
#include "engine/templates/Class.h"
#include "protocol/battle.h"
#include "ui/effects/UIEffectManager.h"

static Class<FightDataResult> fightDataResultEntry{"FightDataResult"};

void FightDataResult::ShowResult(bool isWin) {
  constexpr int victoryEffect = 110, defeatEffect = 111;
  win = isWin;
  winTip.SetActive(isWin);
  node.SetActive(true);
  const auto* hunt = dynamic_cast<BountyHuntBossResolve*>(Resolve());
  // The cast gives null for other kinds of fight, which then show no name and a rank of 0.
  bossName = hunt ? hunt->bossname : "";
  damageRankTex = hunt ? hunt->myRank : 0;
  UIEffectManager::PlayEffectImmediate(isWin ? victoryEffect : defeatEffect, effectRoot);

  const auto* statistics =
      CurrentBattle() ? DamageStatisticManager::Instance().GetDamageStatistics(CurrentBattle()->fightUid) : nullptr;
  // Missing statistics are replaced by empty ones, so Fill needs no case of its own for them.
  Fill(statistics ? *statistics : DamageStatistics());
  Run(Reveal());
}

void FightDataResult::Fill(const DamageStatistics& statistics) {
  // A copy, because heroes that are not the player's are erased from it and the manager's list has
  // to stay whole.
  auto own = statistics.damageInfo;
  std::erase_if(own, [](const auto& hero) { return !Role().GetHeroDataByGuid(hero->heroGuid); });
  double bestDamage = 0, bestTreat = 0, total = 0;
  for (const auto& hero : own) {
    bestDamage = std::max<double>(bestDamage, hero->damage);
    bestTreat = std::max<double>(bestTreat, hero->treat);
    total += hero->damage;
  }
  // Rows are measured against the best hero: 250 damage beside a best of 500 fills half the bar.
  itemPrefab.Show(own, [&](FightHeroDemageItem& row, const auto& hero) { row.SetData(*hero, bestDamage, bestTreat); });
  allDamageTex = ToInt<int64_t>(total);
  roundCountTex = statistics.endRound;
}

Routine FightDataResult::Reveal() {
  co_await Seconds(1.5f);
  for (Node* block : {allDamageRoot.Get(), DamageRankRoot.Get(), roundRoot.Get()}) {
    PopIn(*block);
    co_await Seconds(0.2f);
  }
}
