/*
 * Runs the reward tracks for logins, payments and diamond spending. A subclass registers its reply
 * handlers and then calls FestivalTrack::Open, which requests the steps through the virtual Ask.
 * The reply is turned into FestivalStep records for ShowSteps, which draws the row, picks a step
 * to show and sets the red point. A press on a ready step goes to the virtual Claim; the answer
 * shows what was gained and asks again, so new states come from the server and are not worked out
 * here.
 */
#include "features/festivals/holiday/FestivalTrack.h"

#include "common/PageShortcuts.h"
#include "data/red_points/RedPointTips.h"
#include "features/festivals/holiday/HolidayBlo.h"
#include "features/rewards/ShowReceived.h"
#include "network/Talk.h"

static Class<FestivalStepItem> festivalStepItemEntry{"FestivalStepItem"};
static Class<FestivalTrack> festivalTrackEntry{"FestivalTrack"};
static Class<FestivalDailyLogin> festivalDailyLoginEntry{"FestivalDailyLogin"};
static Class<FestivalContinuousPay> festivalContinuousPayEntry{"FestivalContinuousPay"};
static Class<FestivalPayFeedback> festivalPayFeedbackEntry{"FestivalPayFeedback"};

static std::string Words(std::string_view key, int number) {
  return text::Format(HolidayBlo::GetHolidayText(key), number);
}

void FestivalStepItem::InitData(const FestivalStep& step, Callback<void()> clickCall) {
  onClick = std::move(clickCall);
  dayText = step.label;
  iconKit = step.icon;
  Effect.SetActive(step.state == FestivalStep::Ready);
  haveGet.SetActive(step.state == FestivalStep::Taken);
  // A missed step is greyed like a taken one, but only the taken one also shows haveGet.
  grey.SetActive(step.state == FestivalStep::Taken || step.isMissed);
}

void FestivalTrack::OnCreate() {
  if (payBtn) payBtn->onClick.Add({this, &FestivalTrack::OpenPayPage});
}

void FestivalTrack::Open() {
  FestivalSubContent::Open();
  // Forgets the earlier choice, so the first list after opening picks a step. Later lists, such as
  // the one after a claim, keep the step the player was looking at.
  shown = -1;
  Ask();
}

void FestivalTrack::ShowSteps(std::vector<FestivalStep> told, int usual) {
  steps = std::move(told);
  itemPrefb.Show(steps, [this](FestivalStepItem& item, const FestivalStep& step, int index) {
    item.InitData(step, [this, index] { ClickItem(index); });
    // On the first list `shown` is still -1, so no item is marked here; RefreshTopContent marks it
    // below.
    item.SetChosen(index == shown);
  });
  const auto ready = std::ranges::find(steps, int{FestivalStep::Ready}, &FestivalStep::state);
  const auto other = std::ranges::find(steps, usual, &FestivalStep::id);
  // The first ready step wins, then the one whose id is `usual`, then the first of all. With ids 1
  // to 4, only 3 ready and `usual` 4, index 2 is chosen; with none ready it is index 3.
  if (shown < 0)
    shown = static_cast<int>((ready != steps.end()   ? ready
                              : other != steps.end() ? other
                                                     : steps.begin()) -
                             steps.begin());
  // Needed even when the choice is kept, as the heading, target and rewards have to come from the
  // new list.
  RefreshTopContent(shown);
  ShowRedPoint(RedPoint(), ready != steps.end());
}

void FestivalTrack::ClickItem(int index) {
  const auto* step = At(steps, index);
  // The pressed step is shown whatever its state, but only a ready one is claimed. Its state here
  // stays Ready until the server's next list.
  if (step && step->state == FestivalStep::Ready) Claim(step->id);
  RefreshTopContent(index);
}

void FestivalTrack::RefreshTopContent(int index) {
  const auto* step = At(steps, index);
  // An index outside the list leaves the marks, texts and rewards as they are.
  if (!step) return;
  shown = index;
  const auto items = itemPrefb.Shown();
  for (int i = 0; i < std::ssize(items); ++i) items[static_cast<size_t>(i)]->SetChosen(i == index);
  if (dayText) dayText->SetText(step->heading);
  if (targetPay) targetPay->SetText(step->target);
  ShowRewards(step->rewards);
}

void FestivalTrack::ShowRewards(const std::vector<msg::Ref<msg::ItemBase>>& rewards) { showItemRoot = rewards; }
void FestivalTrack::OpenPayPage() { CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge); }

// --- for coming

void FestivalDailyLogin::Open() {
  On(&FestivalDailyLogin::ReciveSCGetHolidayLoginInfo);
  On([this](const msg::SCGetHolidayLoginReward& got) {
    ShowReceived(got.rewards);
    Ask();
  });
  FestivalTrack::Open();
}

void FestivalDailyLogin::ReciveSCGetHolidayLoginInfo(const msg::SCGetHolidayLoginInfo& reply) {
  std::vector<FestivalStep> steps;
  for (const auto& day : reply.infos) {
    // A day that the table lacks still gets its step, only without an icon.
    const auto* row = HolidayBlo::GetHolidayDailyLogin(day->day);
    // The server's state is taken over as it is, so its numbers have to match FestivalStep::State.
    // When curDay is 5, a day 3 that still waits is missed and turns grey, while day 5 itself is
    // not.
    steps.push_back({.id = day->day,
                     .state = day->state,
                     .isMissed = day->state == FestivalStep::Waits && day->day < reply.curDay,
                     .label = Words("FS_Aty_day", day->day),
                     .heading = HolidayBlo::GetHolidayText(fmt::format("FS_Aty_day_{}", int{day->day})),
                     .icon = FieldOr(row, &TableHolidayDailyLogin::itemBtnIcon, ""),
                     .rewards = day->rewards});
  }
  // With nothing to claim, the first list after opening shows the current day.
  ShowSteps(std::move(steps), reply.curDay);
}

int FestivalDailyLogin::RedPoint() const { return msg::RedPointType::HOLIDAY_DAILY_LOGIN_RED_POINT; }
// The leading :: reaches the global function; inside the class a plain Ask would name this member.
void FestivalDailyLogin::Ask() const { ::Ask(msg::CSGetHolidayLoginInfo{}); }
void FestivalDailyLogin::Claim(int id) const { ::Ask(msg::CSGetHolidayLoginReward{.curDay = id}); }

// --- for paying day after day; the server counts in tenths

void FestivalContinuousPay::Open() {
  On(&FestivalContinuousPay::ReciveSCGetContinuousPayInfo);
  curPayText = HolidayBlo::GetHolidayText("HolidayCurPayMoney");
  On([this](const msg::SCGetContinuousPayReward& got) {
    ShowReceived(got.rewards);
    Ask();
  });
  FestivalTrack::Open();
}

void FestivalContinuousPay::ReciveSCGetContinuousPayInfo(const msg::SCGetContinuousPayInfo& reply) {
  std::vector<FestivalStep> steps;
  std::string paid;
  for (const auto& day : reply.infos) {
    // Only the current day's amount goes to curPay: 60 from the server is shown as 6. If no day
    // has that id, the text is set empty.
    if (day->id == reply.currentId) paid = std::to_string(day->current / 10);
    steps.push_back({.id = day->id,
                     .state = day->state,
                     .label = Words("FS_Aty_day", day->id),
                     .heading = HolidayBlo::GetHolidayText(fmt::format("FS_Aty_day_{}", int{day->id})),
                     .target = std::to_string(day->target / 10),
                     .icon = day->icon,
                     .rewards = day->rewards});
  }
  if (curPay) curPay->SetText(paid);
  // No `usual` is given, so when nothing is ready a fresh opening shows the first step.
  ShowSteps(std::move(steps));
}

int FestivalContinuousPay::RedPoint() const { return msg::RedPointType::HOLIDAY_CONTINUOUS_PAY_RED_POINT; }
void FestivalContinuousPay::Ask() const { ::Ask(msg::CSGetContinuousPayInfo{}); }
void FestivalContinuousPay::Claim(int id) const { ::Ask(msg::CSGetContinuousPayReward{.id = id}); }

// --- for spending diamonds

void FestivalPayFeedback::Open() {
  On(&FestivalPayFeedback::SCGetDiamondCostInfo);
  On([this](const msg::SCGetDiamondCostReward& got) {
    ShowReceived(got.rewards);
    Ask();
  });
  FestivalTrack::Open();
}

void FestivalPayFeedback::SCGetDiamondCostInfo(const msg::SCGetDiamondCostInfo& reply) {
  std::vector<FestivalStep> steps;
  for (const auto& goal : reply.infos) {
    // The cost of a goal is also its id, which Claim sends back as costNum. No heading is given,
    // so dayText, where the outline has one, is emptied.
    steps.push_back({.id = goal->needCostNum,
                     .state = goal->state,
                     .label = Words("diamond_cast", goal->needCostNum),
                     .target = std::to_string(goal->needCostNum),
                     .icon = goal->icon,
                     .rewards = goal->rewards});
  }
  if (curPay) curPay->SetText(std::to_string(reply.currentCostNum));
  ShowSteps(std::move(steps));
}

int FestivalPayFeedback::RedPoint() const { return msg::RedPointType::HOLIDAY_DIAMOND_COST_RED_POINT; }
void FestivalPayFeedback::Ask() const { ::Ask(msg::CSGetDiamondCostInfo{}); }
void FestivalPayFeedback::Claim(int id) const { ::Ask(msg::CSGetDiamondCostReward{.costNum = id}); }
