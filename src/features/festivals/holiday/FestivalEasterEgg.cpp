/*
 * Fills a festival tab with three things: the steps of a collection, the items that may be found,
 * and the modes that drop them. Open registers the handlers and asks for the state, and the reply
 * draws everything. Once a reward has arrived the state is asked for again, so the steps change
 * only by what the server says.
 */
#include "features/festivals/holiday/FestivalEasterEgg.h"

#include "data/red_points/RedPointTips.h"
#include "features/festivals/holiday/HolidayBlo.h"
#include "features/rewards/ShowReceived.h"
#include "features/town/widgets/ViewTheRewardParams.h"
#include "features/welfare/shortcuts/FestivalDrop.h"
#include "network/Talk.h"

static Class<FestivalEEGSysItem> festivalEEGSysItemEntry{"FestivalEEGSysItem"};
static Class<FestivalEasterEgg> festivalEasterEggEntry{"FestivalEasterEgg"};

// Keeps `type` beside the callback, because a press hands it back to say which mode was meant.
void FestivalEEGSysItem::Refresh(const msg::HolidayExtraDropPlayingMethod& place, Callback<void(int)> callback) {
  type = place.type;
  onClick = std::move(callback);
  icon = place.icon;
  text = place.title;
}

void FestivalEasterEgg::Open() {
  FestivalSubContent::Open();
  On(&FestivalEasterEgg::ReciveSCGetExtraDropInfo);
  On([](const msg::SCGetExtraDropReward& got) {
    ShowReceived(got.rewards);
    Ask(msg::CSGetExtraDropInfo{});
  });
  titleText = HolidayBlo::GetHolidayText("CaiDan_May_title");
  myTitleText = HolidayBlo::GetHolidayText("CaiDan_May_Item_title");
  placeText = HolidayBlo::GetHolidayText("CaiDan_May_sysplay_title");
  Ask(msg::CSGetExtraDropInfo{});
}

void FestivalEasterEgg::ReciveSCGetExtraDropInfo(const msg::SCGetExtraDropInfo& reply) {
  // Gathered while the cells are filled: a single Ready step is enough to turn the red point on
  // below.
  bool isAnyReady = false;
  itemPrefb.Show(reply.infos, [&](FestivalStepItem& item, const auto& step) {
    isAnyReady |= step->state == FestivalStep::Ready;
    // The click captures `step` by value, since the parameter itself is gone by the time of a
    // press.
    item.InitData({.id = step->num,
                   .state = step->state,
                   .label = text::Format(HolidayBlo::GetHolidayText("CaiDan_title"), int{step->num}),
                   .icon = step->icon},
                  [this, step] { ClickItem(step); });
    item.SetChosen(false);
  });
  showItemRoot = reply.mayGetItems;
  sysPrefb.Show(reply.dropPlaces, [](FestivalEEGSysItem& item, const auto& place) {
    item.Refresh(*place, &FestivalEasterEgg::OnSysButtomClick);
  });
  ShowRedPoint(msg::RedPointType::HOLIDAY_EXTRA_DROP_RED_POINT, isAnyReady);
}

// Only a Ready step is claimed. In any other state a press just shows what the step pays.
void FestivalEasterEgg::ClickItem(const msg::Ref<msg::HolidayExtraDropInfo>& step) const {
  if (step->state == FestivalStep::Ready) {
    Ask(msg::CSGetExtraDropReward{.num = step->num});
  } else {
    OpenPage("ViewTheReward", ViewTheRewardParams{.items = step->rewards, .normalPanel = true});
  }
}

// The number in the message is first turned into a FestivalDropType, which is what CallAction goes
// by.
void FestivalEasterEgg::OnSysButtomClick(int type) {
  FestivalDrop::ButtonAction::CallAction(FestivalDropData::GetFestivalDropType(type));
}
