/*
 * Feeds the superior pool's state and table into the milestone view, and gives milestone tabs
 * their shared behaviour: a view made on demand, and no more ten-recruits after the last reward.
 */
#include "features/recruit/milestones/SuperiorTab.h"

#include "features/recruit/RecruitPage.h"
#include "features/recruit/TableRecruitsBlo.h"
#include "protocol/recruit.h"
#include "ui/widgets/Spawn.h"

static Class<SuperiorDetailPage> superiorDetailPageEntry{"SuperiorDetailPage"};

void SuperiorDetailPage::InitRecruitData(const RecruitPool& info, RecruitPage* page) {
  const auto& state = info->superiorItem;
  if (!state) return;
  Track track{{}, state->doTimes, state->endTime, state->imageUrl, state->hasGets};
  // Every row of the table belongs to this track, as there is no hero to choose by.
  for (const auto* row : tableSuperiorRecruitDao) track.milestones.push_back(RecruitMilestone::Of(*row));
  Show(track, page);
}

void MilestoneTab::SetRecruitInfo(const RecruitPool& info) {
  // The view is spawned once and filled anew on later calls.
  if (!view) view = Spawn<RecruitMilestones>(ViewPath(), node);
  if (view) view->InitRecruitData(info, RootPage());
  RecruitTab::SetRecruitInfo(info);
}

void MilestoneTab::OnClickTenRecruit() {
  const auto pool = Pool();
  if (!pool) return;
  // Only the count before the press matters: with the last reward at 50, a press at 49 still goes
  // through and one at 50 doesn't.
  if (IsPastLastReward(pool)) {
    Tip(T("ReceiveAward"));
  } else {
    RecruitTab::OnClickTenRecruit();
  }
}

// Without milestones there is nothing to be past of.
bool SuperiorTab::IsPastLastReward(const RecruitPool& info) const {
  const int last = TableRecruitsBlo::GetSuperiorRecruitLastRewardDoTimes();
  return last > 0 && info->superiorItem && info->superiorItem->doTimes >= last;
}
