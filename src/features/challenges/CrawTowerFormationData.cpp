#include "features/challenges/CrawTowerFormationData.h"

static const LoginDataEntry<CrawTowerFormationData> crawTowerFormationDataEntry;
