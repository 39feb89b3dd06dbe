#include "data/activities/ActivityStaticData.h"

static const LoginDataEntry<ActivityStaticData> jumps;
static const LoginDataEntry<ActivityDataRecord> flags;
