#include "features/tasks/TableRaidMainCopyBlo.h"

#include "base/Log.h"

bool TableRaidMainCopyBlo::GetRaidRunMapFightType(int runMapId) {
  const auto* map = GetTableRaidRunMap(runMapId);
  if (!map) Log::Error("TableRaidRunMap ID not exist :{}", runMapId);
  return FieldOr(map, &TableRaidRunMap::autoEnterFight, 0) == 1;
}
