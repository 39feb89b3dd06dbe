/*
 * Fills the three panels of one carnival day: rewards for coming and paying, a task list, and a
 * gift with a price for each purchase. All of them take the day from enterDay in the shared
 * CarnivalActData and the contents from the OpenCelebration tables, so enterDay must be right
 * before Refresh or InitSubData runs. Comparing currentDay with enterDay tells a day to come from
 * one that is open or past. Claims and purchases only send a request that names enterDay; the
 * panels show a change at their next Refresh or InitSubData.
 */
#include "features/festivals/carnival/CarnivalDayContents.h"

#include "base/Cells.h"
#include "common/PageShortcuts.h"
#include "common/Purchase.h"
#include "data/common/Times.h"
#include "features/passes/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/open_server.h"
#include "ui/boxes/Confirm.h"

static Class<CarnivalDailyWelfare> carnivalDailyWelfareEntry{"CarnivalDailyWelfare"};
static Class<CarnivalTasks> carnivalTasksEntry{"CarnivalTasks"};
static Class<CarnivalRecruitGift> carnivalRecruitGiftEntry{"CarnivalRecruitGift"};

// Not const, because Claim writes taskId into the shared data. The panels otherwise only read it.
static CarnivalActData& TheDay() { return Data<CarnivalActData>(); }

// --- for coming and paying

void CarnivalDailyWelfare::Refresh() {
  using Row = TableOpenCelebrationDaily;
  const auto& day = TheDay();
  // The row is null for a day the table lacks. FieldOr then supplies the fallback for each field,
  // so the target becomes 0 and nothing reads through the null.
  const Row* row = TableOpenCelebrationBlo::GetOpenCelebrationDailyById(day.enterDay);
  getContent = CommonMethod::ParseItemBase(FieldOr(row, &Row::dailyLoginReward, ""));
  rechargeContent = CommonMethod::ParseItemBase(FieldOr(row, &Row::dailyPayReward, ""));
  // A login reward stays claimable after its day: with currentDay 5 and enterDay 3 the button
  // shows until isGetLoginReward is set. With currentDay 2 and enterDay 3 only dailyNotTime shows.
  const bool isToCome = day.currentDay < day.enterDay;
  dailyNotTime.SetActive(isToCome);
  getBtn.SetActive(!isToCome && !day.isGetLoginReward);
  gotIcon.SetActive(!isToCome && day.isGetLoginReward);
  ShowPayReward(FieldOr(row, &Row::dailyPayNum, 0));
}

void CarnivalDailyWelfare::ShowPayReward(int target) {
  const auto& day = TheDay();
  payTarget = target;
  // Short of the target, the day decides which one state shows: the clock and the pay button on
  // the day itself, notTime before it, timeOut after it. With 2 paid of 6, currentDay 4 and
  // enterDay 3, that is timeOut.
  const bool isReached = day.dailyPayNum >= target;
  remainTime.SetActive(!isReached && day.currentDay == day.enterDay);
  rechargeBtn.SetActive(!isReached && day.currentDay == day.enterDay);
  notTime.SetActive(!isReached && day.currentDay < day.enterDay);
  timeOut.SetActive(!isReached && day.currentDay > day.enterDay);
  recGetBtn.SetActive(isReached && !day.isGetPayReward);
  recGotIcon.SetActive(day.isGetPayReward);
}

// Until midnight.
void CarnivalDailyWelfare::OnFrame() {
  // ShowPayReward switches this text on only while the day is open and its target unreached, so
  // its own state tells whether the clock has to run.
  if (!remainTime->node.Active()) return;
  const Date now = ServerTimerTool::CurrentTime();
  // Counts down to 23:59:59 rather than to 24:00. At 21:15:10 it shows 2:44:49, and at midnight it
  // starts from 23:59:59.
  const TimeSpan left = TimeSpan(std::chrono::hours(24)) - TimeSpan::FromSeconds(1) - now.Time();
  remainTime = text::Format("{0}:{1:00}:{2:00}", left.Hours(), left.Minutes(), left.Seconds());
}

void CarnivalDailyWelfare::OnClickGetLoginAward() { Tell(msg::CSGetDailyLoginReward{.day = TheDay().enterDay}); }
void CarnivalDailyWelfare::OnClickGetRechargeAward() {
  Tell(msg::CSGetOpenCelebrationDailyPayReward{.day = TheDay().enterDay});
}
void CarnivalDailyWelfare::OnClickRecharge() { CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge); }

// --- tasks

namespace {
struct ShownTask {
  int id;
  CarnivalTaskData data;
};

// Tasks of one type that follow each other are steps of one: the first that is not over shows, else the last.
std::vector<ShownTask> NextOfEachChain(std::vector<int> ids, const OrderedMap<int, CarnivalTaskData>& tasks) {
  // Chains are recognised by neighbours of equal type, so the ids must be in order first. The
  // steps of a chain are taken in the order of their ids.
  std::ranges::sort(ids);
  const auto typeOf = [](int id) {
    // An id without a table row gets its own negative as type, so two such neighbours are not
    // joined into one chain.
    return FieldOr(TableOpenCelebrationBlo::GetOpenCelebrationTaskById(id), &TableOpenCelebrationTask::taskType, -id);
  };
  std::vector<ShownTask> shown;
  for (size_t i = 0; i < ids.size();) {
    const auto* head = tasks.Find(ids[i]);
    // Without data an id cannot head a chain. The next id of the same type may still do so.
    if (!head) {
      ++i;
      continue;
    }
    ShownTask next{ids[i], *head};
    const int type = typeOf(ids[i]);
    // For ids 11, 12, 13 of one type in the states Got, NotReach, NotReach, 12 replaces 11 and
    // then stays, as it is not Got. If all three are Got, 13 remains. The loop runs on past the
    // choice because i must end where the next chain begins.
    for (++i; i < ids.size() && typeOf(ids[i]) == type; ++i) {
      const auto* step = tasks.Find(ids[i]);
      if (step && next.data.type == CarnivalTaskItemType::Got) next = {ids[i], *step};
    }
    shown.push_back(next);
  }
  return shown;
}

// The sort key for the list. The sort is stable, so tasks with the same key keep the id order
// NextOfEachChain gave them.
int InTheList(CarnivalTaskItemType type) {
  using enum CarnivalTaskItemType;
  return type == CanGet ? 0 : type == NotReach ? 1 : type == Got ? 2 : 3;
}
}

void CarnivalTasks::OnEnable() {
  // The event brings only the task id. Claim is static and finds the day in the shared data, so
  // the handler needs no hold on this component.
  On(CommonEvent::COMMON_TASK_GET_REWARD, [](int taskId) { Claim(taskId); });
}

void CarnivalTasks::InitSubData(int id) {
  const auto* group = TableOpenCelebrationBlo::GetTableOpenCelebrationTaskGroupById(id);
  const auto* tasks = TheDay().groupData.Find(id);
  std::vector<CommonTaskItemData> rows;
  // A group without a table row or without data gives no tasks. The assignment at the end still
  // runs then and clears the rows of the group shown before.
  auto shown = group && tasks ? NextOfEachChain(Numbers(group->taskGroup), *tasks) : std::vector<ShownTask>();
  std::ranges::stable_sort(shown, {}, [](const ShownTask& task) { return InTheList(task.data.type); });
  for (const auto& [taskId, data] : shown) {
    const auto* row = TableOpenCelebrationBlo::GetOpenCelebrationTaskById(taskId);
    if (!row) continue;
    rows.push_back({.taskId = taskId,
                    .state = data.type == CarnivalTaskItemType::CanGet ? 1
                             : data.type == CarnivalTaskItemType::Got  ? 2
                                                                       : 0,
                    .progress = data.finish,
                    .target = data.target,
                    .desc = std::string(row->taskDesc),
                    .title = std::string(row->taskTitle),
                    .rewards = CommonMethod::ParseItemBase(row->TaskReward),
                    .picture = "scroll"});
  }
  list = std::move(rows);
}

void CarnivalTasks::Claim(int taskId) {
  // Noted before the request leaves, so the id is in place by the time an answer is handled.
  TheDay().taskId = taskId;
  Ask(msg::CSGetOpenCelebrationTaskReward{.day = TheDay().enterDay, .TaskId = taskId});
}

// --- the gift

static const TableOpenCelebrationDailyGiftPrice* PriceOf(int purchase) {
  const auto rows = TableOpenCelebrationBlo::GetOpenCelebrationDailyGiftPriceByTwoIndex(TheDay().enterDay, purchase);
  // Null means the table has no price for that purchase on the day entered, which the callers take
  // as nothing left to buy.
  return rows.empty() ? nullptr : rows.front();
}

void CarnivalRecruitGift::Refresh() {
  const auto& day = TheDay();
  const auto* row = TableOpenCelebrationBlo::GetOpenCelebrationDailyById(day.enterDay);
  const auto* offer = TableOpenCelebrationBlo::GetOpenCelebrationDailyGiftById(day.enterDay);
  giftIcon = FieldOr(row, &TableOpenCelebrationDaily::giftIcon, "");
  content = CommonMethod::ParseItemBase(FieldOr(offer, &TableOpenCelebrationDailyGift::giftReward, ""));
  const bool isToCome = day.currentDay < day.enterDay;
  // After 2 purchases, the price of the 3rd is looked up. If the table ends at 2, next is null:
  // the price of the 2nd stays on view and doneIcon takes the place of buyBtn. If neither price
  // exists, the price texts are left untouched.
  const auto* next = PriceOf(day.buyGiftTimes + 1);
  if (const auto* shown = next ? next : PriceOf(day.buyGiftTimes)) ShowPrice(*shown);
  notTime.SetActive(isToCome);
  buyBtn.SetActive(!isToCome && next);
  doneIcon.SetActive(!isToCome && !next);
}

// The old value comes from the gift and is the same for each of its purchases. The current value
// and the discount come from the row of this purchase.
void CarnivalRecruitGift::ShowPrice(const TableOpenCelebrationDailyGiftPrice& row) {
  const auto* offer = TableOpenCelebrationBlo::GetOpenCelebrationDailyGiftById(row.giftId);
  reducedRate = row.giftDisscount;
  nowValue = int{CommonMethod::ParseItemBaseOne(row.giftPrice).num};
  oldValue = int{CommonMethod::ParseItemBaseOne(FieldOr(offer, &TableOpenCelebrationDailyGift::giftPrice, "")).num};
}

void CarnivalRecruitGift::OnClickGetGiftAward() {
  // The price is looked up again at the press, so it follows buyGiftTimes as it stands now and not
  // as it was at the last Refresh.
  if (const auto* next = PriceOf(TheDay().buyGiftTimes + 1)) Run(Buy(CommonMethod::ParseItemBaseOne(next->giftPrice)));
}

// The price is taken by value because the routine waits and outlives the call that started it. A
// reference to the parsed temporary would dangle after the first wait.
Routine CarnivalRecruitGift::Buy(msg::ItemBase price) {
  if (!co_await Pay(price.type, price.num, price.id)) co_return;
  const bool agrees = co_await Confirm(
      {.title = T("Buy"), .content = T("BuyCarnivalGiftTips", int{price.num}), .boxType = BoxType::TwoButtom});
  // The request goes out only if both Pay and the question were answered with yes. Either refusal
  // ends the routine without it.
  if (agrees) Tell(msg::CSBuyOpenCelebrationGift{.day = TheDay().enterDay});
}
