/*
 * At start, fills its label with the festival text for textId; a blank id leaves the label alone.
 */
#include "features/festivals/holiday/FestivalTextKit.h"

#include "features/festivals/holiday/HolidayBlo.h"

static Class<FestivalTextKit> festivalTextKitEntry{"FestivalTextKit"};

void FestivalTextKit::OnStart() {
  if (!text::Trim(*textId).empty()) label->SetText(HolidayBlo::GetHolidayText(*textId));
}
