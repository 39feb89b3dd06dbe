#include "features/mini_games/time_treasure/TimeTreasureSignPage.h"

#include "common/PageShortcuts.h"
#include "features/rewards/ShowReceived.h"
#include "queries/TableTimeTreasureBlo.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<TimeTreasureSignPage> timeTreasureSignPageEntry{"TimeTreasureSignPage"};

TimeTreasureSignPage::Parameter TimeTreasureSignPage::Sample() {
  using State = msg::TimeLimitTreasureRewardState;
  return {msg::TimeLimitTreasureInfo{
      .resources = {State{.id = 201, .state = 2}, State{.id = 202, .state = 1}, State{.id = 203, .state = 1}},
      .state = 1,
      .keyState = 2}};
}

void TimeTreasureSignPage::DoOpen() {
  On(&TimeTreasureSignPage::GetTimeLimitTreasureReward);
  states.clear();
  const auto info = Param<Parameter>().info;
  for (size_t i = 0; info && i < info->resources.size(); ++i)
    states.emplace(info->resources[i]->id, info->resources[i]->state);
  InitTimeLimitTreasure();
}

void TimeTreasureSignPage::InitTimeLimitTreasure() {
  const auto info = Param<Parameter>().info;
  const int kind = info ? int{info->keyState} : 0;
  titleText =
      std::string(FieldOr(TableTimeTreasureBlo::GetTreasureTypeConf(kind), &TableTimeLimitTreasureType::title, ""));
  timeTreasureSignItem.Show(TableTimeTreasureBlo::GetRewardConfsByTreasureType(kind),
                            [this](TimeTreasureSignItem& item, const auto* day) {
                              const auto state = states.find(day->id);
                              item.SetData(*day, state == states.end() ? 0 : state->second);
                            });
}

void TimeTreasureSignPage::GetTimeLimitTreasureReward(const msg::SCGetTimeLimitTreasureReward& reply) {
  if (!reply.resources) return;
  states[reply.resources->id] = reply.resources->state;
  InitTimeLimitTreasure();
  ShowReceived(reply.resources->rewards);
}

void TimeTreasureSignPage::DetailsBtnOnClick() { CommonMethod::OpenExplainPage(ExplainType::TimeTreasureDesc); }
