#include "features/festivals/anniversary/AnniversaryModel.h"

#include "common/Purchase.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "features/festivals/Events.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/kit/Dress.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;
using State = msg::YeatStageState;

void AnniversaryModel::OnInit() {
  BaseModel::OnInit();
  currentId = AnniversaryData().openChapterId;
  isInfoPartOpen = false;
}

void AnniversaryModel::registerHandler() {
  On(YEAR_ACTIVITY_CHAPTER_DATA_REFRESH, &AnniversaryModel::OnRefresh);
  On(YEAR_ACTIVITY_CHAPTER_INFOPART_MODEL_OPEN, &AnniversaryModel::OpenInfoPart);
  On(YEAR_ACTIVITY_CHAPTER_UI_REFRESH_ACT_INFO, &AnniversaryModel::OnRefreshTodayBuyActTimes);
}

int64_t AnniversaryModel::Stamina() const { return Coins().GetCoinValue(msg::ItemBaseType::YEAR_ACT); }

void AnniversaryModel::OnRefresh() {
  const auto& chapter = AnniversaryData().chapterInfo;
  stage_models.clear();
  for (const auto& stage : chapter.stageInfo) {
    const auto key = fmt::format("stageModelPreState{}_{}_{}", Me().playerId, int{stage->chapter}, int{stage->stage});
    stage_models.push_back({*stage, ThePreferences().Int(key)});
    ThePreferences().Set(key, int{stage->state});
  }
  buffList = chapter.buffList;
  buyActCost = chapter.buyActCost;
  todayBuyActTimes = chapter.todayBuyActTimes;
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_UI_REFRESH);
}

// The active stage, or the last one of a chapter that is done.
int AnniversaryModel::RefreshNextStage() const {
  if (IsCleared()) return stage_models.back().info.stage;
  const auto active = std::ranges::find(stage_models | std::views::reverse, State::ACTIVE,
                                        [](const stageModel& stage) { return stage.info.state; });
  return active == (stage_models | std::views::reverse).end() ? 0 : int{active->info.stage};
}

void AnniversaryModel::OnRefreshTodayBuyActTimes(int times) {
  todayBuyActTimes = times;
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_UI_REFRESH);
}

void AnniversaryModel::OpenInfoPart(bool open) {
  isInfoPartOpen = open;
  if (open) currentOpentModel = AnniversaryData().openStageModel;
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_INFOPART_UI_OPEN);
}

// --- what the buttons do

void AnniversaryCtrl::stageButtonClick(int index) {
  const auto* stage = At(Model().stage_models, index);
  if (!stage) return;
  AnniversaryData().openStageModel = stage->info;
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_INFOPART_MODEL_OPEN, true);
}

void AnniversaryCtrl::infoPartCloseButtonClick() {
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_INFOPART_MODEL_OPEN, false);
}

void AnniversaryCtrl::BoxGetButtonClick(int index) {
  if (const auto* stage = At(Model().stage_models, index)) YearActivityNetManager::CSYearGetBoxReward(stage->info.id);
}

void AnniversaryCtrl::bzButtonClick() {
  OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::SELF});
}

void AnniversaryCtrl::shopButtonClick() {
  constexpr int anniversaryShop = 28;
  OpenPage("NPCShopPage",
           NpcShopPageParam{.shopTypes = {anniversaryShop}, .pageNames = {dress::Caption("周年庆商店")}});
}

static Routine FightAfter(float seconds, msg::StageInfo stage) {
  co_await Seconds(seconds);
  YearActivityNetManager::StartStage(stage);
}

// The ship sails there first, unless it has nowhere left to go.
void AnniversaryCtrl::fightButtonClick() {
  constexpr float sailing = 1.5f;
  infoPartCloseButtonClick();
  const auto& stage = Model().currentOpentModel;
  if (Model().Stamina() < stage.act) {
    CoroutineManager::Instance().Run(BuyStamina("Insufficient stamina, today's purchase attempts have been used up."));
    return;
  }
  if (Model().IsCleared()) return YearActivityNetManager::StartStage(stage);
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_UI_SHIPPING_MOVE);
  CoroutineManager::Instance().Run(FightAfter(sailing, stage));
}

void AnniversaryCtrl::SaoDanButtonClick() { YearActivityNetManager::StartStage(Model().currentOpentModel); }

void AnniversaryCtrl::AddTiliButtonClick() {
  CoroutineManager::Instance().Run(BuyStamina("Today's purchase attempts have been used up."));
}

void AnniversaryCtrl::ChongZhiButtonClick() { CoroutineManager::Instance().Run(Reset()); }

static Answer Question(std::string title, std::string content) {
  return Confirm(MessageBox{.title = std::move(title), .content = std::move(content), .boxType = BoxType::TwoButtom});
}

Routine AnniversaryCtrl::BuyStamina(std::string soldOut) {
  constexpr int bought = 100;
  const int left = Model().PurchasesLeft();
  const auto next = At(Model().buyActCost, Model().todayBuyActTimes);
  if (left < 1 || !next) co_return Tip(soldOut);
  const msg::ItemBase price = *next;
  const auto all = Model().buyActCost.size();
  if (!co_await Question("Buy Stamina", T("UI_Buy_Year_Act_Content", int64_t{price.num},
                                          CommonMethod::GetCommonName(price.id, price.type), bought, left, all)))
    co_return;
  if (!co_await Pay(price.type, price.num, price.id)) co_return;
  const auto reply = co_await Ask(msg::CSYearBuyAct{});
  if (!reply) co_return;
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_UI_REFRESH_ACT_INFO, int{reply->todayBuyActTimes});
  Tip("Buy successfully");
}

Routine AnniversaryCtrl::Reset() {
  const msg::StageInfo stage = Model().currentOpentModel;
  const int left = stage.maxResetTimes - stage.curResetTimes;
  if (stage.resetCost.empty()) co_return;
  const msg::ItemBase cost = *stage.resetCost.front();
  if (!co_await Question(T("Tip"), T("UI_YEAR_CHONGZHI_Content", int64_t{cost.num},
                                     CommonMethod::GetCommonName(cost.id, cost.type), left, int{stage.maxResetTimes})))
    co_return;
  if (left < 1) co_return Tip("Today's purchase attempts have been used up.");
  if (!co_await Pay(cost.type, cost.num, cost.id)) co_return;
  if (!co_await Ask(msg::CSYearResetStage{stage.id})) co_return;
  infoPartCloseButtonClick();
  YearActivityNetManager::CSYearGetChapterInfo(AnniversaryData().openChapterId);
  Tip("Purchase successful");
}
