#include "features/pvp/AreanDefensiveData.h"

static const LoginDataEntry<AreanDefensiveData> areanDefensiveDataEntry;
