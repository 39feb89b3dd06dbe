/*
 * Runs a prize wheel page against the server: it asks for the state, spins on the reply to a turn
 * and then shows what was won. The last state told, turnPageData, gates turning, since the cost of
 * a turn is read from a table by its wheel type. The reply to a turn waits in turnCacheInfo while
 * the pointer moves. RefreshTurnData takes it out once, whether the wheel came to rest, the
 * animation was skipped or another page came in between. The turn buttons are locked from the
 * start of a spin until then.
 */
#include "features/mini_games/turntable/ActivityTurnPage.h"

#include "common/BuyMissing.h"
#include "common/PageShortcuts.h"
#include "common/Sounds.h"
#include "data/common/Times.h"
#include "data/items/BagData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "engine/device/Preferences.h"
#include "features/mini_games/turntable/TurnTableEntry.h"
#include "features/rewards/GetPageParam.h"
#include "features/shops/NpcShopPageParam.h"
#include "features/town/widgets/ViewTheRewardParams.h"
#include "render/page_models/ModelPlace.h"
#include "tables/TableConfig.h"
#include "tables/TableSailorModel.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<ActivityTurnPage> activityTurnPageEntry{"ActivityTurnPage", {.sleeps = true}};
static constexpr const char* skipSetting = "SkipTurnTween";

void ActivityTurnPage::DoOpen() {
  QXPage::DoOpen();
  On(&ActivityTurnPage::OnSCGetTurnTableInfo);
  On(&ActivityTurnPage::OnSCPlayerTurnTable);
  On(&ActivityTurnPage::OnSCExchangeScore);
  On([this](const msg::SCBuyItem&) { RefreshCoupons(); });
  skipTurnEffect = ThePreferences().Int(skipSetting) == 1;
  skipToggle = skipTurnEffect;
  SetBtnEnable(true);
  Ask(msg::CSGetTurnTableInfo{});
}

void ActivityTurnPage::OnSkipTweenToggle(UGUIToggle&, bool skips) {
  skipTurnEffect = skips;
  ThePreferences().Set(skipSetting, skips ? 1 : 0);
}

void ActivityTurnPage::OnSCGetTurnTableInfo(const msg::SCGetTurnTableInfo& info) {
  // Has to be read before the assignment. The table values and the model depend on the wheel type
  // and are loaded with the first reply only; later replies refresh the rest. ReadConfig must run
  // before RefreshTurnCount, which compares the coupons with turnItem.
  const bool isFirst = !turnPageData;
  turnPageData = info;
  if (isFirst) {
    ReadConfig();
    SetModel();
  }
  ShowTimeLeft(info.endTime);
  wheel->RefreshUIItem(info.turnTableItem);
  if (info.luckReward) luckReward = *info.luckReward;
  RefreshLuckRewardState(info.score, info.baseScore);
  RefreshTurnCount(info.haveFreeTime);
}

void ActivityTurnPage::ReadConfig() {
  // The wheel type is the index into a list split by bars, so type 1 picks 7 from 5|7. A missing
  // entry gives 0, which also replaces the default in the header.
  const auto number = [this](std::string_view list) {
    return text::ParseOr(EntryOf(list, turnPageData->turnTableType), 0);
  };
  turnItem =
      CommonMethod::ParseItemBaseOne(EntryOf(TableConfig::turnTableOneTimesNeedItem, turnPageData->turnTableType));
  shopId = number(TableConfig::turnTableShopId);
  shopGoodIndex = number(TableConfig::turnJuanShopGoodIndex);
}

void ActivityTurnPage::SetModel() {
  const int modelId = text::ParseOr(EntryOf(TableConfig::ActivityTurnModelId, turnPageData->turnTableType), 0);
  using Row = TableHeroModelDisplayOffset;
  PlaceModel(*uiModelKit, modelId, {&Row::heroTurnPosScale, &Row::heroTurnPosOffset});
  const float angle = FieldOr(tableHeroModelDisplayOffsetDao.GetById(modelId), &Row::heroTurnAngle, 0);
  // Without a row for the model, or with an angle of 0 or less, it is turned to 190 degrees.
  uiModelKit->defaultAngleY = angle > 0 ? angle : 190.f;
  uiModelKit->SetDragable(false);
  if (const auto* model = tableSailorModelDao.GetById(modelId)) uiModelKit->SetModel(model->ModelRes, "_town", "UI");
}

void ActivityTurnPage::ShowTimeLeft(int64_t endTime) {  // stands still at zero
  limitTime->CountTo(endTime, &CommonMethod::DayClock);
}

int64_t ActivityTurnPage::Coupons() const {
  return Bag().GetItemNumInBagByItemId(msg::BagType::CUSTOM_ITEM_BAG, turnItem.id, turnItem.type);
}

void ActivityTurnPage::RefreshCoupons() { chouJiangJuan = std::to_string(Coupons()); }

void ActivityTurnPage::RefreshLuckRewardState(int curScore, int allScore) {
  luckText = fmt::format("{}/{}", curScore, allScore);
  // A goal of 0 would divide by zero, so it gives an empty bar and no prize. With 30 of 100 the
  // bar stands at 0.3, and from 100 on the prize can be taken.
  luckSlider = allScore > 0 ? static_cast<float>(curScore) / static_cast<float>(allScore) : 0.f;
  getReward = allScore > 0 && curScore >= allScore;
  rewardAnchor.SetActive(getReward);
}

void ActivityTurnPage::RefreshTurnCount(int state) {
  haveFree = state == 1;
  freeRoot.SetActive(haveFree);
  notFreeRoot.SetActive(!haveFree);
  RefreshCoupons();
  // The exchange clears the login flag, so the point for five turns can show only on the first
  // call after the flag was set, and a later call hides it. At 2 coupons a turn it takes 10 in the
  // bag.
  const bool isFirst = std::exchange(Root().login.turnRedPointFiveOne, false);
  ShowRedPoint(msg::RedPointType::TURN_ACTIVITY_FREE_TIME, haveFree);
  ShowRedPoint(msg::RedPointType::TURN_ACTIVITY_FIVE_TIME, isFirst && Coupons() >= int64_t{turnItem.num} * 5);
}

void ActivityTurnPage::Turn(SpinType type) {
  if (!turnPageData) return;
  const bool isOne = type == Single;
  // Coupons still lacking: at 1 a turn with 3 in the bag, five turns lack 2. The cost is widened
  // to 64 bits before it is multiplied.
  const int64_t missing = int64_t{turnItem.num} * (isOne ? 1 : 5) - Coupons();
  // Captures the type and not the page, so that BuyMissing can be handed it for later.
  const auto turn = [type] { Ask(msg::CSPlayerTurnTable{.type = type}); };
  // The free turn covers a single one only and goes out without a look at the coupons.
  if ((isOne && haveFree) || missing <= 0) return turn();
  const std::string question = T("TurnBuyNeedItemDirector1", TableConfig::turnOneJuanDiamand * missing, missing);
  const int price = isOne ? TableConfig::turnOneJuanDiamand : TableConfig::turnFiveJuanDiamand;
  Run(BuyMissing(question, price, shopGoodIndex, static_cast<int>(missing), turn));
}

void ActivityTurnPage::OnSCPlayerTurnTable(const msg::SCPlayerTurnTable& result) {
  using namespace UIEffectResId;
  if (!turnPageData) return;
  // Coupons and the bar of luck are brought up to date at once, while the prizes and the free turn
  // wait for the pointer to rest.
  RefreshCoupons();
  RefreshLuckRewardState(result.score, turnPageData->baseScore);
  UIEffectManager::PlayEffectImmediate(result.reward.size() <= 1 ? EffectId_Turn_GetOne : EffectId_Turn_GetFive,
                                       getCountAnchor);
  wheel->Reset();
  turnCacheInfo = result;
  // The pointer goes to the first prize even when several were won. Spin is reached only if the
  // animation is wanted and there is a prize; it returns false for a position it doesn't know, and
  // then the result is shown without a spin.
  const bool spins = !skipTurnEffect && !result.reward.empty() &&
                     wheel->Spin(result.reward[0]->position, {this, &ActivityTurnPage::RefreshTurnData});
  if (spins) {
    SetBtnEnable(false);
  } else {
    RefreshTurnData();
  }
}

// A page that came in between has stopped the pointer; what was won is shown all the same.
void ActivityTurnPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  // IsSpinning covers the blinking too. Reset doesn't call the callback, so the result has to be
  // shown from here, or the buttons would stay locked.
  if (!wheel->IsSpinning()) return;
  wheel->Reset();
  RefreshTurnData();
}

void ActivityTurnPage::RefreshTurnData() {
  // Taking the result out makes a second call do nothing, so the same prizes can't be shown twice.
  const auto result = std::exchange(turnCacheInfo, nullptr);
  if (!result) return;
  ShowTimeLeft(result->endTime);
  wheel->RefreshUIItem(result->turnTableItem);
  RefreshTurnCount(result->haveFreeTime);
  SetBtnEnable(true);
  CommonMethod::PlayUIAudio("WiningPrize");
  ItemList prizes;
  for (const auto& won : result->reward)
    if (won->shop) prizes.push_back(won->shop);
  ShowPrizes(std::move(prizes));
}

void ActivityTurnPage::ShowPrizes(ItemList prizes) {
  OpenPage("ActivityGetPage",
           GetPageParam{.type = GetPageType::TurnGetItem, .rewardList = std::move(prizes), .combineItems = false});
}

void ActivityTurnPage::SetBtnEnable(bool isOpen) {
  btn1->SetInteractable(isOpen);
  btn5->SetInteractable(isOpen);
  mask.SetActive(!isOpen);
}

void ActivityTurnPage::GetLuckReward() {
  // One button does both: it claims the prize once the bar is full, and until then opens a preview
  // of it.
  if (getReward) {
    Ask(msg::CSExchangeScore{});
  } else if (turnPageData && turnPageData->luckReward) {
    OpenPage("ViewTheReward", ViewTheRewardParams{.items = {turnPageData->luckReward}, .normalPanel = true});
  }
}

void ActivityTurnPage::OnSCExchangeScore(const msg::SCExchangeScore& reply) {
  if (!turnPageData) return;
  RefreshCoupons();
  wheel->RefreshUIItem(reply.turnTableItem);
  // The goal is taken from the last state told; the reply is read for the score alone.
  RefreshLuckRewardState(reply.score, turnPageData->baseScore);
  ShowPrizes(reply.reward);
}

void ActivityTurnPage::OpenShop() {
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {shopId}, .pageNames = {T("TurnPageTabName")}});
}

void ActivityTurnPage::OpenDescPanel() { CommonMethod::OpenExplainPage(ExplainType::TurnTable); }
