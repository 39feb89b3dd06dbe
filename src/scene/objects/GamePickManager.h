#pragma once
#include "framework/tools/UExtensions.h"
#include "queries/SceneResourceBlo.h"

// The spots where the player gathers resources.
class GamePickManager {
 public:
  static std::vector<int> FindResSceneIdByResType(int resType) {
    std::vector<int> sceneIds;
    for (const auto* spot : SceneResourceBlo::GetAllResources()) {
      if (spot->type == resType && !ContainsEx(sceneIds, spot->sceneId)) sceneIds.push_back(spot->sceneId);
    }
    return sceneIds;
  }
};
