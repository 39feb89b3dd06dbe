/*
 * Runs the main page of the survival challenge and leads each fight from reply to result. Opening
 * it clears the party and asks the server for the state, whose arrival draws the chapters. A
 * fight's reply goes to Play, which hides the detail and starts the animation; at its end the
 * outcome is taken over, awards are shown and the detail returns. In automatic mode a routine then
 * waits and presses fight again. The flag isFighting, kept in BloodNetwork, holds off closing,
 * resetting and redrawing in between.
 */
#include "features/challenges/survival/BloodPage.h"

#include "features/challenges/Events.h"
#include "features/challenges/survival/BloodSettings.h"
#include "features/rewards/GetPage.h"
#include "tables/TablesurvivalResetCost.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<BloodPage> bloodPageEntry{"BloodPage"};

static constexpr const char* awardPage = "ActivityGetPage";

void BloodPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::Blood_ChangeChapter, &BloodPage::ChangeChapter);
  On(CommonEvent::Blood_SCOpen, &BloodPage::SCOpen);
  On(CommonEvent::BloodFight_SC, &BloodPage::Fight_SC);
  On(CommonEvent::Blood_OneKeyFight_SC, &BloodPage::OneKeyFight_SC);
  On(CommonEvent::Blood_CloseAuto, [this] { chapterDetail->StopAutomatic(); });
  On(CommonEvent::Blood_SetListviewActive, [this](bool isShown) { chapterListview.SetActive(isShown); });
  Begin();
}

void BloodPage::Begin() {
  auto& state = BloodNetwork::Instance();
  state.isFighting = false;
  // The party stays empty until the reply to the request below fills it.
  state.party = {};
  StopAll();
  chapterListview.SetActive(true);
  for (const Ui<Node>* part : {&autoAddHeroMask, &allChapterFinish}) part->SetActive(false);
  chapterDetail.SetActive(false);
  fightPnl.SetActive(false);
  Run(SlideIn());
  Ask(msg::CSSurvivalChallengeInfo{});
}

void BloodPage::DoClose(bool immediately) {
  StopAll();
  // The flag lives in BloodNetwork and outlasts the page, so a fight cut short must not leave it
  // set.
  BloodNetwork::Instance().isFighting = false;
  QXPage::DoClose(immediately);
}

Routine BloodPage::SlideIn() {
  constexpr float seconds = 0.25f;
  const auto slide = [](Node& half, float from) {
    half.rect->SetAnchored({from, 0});
    return UGUITweenPosition::Begin(half, seconds, Vec3()).Ended();
  };
  // Both halves start together and last equally long, so waiting for the left one is enough.
  const auto end = slide(*left, -660);
  slide(*right, 1000);
  co_await end;
  chapterListview->Effect(BloodNetwork::Instance().canFightChapterId() - 1);
}

void BloodPage::SCOpen() {
  auto& state = BloodNetwork::Instance();
  // BloodNetwork has stored the news already; drawing now would put the detail over the running
  // fight.
  if (state.isFighting) return;
  state.selectChapterId = state.canFightChapterId();
  ReturnToDetail();
}

void BloodPage::ChangeChapter() {
  const bool isFinished = BloodNetwork::Instance().IsFinished();
  chapterListview->RefreshUI();
  chapterDetail->RefreshUI();
  chapterDetail.SetActive(!isFinished);
  allChapterFinish.SetActive(isFinished);
}

void BloodPage::ReturnToDetail() {
  BloodNetwork::Instance().isFighting = false;
  fightPnl.SetActive(false);
  ChangeChapter();
  chapterListview->SetSelectItemPosition();
}

// Fights.

void BloodPage::Fight_SC() {
  const auto& state = BloodNetwork::Instance();
  const auto& result = *state.FightResultInfo;
  // The outcome has not been taken over yet, so enemies and party still have the health they began
  // with.
  Play({.beginEnemyHeros = state.enemyHerosThisChapter(),
        .endEnemyHeros = result.defendHeros,
        .beginOurHeros = state.party.GetOurWillFightHeros(),
        .endOurHeros = result.myBattleHeros,
        .canFightChapterId = state.canFightChapterId()},
       result.isWin, {this, &BloodPage::OnFightAnimationEnd});
}

// Only the first of its fights is shown.
void BloodPage::OneKeyFight_SC() {
  const auto& state = BloodNetwork::Instance();
  const auto& result = *state.OneKeyFightResultInfo;
  // Both sides' ends and the own side's beginning come from the reply, because the sweep's first
  // fight need not match the party chosen here. A sweep is shown as won.
  Play({.beginEnemyHeros = state.enemyHerosThisChapter(),
        .endEnemyHeros = result.firstDefendHeros,
        .beginOurHeros = BloodFightUtility::ServerDataToClientData(result.firstBattleHerosBefore),
        .endOurHeros = result.firstBattleHerosAfter,
        .canFightChapterId = state.canFightChapterId()},
       true, {this, &BloodPage::OnOneKeyFightAnimationEnd});
}

void BloodPage::Play(const BloodFightAnimationDataSource& fight, bool isWon, Callback<void()> ended) {
  // From here until ReturnToDetail, Begin or DoClose the page counts as fighting.
  if (std::exchange(BloodNetwork::Instance().isFighting, true)) return;  // the same reply once more
  chapterDetail.SetActive(false);
  allChapterFinish.SetActive(false);
  fightPnl.SetActive(true);
  fightPnl->StartAnimation(chapterDetail->IsAutomatic(), ended, fight, isWon);
}

void BloodPage::OnFightAnimationEnd() {
  auto& state = BloodNetwork::Instance();
  // This has to come first: ShowAwards may read the next chapter at once, and ReturnToDetail draws
  // from the state.
  state.TakeOverFight();
  if (state.FightResultInfo->isWin) ShowAwards(state.FightResultInfo->rewards);
  // This also clears isFighting, without which Play would turn away the next automatic fight.
  ReturnToDetail();
  if (chapterDetail->IsAutomatic()) Run(AfterAwardPageIfAuto());
}

void BloodPage::OnOneKeyFightAnimationEnd() {
  auto& state = BloodNetwork::Instance();
  state.TakeOverSweep();
  ShowAwards(state.OneKeyFightResultInfo->allRewards);
  ReturnToDetail();
}

void BloodPage::ShowAwards(const ItemList& awards) {
  const auto showWay = [page = Handle(this)] {
    // The awards may be closed after this page is gone, so the handle is tested first.
    if (page) page->chapterListview->Effect(BloodNetwork::Instance().canFightChapterId() - 1);
  };
  // With nothing to show, the step that would follow the awards happens right away.
  if (awards.empty()) return showWay();
  OpenPage(awardPage,
           GetPageParam{
               .type = GetPageType::TurnGetItem, .rewardList = awards, .combineItems = false, .onCloseEvent = showWay});
}

// Whoever closes the awards by hand ends it.
Routine BloodPage::AfterAwardPageIfAuto() {
  constexpr int toFillTheParty = 23;  // frames
  const Handle awards = static_cast<GetPage*>(PageManager::Instance().FindPage(awardPage));
  // Remembered now, because the handle is empty both when there was no page and when it has since
  // gone.
  const bool hadAwards = awards;
  autoAddHeroMask.SetActive(!hadAwards);
  // Without awards, as after a defeat, this ends at once.
  co_await Until{[&] { return !awards || !awards->IsOpen() || awards->CanBeClosed(); }};
  if (awards) awards->SetMaskButtonActive(false);
  co_await Seconds(1);
  co_await Frames(toFillTheParty);
  autoAddHeroMask.SetActive(false);
  // Awards that were there and are now closed mean the player stepped in, so no further fight
  // starts.
  if (hadAwards && (!awards || !awards->IsOpen())) co_return;
  if (hadAwards) awards->Close();
  // Automatic mode may have been stopped during the wait, so it is asked again.
  if (chapterDetail->IsAutomatic() && !BloodNetwork::Instance().IsFinished()) chapterDetail->OnClickFight();
}

// Leaving and beginning anew.

void BloodPage::OnClickClose() {
  if (!BloodNetwork::Instance().isFighting) Close();
}

void BloodPage::OnClickReset() {
  if (!BloodNetwork::Instance().isFighting) Run(Reset());
}

Routine BloodPage::Reset() {
  // The table is read by the number of the coming reset: after 2 resets, row 3. No row means none
  // is left.
  const auto* next = tablesurvivalResetCostDao.GetById(BloodNetwork::Instance().NowResetCount() + 1);
  const auto question = !next                ? BloodSetting::NoResetLeft
                        : next->cost.empty() ? BloodSetting::FreeReset
                                             : BloodSetting::PaidReset;
  // The question appears even when no reset is left, but then agreeing sends nothing.
  if (co_await Confirm(blood::TextOf(question)) && next) Ask(msg::CSResetSurvivalChallenge{});
}
