#pragma once
#include "scene/kinds/SceneTown.h"
#include "scene/SceneManager.h"

class Npc;

// The manor of a union.
class SceneUnion : public SceneWithTownPage {
 public:
  SceneUnion() { SceneType = msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR; }

  void Init(const TableSceneClient& row, Any extra) override;
  void SetRepairNPCState(bool canRepair);  // there is something to hand in
  // Scaffolding round a building while it is made larger; the stories close the ways beside it.
  void UpdateUpgradingState(int buildingType, int level, bool show);
  Node* ModelOf(msg::UnionBuilding building) const;  // as large as it is now; none where the map has no such model

 protected:
  void OpenScenePage() override;
  void OnStart() override;

 private:
  void MarkRepairNpc() const;
  void ClearSites();  // whose buildings are done

  bool canRepair = false;
  std::map<int, int> sites;  // the level at which each kind of building got its scaffolding
};

// Its banquet.
class SceneUnionDinner : public SceneBase {
 protected:
  void OnStart() override;
};
