/*
 * Runs the open sea and its islands, both of which listen to SeaAreaNet while they last. The open
 * sea also ties steering to fuel, switches the camera and the bounds, and can tell whether a point
 * lies in an area with a mesh. What Init and PreEnter switch on is handed to Lasting together with
 * its undoing. The pvp scene behaves as the open sea and differs in the type it is registered for.
 */
#include "scene/kinds/SceneSeaArea.h"

#include "base/maths/Shapes.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/scenes/SceneExtraData.h"
#include "features/open_sea/KraPlayerData.h"
#include "features/open_sea/SeaAreaNet.h"
#include "queries/TableSeaAreaBlo.h"
#include "render/cameras/CameraTools.h"
#include "scene/SceneFactory.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static const SceneClass<SceneSeaArea> seaAreaEntry{msg::SceneMapTypeEnum::MAP_TYPE_KRA};
static const SceneClass<SceneSeaAreaPvp> seaAreaPvpEntry{msg::SceneMapTypeEnum::MAP_TYPE_KRA_PVP};
static const SceneClass<SceneSeaAreaIsland> seaAreaIslandEntry{msg::SceneMapTypeEnum::MAP_TYPE_KRAISLAND};

static void SwitchFollowCamera(ControlCameraModel model) {
  // There may be no camera controller, above all when this runs at the scene's end; then nothing
  // is switched.
  if (CameraController* camera = CameraController::Instance()) camera->SwitchCameraModel(model);
}

static void ServeSeaArea(SceneBase& scene) {
  SeaAreaNet::Instance().SceneRegister();
  scene.Lasting().Add([] { SeaAreaNet::Instance().SceneUnregister(); });
}

void SceneSeaArea::Init(const TableSceneClient& row, Any extra) {
  SceneBase::Init(row, std::move(extra));
  ServeSeaArea(*this);
}

void SceneSeaAreaIsland::Init(const TableSceneClient& row, Any extra) {
  SceneBase::Init(row, std::move(extra));
  ServeSeaArea(*this);
}

void SceneSeaArea::OnJoystickMoveStart() {
  // The tip belongs to the start of a move, so that it appears once and not with each step of the
  // joystick.
  if (KraPlayerData::Instance().HasFuel()) return SceneBase::OnJoystickMoveStart();
  Tip(T("KraEnergyShortage"));
}

void SceneSeaArea::OnJoystickMove(Vec2 groundDirection) {
  // Asked again during the move, so a ship that runs dry under way gets no further input.
  if (KraPlayerData::Instance().HasFuel()) SceneBase::OnJoystickMove(groundDirection);
}

void SceneSeaArea::PreEnter() {
  SceneBase::PreEnter();
  SwitchFollowCamera(ControlCameraModel::SeaArea);
  SceneExtraData::OnEnterSeaAreaBoundChange();
  Lasting().Add([] {
    SwitchFollowCamera(ControlCameraModel::Default);
    SceneExtraData::OnExistSeaAreaBoundChange();
  });
}

// "x,y,z" or "x,z".
static Vec3 SeaCornerOf(std::string_view corner) {
  const auto numbers = text::Split(corner, ",");
  // First and last number are used, so "10,5,20" and "10,20" both give {10, 0, 20}. A part that
  // can't be read counts as 0.
  return numbers.empty() ? Vec3() : Vec3{text::ParseOr(numbers.front(), 0.f), 0, text::ParseOr(numbers.back(), 0.f)};
}

bool SceneSeaArea::IsPointInNavMesh(const Vec3& position) const {
  // One matching area is enough; a scene without rows gives false.
  return std::ranges::any_of(TableSeaAreaBlo::GetNavDataBySceneId(SceneID), [&](const TableSeaAreaNavMesh* row) {
    // Starts as a point at one corner and grows over the other three, so their order doesn't
    // matter. The box lies along the axes, so a slanted area is widened to its bounding box.
    Box bounds = Box::Around(SeaCornerOf(row->top_left), Vec3::zero);
    for (const auto corner : {row->top_right, row->bottom_right, row->bottom_left}) {
      bounds = bounds.With(SeaCornerOf(corner));
    }
    // The corners have height 0, so the point's own height is dropped as well.
    return bounds.Contains({position.x, 0, position.z});
  });
}
