#include "features/bag/AutoHpManager.h"

static const LoginDataEntry<AutoHpManager> autoHpManagerEntry;
