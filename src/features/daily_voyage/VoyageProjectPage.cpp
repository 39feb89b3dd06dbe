/*
 * Runs the voyage page: its tabs, the reward filter and the bar of today's points. DoOpen
 * registers the two replies and opens a tab after a delay; OpenTab asks the server, and
 * GetProjectInfo sorts the answer into two lists and shows the current tab. The lists are kept, so
 * changing the filter redraws without asking again. The bar is filled once per opening, by the
 * first reply.
 */
#include "features/daily_voyage/VoyageProjectPage.h"

#include "protocol/daily.h"
#include "tables/TableConfig.h"

static PageClass<VoyageProjectPage> voyageProjectPageEntry{"VoyageProjectPage"};

static std::string FilterName(int filterType) { return T(fmt::format("Daily_Activity_Reward_Type_{}", filterType)); }

// Done once and not in DoOpen, because it adds click handlers to the choices.
void VoyageProjectPage::OnCreate() { CreatFilterInfo(); }

void VoyageProjectPage::DoOpen() {
  On(&VoyageProjectPage::GetProjectInfo);
  On([this](const msg::SCGetDailyActiveReward& reply) { activeProgress->OnReceiveActiveRewardMsg(reply); });
  allFilterTypes.SetActive(false);
  // Otherwise reopening on the same tab would count as no change, and nothing would be asked.
  currentProjectType = none;
  isActiveProgressOpen = false;
  Run(WaitforSkrollOpen(Params().GetOr<int>(first)));
}

Routine VoyageProjectPage::WaitforSkrollOpen(int projectType) {
  co_await Seconds(openDelay);
  OpenTab(projectType);
}

void VoyageProjectPage::OpenTab(int projectType) {
  // The new tab is recorded before SetOn runs, so a call that comes back for the same tab ends
  // here.
  if (std::exchange(currentProjectType, projectType) == projectType) return;
  if (projectType < first || projectType > allTabs.Count()) return;
  // Tabs count from 1, the widgets from 0.
  allTabs[projectType - 1].SetOn(true);
  allFilterTypes.SetActive(false);
  Run(AskActivities());
}

// Without news the tab has what was told last.
Routine VoyageProjectPage::AskActivities() {
  // When the reply arrives, GetProjectInfo does the drawing. Without it, the flag tells whether
  // the lists have been filled since the page was opened.
  if (!co_await Ask(msg::CSGetDailyActiveBriefInfoList{}) && isActiveProgressOpen) ShowCurrentTabContent();
}

void VoyageProjectPage::GetProjectInfo(const msg::SCGetDailyActiveBriefInfoList& reply) {
  firstActivity.clear();
  otherActivity.clear();
  for (const auto& item : reply.itemList) {
    const ActiveInfo info(*item);
    // Activities without a table row are dropped here.
    if (info.sort != ActiveInfo::Unlisted) (info.isFirst ? firstActivity : otherActivity).push_back(info);
  }
  for (auto* list : {&firstActivity, &otherActivity}) std::ranges::stable_sort(*list, {}, &ActiveInfo::sort);
  ShowCurrentTabContent();
  // exchange gives the old value, so just the first reply after opening gets through.
  if (!std::exchange(isActiveProgressOpen, true)) activeProgress->ShowContent(reply.activeVal, reply.hasGetRewardIds);
}

void VoyageProjectPage::ShowCurrentTabContent() {
  const bool isFirst = currentProjectType == first;
  filterButton.SetActive(isFirst);
  // The filter choice stays stored while another tab is open and applies again on return.
  activityTypes->ShowContent(isFirst ? firstActivity : otherActivity,
                             isFirst ? currentFilterType : VoyageProjectActivities::Unsorted);
}

void VoyageProjectPage::CreatFilterInfo() {
  filterButton = FilterName(currentFilterType);
  typeItem.Show(ActiveInfo::Digits(TableConfig::DailyActivityRewardType), [this](Button& choice, int filterType) {
    choice.SetMain(FilterName(filterType));
    // filterType is captured by value, as the parameter is gone by the time of the click.
    choice.onClick.Add([this, filterType] { ChooseFilter(filterType); });
  });
}

void VoyageProjectPage::ChooseFilter(int filterType) {
  currentFilterType = filterType;
  filterButton = FilterName(filterType);
  ShowCurrentTabContent();
}
