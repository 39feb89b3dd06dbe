/*
 * Leads through a settlement: banner, experience, stars, rewards, and then NextClick. The record
 * comes from the battle's resolve, from a run map message or straight from the caller, and is kept
 * in `settlement` for the later steps. The steps follow each other on timers, while the next
 * button or a second timer can cut them short through SetRewardShow. A missing record or an empty
 * list of drops leads on without the reward panel.
 */
#include "battle/results/settlement/NormalBattleResult.h"

#include "base/EnumText.h"
#include "battle/Events.h"
#include "battle/resolves/MainCopyResolve1.h"
#include "battle/results/PopIn.h"
#include "battle/results/RewardPanel.h"
#include "battle/results/settlement/HeroExpPanel.h"
#include "battle/results/settlement/StarCdtPanel.h"
#include "common/Sounds.h"
#include "engine/templates/Class.h"
#include "features/guide/GuideLogicInjectionManager.h"
#include "features/guide/QxGuideFlagManager.h"
#include "framework/events/EventManager.h"
#include "protocol/bloody_fight.h"
#include "protocol/raid.h"

static Class<NormalBattleResult> normalBattleResultEntry{"NormalBattleResult"};

// The header only declares the panel types, so these members are built here, where the types are
// complete.
NormalBattleResult::NormalBattleResult()
    : heroExpPanel(this, "heroExpPanel"), starCdtPanel(this, "starCdtPanel"), rewardPanel(this, "rewardPanel") {}

void NormalBattleResult::OnCreate() { On(CommonEvent::On_RewardPanelClickNext, &NormalBattleResult::NextClick); }

void NormalBattleResult::ShowResult(bool isWin) {
  win = isWin;
  // Without a resolve, or with one of another kind, the cast gives null and the normal settlement
  // follows. A run map that need not settle yet gets only the banner and its own button.
  const auto* runMap = dynamic_cast<MainCopyResolve1*>(Resolve());
  if (!runMap || runMap->IsNeedSettle()) return StartShowNormalResult();
  ShowBanner();
  Run(ShowIntermediateVictory());
}

Routine NormalBattleResult::ShowIntermediateVictory() {
  winNextButton.SetActive(false);
  co_await Seconds(0.8f);
  PopIn(winButNoSettleBtn->node);
}

void NormalBattleResult::StartShowNormalResult() {
  if (Resolve()) {
    settlement = Settlement::Of(*Resolve());
    fightType = Resolve()->GetFightType();
  }
  // With no resolve, the record set earlier, if there is one, is still shown.
  if (settlement.commonData) return ShowSettlement();
  Log::Warning("结算数据异常：{}", text::Of(fightType));
  NextClick();
}

void NormalBattleResult::ShowResultInScene(const msg::Ref<msg::SCRunMapRaidSettle>& resultData) {
  // A null message falls back on the record already held; with neither, the screen moves on.
  settlement = {resultData ? resultData->raidSettleInfo : settlement.commonData};
  fightType = FightType::Raid_Run_Copy;
  if (settlement.commonData) {
    ShowSettlement();
  } else {
    NextClick();
  }
}

void NormalBattleResult::OpenResultPage(bool isWin, msg::Ref<msg::RaidSettleInfo> commonData) {
  win = isWin;
  settlement = {std::move(commonData)};
  node.SetActive(true);
  Run(ShowBannerLate());
}

Routine NormalBattleResult::ShowBannerLate() {
  co_await Seconds(2);
  ShowBanner();
  // Nobody's experience is played on this way, so SetRewardShow goes directly to the rewards, at
  // the latest 3 seconds after the banner.
  co_await HurryAfter(3);
}

void NormalBattleResult::ShowBanner() {
  node.SetActive(true);
  StampIn(*winRoot);
  CommonMethod::PlayUIAudio("Scroll_detals");
}

void NormalBattleResult::ShowSettlement() {
  ShowBanner();
  // With nothing gained there is no experience to play, so the rewards follow after 0.8 seconds.
  if (BattleResultLevelUpCheck::CheckResultHave(*settlement.commonData)) {
    Run(HurryAfter(0.8f));
  } else {
    showingExperience = Run(ShowExperience());
  }
  // These two fights move on by themselves. If the player has already hurried, `oneClick` makes
  // this later call do nothing.
  if (fightType == FightType::FieldPveCopy || fightType == FightType::TheRoadOfTheStrong) Run(HurryAfter(6));
}

Routine NormalBattleResult::HurryAfter(float seconds) {
  co_await Seconds(seconds);
  SetRewardShow();
}

Routine NormalBattleResult::ShowExperience() {
  constexpr float bannerTime = 0.6f, timeForEachHero = 0.35f;
  co_await Seconds(bannerTime);
  const auto bloody = fightType == FightType::BloodyFight ? ResultAs<msg::SCBloodyFightBattleSettle>() : nullptr;
  if (bloody) {
    heroExpPanel->SetData(bloody->heroSettleDatas);
  } else {
    heroExpPanel->SetData(settlement.commonData);
  }
  // The time grows with the rows but is at least a second: two heroes give 0.7 and so wait 1, five
  // wait 1.75.
  co_await Seconds(std::max(1.f, timeForEachHero * settlement.commonData->beforeHeroInfos.size()));
  isAridyClick = true;
  PlayStarPanel();
}

void NormalBattleResult::SetRewardShow() {
  if (std::exchange(oneClick, true)) return;
  // ShowExperience has already reached the stars by now, so they are not set again.
  if (isAridyClick) return ShowRewardsAfterGuide();
  // If the routine ran on, it would call PlayStarPanel a second time after its wait.
  showingExperience.Stop();
  PlayStarPanel();
}

void NormalBattleResult::PlayStarPanel() {
  if (settlement.starContion) starCdtPanel->SetData(*settlement.starContion);
  ShowRewardsAfterGuide();
}

void NormalBattleResult::ShowRewardsAfterGuide() {
  const bool isCopy = fightType == FightType::Copy_ReSweep;
  if (!isCopy && fightType != FightType::SailLog) return DelayShowRewardPanel();
  using enum GuideLogicInjectionType;
  QxGuideFlagManager::Instance().SetFlagValue(isCopy ? "WinPlotReviewCopy" : "WinBiography", true, false);
  // For these two fights the reward panel is handed over as a callback, after the flag has been
  // set; the others open it directly.
  GuideLogicInjectionManager::Injecte(isCopy ? kCopyBattleResultChecker : kBiographyBattleResultChecker,
                                      {this, &NormalBattleResult::DelayShowRewardPanel});
}

void NormalBattleResult::DelayShowRewardPanel() {
  if (!settlement.commonData) return;
  // From here the way on is the callback given to the reward panel, or NextClick at once when
  // nothing dropped.
  winNextButton.SetActive(false);
  const ItemList& drops = settlement.commonData->dropItems;
  if (drops.empty()) return NextClick();
  rewardPanel->SetData(drops, fightType != FightType::ActivityCopy, {this, &NormalBattleResult::NextClick});
}
