/*
 * Shows the rewards for places and for scores on two tabs. OnSwitch shows the panel of the chosen
 * tab and fills it from UltimateChallengeData and the tables. While the page is open it listens to
 * OnSCRewardInfo, so new reward states from the server rebuild the score list and decide anew
 * whether the button for taking them is shown.
 */
#include "features/copies/ultimate/UCRewardPage.h"

#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "ui/rewards/RewardState.h"

static Class<UCRewardItem> uCRewardItemEntry{"UCRewardItem"};
static PageClass<UCRewardPage> uCRewardPageEntry{"Challenge/UltimateChallengeRewardPage", PopUp};

// The values follow the order of the captions given to the tab bar, counted from 1.
enum RewardTab { RankTab = 1, ScoreTab };
constexpr RewardCodes ScoreRewards{.ready = 2, .taken = 3};

static auto& Holder() { return Data<UltimateChallengeData>(); }

void UCRewardItem::ShowRewards(const ItemList& rewards) {
  Prefab.Show(rewards, [](CommonIcon& icon, const auto& reward) { icon.SetMain(*reward); });
}

void UCRewardItem::SetRankData(const UCRewardItemParams& band, int myRank) {
  DescTxt = T(band.islast ? "CatchActionRankMaxNum" : "Ranking", band.rankId);
  ShowRewards(band.rewards);
  // Both ends belong to the band: one from 11 to 20 is marked for places 11 and 20, but not for
  // 21. The last band has no lower end, so with rankBefore 101 it is marked for 101 and everything
  // behind it.
  currentTip.SetActive(myRank >= band.rankBefore && (band.islast || myRank <= band.rankAfter));
}

void UCRewardItem::SetScoreData(const msg::UltimateRewardState& state) {
  const auto* row = TableUltimateChallengeBlo::GetSocreReward(state.rewardId);
  // The row keeps what it showed before, since nothing has been set yet.
  if (!row) return Log::Error("tableScoreReward is null. rewardId:{}", state.rewardId);
  DescTxt = std::string(row->desc);
  ShowRewards(CommonMethod::ParseItemBase(row->itemReward));
  GotObj.SetActive(ScoreRewards(state.state) == RewardState::Taken);
  UnlockObj.SetActive(ScoreRewards(state.state) == RewardState::Ready);
}

void UCRewardPage::Sample() { Holder().CSUltimateActivityInfo(1); }

void UCRewardPage::DoOpen() {
  QXPage::DoOpen();
  // DoClose has to remove this same pair of object and method, or the shared data would go on
  // calling a closed page.
  Holder().OnSCRewardInfo.Add({this, &UCRewardPage::SetScorePanel});
  const auto* rank = TableUltimateChallengeBlo::GetRank(Holder().RankId);
  const UITab::Captions names{rank ? std::string(rank->levelName) : T("UltimateChallenge_Ranks"),
                              T("UltimateChallenge_Scores")};
  // A tab bar that is already set up just gets its names again, as the grade in the first one may
  // have changed since.
  if (Tab->IsInit()) {
    Tab->RefreshTabName(names);
  } else {
    Tab->InitTab(names, {this, &UCRewardPage::OnSwitch});
  }
  Tab->SwitchTab(ScoreTab);
}

void UCRewardPage::DoClose(bool immediately) {
  Holder().OnSCRewardInfo.Remove({this, &UCRewardPage::SetScorePanel});
  QXPage::DoClose(immediately);
}

void UCRewardPage::OnSwitch(int tab) {
  RankPanel.SetActive(tab == RankTab);
  ScorePanel.SetActive(tab == ScoreTab);
  if (tab == RankTab) {
    SetRankPanel();
  } else {
    SetScorePanel();
  }
}

void UCRewardPage::SetRankPanel() {
  RankPanel.Show(TableUltimateChallengeBlo::GetRankRewards(Holder().RankId),
                 [](UCRewardItem& row, const UCRewardItemParams& band) { row.SetRankData(band, Holder().MyRank); });
}

void UCRewardPage::SetScorePanel() {
  // States outside 1 to 3 are left out of the list.
  auto listed =
      All(Holder().RewardStates(), [](const auto& one) { return one.state >= 1 && one.state <= ScoreRewards.taken; });
  // Rewards that can be taken come first, and equal ones are ordered by id. With id 1 in state 3
  // and id 5 in state 2, id 5 leads. The next line relies on this: looking at the front alone
  // tells whether anything can be taken.
  SortBy(listed, [](const auto& one) { return std::pair(ReadyFirst(ScoreRewards(one->state)), int{one->rewardId}); });
  receiveBtn.SetActive(!listed.empty() && ScoreRewards(listed.front()->state) == RewardState::Ready);
  // Has to stay last, because the list is moved away here.
  ScorePanel.Show(std::move(listed), [](UCRewardItem& row, const auto& state) { row.SetScoreData(*state); });
}

// The answer replaces the reward states and raises OnSCRewardInfo, which brings the page back to
// SetScorePanel.
void UCRewardPage::OnReceiveAllScoreRewardBtn() { UltimateChallengeData::CSUltimateReceiveReward(); }

template ClassInfo& ClassInfo::Of<UCRewardItem>();
