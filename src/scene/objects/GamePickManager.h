#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Resource.h"

// The spots where the player gathers resources.
class GamePickManager : public GameObjManagerOf<GamePickManager, Resource> {
 public:
  Resource* FindNearestResource(const Vec3& position, float radius) const;
  Resource* FindRandomResByResDetailId(int detailId, const Vec3& position, float radius) const;  // an available one
  Resource* FindResByResDetailId(int detailId) const { return FirstByTableId(detailId); }
  static std::vector<int> FindResSceneIdByResType(int resType);

  void OnClickResource(Resource& resource);
  static bool NeedsMoreSkill(const Resource& resource);  // than the player has, and says so
  void RefreshTaskStates();
  void DestroyObj(int64_t guid, DestroyReason reason = DestroyReason::Local) override;  // an empty one fades first
};
