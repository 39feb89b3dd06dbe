#pragma once
#include "scene/objects/GameObj.h"

enum class ResourceTypeDef { None, Wood, Gather, Fish, Ore, Kra_Salvage, Kra_Rescue, Kra_Fishing, Kra_Diving };

// Something to gather.
class Resource : public GameObj {
 public:
  Resource() : GameObj(SceneObjectType::Resources) {}

  ResourceTypeDef resourceType = ResourceTypeDef::None;
};
