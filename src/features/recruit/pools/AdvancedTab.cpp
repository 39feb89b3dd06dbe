/*
 * Shows how far the player has come towards the free hero of the advanced pool, and opens the box
 * that holds it. SetRecruitInfo keeps the reward data that the box button later reads, until
 * CloseBox drops it.
 */
#include "features/recruit/pools/AdvancedTab.h"

#include "data/red_points/RedPointTips.h"
#include "features/recruit/pools/SSRHeroBoxPage.h"
#include "features/recruit/RecruitPage.h"
#include "protocol/recruit.h"

void AdvancedTab::SetRecruitInfo(const RecruitPool& info) {
  enum { Ready = 1, Claimed = 2 };
  rewards = info->freeRewards;
  const int box = rewards ? rewards->canGetFreeReward : 0;
  const bool isOffered = rewards && rewards->openOrNot == 1 && box != Claimed;
  // Limited to the three progress marks: 5 recruits light all three, and no offer lights none.
  const int reached = isOffered ? std::clamp(int{rewards->recruitCount}, 0, 3) : 0;
  tipPanel->SetActive(isOffered);
  effect->SetActive(isOffered && box == Ready);
  for (int i = 0; i < progress.Count(); ++i) progress[i].SetActive(i < reached);
  // The text changes at the second recruit; with none or one it is still the half price.
  if (auto* page = RootPage()) page->ShowRebate(isOffered, reached > 1 ? T("Recruit_AnySSR") : T("Recruit_HalfPrice"));
  RecruitTab::SetRecruitInfo(info);
  ShowRedPoint(msg::RedPointType::SELECT_SSR_RECRUIT, box == Ready);
}

void AdvancedTab::GetRewardBox() {
  if (rewards) OpenPage("SSRHeroBoxPage", SSRHeroBoxPageParam{rewards->freeRewardsShow, rewards->recruitCount});
}

void AdvancedTab::CloseBox() {
  // From here the box button does nothing until the next SetRecruitInfo brings rewards again.
  rewards = nullptr;
  tipPanel->SetActive(false);
}
