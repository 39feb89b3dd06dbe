/*
 * Draws a track of milestones and the totals around it, and answers whether any reward is waiting.
 * The derived pages build the track and call Show; the cells then hold the state that
 * IsHaveRewardToGet reads.
 */
#include "features/recruit/milestones/RecruitMilestones.h"

#include "data/common/Times.h"
#include "features/recruit/RecruitPage.h"

void RecruitMilestones::Show(const Track& track, RecruitPage* page) {
  milestoneItem.Show(track.milestones, [&](RecruitMilestoneItem& item, const RecruitMilestone& milestone) {
    // Received rewards are listed by their number of recruits, not by their place in the track.
    const bool isReceived = std::ranges::count(track.hasGets, milestone.doTimes) > 0;
    item.onReceive = {this, &RecruitMilestones::Receive};
    item.Show(milestone, track.doTimes >= milestone.doTimes, isReceived);
  });
  constexpr size_t inView = 5;
  arrow->SetActive(track.milestones.size() > inView);
  // This asks the cells, so it must come after they have been filled above.
  oneKeyReceiveAllBtn.SetActive(IsHaveRewardToGet());

  const auto isNextDiscount = [&](const RecruitMilestone& milestone) {
    // The discount is announced one recruit ahead: after 9 recruits, a discount milestone at 10
    // matches.
    return milestone.doTimes == track.doTimes + 1 && milestone.rewardType == msg::RecruitReward::REWARD_DISCOUNT;
  };
  const auto* next = Find(track.milestones, isNextDiscount);
  if (page) page->ShowDiscount(next ? next->buttonDiscount : "");

  peopleImage.SetActive(!track.imageUrl.empty());
  if (!track.imageUrl.empty()) peopleImage->SetImg(track.imageUrl);
  curTimeText = T("currentNum", track.doTimes);
  endTime->CountTo(track.endTime, &CommonMethod::GetTimeString);
}

bool RecruitMilestones::IsHaveRewardToGet() const {
  return std::ranges::any_of(milestoneItem.Shown(), &RecruitMilestoneItem::CanReceive,
                             [](const auto& item) -> const RecruitMilestoneItem& { return *item; });
}
