/*
 * Takes the activity type from the first parameter, or -1 without one, and sets that type's
 * background where both row and image exist.
 */
#include "features/festivals/holiday/FestivalSubContent.h"

#include "features/festivals/holiday/HolidayBlo.h"

static Class<FestivalSubContent> festivalSubContentEntry{"FestivalSubContent"};

void FestivalSubContent::Open() {
  thisType = Params().empty() ? -1 : Params()[0].GetOr(-1);
  const auto* row = HolidayBlo::GetHolidayTabTableByType(thisType);
  if (row && backImage) backImage->SetTexture(std::string(row->backImage));
}
