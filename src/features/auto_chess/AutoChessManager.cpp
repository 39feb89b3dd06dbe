#include "features/auto_chess/AutoChessManager.h"

#include "base/Log.h"

void AutoChessManager::ClearManager() { NOT_BUILT("auto-chess"); }
