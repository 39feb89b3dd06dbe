#pragma once
#include <string>

#include "protocol/union.h"

class SceneUnion;

// The ways into and out of the union's manor, and the views of it.
namespace UnionManor {
void EnterUnion();  // inside: back from its pages to the ground
void OnExitUnionScene();
void ClearUnionTaskTarget();
void AutoGoUnionNPC();
SceneUnion* GetUnionScene();  // none outside
void SwithUnionView(bool isManorView);
void ShowBuindingDetail(msg::UnionBuilding type, bool isCameraMove, const std::string& param);
}
