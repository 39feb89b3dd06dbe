/*
 * Shows the milestones of the promote pool for the hero the player has chosen, and lets the player
 * change that hero. The tab hands a pool to its view, and the view picks the chosen hero's state
 * and table rows from it. The switch button leads through a coroutine to the change page. A
 * selection event brings the new pool back, which is stored in the manager and redrawn if the tab
 * is in view.
 */
#include "features/recruit/milestones/PromoteTab.h"

#include "features/heroes/awake/AwakePageParams.h"
#include "features/heroes/Events.h"
#include "features/recruit/TableRecruitsBlo.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/recruit.h"
#include "queries/TableHeroBlo.h"
#include "tables/TablePromoteRecruit.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static Class<PromoteRecruitPage> promoteRecruitPageEntry{"PromoteRecruitPage"};

void PromoteRecruitPage::InitRecruitData(const RecruitPool& info, RecruitPage* page) {
  pool = info;
  const bool maySwitch = SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_SwitchCard);
  switchCardBtn.SetActive(maySwitch && info->newPromoteItem.size() > 1);
  const auto chosen = RecruitManager::GetAwakeRecruitHeroItem(info);
  // With no hero chosen only the switch button is brought up to date; the name and the milestones
  // stay as they were.
  if (!chosen) return;
  heroName = std::string(TableHeroBlo::GetHeroName(chosen->heroId));
  // The milestones start empty and are filled below from the rows kept under this hero's id.
  Track track{{}, chosen->doTimes, chosen->endTime, chosen->imageUrl, chosen->hasGets};
  for (const auto* row : tablePromoteRecruitDao.GetByOneIndex(chosen->heroId))
    track.milestones.push_back(RecruitMilestone::Of(*row));
  Show(track, page);
}

void PromoteRecruitPage::OnClickSwitchBtn() { Run(SwitchAfterQuestion()); }

// The recruits made for a hero stay with that hero.
Routine PromoteRecruitPage::SwitchAfterQuestion() {
  const auto chosen = RecruitManager::GetAwakeRecruitHeroItem(pool);
  // Before the first recruit there is no progress to ask about, so the change page opens at once.
  if (chosen && chosen->doTimes >= 1) {
    // Rewards still to be received stop the switch entirely, before the question is even asked.
    if (IsHaveRewardToGet()) {
      MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = T("AwakeSwitchTip2"), .destorySame = true});
      co_return;
    }
    if (!co_await Confirm(
            {.title = T("Tip"), .content = T("AwakeSwitchTip1"), .destorySame = true, .boxType = BoxType::TwoButtom}))
      co_return;
  }
  OpenPage("SuperiorRecruitPage/RestrictCardPoolChangePage", AwakeCardPageParam{pool});
}

void PromoteTab::OnCreate() {
  On(CommonEvent::AWAKE_RECRUIT_CARD_SELECT, [this](const RecruitPool& info) {
    if (!info || info->recruitType != recruitType) return;
    // The manager is updated even while the tab is hidden, but drawing is left out then, because
    // SetRecruitInfo would also take over the page's two buttons.
    RecruitManager::Instance().ReplaceRecruitInfo(info);
    if (IsActive()) SetRecruitInfo(info);
  });
}

void PromoteTab::OnClickTenRecruit() {
  // Without a chosen hero the press does nothing and says nothing.
  if (RecruitManager::GetAwakeRecruitHeroItem(Pool())) MilestoneTab::OnClickTenRecruit();
}

bool PromoteTab::IsPastLastReward(const RecruitPool& info) const {
  const auto chosen = RecruitManager::GetAwakeRecruitHeroItem(info);
  const int last = TableRecruitsBlo::GetPromoteRecruitLastRewardDoTimes(*info);
  return chosen && last > 0 && chosen->doTimes >= last;
}
