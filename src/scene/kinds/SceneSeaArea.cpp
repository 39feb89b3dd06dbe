#include "scene/kinds/SceneSeaArea.h"

#include "data/scenes/SceneExtraData.h"
#include "render/cameras/CameraTools.h"
#include "scene/SceneFactory.h"

static const SceneClass<SceneSeaArea> seaAreaEntry{msg::SceneMapTypeEnum::MAP_TYPE_KRA};
static const SceneClass<SceneSeaAreaPvp> seaAreaPvpEntry{msg::SceneMapTypeEnum::MAP_TYPE_KRA_PVP};
static const SceneClass<SceneSeaAreaIsland> seaAreaIslandEntry{msg::SceneMapTypeEnum::MAP_TYPE_KRAISLAND};

static void SwitchFollowCamera(ControlCameraModel model) {
  if (CameraController* camera = CameraController::Instance()) camera->SwitchCameraModel(model);
}

void SceneSeaArea::PreEnter() {
  SceneBase::PreEnter();
  NOT_BUILT("SeaAreaNet::SceneRegister and SceneUnregister, here and on the islands; the ship's fuel");
  SwitchFollowCamera(ControlCameraModel::SeaArea);
  SceneExtraData::OnEnterSeaAreaBoundChange();
  Lasting().Add([] {
    SwitchFollowCamera(ControlCameraModel::Default);
    SceneExtraData::OnExistSeaAreaBoundChange();
  });
}
