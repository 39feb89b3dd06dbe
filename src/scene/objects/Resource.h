#pragma once
#include "scene/objects/CharacterObj.h"

class ResourceVisibility;
struct TableSceneResource;

enum class ResourceTypeDef { None, Wood, Gather, Fish, Ore, Kra_Salvage, Kra_Rescue, Kra_Fishing, Kra_Diving };

struct ResourceParam : GameObjParamOf<SceneObjectType::Resources> {
  int ResourceId = 0, ResourceDetailId = 0;  // its spot, and what grows there
  int ResourceType = 0;                      // else that of its row
  int gatheredTimes = 0, gatheringPlayerNum = 0;
  bool TaskCollection = false;
};

// Something to gather.
class Resource : public CharacterObj {
 public:
  using Param = ResourceParam;
  void Init(const ResourceParam& param);
  int TableId() const override { return resourceDetailId; }

  ResourceTypeDef resourceType = ResourceTypeDef::None;
  int resourceId = 0, resourceDetailId = 0;
  const TableSceneResource* tableSceneRes = nullptr;
  int GatheredRemainder = 0, gatheringPlayerNum = 0;
  bool TaskCollection = false;

  int type() const { return std::to_underlying(resourceType); }  // also the number of its life skill
  bool IsOfTheSea() const {
    return resourceType >= ResourceTypeDef::Kra_Salvage && resourceType <= ResourceTypeDef::Kra_Diving;
  }
  bool IsAvailable() const { return SelfVisible && !isFading; }
  int PlayerSkillLevel() const;  // in the life skill that it takes
  bool HasPlayerEnergy() const;
  void SetGatheredTimes(int times);
  void RefreshTaskState();              // those that tasks ask for are there only while one does
  bool FadeOut(Callback<void()> then);  // false where there is nothing to fade

 private:
  void OnModelLoaded(Node& loaded) override;
  void Release() override;
  void EndFade();

  Handle<ResourceVisibility> visibility;
  bool isFading = false;
};
