/*
 * Builds and keeps the scene of the home on show. Init wires the events, Enter places a building
 * for each known plot and an entity for each placed decoration, and LoadUI chooses between the
 * view on foot and the one from above. The state itself lives in HomeLandData, while this scene
 * holds handles to entities by grid id, so refreshes look both up anew and skip what is gone.
 * HomeLandRoot marks whether entities stand: a battle or Destroy clears them with it, and the next
 * placing starts from nothing. The home on show can change without a new scene, so the camp is
 * asked where it matters.
 */
#include "features/home_land/scene/SceneHomeLand.h"

#include "assets/AssetLoadHelper.h"
#include "base/Find.h"
#include "common/Controls.h"
#include "common/Nodes.h"
#include "common/SceneChecks.h"
#include "data/player/PlayerData.h"
#include "features/home_land/decorations/HomeDressEntity.h"
#include "features/home_land/decorations/HomeDressNpcManager.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomePageBaseParam.h"
#include "features/home_land/scene/HomeBuildingEntity.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/scene/HomeLandShip.h"
#include "features/tasks/TaskManager.h"
#include "features/town/minimap/MiniMapModule.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "queries/TableDialogBlo.h"
#include "queries/TableHomeLandBlo.h"
#include "queries/TableSceneBlo.h"
#include "render/cameras/CameraTools.h"
#include "scene/minimap/MiniMapManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/SceneFactory.h"
#include "scene/SceneManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "story/dialogs/DialogHelper.h"
#include "story/Events.h"
#include "tables/TableHomeLobbyLevelUpEffect.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/Spawn.h"

using namespace CommonEvent;
using enum HomelandCamp;

static const SceneClass<SceneHomeLand> sceneHomeLandEntry{msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND};

static constexpr const char *buildingEntityPath = "ResToBundle/Prefab/HomeBuilding",
                            *dressEntityPath = "ResToBundle/Prefab/HomeDressEntity";

SceneHomeLand::SceneHomeLand() = default;
SceneHomeLand::~SceneHomeLand() = default;

SceneHomeLand* SceneHomeLand::Current() {
  return dynamic_cast<SceneHomeLand*>(SceneManager::Instance().currentScene.get());
}

void SceneHomeLand::Init(const TableSceneClient& row, Any extra) {
  SceneBase::Init(row, std::move(extra));
  dressNpcs = std::make_unique<HomeDressNpcManager>();
  shipAsset.emplace(HomeLandShip::TemplatePath);
  MiniMapManager::Instance().additions[MapType::Homeland] = {this, &SceneHomeLand::ReportToMap};
  On(HOME_LAND_REFRESH_ALL, [this] { Run(ShowOwnHome(false)); });
  On(HOME_LAND_REFRESH_UI, &SceneHomeLand::RefreshUI);
  On(HOME_LAND_BUILDING_REFRESH, &SceneHomeLand::RefreshBuilding);
  On(ON_CLICK_HOME_NPC, &SceneHomeLand::OnClickHomeNpc);  // raised by scene tables
  On(On_SceneEventSysLoaded, &SceneHomeLand::SetAirBoxes);
  On(HOME_LAND_CAM_END_MOVE_BUILDING, &SceneHomeLand::OpenBuildingGridPage);
  On(HOME_LAND_GO_HOME, &SceneHomeLand::OnClickExit);
  HearPlots();
  HearWork();
  HearDresses();
  HearFights();
}

void SceneHomeLand::Enter(int lineId) {
  SceneBase::Enter(lineId);
  // Buildings come first because this makes HomeLandRoot, below which PlaceDresses spawns its
  // entities.
  PlaceBuildings();
  PlaceDresses();
  if (home.Camp == MySelf) dressNpcs->RefreshAllDressNpc();
}

void SceneHomeLand::PostEnter() {
  SceneBase::PostEnter();
  TaskManager::Instance().RefreshTaskList();
}

void SceneHomeLand::LoadUI() {
  SceneBase::LoadUI();
  hasPages = true;
  auto& pages = PageManager::Instance();
  pages.ClosePage("UIFriendPage");
  if (auto* map = dynamic_cast<MiniMapModule*>(pages.GetUIModule("MiniMapModule"))) map->ShowFenXian(false);
  if (pages.IsOpen("UIHomeLandMainPage")) return;  // back from a fight
  if (!HasScenePage()) pages.ForceCloseAllUI();    // those of the town, under which this home's would be refused
  // A waiting callback goes before the choice by camp, even in another's home. It is taken out
  // before it is called, so that it runs for one entry only.
  if (const auto action = std::exchange(home.onEnterSceneCallBack, nullptr)) {
    home.OnChangeHomelandView(true);
    action();
  } else if (home.Camp == MySelf) {
    home.OnChangeHomelandView(true);
  } else {
    ShowFromAbove();
  }
}

void SceneHomeLand::ShowFromAbove() {
  home.OnChangeHomelandView(false);
  home.ResetHomelandOverviewCameraToStartPosition(false);
}

void SceneHomeLand::UnloadUI() {
  // Read before the base class unloads, so that its work can't change the answer.
  const bool isLeft = sceneState == SceneState_Destroy;
  SceneBase::UnloadUI();
  // The flag is cleared on each unload, but the history is forgotten only when the scene is really
  // being destroyed. An unload for another reason keeps it for the way back.
  if (std::exchange(hasPages, false) && isLeft && PageManager::Exists()) {
    PageManager::Instance().ForgetMarkedHistory();  // they belong to this home
  }
}

void SceneHomeLand::OnBeginBattle() {
  SceneBase::OnBeginBattle();
  UnLoadEntities();
}

void SceneHomeLand::Destroy() {
  // Init makes dressNpcs and this method drops it, so it tells whether there is something to take
  // down. A second call, or one without Init, ends after the base class.
  const bool wasThere = dressNpcs != nullptr;
  SceneBase::Destroy();
  if (!wasThere) return;
  UnLoadEntities();
  CommonEffectManager::Instance().Clear();
  SceneUIManager::Instance().ClearAllUI();
  MessageBoxManager::ClearNormal();
  CameraTools::Instance().SwitchSceneCamera(false, true);
  EventManager::TriggerEvent(HOME_SCENE_UNLOAD);
  dressNpcs = nullptr;
  shipAsset.reset();
  GameNpcManager::Instance().isCullOn = true;
}

void SceneHomeLand::UnLoadEntities() {
  // The maps are emptied before the entities are taken down, so a lookup made meanwhile finds
  // nothing instead of a half-ended entity.
  for (const auto& [id, building] : std::exchange(buildings, {})) {
    if (building) building->UnInit();
  }
  for (const auto& [id, dress] : std::exchange(dresses, {})) {
    if (dress) dress->UnInit();
  }
  EndFightShow();
  // The colons are needed: without them the name would mean this class's own Destroy, which takes
  // no node.
  if (HomeLandRoot) ::Destroy(HomeLandRoot);
  HomeLandRoot = nullptr;
}

void SceneHomeLand::PlaceBuildings() {
  // A root that still stands has its entities below it, so they are refreshed and not spawned a
  // second time.
  if (HomeLandRoot) return RefreshAllBuildings();
  HomeLandRoot = MakeNode("HomeLandRoot");
  HomeLandRoot->Survive();  // another home's map may come and go below it
  // With no plots known there is nothing to place, and the home is left at once.
  if (home.GridInfo().empty()) return home.OnQuitHome(Me().playerId);
  for (const auto& [id, plot] : home.GridInfo()) PlaceBuilding(id);
}

void SceneHomeLand::PlaceBuilding(int gridId) {
  const auto* row = TableHomeLandBlo::GetHomeGrid(gridId);
  auto* building = row ? Spawn<HomeBuildingEntity>(buildingEntityPath, *HomeLandRoot) : nullptr;
  if (!building) return;
  building->node.SetName(std::to_string(gridId));
  building->node.SetPosition({row->posX, row->posY, row->posZ});
  // Listed before Init, so that whatever Init sets off can already find the building by its id.
  buildings[gridId] = building;
  building->Init(gridId);
}

void SceneHomeLand::PlaceDresses() {
  Node* models = FixedModels("SJ_ZhuangShi_001");
  if (!models) return;
  // The models are hidden all at once first, so those of plots without a placed decoration don't
  // remain from an earlier home.
  for (Node* model : models->Children()) model->SetActive(false);
  for (const auto& placed : home.GetAllGridDressInfos(home.Camp)) {
    const int id = placed->dressGridId;
    const auto* row = TableHomeLandBlo::GetDressGridInfo(id);
    // A known entity is kept, but it gets the models' node again, because after a change of map
    // that is another node.
    if (HomeDressEntity* known = DressOf(id)) {
      known->SetParent(models);
      known->Refresh();
    } else if (auto* dress = row ? Spawn<HomeDressEntity>(dressEntityPath, *HomeLandRoot) : nullptr) {
      dress->node.SetName(fmt::format("Dress_{}", id));
      dress->node.SetPosition({row->posX, row->posY, row->posZ});
      dresses[id] = dress;
      dress->Init(id, models);
    }
  }
}

HomeBuildingEntity* SceneHomeLand::BuildingOf(int gridId) const {
  const auto found = buildings.find(gridId);
  // An entry can outlast its entity. The handle then gives null, and callers treat that just like
  // a plot without an entry.
  return found == buildings.end() ? nullptr : found->second.Get();
}
HomeDressEntity* SceneHomeLand::DressOf(int dressGridId) const {
  const auto found = dresses.find(dressGridId);
  return found == dresses.end() ? nullptr : found->second.Get();
}
void SceneHomeLand::ScanAllBuildingGridEntity(const std::function<void(HomeBuildingEntity&)>& visit) const {
  for (const auto& [id, building] : buildings) {
    if (building) visit(*building);
  }
}
Node* SceneHomeLand::GetBuildingRoot(int gridId) const {
  const auto* building = BuildingOf(gridId);
  return building ? &building->node : nullptr;
}
HomeBuildingState SceneHomeLand::GetBuildingGridState(int gridId) const {
  const auto* building = BuildingOf(gridId);
  return building ? building->CurBuildingState() : HomeBuildingState::Lock;
}

void SceneHomeLand::RefreshBuilding(int gridId) const {
  if (auto* building = BuildingOf(gridId)) building->RefreshBuilding();
}
void SceneHomeLand::RefreshUI(int gridId) const {
  if (auto* building = BuildingOf(gridId)) building->RefreshUI();
}
void SceneHomeLand::RefreshBuildingsOfType(int buildingType) const {
  ScanAllBuildingGridEntity([=](HomeBuildingEntity& building) {
    if (building.BuildingType() == buildingType) building.RefreshBuilding();
  });
}
void SceneHomeLand::RefreshAllBuildings() {
  for (const auto& [id, building] : buildings) {
    // Entities are reused between homes. With entities 1, 2 and 3 and a home with plots 2, 3 and
    // 4, number 1 is hidden here, then 2 and 3 are refreshed and 4 is placed.
    if (building) building->node.SetActive(home.GetGridInfo(id) != nullptr);
  }
  for (const auto& [id, plot] : home.GridInfo()) {
    if (BuildingOf(id)) {
      RefreshBuilding(id);
    } else {
      PlaceBuilding(id);
    }
  }
}
void SceneHomeLand::RefreshAll() {
  RefreshAllBuildings();
  PlaceDresses();
}
void SceneHomeLand::RefreshAllDressGrids() const {
  Node* models = FixedModels("SJ_ZhuangShi_001");
  for (const auto& [id, dress] : dresses) {
    if (!dress) continue;
    // While the map's models can't be found the decorations keep their old parent, but are
    // refreshed all the same.
    if (models) dress->SetParent(models);
    dress->Refresh();
  }
}
void SceneHomeLand::SelectDresses(bool isOn) const {
  for (const auto& [id, dress] : dresses) {
    if (dress) dress->SetSelectEffect(isOn);
  }
}

static const TableSceneClient* SceneOfDress(const msg::HomeLandGridDressInfo& placed) {
  const auto* plot = TableHomeLandBlo::GetDressGridInfo(placed.dressGridId);
  const auto* dress = TableHomeLandBlo::GetDressInfo(placed.dressId);
  const bool isScene = plot && dress && plot->dressType == msg::HomeLandDressType::Scene;
  // For decorations of the scene type the row's param is the id of a scene in text form. Text that
  // isn't a number counts as 0.
  return isScene ? TableSceneBlo::GetTableSceneClient(text::ParseOr(dress->param, 0)) : nullptr;
}

std::string SceneHomeLand::GetSceneName() const {
  for (const auto& placed : home.GetAllGridDressInfos(home.Camp)) {
    // The first placed decoration that stands for a scene decides. An empty answer sends
    // FixedModels back to the scene's own name.
    if (const auto* scene = SceneOfDress(*placed)) return std::string(scene->sceneName);
  }
  return "";
}

int SceneHomeLand::GetDressSceneId(HomelandCamp camp) {
  for (const auto& placed : HomeLandData::Instance().GetAllGridDressInfos(camp)) {
    if (const auto* scene = SceneOfDress(*placed)) return scene->id;
  }
  return -1;
}

// After a recording the player is back in their own home, looking at a target's, which may lie under another sky.
const TableSceneClient& SceneHomeLand::Map() const {
  // Only a target's home can change the answer. If it has no scene decoration, -1 is looked up,
  // and without a row the scene's own map holds.
  const auto* theirs = home.Camp == Enemy ? TableSceneBlo::GetTableSceneClient(GetDressSceneId(Enemy)) : nullptr;
  return theirs ? *theirs : SceneBase::Map();
}

Node* SceneHomeLand::FixedModels(std::string_view below) const {
  const std::string named = GetSceneName();
  Node* models =
      CommonMethod::GetGameObjectAtPath(fmt::format("{}/Models/GuDing_SJ_001", named.empty() ? SceneName : named));
  // With a part to look for, the result is that node below the fixed models, or null; without one
  // it is the fixed models' node itself.
  return models && !below.empty() ? models->Find(below) : models;
}

void SceneHomeLand::SetAirBoxes() const {
  SetLobbyAirBox();
  for (const auto& [id, dress] : dresses) {
    if (dress) dress->SetAirBox();
  }
}
void SceneHomeLand::SetLobbyAirBox() const {
  const auto* row = tableHomeLobbyLevelUpEffectDao.GetById(home.HomeLobbyLevel());
  // The row of the current lobby level lists the stories that take away air boxes, and each is
  // triggered by its name. A level without a row changes nothing.
  if (!row) return;
  for (const auto& story : row->hideAirBoxEventIds) {
    EventManager::TriggerEvent(On_GameTriggerStory, std::string(story));
  }
}

// The first thing that one can say to them opens the page of their building.
void SceneHomeLand::OnClickHomeNpc(const SceneEventArgs& args) {
  const Any* clicked = CommonMethod::FindSceneEventArg(args, "clickObj", false);
  const auto* npc =
      clicked && clicked->Is<GameObj>() ? dynamic_cast<const Npc*>(clicked->Get<GameObj>().Get()) : nullptr;
  const auto gridId = CommonMethod::TryGetSceneEventArg<int>(args, "gridId");
  // The event is raised from tables, so its arguments may be absent or of another kind. Without
  // both an Npc and a plot's number the click is ignored.
  if (!npc || !gridId) return;
  const auto plot = home.GetGridInfo(*gridId);
  const auto* type = plot ? TableHomeLandBlo::GetHomeBuildingDetail(plot->buildingType) : nullptr;
  // 0 where the plot or its building type has no row; then the dialog is still opened for the npc,
  // with that id.
  const int dialogId = type ? int{type->dialogId} : 0;
  if (auto* option = First(TableDialogBlo::GetTableDialogOptionsByDialogId(dialogId))) {
    // The option refers to this text and doesn't own it, so it has to live on in the scene. A map
    // keeps its strings in place as others are added. For plot 7 the words are
    // "pageName:HomeLandHousePage|pageArgs:7;true", rewritten at each click because several plots
    // can share a dialog.
    std::string& words = pageArgs[dialogId];
    words = fmt::format("pageName:HomeLandHousePage|pageArgs:{};true", *gridId);
    option->clickEventArgs = words;
  }
  DialogHelper::OpenNpcDialog(npc->npcId, dialogId);
}

void SceneHomeLand::OpenBuildingGridPage(int gridId) const {
  // The camera's end of move may be told when another scene is current, and a page for this home
  // must not open there.
  if (gridId < 1 || Current() != this) return;
  using enum HomeBuildingState;
  // States that aren't named below lead to the house page. That includes Lock, which is also the
  // answer for a plot without a building.
  const HomeBuildingState state = GetBuildingGridState(gridId);
  const char* page = state == UnOpen || state == Opening ? "HomeLandOpenStatePage"
                     : state == OpenedWithoutBuing       ? "HomeLandBuildPage"
                                                         : "HomeLandHousePage";
  PageManager::Instance().OpenPage(page, HomePageBaseParam{.gridId = gridId}, PageLayer::UI_Normal);
}

void SceneHomeLand::OnClickExit() {
  // The order matters: a visit is ended first, then the own home is left for good, and only a
  // previewed target remains.
  if (home.hostId != 0) return home.LeaveVisit();
  if (home.Camp != Enemy) return home.OnQuitHome(Me().playerId);
  // The camp is set before the routine runs, so that all it looks up belongs to the own home. The
  // scene itself stays.
  home.SetCamp(MySelf);
  Run(ShowOwnHome(true));
}
