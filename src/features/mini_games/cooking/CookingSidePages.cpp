/*
 * Fills the pages around the festival kitchen: the menu, the speed-up, the level rewards, the
 * invitation and the single dish. They read what SpringActiveDataMgr holds and the rows of the
 * cook book, and send requests through its static methods. The menu and the dish page redraw when
 * its events arrive, while the speed-up page works on the dish it was opened with and closes once
 * the request is sent or the time is up. Times are in milliseconds, except those of the tables,
 * which are in minutes.
 */
#include "features/mini_games/cooking/CookingSidePages.h"

#include "common/Journeys.h"
#include "data/common/Times.h"
#include "data/player/StaticData.h"
#include "features/mini_games/Events.h"
#include "features/rewards/ShowReceived.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/Things.h"
#include "queries/SpringCookBlo.h"
#include "tables/TableConfig.h"

using namespace CommonEvent;

static PageClass<CookDishListPage> cookDishListPageEntry{"CookingMenuPage"};
static PageClass<CookAcceleratePage> cookAcceleratePageEntry{"CookingSpeedPage", PopUp};
static PageClass<CookRewardPage> cookRewardPageEntry{"CookingLevelPage", PopUp};
static PageClass<SpringInvitationPage> springInvitationPageEntry{"SpringInvitationPage", PopUp};
static PageClass<UIStartCookingPage> uIStartCookingPageEntry{"UIStartCookingPage", PopUp};

constexpr int64_t minute = 60'000;

// The part of the cooking that has passed, from 0 to 1; ahead pretends that so many milliseconds
// more have gone by. A dish begun 1 hour ago with 2 hours left gives 1/3, and 2/3 with 1 hour
// ahead.
static float Done(const msg::DishInfo& dish, int64_t ahead = 0) {
  const auto passed = ServerTimerTool::CurrentUTCJavaTime() + ahead - dish.startTime;
  return Clamp01(Ratio(passed, dish.endTime - dish.startTime));
}

// --- the menu

void CookDishListPage::DoOpen() {
  QXPage::DoOpen();
  On(SPRING_COOK_UPDATE_INFO, &CookDishListPage::RefreshItems);
  RefreshItems();
}

void CookDishListPage::RefreshItems() {
  item.Show(SpringActiveDataMgr::Instance().dishNumData | std::views::values,
            [](DishListItem& dish, const msg::DishNumInfo& made) { dish.SetData(made); });
}

void DishListItem::SetData(const msg::DishNumInfo& dishInfo) {
  dishId = dishInfo.dishId;
  const auto* row = SpringCookBlo::GetSpringCookBook(dishId);
  // A dish that the cook book does not know gets no row on the menu.
  if (!row) return node.SetActive(false);
  const bool isLocked = SpringActiveDataMgr::Instance().Level() < row->level;
  const bool isMadeEnough = dishInfo.makedNum >= dishInfo.canMakedNum;
  dishName = fmt::format("{}<size=16>({}/{})</size>", row->dishName, int{dishInfo.makedNum}, int{dishInfo.canMakedNum});
  cookExp = int{row->dishExp};
  // The table counts minutes, 1440 to the day: 1500 becomes 1 day and 1 hour. Minutes beyond the
  // last full hour are dropped.
  cookTime = CommonMethod::CommonLeftTime_D_H(row->needTime / 1440, row->needTime % 1440 / 60);
  lockLv = T("LevelUnlock", int{row->level});
  dishIcon = row->dishIcon;
  root = CommonMethod::ParseItemBase(row->rewards);
  // Just one of these three shows. The lock goes first, then the mark for a dish made as often as
  // allowed, and otherwise the button.
  makedObj.SetActive(isMadeEnough && !isLocked);
  makeBtn.SetActive(!isLocked && !isMadeEnough);
  lockedRoot.SetActive(isLocked);
}

void DishListItem::OnClickMakeDish() {
  SpringActiveDataMgr::SendStartCookDish(dishId);
  ClosePage("CookingMenuPage");
}

// --- more wood on the fire

void CookAccelerateItem::SetData(const TableSpringSpeedUpItem& table, int maxNum) {
  item = CommonMethod::ParseItemBaseOne(table.itemRes);
  minutes = table.speedUpTime;
  icon->Refresh(item, Root().GetItemCountById(item.id, item.type), true);
  // The clock rounds a time left up to the next minute, which a saving must not be.
  addTime =
      minutes < 60 ? fmt::format("{} minutes", minutes) : CommonMethod::HourMinutesFormate(minutes / 60, minutes % 60);
  numSlider->Init(0, maxNum);
}

void CookAccelerateItem::SetCount(int count) {
  // The slider is moved by the difference: from 5 to 3 takes 2 off, and an equal count adds 0.
  if (count < Count()) {
    numSlider->Sub(Count() - count);
  } else {
    numSlider->Add(count - Count());
  }
}

msg::ItemBase CookAccelerateItem::Chosen() const {
  msg::ItemBase chosen = item;
  // Only the number is replaced; a row left at 0 is still returned, and SendAccelerateCook drops
  // it.
  chosen.num = Count();
  return chosen;
}

CookAcceleratePage::Parameter CookAcceleratePage::Sample() {
  return {.guid = 1, .dishId = 1, .dishState = 1, .startTime = sample::InHours(-1), .endTime = sample::InHours(2)};
}

void CookAcceleratePage::DoOpen() {
  QXPage::DoOpen();
  dishInfo = Param<Parameter>();
  if (const auto* row = SpringCookBlo::GetSpringCookBook(dishInfo.dishId)) {
    dishName = std::string(row->dishName);
    icon = row->dishIcon;
  }
  // Nothing is left to speed up when the time is over, so the page closes by itself.
  timeText->CountTo(dishInfo.endTime, &CommonMethod::HourClock, {this, &CookAcceleratePage::Close});
  counts.clear();
  item.Show(SpringCookBlo::GetSpringSpeedItem(), [this](CookAccelerateItem& row, const auto* table, int place) {
    // Silent while SetData sets up the slider, since counts has no entry for this row yet and
    // OnValueChange would reach past its end.
    row.changed = {};
    row.SetData(*table, GetItemMaxNeedNum(CommonMethod::ParseItemBaseOne(table->itemRes), table->speedUpTime));
    row.changed = [this, place] { OnValueChange(place); };
    counts.push_back(0);
  });
  RefreshAddSpeedTime();
}

int CookAcceleratePage::GetItemMaxNeedNum(const msg::ItemBase& what, int minutes) const {
  const int64_t left = dishInfo.endTime - ServerTimerTool::CurrentUTCJavaTime();
  if (left <= 0 || minutes <= 0) return 0;
  // Rounds up, so that the last item may save more than is left: 125 minutes with items of 60 need
  // 3, as 2 save only 120.
  const int64_t needed = (left + minutes * minute - 1) / (minutes * minute);
  // No more than the player owns, even if the dish could use more.
  return static_cast<int>(std::min(Root().GetItemCountById(what.id, what.type), needed));
}

int64_t CookAcceleratePage::ChosenTime() const {
  int64_t minutes = 0;
  for (const auto& row : item.Shown()) minutes += int64_t{row->Count()} * row->Minutes();
  return minutes * minute;
}

// Once the dish would be done, nothing more can be added.
void CookAcceleratePage::OnValueChange(int row) {
  auto& changed = *item.Shown()[static_cast<size_t>(row)];
  int& before = counts[static_cast<size_t>(row)];
  // What all rows save together without this change. If a row of 60 minutes goes from 1 to 2 while
  // another gives 30, the sum is 150 and this is 90.
  const int64_t without = ChosenTime() - int64_t{changed.Count() - before} * changed.Minutes() * minute;
  const bool isDone = ServerTimerTool::CurrentUTCJavaTime() + without >= dishInfo.endTime;
  // Judged by the time before the change, so the step that passes the end is still allowed. With
  // 100 minutes left and 90 chosen, one more of 30 goes through; at 120 the next is taken back.
  // Lowering a count always passes.
  if (changed.Count() > before && isDone) return changed.SetCount(before);
  before = changed.Count();
  RefreshAddSpeedTime();
}

void CookAcceleratePage::RefreshAddSpeedTime() {
  const int64_t chosen = ChosenTime();
  addSpeedTime = CommonMethod::HourClock(TimeSpan::FromMilliseconds(chosen));
  preSlider.SetActive(chosen > 0);
  // Shows where the bar would stand with the chosen items, while OnFrame moves the other one with
  // the clock.
  preSlider = Done(dishInfo, chosen);
}

void CookAcceleratePage::OnFrame() { slider = Done(dishInfo); }

void CookAcceleratePage::ClickOK() {
  std::vector<msg::ItemBase> chosen;
  for (const auto& row : item.Shown()) chosen.push_back(row->Chosen());
  SpringActiveDataMgr::SendAccelerateCook(dishInfo.guid, chosen);
  Close();
}

// --- levels, and the invitation

void CookRewardPage::DoOpen() {
  QXPage::DoOpen();
  // The first entry of the level list is left out.
  item.Show(SpringCookBlo::GetSpringCookLevelTitle() | std::views::drop(1),
            [](CookRewardItem& row, const auto* level) { row.SetData(*level); });
}

void CookRewardItem::SetData(const TableSpringCookLevel& table) {
  lvRwdType = T(fmt::format("CookLvRwdType{}", int{table.lvRwdType}));
  lv = int{table.level};
  root = CommonMethod::ParseItemBase(table.levelReward);
}

void SpringInvitationPage::DoOpen() {
  QXPage::DoOpen();
  root = CommonMethod::ParseItemBase(TableConfig::sprinPreShowReward);
  for (const auto& icon : root->Icons()) icon->SetNumberForce(false);
}

void SpringInvitationPage::OnClickEnter() {
  CommonMethod::ComeToSpringCookNPC();
  Close();
}

// --- a dish

UIStartCookingPage::Parameter UIStartCookingPage::Sample() { return CookAcceleratePage::Sample(); }

void UIStartCookingPage::DoOpen() {
  QXPage::DoOpen();
  cacheInfo = Param<Parameter>();
  if (const auto* row = SpringCookBlo::GetSpringCookBook(cacheInfo.dishId)) {
    dishName = std::string(row->dishName);
    dishDec = std::string(row->desc);
    dishIcon = row->dishIcon;
    rewardRoot = CommonMethod::ParseItemBase(row->rewards);
  }
  // All three may change the state of this dish: a fresh list, a speed-up and a start.
  for (const auto event : {SPRING_COOK_UPDATE_INFO, SPRING_COOK_ACCELERARE, SPRING_COOK_START_COOK})
    On(event, &UIStartCookingPage::UpdateStaeUIInfo);
  const auto served = [this](float, float, int, const ItemList& rewards) {
    ShowReceived(rewards);
    Close();
  };
  // The kitchen page shows the rewards itself when it is open, and they would appear twice. This
  // is decided once, at opening.
  if (!PageManager::Instance().IsOpen("CookingStatePage"))
    On(SPRING_COOK_LEVEL_UP, served), On(SPRING_COOK_ADDEXP, served);
  UpdateStaeUIInfo();
}

void UIStartCookingPage::UpdateStaeUIInfo() {
  const auto& dishes = SpringActiveDataMgr::Instance().dishData;
  // Takes the newest data for this guid. A dish that is not held, such as one not yet started,
  // keeps what the page was opened with.
  if (const auto held = dishes.find(cacheInfo.guid); held != dishes.end()) cacheInfo = held->second;
  const bool isMaking = cacheInfo.dishState == SpringActiveDataMgr::Making;
  const bool isDone = cacheInfo.dishState == SpringActiveDataMgr::CanGet;
  cookState = isMaking ? T("CookStateMaking") : isDone ? T("CookStateMaked") : "";
  makingSlider.SetActive(isMaking);
  makingTime.SetActive(isMaking);
  speedBtn.SetActive(isMaking);
  // Any state other than cooking or done counts as not started.
  startBtn.SetActive(!isMaking && !isDone);
  getRewardBtn.SetActive(isDone);
  if (!isMaking) return;
  // Set again on each update, because a speed-up moves the end closer.
  makingTime->CountTo(
      cacheInfo.endTime, [](TimeSpan left) { return T("UICookingTime", CommonMethod::HourClock(left)); },
      [this] { Run(AskAgain()); });
}

// Only the server knows that the dish is done, and perhaps a little later.
Routine UIStartCookingPage::AskAgain() {
  // The wait gives the server time to finish the dish; its answer comes back as
  // SPRING_COOK_UPDATE_INFO and redraws the page.
  co_await Seconds(1);
  SpringActiveDataMgr::SendGetCookInfo();
}

void UIStartCookingPage::OnFrame() {
  if (makingSlider->node.Active()) makingSlider = Done(cacheInfo);
}

void UIStartCookingPage::OnClickStartCook() { SpringActiveDataMgr::SendStartCookDish(cacheInfo.dishId); }
void UIStartCookingPage::OnClickGetReward() { SpringActiveDataMgr::SendGetReward(cacheInfo.guid); }
void UIStartCookingPage::OnClickAddSpeed() { OpenPage("CookingSpeedPage", cacheInfo); }
