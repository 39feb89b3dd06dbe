/*
 * Plays the settlement of an explore boss fight. ShowResult keeps the message, asks for the
 * formation and calls Fill, which works out the score and sets the opening state. Play then runs
 * its steps strictly in turn: conditions, scores, a new record if there is one, and the boss's
 * health. The hero icons are outside that order, as they come with a reply of their own.
 */
#include "battle/results/screens/ExploreSystemResult.h"

#include "battle/results/PopIn.h"
#include "data/common/Qualities.h"
#include "engine/templates/Class.h"
#include "features/challenges/ExploreDataManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/explore.h"
#include "protocol/hero.h"
#include "queries/ExploreDataBlo.h"
#include "queries/TableHeroBlo.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/texts/LabelNumRoll.h"
#include "ui/tweens/UGUITweens.h"

static Class<ExploreSystemResult> exploreSystemResultEntry{"ExploreSystemResult"};

// The added 1 keeps the step above zero for amounts smaller than usualSteps; with a step of 0 the
// loop in DrainBoss would not end.
static int64_t GetValuePer(int64_t amount) { return amount / LabelNumRoll::usualSteps + 1; }

void ExploreSystemResult::ShowResult(bool isWin) {
  win = isWin;
  settle = ResultAs<msg::SCExploreFightSettle>();
  // With no settlement there is nothing to show, so the flow moves on before the screen is
  // switched on.
  if (!settle) return NextClick();
  node.SetActive(true);
  // The handler is in place before the request goes out, so the reply finds it.
  On(&ExploreSystemResult::ShowFormation);
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Explore_Settle_Effect, settleEffect);
  ExploreDataManager::SendCSGetCommonFormation();
  Fill();
}

void ExploreSystemResult::Fill() {
  const auto* boss = ExploreDataBlo::GetExploreBossById(ExploreDataManager::Instance().curId);
  // If the boss is unknown or the conditions do not pair up, score stays empty: nothing is played,
  // and the detail button does nothing.
  if (!boss || settle->conditionId.empty() || settle->conditionId.size() != settle->conditionList.size()) return;
  score.emplace(*settle);
  ShowBoss(boss->BossInfoId);
  ShowReward();
  cells.Show(score->basicConditions, [](ExploreResultConditionItem& cell, const auto& condition) {
    cell.SetConditionTxt(condition.row->alias);
    cell.SetState(condition.isMet, condition.row->extraScore);
    // Cells start out invisible, and FadeInCells brings them up.
    cell.node.GetOrAdd<CanvasGroup>().SetAlpha(0);
  });
  Run(Play());
}

void ExploreSystemResult::ShowBoss(int bossId) {
  hpLeftTxt = fmt::format("<color='#D3752F'>{}/</color>{}", settle->currLastHp, settle->totalHp);
  hpSlider->SetMax(settle->totalHp);
  // The bar starts full for DrainBoss to lower, while the text above already gives the final
  // health.
  hpSlider = settle->totalHp;
  const auto* info = ExploreDataBlo::GetBossInfoById(bossId);
  if (!info) return;
  bossNameTxt = std::string(info->BossName);
  bossIcon = info->BossIcon;
}

void ExploreSystemResult::ShowReward() {
  if (settle->rewards.empty()) return;
  const msg::ItemBase& first = *settle->rewards.front();
  int64_t count = 0;
  // Sums the entries that share the first one's id: 10 and 20 of one item plus 1 of another show
  // as 30 of the first.
  for (const auto& reward : settle->rewards) count += reward->id == first.id ? reward->num : 0;
  rewardIcon.SetActive(true);
  rewardIcon->Refresh(first, count, true);
}

void ExploreSystemResult::ShowFormation(const msg::SCGetCommonFormation& reply) {
  const auto used = reply.commonFormations.empty() ? nullptr : reply.commonFormations.front();
  // A reply about another type of formation is ignored.
  if (!used || used->formationType != ExploreDataManager::formationType || !used->playerFormation) return;
  heroIconPrefab.Show(used->playerFormation->formationItems, [](CommonIcon& icon, const auto& hero) {
    const auto frame = CommonMethod::GetHeroQualityFrameName(TableHeroBlo::GetHeroQuality(hero->heroId));
    icon.SetData(std::string(TableHeroBlo::GetHeroIcon(hero->heroId, hero->fashionId)), TextureType::HERO2D,
                 std::string(frame), "");
  });
}

void ExploreSystemResult::OpenConditionDetailPage() {
  if (score) OpenPageFor(*this, "ExploreExtraConditionDetailPage", score->details);
}

Routine ExploreSystemResult::Play() {
  co_await FadeInCells();
  co_await RollScores();
  // Only beating the old record counts, not matching it. StampRecord returns how long to wait
  // before the boss's turn.
  if (settle->currSocre > settle->historySocre) co_await Seconds(StampRecord(*newHistoryNewImg));
  co_await DrainBoss();
}

Routine ExploreSystemResult::FadeInCells() {
  for (const auto& cell : cells) {
    // Waits for the end of each fade, so the cells come up one after another.
    if (cell->node.Active()) co_await UGUITweenAlpha::Begin(cell->node, 1, 1).Ended();
  }
}

Routine ExploreSystemResult::RollScores() {
  const std::pair<Text*, int> rolls[] = {{taskScoreTxt, score->extra},
                                         {normalScoreTxt, score->basic},
                                         {curScoreTxt, settle->currSocre},
                                         {historyScoreTxt, std::max(settle->currSocre, settle->historySocre)}};
  for (const auto& [label, target] : rolls) {
    LabelNumRoll& roll = LabelNumRoll::Of(*label);
    label->SetMain("0");
    roll.SetRoll1(0, target, GetValuePer(target));
    // The next label starts only when this one has stopped rolling.
    co_await Until{[&] { return !roll.IsRolling(); }};
  }
}

Routine ExploreSystemResult::DrainBoss() {
  const int64_t left = settle->currLastHp, step = GetValuePer(settle->totalHp - left);
  for (int64_t hp = settle->totalHp; hp > left;) {
    // The max ends the fall exactly on what is left: from 100 to 25 in steps of 30 the bar goes
    // 70, 40, 25.
    hpSlider = hp = std::max(left, hp - step);
    co_await NextFrame();
  }
  if (left < 1) StampIn(*defeatedEffect);
}
