/*
 * Runs the mysterious sea and its islands. Init registers the message handlers for as long as the
 * scene lasts, and once the main player exists, the fog manager follows the viewer and reports
 * cells through NetMysteriousSea. The sea scene builds on the island one and adds its size and its
 * camera.
 */
#include "scene/kinds/SceneMysteriousSea.h"

#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "render/fog/FogGridManager.h"
#include "scene/Events.h"
#include "scene/kinds/NetMysteriousSea.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneFactory.h"
#include "tables/TableSceneClient.h"

static const SceneClass<SceneMysteriousSea> mysteriousSeaEntry{msg::SceneMapTypeEnum::MAP_TYPE_MSEA};
static const SceneClass<SceneMysteriousIsland> mysteriousIslandEntry{msg::SceneMapTypeEnum::MAP_TYPE_MSEAISLAND};

void SceneMysteriousIsland::Init(const TableSceneClient& row, Any extra) {
  SceneBase::Init(row, std::move(extra));
  NetMysteriousSea::Instance().RegistHandler();
  // The handlers belong to a singleton that outlives the scene, so their end is tied to the scene
  // here.
  Lasting().Add([] { NetMysteriousSea::Instance().UnRegistHandler(); });
  On(CommonEvent::On_MainPlayerCreate, &SceneMysteriousIsland::ClearFogAhead);
}

// Further ahead of a ship than of a walker.
void SceneMysteriousIsland::ClearFogAhead() {
  // Both scenes run this method, so the type has to tell them apart: 7 at sea, 4 on an island.
  const bool sails = SceneType == msg::SceneMapTypeEnum::MAP_TYPE_MSEA;
  GameObj* explorer = GameObjManager::GetViewer();
  if (auto* fog = explorer ? FogGridManager::Instance() : nullptr)
    fog->SetPlayer(&explorer->Root(), sails ? 7 : 4, &NetMysteriousSea::SendCSMSeaNewVisualGridId);
}

void SceneMysteriousSea::Init(const TableSceneClient& row, Any extra) {
  SceneMysteriousIsland::Init(row, std::move(extra));
  SeaWidth = ToInt<int>(row.mapSizeX);
  SeaLength = ToInt<int>(row.mapSizeZ);
}

void SceneMysteriousSea::PreEnter() {
  SceneBase::PreEnter();
  CameraTools::Instance().SwitchMysteriousSeaCamera();
}
