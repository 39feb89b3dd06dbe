#include "startup/GetPlayerInfoTool.h"

#include "base/Log.h"

void GetPlayerInfoTool::Initialize() { NOT_BUILT("collecting the player's data"); }
void GetPlayerInfoTool::Reset() {}
