/*
 * Shows how a copy ended. A victory runs in stages: the banner, then the rewards on a page of
 * their own, then the heroes' summaries. OnPlayerClick moves from one stage to the next, and
 * hasShownHeroSummary remembers how far it has come. A defeat shows a panel with advice instead,
 * and the player's choice there closes the page.
 */
#include "features/war_chess/pages/result/WCResultPage.h"

#include "battle/results/PopIn.h"
#include "features/rewards/GetPageParam.h"
#include "scene/NetSceneReference.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/effects/UIEffectResId.h"

static PageClass<WCResultPage> wcResultPageEntry{"WarChessResultPage", PopUp};

WCResultPageParam WCResultPage::Sample() {
  using Summary = msg::WarChessHeroChapterSummary;
  return {.heroSummaryUpgradeDatas = {Summary{111001, 3, 4, 90, 120}, Summary{112001, 2, 2, 10, 40},
                                      Summary{112002, 5, 7, 100, 420}}};
}

void WCResultPage::DoOpen() {
  QXPage::DoOpen();
  // Reset on each opening, otherwise the summaries would be skipped the second time.
  hasShownHeroSummary = false;
  for (const auto* part : {&background, &line}) part->SetActive(false);
  winPanelCloseMask.SetActive(false);
  // Camp 0 means victory; any other number is treated as defeat.
  if (Param<WCResultPageParam>().winCamp == 0) {
    Run(Win());
  } else {
    Lose();
  }
}

void WCResultPage::DoClose(bool immediately) {
  const auto next = Param<WCResultPageParam>().onNext;
  // Told before the base class closes the page, so what follows starts while this page is still
  // open.
  if (next) next();
  QXPage::DoClose(immediately);
}

// Victory: the banner, the rewards on their own page, and the heroes.

Routine WCResultPage::Win() {
  shotEffect.SetActive(true);
  StampIn(*shotEffect);
  co_await Seconds(2.5f);
  background.SetActive(true);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_WC_Computation, turnGetEffectAnchor);
  const auto rewards = Param<WCResultPageParam>().rewards;
  // With no rewards to show, it goes on as if their page had just been closed.
  if (rewards.empty()) co_return OnPlayerClick();
  OpenPage("WarChessGetPage", GetPageParam{.type = GetPageType::WarChessRewards,
                                           .rewardList = rewards,
                                           .onCloseEvent = {this, &WCResultPage::OnPlayerClick}});
}

void WCResultPage::OnPlayerClick() {
  // The first call shows the summaries and the second closes. Without summaries the first call
  // closes already.
  const bool isLast = hasShownHeroSummary || Param<WCResultPageParam>().heroSummaryUpgradeDatas.empty();
  if (isLast) {
    Close();
  } else {
    ShowHeroLevelUp();
  }
}

void WCResultPage::ShowHeroLevelUp() {
  hasShownHeroSummary = true;
  line.SetActive(true);
  // Off since DoOpen, and turned on only now that the last stage is up.
  winPanelCloseMask.SetActive(true);
  heroLevelUpPrefab.Show(Param<WCResultPageParam>().heroSummaryUpgradeDatas,
                         [](WCResultHeroItem& item, const auto& summary) { item.SetData(*summary); });
}

// Defeat.

void WCResultPage::Lose() {
  shotEffect.SetActive(false);
  lsPanel->SetNextAction([this](bool, const Any& advice) { OnChosen(advice); });
  lsPanel->ShowDefeat();
}

void WCResultPage::OnChosen(const Any& advice) {
  // Advice that holds no BattleSkipType counts as Town. Only GetHero is noted in lastFightType;
  // the page closes whatever was chosen.
  if (advice.GetOr(BattleSkipType::Town) == BattleSkipType::GetHero)
    NetSceneReference::Instance().lastFightType = BattleSkipType::GetHero;
  Close();
}
