/*
 * Shows the carnival as a list of days and, for a chosen day, its tabs of welfare, tasks and a
 * gift, beside the hero of the final reward. The page asks the server, CarnivalActData stores the
 * reply, and that data calls back into the page to draw. DaysPart and TasksPart take turns, and
 * whether TasksPart is active tells the page if a day is open. The chosen tab is held in current,
 * and its group in the shared data.
 */
#include "features/festivals/carnival/CarnivalActivityPage.h"

#include "common/PageShortcuts.h"
#include "features/festivals/carnival/CarnivalActDataNet.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/open_server.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "tables/CellFaults.h"
#include "ui/shared_pages/ExplainType.h"

static Class<CarnivalDayCell> carnivalDayCellEntry{"CarnivalDayCell"};
static Class<CarnivalTasksTab> carnivalTasksTabEntry{"CarnivalTasksTab"};
static PageClass<CarnivalActivityPage> carnivalActivityPageEntry{"CarnivalActivityPage", {.sleeps = true}};

// --- a day

void CarnivalDayCell::SetData(int day, int currentDay, bool isRed) {
  myDay = day;
  dayText = T("Activity_DayNum", day);
  dayIcon = FieldOr(TableOpenCelebrationBlo::GetOpenCelebrationDailyById(day), &TableOpenCelebrationDaily::icon, "");
  // With currentDay 2, days 1 and 2 are open and day 3 is locked.
  myLock.SetActive(currentDay < day);
  redPoint.SetActive(isRed);
}

void CarnivalDayCell::OnClickGoOn() {
  // The visible lock is itself the test, so SetData has to run before a click can be judged.
  if (myLock->Active()) return Tip("This day is not unlocked!");
  onEnter(myDay);
}

// --- a tab of a day

void CarnivalTasksTab::SetData(CarnivalTabType type, int group, bool isChosen) {
  tabType = type;
  groupId = group;
  const auto* row = TableOpenCelebrationBlo::GetTableOpenCelebrationTaskGroupById(group);
  tabName = type == CarnivalTabType::DailyWelfare ? T("OpenCelebration_DailyWelfare")
            : type == CarnivalTabType::Gift       ? T("OpenCelebration_Gift")
                                            : std::string(FieldOr(row, &TableOpenCelebrationTaskGroup::groupName, ""));
  // The type and group must be set by now, because the red point below is worked out from them.
  SetChosen(isChosen);
  SetTabRedPiont();
}

// Works out the red point, shows it, and returns it so that the page can combine the tabs. Welfare
// is red while the login reward of a reached day is untaken, a group of tasks while any of them is
// CanGet, and the gift tab stays without one.
bool CarnivalTasksTab::SetTabRedPiont() {
  const auto& day = Data<CarnivalActData>();
  bool isRed = tabType == CarnivalTabType::DailyWelfare && !day.isGetLoginReward && day.currentDay >= day.enterDay;
  const auto* tasks = tabType == CarnivalTabType::Tasks ? day.groupData.Find(groupId) : nullptr;
  if (tasks) {
    isRed =
        std::ranges::any_of(*tasks, [](const auto& task) { return task.second.type == CarnivalTaskItemType::CanGet; });
  }
  redPoint.SetActive(isRed);
  return isRed;
}

// --- the page

void CarnivalActivityPage::DoOpen() {
  QXPage::DoOpen();
  // The handlers and the callbacks below must be in place before the request at the end, or its
  // reply would not reach the page.
  CarnivalActDataNet::Register();
  Data<CarnivalActData>().CarnivalPage = {.showFinalReward = {this, &CarnivalActivityPage::SetUltRewardState},
                                          .openDayList = {this, &CarnivalActivityPage::OpenAllDayEnter},
                                          .showDay = {this, &CarnivalActivityPage::EnterSomeday},
                                          .playHeroAnimation = [this] { PlayHeroAnimation(true); },
                                          .refreshContent = {this, &CarnivalActivityPage::RefreshContentData}};
  DaysPart.SetActive(true);
  TasksPart.SetActive(false);
  // The button, the icon and the progress stay hidden until the reply tells which of them applies.
  getBtn.SetActive(false);
  gotIcon.SetActive(false);
  taskProgress.SetActive(false);
  Run(MoveNowAndThen());
  Ask(msg::CSEnterOpenCelebration{});
}

void CarnivalActivityPage::DoReturn() {
  Ask(msg::CSEnterOpenCelebration{});
  // The open day is asked for again as well; EnterSomeday then keeps the tab that was chosen.
  if (TasksPart->Active()) Ask(msg::CSEnterOpenCelebrationDaily{.day = Data<CarnivalActData>().enterDay});
}

void CarnivalActivityPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  CarnivalActDataNet::UnRegister();
  // The callbacks point at this page, so they are emptied here; later changes of the data then
  // call nothing.
  Data<CarnivalActData>().CarnivalPage = {};
  // Sums up the days last, so the town's red point reflects what was taken while the page was
  // open.
  Data<CarnivalActData>().SetTPOPRedState();
}

void CarnivalActivityPage::OpenAllDayEnter() {
  ShowHero();
  ShowDays();
  const TimeSpan left =
      TimeSpan::FromMilliseconds(Data<CarnivalActData>().endtime - ServerTimerTool::CurrentUTCJavaTime());
  // The day that has begun counts as a whole one: with 2 days and 12 hours left it shows 3, and
  // with 12 hours left 1.
  remainTime = left > TimeSpan() ? T("Month_Day", left.Days() + 1) : T("Activity_End");
}

void CarnivalActivityPage::ShowHero() {
  const auto all = TableOpenCelebrationBlo::GetOpenCelebrationList();
  if (all.empty()) return;
  // The hero comes from the final reward in the first row of the table.
  const msg::ItemBase hero = CommonMethod::ParseItemBaseOne(all.front()->endReward);
  heroIcon->SetData(hero.id, hero.type, CommonIcon::NoCount, {.isClickDesc = false});
  const auto* row = TableHeroBlo::GetTableHero(hero.id);
  const auto* model = row ? TableSailorModelBlo::GetTableSailorModel(row->modelId) : nullptr;
  // If either the hero's or the model's row is missing, the model is left as it was and the icon
  // still shows.
  if (model) heroModel->SetModel(model->ModelRes, "_town", "UI");
}

void CarnivalActivityPage::ShowDays() {
  const auto& carnival = Data<CarnivalActData>();
  const int days = HowMany(TableOpenCelebrationBlo::GetOpenCelebrationById(1), &TableOpenCelebration::maxTaskDay);
  // The end of iota is exclusive, hence the + 1: 7 days give the cells 1 to 7.
  dayCell.Show(std::views::iota(1, days + 1), [&](CarnivalDayCell& cell, int day) {
    // No red point is shown before the days were told, nor for a day that the server left out.
    const bool isRed = carnival.redPoints && carnival.redPoints->contains(day) && carnival.redPoints->at(day);
    cell.SetData(day, carnival.currentDay, isRed);
    cell.onEnter = {this, &CarnivalActivityPage::EnterDay};
  });
}

void CarnivalActivityPage::EnterDay(int day) const {
  // Must come before the request, because SetEnterSomeday compares enterDay with the current day
  // to decide which tasks are NotTime.
  Data<CarnivalActData>().SetEnterDay(day);
  ServerDoPointManager::Instance().SendDoPointSoctet(NormalPointStepType::OpenCelebration,
                                                     {msg::KeyValue{"OpenCelebration", std::to_string(day)}});
  Ask(msg::CSEnterOpenCelebrationDaily{.day = day});
}

void CarnivalActivityPage::EnterSomeday() {
  struct Shown {
    CarnivalTabType type{};
    int group = 0;
  };
  // Welfare comes first and the gift last, with one tab for each group between them: two groups
  // make four tabs.
  std::vector<Shown> tabs{{CarnivalTabType::DailyWelfare}};
  for (const auto& [group, list] : Data<CarnivalActData>().groupData) tabs.push_back({CarnivalTabType::Tasks, group});
  tabs.push_back({CarnivalTabType::Gift});
  tabCell.Show(tabs, [this](CarnivalTasksTab& tab, const Shown& shown, int index) {
    tab.SetData(shown.type, shown.group, index == 0);
    // Captures shown by value, because the vector of tabs is gone by the time a tab is clicked.
    tab.tabAction = [this, shown] { OpenContent(shown.type, shown.group); };
  });
  // SetData has just marked the first tab as chosen; OpenContent puts the mark back on the tab the
  // player was on.
  if (TasksPart->Active()) return OpenContent(current, Data<CarnivalActData>().groupId);  // the same day again
  DaysPart.SetActive(false);
  TasksPart.SetActive(true);
  OpenContent(CarnivalTabType::DailyWelfare, 0);
}

void CarnivalActivityPage::OpenContent(CarnivalTabType type, int groupId) {
  current = type;
  // Stored before ShowContent, which reads the group from the shared data.
  Data<CarnivalActData>().groupId = groupId;
  for (CarnivalTasksTab* tab : tabCell.Shown()) tab->SetChosen(tab->TabType() == type && tab->GroupId() == groupId);
  welfare.SetActive(type == CarnivalTabType::DailyWelfare);
  tasks.SetActive(type == CarnivalTabType::Tasks);
  gift.SetActive(type == CarnivalTabType::Gift);
  ShowContent();
}

void CarnivalActivityPage::ShowContent() {
  if (current == CarnivalTabType::DailyWelfare) welfare->Refresh();
  if (current == CarnivalTabType::Tasks) tasks->InitSubData(Data<CarnivalActData>().groupId);
  if (current == CarnivalTabType::Gift) gift->Refresh();
}

// A reward has come; the day is red as long as any of its tabs is.
void CarnivalActivityPage::RefreshContentData() {
  // With the list of days in front there is no content to redraw, and the tabs may belong to a day
  // already left.
  if (!TasksPart->Active()) return;
  ShowContent();
  bool isRed = false;
  // The |= calls each tab even after a red one was found, which matters because the call also
  // redraws that tab's red point.
  for (CarnivalTasksTab* tab : tabCell.Shown()) isRed |= tab->SetTabRedPiont();
  Data<CarnivalActData>().SetEnterDayRedPoint(isRed);
}

void CarnivalActivityPage::OnClickCloseSomeDay() {
  TasksPart.SetActive(false);
  DaysPart.SetActive(true);
  // The cells are filled again, since a reward taken meanwhile may have changed the day's red
  // point.
  ShowDays();
}

// --- the hero

void CarnivalActivityPage::SetUltRewardState(bool isGet, int finish, int target) {
  // One of the three is shown: 3 of 5 shows the progress, 5 of 5 the button, and 5 of 5 with the
  // reward taken the icon.
  const bool isDone = finish >= target;
  taskProgress.SetActive(!isDone);
  getBtn.SetActive(isDone && !isGet);
  gotIcon.SetActive(isDone && isGet);
  taskValue = fmt::format("<color=#f84b4b>{}</color>/{}", finish, target);
}

void CarnivalActivityPage::OnClickGetUltRewards() { Tell(msg::CSGetOpenCelebrationEndReward{}); }
void CarnivalActivityPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::OpenCelebration); }

void CarnivalActivityPage::PlayHeroAnimation(bool isForTask) {
  // A running animation is not interrupted and the new request is dropped, so two routines can't
  // steer the model at once.
  if (animation.Done()) animation = Run(Animate(isForTask));
}

Routine CarnivalActivityPage::Animate(bool isForTask) {
  heroModel->PlayAnimation(isForTask ? "display02" : "mood03");
  // The wait is fixed for each animation and isn't read from the model, so a changed animation
  // needs its number changed here too.
  co_await Seconds(isForTask ? 3.33f : 2.f);
  heroModel->PlayAnimation("stand");
}

Routine CarnivalActivityPage::MoveNowAndThen() {
  // The loop has no end of its own, so DoOpen starts it just once. If a reward's animation is
  // running when the 15 seconds are up, that turn is skipped.
  while (true) {
    co_await Seconds(15);
    PlayHeroAnimation(false);
  }
}
