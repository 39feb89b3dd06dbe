/*
 * Lists the hours at which energy can be had and lets the player take it. Opening registers the
 * handlers and asks for the windows; the reply fills a row of the same step items the tracks use
 * and sets the red point. Taking energy shows a tip and asks for the list again, so the row
 * follows the server's states.
 */
#include "features/festivals/holiday/FestivalTurkey.h"

#include "data/red_points/RedPointTips.h"
#include "features/festivals/holiday/HolidayBlo.h"
#include "network/Talk.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"

static Class<FestivalTurkey> festivalTurkeyEntry{"FestivalTurkey"};

namespace {
// These are compared with the server's window states, and the first four also index `words`, so
// the order matters.
enum EnergyState { CanTake, WasTaken, ToCome, WasMissed, Marked };

std::string WindowWords(const msg::AddEnergyInfo& window) {
  static constexpr const char* words[] = {"TurkeyCanGet", "TurkeyGetted", "TurkeyShowFormat", "TurkeyCannotGet"};
  // Marked is 4, past the four keys, so it gets no key and an empty label.
  const char* key = At(words, int{window.state});
  // A window that opens at 12 and lasts 2 hours passes 12 and 14 to the text.
  return key ? text::Format(HolidayBlo::GetHolidayText(key), int{window.openHour},
                            window.openHour + window.continueHour)
             : "";
}
}

void FestivalTurkey::Open() {
  FestivalSubContent::Open();
  On(&FestivalTurkey::ReciveSCDailyAddEnergyInfo);
  On([](const msg::SCAddEnergy&) {
    Tip(text::Format(HolidayBlo::GetHolidayText("enegetAdd"), TableConfig::dailyAddEnergyNum));
    Ask(msg::CSDailyAddEnergyInfo{});
  });
  dayText = HolidayBlo::GetHolidayText("TurkeyOpenTime");
  Ask(msg::CSDailyAddEnergyInfo{});
}

void FestivalTurkey::ReciveSCDailyAddEnergyInfo(const msg::SCDailyAddEnergyInfo& reply) {
  itemPrefb.Show(reply.addEnergyInfos, [](FestivalStepItem& item, const auto& window) {
    const int state = window->state;
    // Only Marked shows haveGet. WasTaken and WasMissed are both grey without it, and their labels
    // tell them apart.
    item.InitData({.state = state == CanTake  ? FestivalStep::Ready
                            : state == Marked ? FestivalStep::Taken
                                              : FestivalStep::Waits,
                   .isMissed = state == WasTaken || state == WasMissed,
                   .label = WindowWords(*window),
                   .icon = window->icon},
                  [window] { ClickItem(*window); });
    item.SetChosen(false);
  });
  const bool isAnyOpen =
      std::ranges::any_of(reply.addEnergyInfos, [](const auto& window) { return window->state == CanTake; });
  ShowRedPoint(msg::RedPointType::HOLIDAY_ADD_ENERGY_RED_POINT, isAnyOpen);
}

void FestivalTurkey::ClickItem(const msg::AddEnergyInfo& window) {
  if (window.state == CanTake) Ask(msg::CSAddEnergy{.openHour = window.openHour});
  if (window.state == ToCome) Tip(HolidayBlo::GetHolidayText("TurkerNottime"));
}
