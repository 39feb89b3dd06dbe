/*
 * Shows the days of one treasure and takes in what is claimed from them. The info passed as the
 * page's parameter is its only state: the days are drawn from it, and a claim is written into it
 * before they are drawn again.
 */
#include "features/mini_games/time_treasure/TimeTreasureSignPage.h"

#include "base/Find.h"
#include "common/PageShortcuts.h"
#include "features/rewards/ShowReceived.h"
#include "queries/TableTimeTreasureBlo.h"
#include "ui/shared_pages/ExplainType.h"

using TreasureDay = msg::TimeLimitTreasureRewardState;

static PageClass<TimeTreasureSignPage> timeTreasureSignPageEntry{"TimeTreasureSignPage"};

TimeTreasureSignPage::Parameter TimeTreasureSignPage::Sample() {
  return {
      msg::TimeLimitTreasureInfo{.resources = {TreasureDay{.id = 201, .state = 2}, TreasureDay{.id = 202, .state = 1},
                                               TreasureDay{.id = 203, .state = 1}},
                                 .state = 1,
                                 .keyState = 2}};
}

void TimeTreasureSignPage::DoOpen() {
  On(&TimeTreasureSignPage::GetTimeLimitTreasureReward);
  InitTimeLimitTreasure();
}

void TimeTreasureSignPage::InitTimeLimitTreasure() {
  const auto info = Param<Parameter>().info;
  // Without info the kind is 0; a kind that has no row in the table leaves the title empty.
  const int kind = info ? int{info->keyState} : 0;
  titleText =
      std::string(FieldOr(TableTimeTreasureBlo::GetTreasureTypeConf(kind), &TableTimeLimitTreasureType::title, ""));
  timeTreasureSignItem.Show(
      TableTimeTreasureBlo::GetRewardConfsByTreasureType(kind), [&](TimeTreasureSignItem& item, const auto* day) {
        // A day that the info does not list counts as state 0.
        item.SetData(*day, FieldOr(Find(info->resources, &TreasureDay::id, day->id), &TreasureDay::state, 0));
      });
}

// It is noted in what the page was given, which a page that comes back is given again.
void TimeTreasureSignPage::GetTimeLimitTreasureReward(const msg::SCGetTimeLimitTreasureReward& reply) {
  // A reply without a reward changes nothing and opens no popup.
  if (!reply.resources) return;
  const auto info = Param<Parameter>().info;
  const auto day = info ? Find(info->resources, &TreasureDay::id, int{reply.resources->id}) : nullptr;
  // The pointer leads into the info's own list, so this changes what InitTimeLimitTreasure reads
  // next. The rewards are shown even if the day is not found.
  if (day) day->state = reply.resources->state;
  InitTimeLimitTreasure();
  ShowReceived(reply.resources->rewards);
}

void TimeTreasureSignPage::DetailsBtnOnClick() { CommonMethod::OpenExplainPage(ExplainType::TimeTreasureDesc); }
