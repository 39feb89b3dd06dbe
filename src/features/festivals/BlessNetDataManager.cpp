#include "features/festivals/BlessNetDataManager.h"

static const LoginDataEntry<BlessNetDataManager> blessNetDataManagerEntry;
