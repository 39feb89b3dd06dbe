#include "features/pvp/Ladder3V3FormationData.h"

static const LoginDataEntry<Ladder3V3FormationData> ladder3V3FormationDataEntry;
