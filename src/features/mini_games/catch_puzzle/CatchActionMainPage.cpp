#include "features/mini_games/catch_puzzle/CatchActionMainPage.h"

#include "common/PageShortcuts.h"
#include "data/items/ItemAmounts.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "features/equipment/preview/FlashEquipPreviewPage.h"
#include "features/mini_games/catch_puzzle/CatchActionBlo.h"
#include "features/mini_games/catch_puzzle/CatchActionManager.h"
#include "features/mini_games/Events.h"
#include "features/rewards/ShowReceived.h"
#include "features/town/buttons/TownButton.h"
#include "queries/TableItemBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableCatchActionSuccessRandReward.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<CatchActionMainPage> catchActionMainPageEntry{"CatchActionMainPage"};
static const TownButton catchActionButton{
    TownPlace::Events,
    "CatchAction",
    "kraken",
    "Kraken",
    {.feature = "CatchAction",
     .when = [] { return Root().GetActivityOpenState(msg::KeyValueEnum::CatchAction); },
     .redPoint = msg::RedPointType::CATCH_ACTION_RED_POINT}};

static CatchActionManager& Game() { return CatchActionManager::Instance(); }
static void ShowCatchPoint(bool isLit) { ShowRedPoint(msg::RedPointType::CATCH_ACTION_RED_POINT, isLit); }

void CatchActionMainPage::DoOpen() {
  QXPage::DoOpen();
  On(&CatchActionMainPage::OnEntered);
  On(&CatchActionMainPage::OnRewarded);
  On(CommonEvent::CATCH_ACTION_STEP_UPDATE, &CatchActionMainPage::SetSteps);
  On(CommonEvent::CATCH_ACTION_START_GAME, &CatchActionMainPage::SetReadyState);
  Init();
  Game().Reset(true);

  canvasGroup->SetAlpha(0);
  curtain = LowerCurtain();
  CallLater(0.5f, {this, &CatchActionMainPage::HideSweep});
}

void CatchActionMainPage::Init() {
  Game().Init();
  Game().gridPref = [this]() -> CatchUIGrid& { return gridPref.Copy(unitRoot); };
  Game().aiPref = [this](Node& parent) -> CatchUnitUIAI& { return aiPref.Copy(&parent); };
  Game().nevyPref = [this](Node& parent) -> CatchUnitUINavy& { return nevyPref.Copy(&parent); };
  Game().Map().InitMap();  // the harbour lies there before the first hunt
}

void CatchActionMainPage::HideSweep() {
  canvasGroup->SetAlpha(1);
  curtain = {};
}

void CatchActionMainPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  CancelCalls();
  HideSweep();
  Game().UnInit();
}

void CatchActionMainPage::OnEntered(const msg::SCEnterCatchAction& reply) {
  countDown->CountTo(reply.endTime, [](TimeSpan left) {  // stands still at zero
    return T("Road_To_Strong_Time_Count_Down", left.Days(), left.Hours(), left.Minutes());
  });
  successTimes = reply.totalSuccessNum;
  const bool isNew = reply.isNewOpen == 1;
  SetReadyState(isNew);
  SetRewards(reply.rewardItems);
  if (isNew) {
    SetCost(reply.useTimes);
  } else {
    CatchActionManager::OnStartCatchAction();
  }
}

void CatchActionMainPage::SetReadyState(bool ready) {
  rewardPreview.SetActive(false);
  readyState.SetActive(ready);
  runningState.SetActive(!ready);
}

void CatchActionMainPage::SetSteps() { steps = Game().steps; }

void CatchActionMainPage::SetCost(int useTimes) {
  leftTimes = TableConfig::CatchActionMaxTimes - useTimes;
  isFree = useTimes < TableConfig::CatchActionFreeTimes;
  costIcon.SetActive(!isFree);
  cost.SetActive(!isFree);
  costText = T(isFree ? "CatchActionNoCost" : "CatchActionCost");
  if (isFree) return;
  ShowCatchPoint(currRewardId > 0);
  const auto price = CommonMethod::ParseItemBaseOne(TableConfig::CatchActionOpenCost);
  cost = fmt::format("x {}", price.num);
  if (const auto* item = TableItemBlo::GetTableItem(price.id)) costIcon = item->icon;
}

void CatchActionMainPage::SetRewards(const Rewards& rewardItems) {
  currRewardId = nextRewardId = 0;
  rewardContent.SetActive(TableConfig::CatchActionCatchRewardSwitch == 1);
  if (TableConfig::CatchActionCatchRewardSwitch != 1 || rewardItems.empty()) return;
  const int last = CatchActionBlo::GetRewardSuccessNum(rewardItems.back()->id);
  const int shown = std::min(last, successTimes);
  const auto show = [&](int needed, float part) {
    slider = part;
    rewardProgress = fmt::format("{}/{}", shown, needed);
  };
  const auto first = [&](int state) {
    const auto found = std::ranges::find(rewardItems, state, [](const auto& item) { return +item->state; });
    return found == rewardItems.end() ? 0 : +(*found)->id;
  };
  constexpr int notEarned = 0, earned = 1;
  currRewardId = first(earned);
  rewardEffect.SetActive(currRewardId != 0);
  if (currRewardId != 0) return show(CatchActionBlo::GetRewardSuccessNum(currRewardId), 1);
  nextRewardId = first(notEarned);
  if (nextRewardId == 0) return show(last, 1);
  const int needed = CatchActionBlo::GetRewardSuccessNum(nextRewardId);
  show(needed, needed > 0 ? static_cast<float>(successTimes) / static_cast<float>(needed) : 1);
}

void CatchActionMainPage::OnRewarded(const msg::SCGetCatchReward& reply) {
  SetRewards(reply.rewardItem);
  if (currRewardId == 0) ShowCatchPoint(isFree);
  ShowReceived(reply.getResources);
}

void CatchActionMainPage::OnStartGame() {
  const auto price = CommonMethod::ParseItemBaseOne(TableConfig::CatchActionOpenCost);
  if (!isFree && !CommonMethod::IsCostEnough(price)) return Tip(T("materialLess"));
  CatchActionManager::OnStartCatchAction();
}

Routine CatchActionMainPage::AskToGoBack() {
  if (Game().gameState != CatchActionManager::GoesOn) co_return;
  const int taken = Game().backAgainTimes,
            total = static_cast<int>(tableCatchActionBackAgainCostDao.CacheList().size());
  const auto* row = CatchActionBlo::GetBackAgainCost(taken + 1);
  if (!row) co_return Tip(T("backAgainMax"));
  const auto price = CommonMethod::ParseItemBase(row->cost);
  const std::string question =
      T("catchBackAgainCost", price.empty() ? 0 : +price[0]->num, row->iconType, total - taken, total);
  if (!co_await Confirm({.title = T("Tip"), .content = question, .boxType = BoxType::TwoButtom})) co_return;
  const bool canPay = std::ranges::all_of(price, [](const auto& part) { return CommonMethod::IsCostEnough(*part); });
  if (!canPay || price.empty()) co_return Tip(T("materialLess"));
  CatchActionManager::OnBackAgain();
}

void CatchActionMainPage::OnClickReward() {
  if (currRewardId > 0) return CatchActionManager::OnGetCatchReward(currRewardId);
  const auto* row = tableCatchActionRewardDao.GetById(nextRewardId);
  if (rewardPreview->Active()) return rewardPreview.SetActive(false);
  if (!row) return;
  rewardRoot = CommonMethod::ParseItemBase(row->award);
  rewardPreview.SetActive(true);
}

void CatchActionMainPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::CatchAction); }

void CatchActionMainPage::OnClickRewardPreview() {
  ItemPreviewParam param{.type = PreviewType::ITEM,
                         .itemList = CommonMethod::ParseItemBase(TableConfig::CatchActionSuccessFixedReward)};
  for (const auto* row : tableCatchActionSuccessRandRewardDao)
    param.itemList.push_back(CommonMethod::ParseItemBaseOne(row->award));
  OpenPage("FlashEquipPreviewPage", param);
}

// The end is to be seen first; its result leads back here.
void CatchActionMainPage::ClickClose() {
  if (!Game().IsOver()) Close();
}
