/*
 * Takes the player into and out of the union's manor and switches between its cameras. Entering
 * and leaving are requests to the server, though EnterUnion called inside the manor merely glides
 * back to the player's camera and restores the joystick. ShowBuindingDetail is the common way to a
 * building: it opens the page from buildingPages, then sends the union camera there.
 */
#include "features/union/manor/UnionManor.h"

#include "base/Find.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/union/UnionData.h"
#include "features/union/manor/UnionCameraController.h"
#include "network/Talk.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneUnion.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

using enum msg::UnionBuilding;

namespace {
struct BuildingPage {
  msg::UnionBuilding building;
  const char* name;
};
constexpr BuildingPage buildingPages[] = {
    {UNION_MEETINGHALL, "UIUnionMeetingPage"}, {UNION_SHOP, "UIUnionShopPage"},
    {UNION_STOREROOM, "UIUnionStoreRoomPage"}, {UNION_DINNERHALL, "UIUnionPartyPage"},
    {UNION_TRAININGROOM, "UnionTrainPage"},    {UNION_COMMAND_CENTER, "UIUnionCommandPage"},
};
}

SceneUnion* UnionManor::GetUnionScene() {
  return dynamic_cast<SceneUnion*>(SceneManager::Instance().currentScene.get());
}

void UnionManor::EnterUnion() {
  if (SceneUnion* manor = GetUnionScene()) {
    CameraTools::Instance().unionCameraController().MoveToSceneCamera();
    return manor->RegisterJoyStick();
  }
  const auto& player = GamePlayerManager::Instance().PlayerObj;
  // With no player object yet the check is passed over and the request still goes out.
  if (player && !player->isInSafeArea) return Tip(T("FieldFreedAreaTips"));
  Tell(msg::CSTransferUnionManor{.unionId = Data<UnionData>().unionId});
}

void UnionManor::OnExitUnionScene() {
  SceneUnion* manor = GetUnionScene();
  if (!manor) return;
  manor->RegisterJoyStick();
  ClearUnionTaskTarget();
  PageManager::Instance().CloseNormalUIs();  // or the manor's pages would come back in the town
  CameraTools::Instance().SwitchSceneCamera(false, true);
  Tell(msg::CSLeaveUnionManor{});
}

void UnionManor::ClearUnionTaskTarget() { CommonMethod::StopTaskAutomation(); }

void UnionManor::AutoGoUnionNPC() {
  CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::UNION_ADMIN, false, AutoPathRule::DefaultRule);
}

void UnionManor::SwithUnionView(bool isManorView) {
  auto& cameras = CameraTools::Instance();
  // True means the player's own camera on the ground, false the union camera, which also hides
  // players, champion and NPCs.
  if (isManorView) return cameras.SwitchSceneCamera(false, true);
  cameras.SwitchUnionCamera();
  cameras.unionCameraController().HidePeople(true);
}

void UnionManor::ShowBuindingDetail(msg::UnionBuilding type, bool isCameraMove, const std::string& param) {
  // UNION_NONE opens no page and only moves the camera to the view over all. UNION_DINNERHALL
  // opens one, but as the camera has no view of it, the previous target stays.
  if (const auto* page = Find(buildingPages, &BuildingPage::building, type)) {
    OpenPage(page->name, param);
  } else if (type != UNION_NONE) {
    Log::Error("需要继续添加");
  }
  auto& camera = CameraTools::Instance().unionCameraController();
  if (isCameraMove) {
    camera.CameraMoveToBuilding(type);
  } else {
    camera.CameraDirectToBuilding(type);
  }
}
