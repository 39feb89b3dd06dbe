#pragma once
#include "assets/AssetReference.h"
#include "features/home_land/HomeBuildingState.h"
#include "features/home_land/HomeLandData.h"
#include "scene/SceneBase.h"

class HomeBuildingEntity;
class HomeDressEntity;
class HomeDressNpcManager;
class HomeLandShip;

// The island of a home land, the player's own or another's: a building on each of its plots, and its decorations. A
// home that is only previewed is shown in the same visit, by the same entities.
class SceneHomeLand : public SceneBase {
 public:
  SceneHomeLand();
  ~SceneHomeLand() override;
  static SceneHomeLand* Current();  // none while the player is elsewhere

  void Init(const TableSceneClient& row, Any extra) override;
  void Enter(int lineId) override;
  void Destroy() override;
  std::string_view PageName() const override { return "HomeLandRunMainPage"; }

  // By plots. What they don't have is ignored.
  HomeBuildingEntity* BuildingOf(int gridId) const;
  HomeDressEntity* DressOf(int dressGridId) const;
  void ScanAllBuildingGridEntity(const std::function<void(HomeBuildingEntity&)>& visit) const;
  Node* GetBuildingRoot(int gridId) const;
  HomeBuildingState GetBuildingGridState(int gridId) const;  // `Lock` where there is none
  void RefreshBuilding(int gridId) const;
  void RefreshBuildingsOfType(int buildingType) const;
  void RefreshUI(int gridId) const;
  void RefreshAllBuildings();
  void RefreshAllDressGrids() const;
  void RefreshAll();
  void ShowDressEffect() const { SelectDresses(true); }
  void HideDressEffect() const { SelectDresses(false); }

  std::string GetSceneName() const;  // the root of what stands in the map of the home on show
  Node* FixedModels(std::string_view below = {}) const;
  static int GetDressSceneId(HomelandCamp camp);  // -1: none

  void OpenBuildingGridPage(int gridId) const;
  void OnClickExit();  // leaves the home on show
  void PlayBuildCompletePlot(const HomeLand::Plot& plot);

 protected:
  const TableSceneClient& Map() const override;
  void PostEnter() override;
  void LoadUI() override;
  void OpenScenePage() override {}  // on foot or from above, by whose home it is
  void UnloadUI() override;
  void OnBeginBattle() override;

 private:
  void HearPlots();
  void HearWork();
  void HearDresses();
  void HearFights();

  void ShowFromAbove();
  void PlaceBuildings();
  void PlaceBuilding(int gridId);
  void PlaceDresses();
  void UnLoadEntities();
  void SelectDresses(bool isOn) const;
  void SetAirBoxes() const;
  void SetLobbyAirBox() const;
  void ReportToMap() const;
  void OnClickHomeNpc(const SceneEventArgs& args);

  // SceneHomeLandPlots.cpp: what becomes of buildings.
  void OnPlotsPushed(const msg::SCPushHomeLandGridArea& told);
  void OnOwnPlotChanged(const HomeLand::Plot& before, const HomeLand::Plot& now);
  void OnLevelUp(const HomeLand::Plot& plot);
  void ShowOrRefresh(const HomeLand::Plot& plot);
  Routine ShowUpgrade(HomeLand::Plot plot);
  Routine ShowOpening(int gridId);
  Routine ShowRemoval(HomeLand::Plot plot, std::vector<msg::Ref<msg::ItemBase>> returned);
  Routine ShowCompletion(HomeLand::Plot plot);
  Routine ShowNewDress(int dressId, int dressGridId);

  // SceneHomeLandRaids.cpp: another's home, and the ships of both sides.
  void OnPreview(const msg::SCDetectCanRobPlayer& told);
  Routine ShowEnemyHome(msg::Ref<msg::HomeLandDetectInfo> target);
  Routine ShowOwnHome(bool wasLeft);
  Routine ChangeMap(int sceneId);
  void ReopenRaidPages();
  void WatchFight(bool isAttack);
  void CreateShipMoveAnim(bool isAttack);
  void EndFightShow();

  HomeLandData& home = HomeLandData::Instance();
  Handle<Node> HomeLandRoot;  // of all entities; it stays while the map is changed
  std::map<int, Handle<HomeBuildingEntity>> buildings;
  std::map<int, Handle<HomeDressEntity>> dresses;
  std::unique_ptr<HomeDressNpcManager> dressNpcs;
  bool hasPages = false;
  Handle<HomeLandShip> fightShip;
  std::optional<AssetReference> shipAsset;  // so that a fight need not wait for it
  std::map<int, std::string> pageArgs;      // which rows of dialogs refer to
};
