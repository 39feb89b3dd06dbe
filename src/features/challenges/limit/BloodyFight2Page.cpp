/*
 * Draws the ladder of levels and the panel of the selected one, and plays the stamp and the page
 * turn between them. Data changes arrive as events and restart Refresh, which rebuilds the ladder,
 * stamps a level that was just won and then selects the current one. Each selection goes through
 * OnSelectTollgate, which records the level here and in LimitChallengeData and starts TurnPage.
 * The two routines run side by side and share maskImg, so their waiting times depend on each
 * other.
 */
#include "features/challenges/limit/BloodyFight2Page.h"

#include "battle/results/PopIn.h"
#include "common/Sounds.h"
#include "features/challenges/Events.h"
#include "queries/TableLimitChallengeBlo.h"
#include "startup/loading/Curtain.h"
#include "ui/tweens/UGUITweens.h"

static Class<UIBF2Tollgate> uiBF2TollgateEntry{"UIBF2Tollgate"};
static PageClass<BloodyFight2Page> bloodyFight2PageEntry{"BloodyFight2Page"};

static LimitChallengeData& Challenge() { return LimitChallengeData::Instance(); }

// ---- A level

void UIBF2Tollgate::SetData(const BFTollgateData& data, const BFChangedTollgateRecord* old) {
  const bool isPassed = data.state == BFTollgateData::Passed;
  level = data.tollgateId;
  // The level has to be passed now and current in the record from before. Its clear mark is held
  // back here until SetEffect stamps it.
  _playClearEffect = isPassed && old && old->state == BFTollgateData::Current;
  idTxt = T("Chapter_Num", level);
  clearImg.SetActive(isPassed && !_playClearEffect);
  blackObj.SetActive(data.state == BFTollgateData::Locked);
  boss.SetActive(data.isBossLv);
  fightEffObj.SetActive(level == Challenge().GetNextTollgateId());
  // Stars fill from the left whichever conditions were met: progresses {1, 0, 1} light the first
  // two.
  const auto earned = std::ranges::count(data.starProgresses, 1);
  for (int i = 0; i < starImgs.Count(); ++i) starImgs[i].SetActive(i < earned);
}

void UIBF2Tollgate::SetEffect() {
  // Taking the flag back makes a second call do nothing.
  if (std::exchange(_playClearEffect, false)) StampIn(*clearImg);
}

// ---- The page

void BloodyFight2Page::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_BF_DATA_CHANGE, &BloodyFight2Page::ResetData);
  On(CommonEvent::ON_BF_REWARDS_INFO_CHANGE, &BloodyFight2Page::ResetRewardUI);
  maskImg.SetActive(false);  // it may have been left in the middle of a turn
  lastPanel.SetActive(false);
  // Makes the first selection count as new and keeps it from being animated.
  lastLv = 0;
  // The flag works once: coming back from the formation page redraws from the data at hand, and
  // otherwise the server is asked and its answer leads to ResetData.
  if (std::exchange(Challenge().ChangeFormationPageIsOpen, false)) return ResetData();
  LimitChallengeData::CSLimitChallengeInfo();
}

void BloodyFight2Page::ResetData() {
  // A refresh still waiting would go on to select levels from older data, so it is ended first.
  refreshing.Stop();
  refreshing = Run(Refresh());
}

// A level that was just won is stamped before the page turns to the next one.
Routine BloodyFight2Page::Refresh() {
  ResetResetCostUI();
  ResetRewardUI();
  swipeBtn.SetActive(Challenge().CheckCanSwipLevelCount() > 0);
  Handle<UIBF2Tollgate> changed;
  uiTollgates.Show(Challenge().tollgates, [&](UIBF2Tollgate& cell, const BFTollgateData& level) {
    const auto* old = Challenge().GetChangedTollgate(level.tollgateId);
    cell.onClick = {this, &BloodyFight2Page::OnSelectTollgate};
    cell.SetData(level, old);
    if (old) changed = cell;
  });
  // Cleared before the first wait, so that a refresh started meanwhile does not stamp the level
  // again. The cells have already kept what they need.
  Challenge().ClearChangedTollgateData();
  maskImg.SetActive(bool(changed));
  co_await NextFrame{};
  if (changed) {
    OnSelectTollgate(changed->Level());
    maskImg.SetActive(true);
    // Longer than the 0.35 seconds of TurnPage, so the stamp falls on a page at rest; the next
    // second leaves time to see it.
    co_await Seconds(0.5f);
    changed->SetEffect();
    co_await Seconds(1);
    maskImg.SetActive(false);
  }
  OnSelectTollgate(Challenge().GetCurTollgateId(false));
}

void BloodyFight2Page::ResetResetCostUI() {
  const auto* row = TableLimitChallengeBlo::GetLevelById(Challenge().GetCurTollgateId(false));
  // The price for a single level; the sweep request multiplies it by the number of levels.
  costNumTxt = CommonMethod::ParseItemBaseOne(row ? row->sweepItem : "").num;
}

void BloodyFight2Page::ResetRewardUI() {
  rewardEffect.SetActive(Find(Challenge().rewards, &BF2Reward::state, BF2Reward::CanGet) != nullptr);
}

void BloodyFight2Page::OnSelectTollgate(int level) {
  const auto* data = Challenge().GetTollgate(level);
  // A level that is already shown is not turned to again, and an unknown one changes nothing.
  if (!data || level == lastLv) return;
  const int before = std::exchange(lastLv, level);
  // CSLimitChallengeFight compares this with the next level and refuses the fight if they differ.
  Challenge().tempSelectLv = level;
  curPanel->SetData(*data);
  for (const auto& cell : uiTollgates.Shown()) cell->SetSelected(cell->Level() == level);
  turning.Stop();
  turning = Run(TurnPage(before));
}

// The level that was shown leaves, and the new one comes in its place.
Routine BloodyFight2Page::TurnPage(int from) {
  constexpr float seconds = 0.35f, way = 60;
  const auto* before = Challenge().GetTollgate(from);
  const auto* now = Challenge().GetTollgate(lastLv);
  // Worked out before the wait, because the levels may be rebuilt while the page turns.
  const bool needsFire = now && now->isBossLv;
  lastPanel.SetActive(before);
  if (before) {
    maskImg.SetActive(true);
    fireEff.SetActive(false);
    lastPanel->SetData(*before);
    CommonMethod::PlayUIAudio("Book_PageTurn07");
    // From level 3 to 4 the new panel slides in from x = 60, and from 4 to 3 from x = -60.
    const float side = from < lastLv ? 1 : -1;
    UGUITweenAlpha::Begin(lastPanel->node, seconds, 0).from = 1;
    UGUITweenAlpha::Begin(curPanel->node, seconds, 1).from = 0;
    UGUITweenPosition::Begin(curPanel->node, seconds, {}).from = Vec3{way * side, 0, 0};
    co_await Seconds(seconds);
    lastPanel.SetActive(false);
    maskImg.SetActive(false);
  }
  fireEff.SetActive(needsFire);
}

// ---- What the player can do

void BloodyFight2Page::OnFight() { Challenge().CSLimitChallengeFight(); }
void BloodyFight2Page::OnReset() { Challenge().CSResetLimitChallenge(); }
void BloodyFight2Page::OnSwipe() { Challenge().CSLimitChallengeFightSwip(); }
void BloodyFight2Page::OpenFormation() { OpenPage("DominateFormationPage"); }
void BloodyFight2Page::SwitchRewardPanel() { rewardsPanel.SetActive(!rewardsPanel->node.Active()); }

void BloodyFight2Page::CloseDominatePage() {
  Challenge().SaveFormationDataToLocal();
  Run(BehindCurtain(0.4f, {this, &BloodyFight2Page::Close}));
}

template ClassInfo& ClassInfo::Of<UIBF2Tollgate>();
