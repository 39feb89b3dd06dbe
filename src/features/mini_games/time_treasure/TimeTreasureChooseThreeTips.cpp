/*
 * Fills the preview of a treasure's rewards: the table's text is parsed into items, and equal ones
 * are added up before they are shown.
 */
#include "features/mini_games/time_treasure/TimeTreasureChooseThreeTips.h"

#include "queries/TableTimeTreasureBlo.h"

static Class<TimeTreasureChooseThreeTips> timeTreasureChooseThreeTipsEntry{"TimeTreasureChooseThreeTips"};

void TimeTreasureChooseThreeTips::SetData(int typeId, const std::string& title) {
  titleText = title;
  content = Merged(CommonMethod::ParseItemBase(TableTimeTreasureBlo::GetTreasureRewardByType(typeId)));
}

ItemList TimeTreasureChooseThreeTips::Merged(const ItemList& rewards) {
  ItemList merged;
  for (const auto& reward : rewards) {
    const auto same = std::ranges::find_if(
        merged, [&](const auto& other) { return other->type == reward->type && other->id == reward->id; });
    if (same == merged.end()) {
      // A copy goes in, so adding to its number later leaves the parsed list as it was. Entries of
      // 2 and 3 of one thing become a single 5.
      merged.push_back(msg::ItemBase(*reward));
    } else {
      (*same)->num = (*same)->num + reward->num;
    }
  }
  return merged;
}
