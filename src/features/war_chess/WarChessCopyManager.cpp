#include "features/war_chess/WarChessCopyManager.h"

static const LoginDataEntry<WarChessCopyManager> warChessCopyManagerEntry;
