/*
 * Runs the page of the two daily tasks and the reputation rewards. OpenTab picks a tab and starts
 * ChangeTab, which slides the old content away, preloads the new tab and brings it down once it is
 * ready. Load runs Request, which hands the answer to the tab's Fill. These steps share
 * _currentTab and changing: an answer for a tab that is no longer current is dropped, and a new
 * choice stops the change under way.
 */
#include "features/tasks/pages/crusade/TasksPage.h"

#include "base/Parse.h"
#include "common/Walks.h"
#include "data/common/Arguments.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/tasks/DailyActivityManager.h"
#include "features/tasks/Events.h"
#include "features/tasks/ReputationManager.h"
#include "features/tasks/TaskLogic.h"
#include "framework/switches/ModuleEntrance.h"
#include "queries/TableSceneBlo.h"
#include "scene/SceneNames.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<TasksPage> tasksPageEntry{"TasksPage"};

static const ModuleEntrance dailyTaskEntrance{"DailyTask", [](const ModuleArguments& arguments) {
                                                const TasksPageParam param{TasksPageTabType(arguments.Number(0))};
                                                // The page opens in the callback given to this walk,
                                                // after the lambda has returned, so param is
                                                // captured by value.
                                                CommonMethod::AutoGotoNearestNpcOfType(
                                                    msg::NpcType::DAILY_TASK_TEAM_NPC, true,
                                                    AutoPathRule::DailyTaskNpcDefaultRule, {}, [param] {
                                                      CommonMethod::StopTaskAutomation();
                                                      OpenPage("TasksPage", param);
                                                    });
                                              }};

static bool IsSentByTeam() {
  const auto& tasks = TaskLogic::Instance();
  // With both hints up, the team wins only if its entry is the focused one; with the team hint
  // alone it wins outright.
  return tasks.ShouldShowDailyTaskTeamTaskHint &&
         (!tasks.ShouldShowDailyTaskPersonTaskHint ||
          tasks.FocusingTownLeftBarItemType == TownLeftBarTaskListItemType::DailyTaskTeamHint);
}

// An NPC has the same page for everybody.
std::optional<TasksPageParam> TasksPage::Read(const Any& given) {
  if (given.Is<TasksPageParam>()) return given.Get<TasksPageParam>();
  if (!given.Is<std::string>()) return std::nullopt;
  const auto arguments = CommonMethod::ParsePageArgs(given.Get<std::string>());
  if (!arguments) return std::nullopt;
  // The hint goes before the type that the NPC's arguments name.
  if (IsSentByTeam()) return TasksPageParam{TasksPageTabType::DailyTaskTeam};
  // "type=1" gives TasksPageTabType(1), and a missing type counts as 0. A type that is no number
  // gives nullopt, on which DoOpen closes the page.
  const auto type = text::Parse<int>(arguments->GetOr("type", "0"));
  return type ? std::optional(TasksPageParam{TasksPageTabType(*type)}) : std::nullopt;
}

bool TasksPage::IsTeamTaskHere() {
  const auto* scene = TableSceneBlo::GetTableSceneExtra(CommonMethod::GetCurrentSceneId());
  return scene && scene->LoopTaskRaid == 1;
}

void TasksPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Read(Params());  // while it can be told who was sent here
  CommonMethod::StopTaskAutomation();
  auto& tasks = TaskLogic::Instance();
  tasks.SetShowDailyTaskPersonTaskHint(false);
  tasks.SetShowDailyTaskTeamTaskHint(false);
  tasks.ClearDailyTaskTeamCheckLevel();

  // Even a page that closes here has stopped the automation and used up the hints.
  if (!param) return Close();
  On(CommonEvent::ON_REPUTATION_INFO_UPDATE, [this] { reputationUI->Refresh(); });
  On(CommonEvent::ON_GOT_REPUTATION_REWARD, &TasksPage::OnRewardClaimed);
  allTabButtons[std::to_underlying(TasksPageTabType::DailyTaskTeam)].node.SetActive(IsTeamTaskHere());
  reputationUI->Refresh();
  ReputationManager::SendGetReputationInfo();  // nobody awaits it, so that the tab may ask at once
  OpenTab(param->tabType);
}

void TasksPage::OnRewardClaimed(int rewardId) {
  Refresh();
  ReputationManager::ShowReputationReward(rewardId);
}

void TasksPage::OpenTab(TasksPageTabType tabType) {
  // The team button is hidden in such a scene, but a parameter can still ask for that tab.
  if (tabType == TasksPageTabType::DailyTaskTeam && !IsTeamTaskHere()) {
    Log::Info("该场景讨伐未开启，自动切换到单人页签");
    tabType = TasksPageTabType::DailyTaskPerson;
  }
  // Choosing the current tab again shows it anew without the slide.
  if (_currentTab && _currentTab->TabType() == tabType) return _currentTab->ReShowTab();
  for (TasksSubContent* tab : AllTabs()) {
    if (tab->TabType() != tabType) continue;
    // Set before ChangeTab starts, because Request drops an answer for any tab but the current
    // one.
    _currentTab = tab;
    for (int i = 0; i < allTabButtons.Count(); ++i) allTabButtons[i].SetQuiet(i == std::to_underlying(tabType));
    // Two changes at once would both move mainContentRoot and switch the mask.
    changing.Stop();
    changing = Run(ChangeTab(*tab));
  }
}

// The old tab is pulled up, and the new one comes down as soon as it has something to show.
Routine TasksPage::ChangeTab(TasksSubContent& tab) {
  constexpr float slide = 0.25f, margin = 0.1f;
  constexpr Vec3 above{0, 1000, 0}, rest{0, 0, 0};
  // Stays on until the change has run to its end. If the change is stopped, the mask is left on
  // for the next one to take away.
  foregroundMask->SetActive(true);
  reputationUI->HideRewardTips();
  // The first time there is no old tab to pull up, so the content is put above at once and the
  // 0.35 seconds of waiting fall away.
  if (std::exchange(_firstOpen, false)) {
    SetPlace(*mainContentRoot, false, above);
  } else {
    UGUITweenPosition::Begin(*mainContentRoot, slide, above);
    co_await RealSeconds(slide + margin);
  }
  // The other tabs close only after the slide, so that the old one stays visible while it moves.
  for (TasksSubContent* each : AllTabs()) {
    if (each == &tab) continue;
    each->CloseTab();
    each->node.SetActive(false);
  }
  tab.PreLoadTab();
  // This wait has no limit of its own; a request that fails before the tab is ready closes the
  // page instead.
  co_await Until([&tab] { return tab.IsTabPreloadDone(); });
  tab.node.SetActive(true);
  tab.ShowTab(std::vector<Any>());
  UGUITweenPosition::Begin(*mainContentRoot, slide, rest).method = EaseMethod::EaseOut;
  co_await RealSeconds(slide + margin);
  foregroundMask->SetActive(false);
}

// An answer that never comes leaves what is shown, and ends a page that has nothing to show yet.
Routine TasksPage::Request(Handle<TasksSubContent> tab) {
  const auto reply = co_await DailyActivityManager::RequestSpecialDailyActivityInfo(tab->Module());
  // The tab may have gone or been replaced during the wait, so this comes before it is touched
  // again.
  if (!tab || tab != _currentTab) co_return;
  if (!reply) {
    if (!tab->IsTabPreloadDone()) Close();
    co_return;
  }
  if (DailyTaskTerms::AreOffered(*this, *reply)) tab->Fill(*reply->info, *reply->spInfo);
}

void TasksPage::OnClickSetFormation() {
  OpenPage("FormationSelfOperatePage", FormationOperatePageParams{.centerArrayType = CenterArrayType::Main});
}

void TasksPage::DoReopen() {
  QXPage::DoReopen();
  if (_currentTab) _currentTab->ReShowTab();
}

void TasksPage::DoRefresh() {
  QXPage::DoRefresh();
  // During a change the tab is left alone, as ChangeTab has yet to show it; the reputation part is
  // refreshed regardless.
  if (_currentTab && changing.Done()) _currentTab->Refresh();
  reputationUI->Refresh();
}

void TasksPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  QXPage::NotifyCoverPageOpen(coverPageName);
  if (_currentTab) _currentTab->OnOpenCoverPage();
}

void TasksPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  if (_currentTab) _currentTab->OnRemoveCoverPage();
}

void TasksPage::DoClose(bool immediately) {
  // The tab clears up first, while the page still stands.
  if (_currentTab) _currentTab->CloseTab();
  QXPage::DoClose(immediately);
}
