/*
 * Shows one of two pictures by activity type and, when pressed, sends the player on to a page.
 * Opening asks the server for that page; until a usable reply comes, a press uses the defaults set
 * in the class.
 */
#include "features/festivals/holiday/FestivalPageSkip.h"

#include "network/Talk.h"
#include "platform/adverts/AdsCallbackResolver.h"
#include "protocol/holiday.h"

static Class<FestivalPageSkip> festivalPageSkipEntry{"FestivalPageSkip"};

void FestivalPageSkip::Open() {
  FestivalSubContent::Open();
  On(&FestivalPageSkip::SCEnterHolidayWithOnlyTransfer);
  const bool isGift = GetContentType() == msg::HolidayActivityType::HOLIDAY_GIFT;
  coinImage.SetActive(isGift);
  equipImage.SetActive(!isGift);
  Ask(msg::CSEnterHolidayWithOnlyTransfer{.activityType = GetContentType()});
}

void FestivalPageSkip::SCEnterHolidayWithOnlyTransfer(const msg::SCEnterHolidayWithOnlyTransfer& reply) {
  const auto parts = text::Split(reply.transferTraget, ";");
  // "A; 2" gives the page "A" and the argument "2"; with fewer than two parts both stay as they
  // were.
  if (parts.size() < 2) return;
  pageName = text::Trim(parts[0]);
  argms = text::Trim(parts[1]);
}

void FestivalPageSkip::ClickOpen() { AdsCallbackResolver::OnCallback(pageName, argms); }
