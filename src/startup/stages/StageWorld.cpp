#include "startup/stages/StageWorld.h"

#include "startup/GetPlayerInfoTool.h"

void StageWorld::OnEnter() {
  NOT_BUILT("scenes: the town is empty");
  GetPlayerInfoTool::OnSceneEnter();
}
void StageWorld::OnUpdate() { GetPlayerInfoTool::Tick(); }
