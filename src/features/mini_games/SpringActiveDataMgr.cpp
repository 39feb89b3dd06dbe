#include "features/mini_games/SpringActiveDataMgr.h"

static const LoginDataEntry<SpringActiveDataMgr> springActiveDataMgrEntry;
