#include "scene/kinds/SceneMysteriousSea.h"

#include "render/cameras/CameraTools.h"
#include "scene/kinds/NetMysteriousSea.h"
#include "scene/SceneFactory.h"
#include "tables/TableSceneClient.h"

static const SceneClass<SceneMysteriousSea> mysteriousSeaEntry{msg::SceneMapTypeEnum::MAP_TYPE_MSEA};
static const SceneClass<SceneMysteriousIsland> mysteriousIslandEntry{msg::SceneMapTypeEnum::MAP_TYPE_MSEAISLAND};

void SceneMysteriousIsland::Init(const TableSceneClient& row, Any extra) {
  SceneBase::Init(row, std::move(extra));
  NetMysteriousSea::Instance().RegistHandler();
  Lasting().Add([] { NetMysteriousSea::Instance().UnRegistHandler(); });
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
