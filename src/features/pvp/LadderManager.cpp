#include "features/pvp/LadderManager.h"

static const LoginDataEntry<LadderManager> ladderManagerEntry;
