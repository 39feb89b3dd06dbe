#include "features/sea_treasure/views/STShipEntity.h"

#include "engine/templates/Class.h"
#include "tables/TableShipModel.h"

static const Class<STShipEntity> treasureShipEntityEntry{"STShipEntity"};

float STShipEntity::ScaleOf(const TableShipModel& look) const { return look.STModelScale; }
