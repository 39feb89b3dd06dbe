#include "features/sea_treasure/views/SeaMysterySearch.h"

#include "engine/templates/Class.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "tables/TableConfig.h"

static const Class<SeaMysterySearch> treasureSearchEntry{"SeaMysterySearch"};

void SeaMysterySearch::DoOpen(const Any& args) {
  if (args.Is<SeaMysterySearchArgs>()) unit = args.Get<SeaMysterySearchArgs>().unit;
}

void SeaMysterySearch::OnClickSearch() {
  if (!unit) return;
  STCommonMethod::StartSearch(TableConfig::hideTreasureOpenBoxTime,
                              [grade = std::to_underlying(unit->BoxType), place = unit->PositionId] {
                                SeaTreasureCtrl::Instance().SendOpenBox(grade, place);
                              });
}
