#pragma once
#include "engine/space/Collider.h"
#include "features/home_land/HomeBuildingState.h"
#include "features/home_land/HomeLand.h"
#include "features/home_land/scene/HeldModels.h"

class HomeBuildingPanel;

// A plot in the scene: its building or bare ground, the NPC beside it, and the panel over it. It only shows what
// `HomeLandData` holds.
class HomeBuildingEntity : public Component {
 public:
  static constexpr const char *openedPath = "SimpleModels/080_SJ_Diji_LV2/080_SJ_Diji_LV2_model",
                              *unOpenPath = "SimpleModels/080_SJ_Diji_LV1/080_SJ_Diji_LV1_model",
                              *levelUpPath = "SimpleModels/080_ZT_Tongyong_Lv1/080_ZT_Tongyong_Lv1_model",
                              *lobbyLevelUpPath = "SimpleModels/080_ZT_Dating_Lv1/080_ZT_Dating_Lv1_model";

  void Init(int gridId);
  void UnInit();
  void RefreshBuilding();
  void RefreshUI();  // the panel, and what moves on the model
  void UnLoadModel() { models->Clear(); }

  int GridId() const { return gridId; }
  int BuildingType() const { return buildingType; }
  HomeBuildingState CurBuildingState() const { return currState; }

 private:
  void ShowModels(const msg::HomeBuildingGridArea& plot);
  std::string ModelPath(const msg::HomeBuildingGridArea& plot);
  void ShowLobby(std::string_view modelPath) const;
  void SetModelEffect();
  bool IsAtWork(const HomeLand::Plot& plot) const;
  void PlaceNpc(const msg::HomeBuildingGridArea& plot);
  void RemoveNpc();
  void ShowGround(int itsGridId, bool isShown);

  int gridId = 0, buildingType = 0;
  int npcId = 0;  // of the one that stands here
  HomeBuildingState currState = HomeBuildingState::Lock;
  Ui<BoxCollider> boxCollider{this, "boxCollider"};
  Ui<Node> UIRoot{this, "UIRoot"};
  Ui<HeldModels> models{this, "models"};
  Handle<HomeBuildingPanel> buildingUI;
};
