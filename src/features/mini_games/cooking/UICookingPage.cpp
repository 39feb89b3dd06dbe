/*
 * Shows the festival kitchen with its slots, the level of the cook and the next level reward. All
 * of it is drawn from SpringActiveDataMgr, whose events lead to a redraw of the parts concerned.
 * When a countdown ends, the slot asks the server again, and the answer redraws it. A served dish
 * may first play stories, and only after them come the rewards, the bar and the new level. What is
 * shown in a slot is a copy, replaced by SetData.
 */
#include "features/mini_games/cooking/UICookingPage.h"

#include "data/common/Times.h"
#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "features/mini_games/Events.h"
#include "features/rewards/ShowReceived.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/SpringCookBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"
#include "story/PlotManager.h"
#include "tables/TableConfig.h"
#include "ui/kit/Dress.h"

using namespace CommonEvent;

static PageClass<UICookingPage> uICookingPageEntry{"CookingStatePage"};

static SpringActiveDataMgr& Kitchen() { return SpringActiveDataMgr::Instance(); }

// --- a slot

void CookDishItem::SetData(const CookStateInfo& info) {
  cacheInfo = info;
  // Slots are drawn again and again, so what still runs for the earlier content must end first.
  celebrating.Stop();
  timeText->Stop();
  // One of the three roots shows: a dish, an open place or a lock. A lock also names the level
  // that opens it.
  fillRoot.SetActive(info.isOpenedColumn && info.dishInfo);
  openRoot.SetActive(info.isOpenedColumn && !info.dishInfo);
  lockRoot.SetActive(!info.isOpenedColumn);
  if (!info.isOpenedColumn) lockText = T("CookColumnLock", SpringCookBlo::GetOpendLevelByColumnIndex(info.columnIndex));
  if (!info.dishInfo) return;
  const auto& dish = *info.dishInfo;
  if (const auto* row = SpringCookBlo::GetSpringCookBook(dish.dishId)) {
    itemText = std::string(row->dishName);
    itemIcon = row->dishIcon;
    iconRoot = CommonMethod::ParseItemBase(row->rewards);
  }
  const bool isOver = dish.endTime <= ServerTimerTool::CurrentUTCJavaTime();
  // The guid is copied, since the slot may hold another dish when the time is up.
  const auto ask = [this, guid = int64_t{dish.guid}] { Run(AskAgain(guid)); };
  // A dish already past its end gets no callback. Otherwise an answer that still calls it cooking
  // would redraw the slot and ask again without end.
  timeText->CountTo(dish.endTime, &CommonMethod::HourClock, isOver ? Callback<void()>() : ask);
  RefreshBtnState(true);
  // Erasing also tells whether the guid was noted, so the celebration runs once, however often it
  // was noted and however often the slot is redrawn.
  if (std::erase(Kitchen().EffectSpeedDishGuid, int64_t{dish.guid}) > 0) celebrating = Run(Celebrate());
}

// Time and speed-up belong to a cooking dish, collecting to a finished one. Without a dish the
// state is 0 and none of them shows.
void CookDishItem::RefreshBtnState(bool takesInput) {
  const int state = cacheInfo.dishInfo ? int{cacheInfo.dishInfo->dishState} : 0;
  timeText.SetActive(state == SpringActiveDataMgr::Making);
  accBtn.SetActive(state == SpringActiveDataMgr::Making);
  getRewardBtn.SetActive(state == SpringActiveDataMgr::CanGet);
  accBtn->SetInteractable(takesInput);
  getRewardBtn->SetInteractable(takesInput);
}

Routine CookDishItem::Celebrate() {
  auto& effects = CommonEffectManager::Instance();
  effects.PlayEffectImmediate(CommonEffectResId::SpringActivity_AddSpeed, SpeedEffectRoot);
  // A dish that was sped up but still cooks gets only the first effect.
  if (cacheInfo.dishInfo->dishState != SpringActiveDataMgr::CanGet) co_return;
  effects.PlayEffectImmediate(CommonEffectResId::BP_SAOGUANG, &getRewardBtn->node);
  // The buttons wait for a second, so that nothing is collected in the middle of the effect.
  // SetData enables them again if it stops this routine early.
  RefreshBtnState(false);
  co_await Seconds(1);
  RefreshBtnState(true);
}

// Only the server knows that a dish is done. By then the slot may show another.
Routine CookDishItem::AskAgain(int64_t dish) {
  co_await Seconds(1);
  // Noted before the request, so that the redraw after the answer celebrates this dish in
  // whichever slot it then stands.
  Kitchen().EffectSpeedDishGuid.push_back(dish);
  SpringActiveDataMgr::SendGetCookInfo();
}

void CookDishItem::OpenDishSelectPage() { OpenPage("CookingMenuPage"); }
// Needs a slot with a dish, as do the two below.
void CookDishItem::OpenAddSpeedPage() { OpenPage("CookingSpeedPage", *cacheInfo.dishInfo); }
void CookDishItem::OpenDish() { OpenPage("UIStartCookingPage", *cacheInfo.dishInfo); }
void CookDishItem::OnClickGetRewardBtn() { SpringActiveDataMgr::SendGetReward(cacheInfo.dishInfo->guid); }

// --- the page

void UICookingPage::DoOpen() {
  On(SPRING_COOK_UPDATE_INFO, &UICookingPage::RefreshAll);
  On(SPRING_COOK_ACCELERARE, &UICookingPage::RefreshAll);
  On(SPRING_COOK_START_COOK, &UICookingPage::RefreshAll);
  On(SPRING_COOK_LEVEL_UP, [this](float from, float to, int dishId, const ItemList& rewards) {
    OnDishReward(true, from, to, dishId, rewards);
  });
  On(SPRING_COOK_ADDEXP, [this](float from, float to, int dishId, const ItemList& rewards) {
    OnDishReward(false, from, to, dishId, rewards);
  });
  On(SPRING_GET_LEVEL_REWARD, [this](const ItemList& rewards) {
    ShowReceived(rewards);
    RefreshLevelReward();
  });
  SetModel();
  // Draws what is already held at once; the answer to the request then brings it up to date.
  RefreshAll();
  SpringActiveDataMgr::SendGetCookInfo();
}

void UICookingPage::SetModel() {
  const auto* model = TableSailorModelBlo::GetTableSailorModel(TableConfig::SpringCookModelId);
  if (!model) return;
  PlaceModel(*uiModelKit, TableConfig::SpringCookModelId, onHeroScreen);
  uiModelKit->SetModelAngle({0, -20, 0});
  uiModelKit->SetModel(model->ModelRes, "_anim", "UI");
  uiModelKit->PlayAnimation("stand", false);
}

void UICookingPage::RefreshAll() {
  RefreshPage();
  RefreshLevelReward();
  RefreshDishItems();
}

void UICookingPage::RefreshPage() {
  const int level = Kitchen().Level();
  const int exp = Kitchen().cookData ? int{Kitchen().cookData->cookExp} : 0, needed = SpringCookBlo::GetLevelExp(level);
  const bool isMax = level >= SpringCookBlo::GetMaxCookLevel();
  cookLev = level;
  cookNum = fmt::format("<color=#E4B050FF>{}</color>/{}", Kitchen().GetCurCookingNum(),
                        SpringCookBlo::GetCurLevelCookingNum(level));
  // At the highest level the bar is full and no numbers are shown, whatever the experience.
  expSlider->SetSliderValue(isMax ? 1 : Ratio(exp, needed));
  cookExp = isMax ? dress::Caption("满级") : fmt::format("{}/{}", exp, needed);
}

void UICookingPage::RefreshLevelReward() {
  _curShowRewardLv = Kitchen().GetNextRwdShowLv();
  lvRwdTxt = _curShowRewardLv < 0 ? T("CookShowRewardMax", SpringCookBlo::GetMaxCookLevel())
                                  : T("CookShowRewardLv", _curShowRewardLv);
  // The glow shows only when there is a reward left and its level has been reached.
  levelUpRewardEffect.SetActive(_curShowRewardLv > 0 && Kitchen().Level() >= _curShowRewardLv);
}

void UICookingPage::RefreshDishItems() {
  dishItem.Show(Kitchen().GetCookStateList(),
                [](CookDishItem& item, const CookStateInfo& slot) { item.SetData(slot); });
}

void UICookingPage::OnGetDishReward(const ItemList& rewards) {
  ShowReceived(rewards);
  RefreshDishItems();
  uiModelKit->PlayAnimation("stand", false);
}

void UICookingPage::OnLevelUpRefreshLogic() {
  RefreshPage();
  RefreshLevelReward();
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::SpringActivity_LevelUp,
                                                      LevelUpSpeedEffectRoot);
}

// Whether this dish has never been served before, on this device.
static bool IsFirstOfDish(int dishId) {
  // The mark is kept for each player, run of the activity and dish.
  const auto key = fmt::format("DishPlotValue{}{}{}", Me().playerId, Kitchen().CurActivityId, dishId);
  const bool isFirst = ThePreferences().Int(key) == 0;
  // Asking marks the dish as served, so this may be called only once for each serving.
  ThePreferences().Set(key, 1);
  return isFirst;
}

// One after the other, behind one cover; `then` runs before it goes.
static void PlayPlots(std::vector<int> plots, Callback<void()> then) {
  constexpr int queue = 500;
  // Ends the chain, and also covers a list that was empty from the start.
  if (plots.empty()) return then();
  const int plot = plots.front();
  plots.erase(plots.begin());
  // Holds its own copy of what remains, since the story ends long after this call has returned.
  const auto next = [plots, then] { PlayPlots(plots, then); };
  // With two stories, the first starts the second just before its end and leaves its closing
  // effect out; the last one keeps it.
  const bool plays = PlotManager::Instance().PlayPlotSequencesEx(
      {.plotSeqId = plot, .onPreEndAction = next, .cancelOutEffect = !plots.empty()}, queue);
  // A story that cannot play is skipped, or the rewards after it would never come.
  if (!plays) next();
}

void UICookingPage::OnDishReward(bool isLevelUp, float expStart, float expEnd, int dishId, const ItemList& rewards) {
  constexpr int firstServing = 3070001;
  std::vector<int> plots;
  if (IsFirstOfDish(dishId)) plots.push_back(firstServing);
  // The level is already the new one here, because the data is replaced before the event. Below 1
  // means that the level has no story.
  const int ofLevel = isLevelUp ? SpringCookBlo::GetLevelUpPlotId(Kitchen().Level()) : 0;
  if (ofLevel >= 1) plots.push_back(ofLevel);
  const auto refresh = [this, isLevelUp] {
    if (isLevelUp) return OnLevelUpRefreshLogic();
    RefreshPage();
  };
  // Without a story there is nothing to wait for, and the bar is set at once instead of moving.
  if (plots.empty()) {
    OnGetDishReward(rewards);
    return refresh();
  }
  // The page may be closed or gone when the stories end, so it is held by a handle and checked
  // before use.
  PlayPlots(std::move(plots), [=, page = Handle(this)] {
    if (!page || !page->IsOpen()) return;
    // The bar runs from where it stood to its new place; the numbers, and on a new level the
    // reward and effect, follow through refresh.
    page->expSlider->SetToPercent(expStart, expEnd, isLevelUp ? 2 : 1, refresh, {});
    page->OnGetDishReward(rewards);
  });
}

void UICookingPage::OnClickShowLevelReward() { OpenPage("CookingLevelPage"); }

void UICookingPage::OnClickGetLevelReward() {
  // With no reward to take, or its level not yet reached, the click opens the list of rewards
  // instead.
  if (_curShowRewardLv < 0 || Kitchen().Level() < _curShowRewardLv) return OpenPage("CookingLevelPage");
  SpringActiveDataMgr::SendGetLevelReward(_curShowRewardLv);
}

void UICookingPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // The model was placed by SetModel at opening and is removed with the page.
  uiModelKit->ClearModel();
}
