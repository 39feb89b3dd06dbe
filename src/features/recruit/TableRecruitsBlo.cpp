#include "features/recruit/TableRecruitsBlo.h"

#include "protocol/recruit.h"
#include "tables/TablePromoteRecruit.h"

int TableRecruitsBlo::GetPromoteRecruitLastRewardDoTimes(const msg::RecruitInfo& info) {
  const auto chosen =
      Find(info.newPromoteItem, [](const msg::PromoteRecruitItem& item) { return item.isSelectHero > 0; });
  const auto* last = chosen ? Last(tablePromoteRecruitDao.GetByOneIndex(chosen->heroId)) : nullptr;
  return FieldOr(last, &TablePromoteRecruit::doTimes, 0);
}
