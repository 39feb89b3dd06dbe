/*
 * Turns the stored data of one plot into what stands in the scene. Init binds the plot's id, opens
 * its panel and starts the first refresh. RefreshBuilding stores type and state before anything
 * else, because the choice of model and NPC depends on the state, and then updates models, NPC and
 * panel. Models arrive some time after they are asked for, so shade and effects are applied on
 * each refresh and again on each arrival. UnInit gives back the panel, the models and the NPC.
 */
#include "features/home_land/scene/HomeBuildingEntity.h"

#include "base/Cells.h"
#include "common/Nodes.h"
#include "engine/animation/Animator.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeBuildingMaterialController.h"
#include "features/home_land/scene/HomeBuildingPanel.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/world_ui/SceneUIManager.h"

using enum msg::HomeBuildingType;
using enum HomeBuildingState;

static Class<HomeBuildingEntity> homeBuildingEntityEntry{"HomeBuildingEntity"};

static std::string PathOfModel(std::string_view name) {
  return name.empty() ? "" : fmt::format("SimpleModels/{0}/{0}_model", name);
}

void HomeBuildingEntity::Init(int itsGridId) {
  gridId = itsGridId;
  // Set before the first refresh, which starts the loading, so that no model arrives without
  // getting its shade and effects.
  models->onLoaded = [this](Node&) {
    if (auto* shade = node.Get<HomeBuildingMaterialController>()) shade->Shade();
    SetModelEffect();
  };
  if (const auto* row = TableHomeLandBlo::GetHomeGrid(gridId)) {
    if (row->buildingType == HomeLobby) {  // it is part of the map, and larger than the others
      boxCollider->SetCenter({0, 0, 10});
      boxCollider->SetSize({30, 0, 40});
    }
    UIRoot->SetLocalPosition({row->UIPosX, row->UIPosY, row->UIPosZ});
    SceneUI* panel = SceneUIManager::Instance().OpenUI(UIRoot, true, "HomeBuildingUI", gridId);
    buildingUI = dynamic_cast<HomeBuildingPanel*>(panel);
  }
  RefreshBuilding();
  On(CommonEvent::HOME_LAND_SHOW_GRID_MODEL, &HomeBuildingEntity::ShowGround);
}

void HomeBuildingEntity::UnInit() {
  if (buildingUI) buildingUI->Close();
  models->Clear();
  RemoveNpc();
}

void HomeBuildingEntity::RefreshBuilding() {
  const auto& home = HomeLandData::Instance();
  const auto plot = home.GetGridInfo(gridId);
  // Without data for the plot, everything stays as it was last shown.
  if (!plot) return;
  buildingType = plot->buildingType;
  currState = StateOf(*plot);
  ShowModels(*plot);
  PlaceNpc(*plot);
  RefreshUI();
}

void HomeBuildingEntity::RefreshUI() {
  if (buildingUI) buildingUI->Refresh();
  SetModelEffect();
}

void HomeBuildingEntity::ShowModels(const msg::HomeBuildingGridArea& plot) {
  const bool isLocked = HomeLandData::Instance().IsBuildingGridLocked(plot);
  // The controller is added when the plot is first found locked and stays afterwards. A later
  // refresh finds it below and passes on the unlocking, which brings the full colour back.
  if (isLocked) node.GetOrAdd<HomeBuildingMaterialController>();
  if (auto* shade = node.Get<HomeBuildingMaterialController>()) {
    shade->isBuildingLocked = isLocked;
    shade->Shade();
  }
  std::vector<std::string> paths{ModelPath(plot)};
  if (currState == Building || currState == Upgrading) {
    paths.emplace_back(plot.buildingType == HomeLobby ? lobbyLevelUpPath : levelUpPath);
  }
  // An empty path means that there is nothing to load, as for an opening plot or for the lobby. If
  // no path is left, the models of the former state are cleared.
  std::erase(paths, "");
  models->Show(std::move(paths));
}

std::string HomeBuildingEntity::ModelPath(const msg::HomeBuildingGridArea& plot) {
  if (currState == UnOpen) return unOpenPath;
  if (currState == Opening) return "";
  if (plot.buildingType <= 0) return openedPath;
  // Level 0 is looked up as level 1, so a building that is still being put up has a row to take
  // its model from.
  const auto* level = TableHomeLandBlo::GetHomeBuildingByLevel(plot.buildingType, std::max<int>(plot.buildingLevel, 1));
  if (!level) return "";
  // The comma runs ShowLobby first and then returns an empty path, because the lobby's models are
  // in the map already and must not be loaded.
  if (plot.buildingType == HomeLobby) return ShowLobby(level->modelPath), "";
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(plot.buildingType);
  const bool isLocked = HomeLandData::Instance().IsBuildingGridLocked(plot);
  return PathOfModel(isLocked ? FieldOr(type, &TableHomeBuildingType::unLockModel, "") : level->modelPath);
}

// "lobby/lobby_3": the map has all its sizes side by side, and one of them is switched on.
void HomeBuildingEntity::ShowLobby(std::string_view modelPath) const {
  const SceneHomeLand* scene = SceneHomeLand::Current();
  Node* wanted = scene ? scene->FixedModels(modelPath) : nullptr;
  if (!wanted) return;
  if (modelPath.contains('/')) {
    // The wanted size is one of these children too, so it has to be switched on after the loop. A
    // path without a slash names a model whose siblings are not other sizes, and they are left
    // alone.
    for (Node* size : wanted->Parent()->Children()) size->SetActive(false);
  }
  wanted->SetActive(true);
}

bool HomeBuildingEntity::IsAtWork(const HomeLand::Plot& plot) const {
  const auto& home = HomeLandData::Instance();
  if (HomeLandData::IsProduceBuilding(plot->buildingType)) {
    const auto produce = home.GetProduceState(gridId);
    // The end time is not compared with the clock: one that has passed still counts as work for as
    // long as it is stored.
    return produce && produce->endTime > 0;
  }
  const int type = plot->buildingType;
  return (type == Dorm || type == OriginalCreamHouse || type == AdvanceCreamHouse) && home.isBuildingGridHaveHero(plot);
}

// "1,wheel;2,smoke": parts that turn (1) or show (2) while somebody is at work.
void HomeBuildingEntity::SetModelEffect() {
  enum { Turns = 1, Shows };
  const auto plot = HomeLandData::Instance().GetGridInfo(gridId);
  const auto* level =
      plot ? TableHomeLandBlo::GetHomeBuildingByLevel(plot->buildingType, plot->buildingLevel) : nullptr;
  if (!level) return;
  const bool isAtWork = IsAtWork(plot);
  for (const auto& [kind, part] : Cells<int, std::string_view>(level->modelEffect)) {
    // Each part is looked for in every model that stands here, including old ones that wait to be
    // replaced. A model without the part is passed over.
    for (const Node* model : models->Models()) {
      Node* found = model->Find(part);
      if (!found) continue;
      if (kind == Shows) found->SetActive(isAtWork);
      if (auto* animator = kind == Turns ? found->Get<Animator>() : nullptr) animator->SetEnabled(isAtWork);
    }
  }
}

void HomeBuildingEntity::PlaceNpc(const msg::HomeBuildingGridArea& plot) {
  const auto& home = HomeLandData::Instance();
  const auto* row = TableHomeLandBlo::GetHomeGrid(gridId);
  // 0 stands for nobody, which is also the result in another player's home and while a plot is
  // being opened or built on. During an upgrade, whoever stands here stays.
  int wanted = 0;
  if (row && home.Camp == HomelandCamp::MySelf) {
    if (currState == UnOpen) {
      wanted = home.HomeLobbyLevel() >= row->unLockLevel ? row->notOpenNpcId : 0;
    } else if (currState == Upgrading) {
      wanted = npcId;
    } else if (currState != Opening && currState != Building) {
      wanted = plot.buildingLevel > 0 ? row->npcId : row->openedNpcId;
    }
  }
  // A refresh that wants the same NPC ends here, so the model and name below are set only when an
  // NPC is newly placed.
  if (wanted == npcId) return;
  RemoveNpc();
  if (wanted <= 0) return;
  bool isNew = false;
  Npc* npc = GameNpcManager::Instance().GetOrAddLocalNpcObject(wanted, isNew);
  if (!npc) return;
  // Stored only once the NPC exists. After a failure npcId stays 0, so RemoveNpc has nothing to
  // remove and the next refresh tries again.
  npcId = wanted;
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(plot.buildingType);
  if (plot.buildingLevel <= 0 || !type || type->modelId <= 0 || type->modelId == npc->ModelId) return;
  npc->ChangeModel(type->modelId, std::string(type->animatorPath));
  npc->ChangeName(std::string(type->npcName));
}

void HomeBuildingEntity::RemoveNpc() {
  if (npcId > 0) GameNpcManager::Instance().RemoveLocalNpcObject(npcId);
  npcId = 0;
}

void HomeBuildingEntity::ShowGround(int itsGridId, bool isShown) {
  // The event names one plot, and the others ignore it. Before the bare ground has loaded there is
  // nothing to switch, and the wish is not remembered.
  Node* ground = itsGridId == gridId ? models->ModelOf(openedPath) : nullptr;
  if (ground) ground->SetActive(isShown);
}
