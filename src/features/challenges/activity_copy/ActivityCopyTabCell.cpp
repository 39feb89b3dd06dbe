/*
 * Fills the tab of one kind from the server's info and the two activity calendars, and keeps the
 * callback with the type for a later press.
 */
#include "features/challenges/activity_copy/ActivityCopyTabCell.h"

#include "features/challenges/activity_copy/ActivityCopyType.h"
#include "tables/TableTextBlo.h"

static Class<ActivityCopyTabCell> activityCopyTabCellEntry{"ActivityCopyTabCell"};

void ActivityCopyTabCell::SetAction(const msg::ActivityRaidInfo& info, Callback<void(int type)> onSelect) {
  // The raid type must be one that ActivityCopyType::Of knows, since the result is used without a
  // check.
  const auto& kind = *ActivityCopyType::Of(info.raidType);
  const bool isDoubled = Data<DoubleActivityData>().JudgmentExist(kind.doubled);
  action = std::move(onSelect);
  type = kind.type;
  selectText = T(kind.name);
  lock.SetActive(info.openState == 0);
  doubleTag.SetActive(isDoubled);
  // Only one tag shows at a time: doubled rewards go before a festival drop.
  dropTag.SetActive(!isDoubled && Data<FestivalDropData>().JudgmentExist(kind.festivalDrop));
}

template ClassInfo& ClassInfo::Of<ActivityCopyTabCell>();
