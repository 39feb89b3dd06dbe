/*
 * Keeps the latest that the server told about the bottles and the box, and passes the news on as
 * events. Replies are copied into stockData or resultData first and the event is triggered
 * afterwards, because listeners read the kept data and not the message. The town button asks
 * HasFreeDraw, which also sends the first request for data.
 */
#include "features/mini_games/drift_bottle/DriftBottleCtrl.h"

#include "base/Parse.h"
#include "data/items/ItemLooks.h"
#include "data/player/KeyValueSwitch.h"
#include "features/mini_games/Events.h"
#include "features/town/buttons/TownButton.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"

using namespace CommonEvent;

static const LoginDataEntry<DriftBottleCtrl> driftBottleCtrlEntry;
static const TownButton driftBottleButton{
    TownPlace::Events,
    "piaoliupingButton",
    "bottle",
    "Bottles",
    {.when = [] { return DriftBottleCtrl::Instance().HasFreeDraw(); },
     .changesWith = {ON_SCGetActivityDriftBottleData, ON_DriftBottleActivityStateChange},
     .before = "UnionSLGBtn"}};
// A value that is no number counts as 0, so the activity is then closed; "1" opens it.
static const KeyValueSwitch driftBottleSwitch{msg::KeyValueEnum::HasDriftBottle, [](std::string_view value) {
                                                DriftBottleCtrl::Instance().OnActivityOpen(text::ParseOr(value, 0) > 0);
                                              }};

msg::Ref<msg::DriftBottleItem> DriftBottleResultData::GetResultItemByIndex(int index) const {
  return At(result.resultItems, index);
}

msg::Ref<msg::ItemBase> DriftBottleResultData::GetNextCostNum() const {
  // The price list is indexed by the turns already made: after one turn the second entry applies.
  // Past its end there is no price, which means no further turn.
  return At(CommonMethod::ParseItemBase(TableConfig::driftBottleDrawCost), Turns());
}

void DriftBottleCtrl::Listen() {
  On(&DriftBottleCtrl::OnSCGetActivityDriftBottleData);
  On([this](const msg::SCDriftBottlePrey& reply) {
    Keep(reply.stock);
    EventManager::TriggerEvent(ON_SCDriftBottlePrey);
  });
  On([this](const msg::SCDriftBottlePreyResultRequest& reply) {
    Keep(reply.result);
    EventManager::TriggerEvent(ON_SCDriftBottlePreyResultRequest);
  });
  On([this](const msg::SCDriftBottlePreResultShare& reply) {
    Keep(reply.result);
    EventManager::TriggerEvent(ON_SCDriftBottlePreyResultShare);
  });
  On([](const msg::SCDriftBottleShareReward& told) {
    if (!told.reward) return;
    const auto& reward = *told.reward;
    Tip(fmt::format("Obtained {} x{}", CommonMethod::GetCommonName(reward.id, reward.type), int64_t{reward.num}));
  });
}

void DriftBottleCtrl::Keep(const msg::Ref<msg::DriftBottleStock>& stock) {
  // A reply without stock leaves the earlier one in place; the same holds for the result below.
  if (stock) stockData = *stock;
}

void DriftBottleCtrl::Keep(const msg::Ref<msg::DriftBottleResult>& result) {
  if (result) resultData = DriftBottleResultData(*result);
}

void DriftBottleCtrl::OnSCGetActivityDriftBottleData(const msg::SCGetActivityDriftBottleData& told) {
  if (told.data) {
    Keep(told.data->stock);
    Keep(told.data->result);
  } else {
    // No data at all means that nothing is running: both are dropped, and an open result page
    // closes on the event that follows.
    stockData.reset();
    resultData.reset();
  }
  EventManager::TriggerEvent(ON_SCGetActivityDriftBottleData);
}

void DriftBottleCtrl::OnActivityOpen(bool isOn) {
  isActivityOpen = isOn;
  EventManager::TriggerEvent(ON_DriftBottleActivityStateChange);
}

// Bottles that wait to be caught, or a card that can be turned for nothing.
bool DriftBottleCtrl::HasFreeDraw() {
  if (!isActivityOpen) return false;
  // The first call while the activity is open only sends the request and answers no. The reply
  // triggers an event listed in the button's changesWith, so the question is asked again with data
  // at hand.
  if (!std::exchange(isFirstRequest, true)) {
    Tell(msg::CSGetActivityDriftBottleData{});
    return false;
  }
  // Without a box, there is something to do only while bottles are in stock and none has been
  // caught.
  if (!resultData) return stockData && !stockData->items.empty() && !IsPreyed();
  const auto cost = resultData->GetNextCostNum();
  return !resultData->IsRewardDone() && cost && cost->num == 0;
}
