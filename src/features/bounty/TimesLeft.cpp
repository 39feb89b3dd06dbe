/*
 * Subtracts the used times from the table's limit, stopping at 0 when more were used.
 */
#include "features/bounty/TimesLeft.h"

#include "base/Find.h"
#include "tables/TableModuleTimes.h"

std::string TimesLeft(int timesType, int used) {
  const int most = FieldOr(tableModuleTimesDao.GetById(timesType), &TableModuleTimes::maxTimes, 0);
  return fmt::format("{}/{}", std::max(most - used, 0), most);
}
