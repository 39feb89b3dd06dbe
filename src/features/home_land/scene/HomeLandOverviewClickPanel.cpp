/*
 * Turns touches over the home land into camera moves and choices. Drags shift the camera, OnFrame
 * compares two fingers with their last places to zoom, and a tap casts a ray into the scene to
 * pick a building or a decoration. Drags and taps give way while two fingers are down or the
 * camera is focusing on a building, so that the gestures don't pull at one camera together. A
 * chosen building must pass its unlock checks before the camera goes there, while a chosen
 * decoration is announced by an event.
 */
#include "features/home_land/scene/HomeLandOverviewClickPanel.h"

#include "engine/input/Input.h"
#include "engine/space/Cast.h"
#include "engine/widgets/Button.h"
#include "features/home_land/decorations/HomeDressEntity.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeBuildingEntity.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<HomeLandOverviewClickPanel> overviewClickPanelEntry{"HomeLandOverviewClickPanel"};

static HomeLandCameraController& HomeCamera() { return HomeLandData::Instance().homeLandCameraController(); }
static bool HasTwoFingers() { return The<Input>().Touches().size() > 1; }

void HomeLandOverviewClickPanel::ZoomByMouse(float scale) {
  constexpr float most = 0.5f;
  if (!isDraging && IsActive()) HomeCamera().ZoomCamera(std::clamp(scale, -most, most));
}

void HomeLandOverviewClickPanel::OnFrame() {
  const auto& touches = The<Input>().Touches();
  using enum TouchPoint::Phase;
  if (touches.size() < 2) {
    lastTochPoints = {};  // the next pinch begins anew
    return;
  }
  if (HomeCamera().isAutoMoving || touches[0].phase != Moved || touches[1].phase != Moved) return;
  const auto apart = [](const std::array<Vec2, 2>& points) {
    return Dot(points[1] - points[0], points[1] - points[0]);
  };
  const std::array now{touches[0].position, touches[1].position};
  // On the first frame of a pinch the stored points are still equal, so their distance is 0 and
  // nothing zooms until there is a pair to compare with. Frames in which a finger rests return
  // before this and leave the stored pair as it was.
  const float before = apart(std::exchange(lastTochPoints, now));
  constexpr float most = 0.5f, perSquaredPixel = 0.0001f;
  // The distances are squared, so the same spread counts for more when the fingers are far apart:
  // from 300 to 310 pixels gives 96100 - 90000 = 6100, times 0.0001 is 0.61, cut to 0.5.
  if (before > 0) HomeCamera().ZoomCamera(std::clamp((apart(now) - before) * perSquaredPixel, -most, most));
}

void HomeLandOverviewClickPanel::OnBeginDrag(PointerEvent& event) {
  if (HasTwoFingers() || HomeCamera().isFoucusingBuilding) return;
  isDraging = true;
  beginDragPos = event.position;
}
void HomeLandOverviewClickPanel::OnDrag(PointerEvent& event) {
  if (HasTwoFingers() || HomeCamera().isFoucusingBuilding) return;
  // Despite its name, beginDragPos moves along with the pointer, so that the camera gets only the
  // step since the last event.
  HomeCamera().Translate(event.position - std::exchange(beginDragPos, event.position));
}
void HomeLandOverviewClickPanel::OnEndDrag(PointerEvent&) { isDraging = false; }

bool HomeLandOverviewClickPanel::PressPanelButton(Vec2 point) const {
  const Node& panels = SceneUIManager::Instance().UIRoot();
  for (const UiHit& hit : HitAll(point)) {
    // Only hits below the root of the floating UI count. The first active button there is fired by
    // hand, and true tells OnClick not to choose a building behind it as well.
    auto* button = hit.node && hit.node->IsBelow(panels) ? hit.node->GetAbove<Button>() : nullptr;
    if (!button || !button->IsActive()) continue;
    button->onClick.Fire();
    return true;
  }
  return false;
}

void HomeLandOverviewClickPanel::OnClick(PointerEvent& event) {
  constexpr float reach = 500;
  if (HasTwoFingers() || isDraging || HomeCamera().isFoucusingBuilding || PressPanelButton(event.position)) return;
  const Ray ray = HomeCamera().homelandOverviewCamera().ScreenToRay(event.position);
  // Hits of the kind that isn't wanted are passed over, so a decoration in front of a building
  // doesn't block the choice.
  for (const RayHit& hit : CastAll(ray, reach, 1 << layers::UI)) {
    if (const auto* building = hit.node->GetAbove<HomeBuildingEntity>()) {
      if (!isSelectDressState) return Choose(*building);
    } else if (const auto* dress = hit.node->GetAbove<HomeDressEntity>()) {
      if (isSelectDressState) return Choose(*dress);
    }
  }
}

void HomeLandOverviewClickPanel::Choose(const HomeBuildingEntity& building) {
  const auto& home = HomeLandData::Instance();
  const int gridId = building.GridId();
  const auto* row = TableHomeLandBlo::GetHomeGrid(gridId);
  if (home.Camp != HomelandCamp::MySelf || !row) return;
  // The checks run from the plot's needed decoration to the lobby level to the building's own
  // lock, and the first that fails gives the only tip.
  if (row->unLockDressId > 0 && !home.IsHaveDress(row->unLockDressId)) {
    const auto* dress = TableHomeLandBlo::GetDressInfo(row->unLockDressId);
    return Tip(T("openNeedUnLockDress", FieldOr(dress, &TableHomeLandDress::name, "")));
  }
  if (home.HomeLobbyLevel() < row->unLockLevel) return Tip(T("homeLandUnLockLevel", row->unLockLevel));
  const int type = building.BuildingType();
  if (type != msg::HomeBuildingType::AdvanceCreamHouse && building.CurBuildingState() == HomeBuildingState::Lock) {
    const auto* first = TableHomeLandBlo::GetHomeBuildingByLevel(type, 1);
    return Tip(T("homeGridUnLockTips", FieldOr(first, &TableHomeBuildingLev::unLockLevel, 0)));
  }
  HomeCamera().MoveToBuildingGrid(gridId);
}

void HomeLandOverviewClickPanel::Choose(const HomeDressEntity& dress) {
  if (!TableHomeLandBlo::GetDressGridInfo(dress.DressGridId())) return;
  // -1 is passed where a decoration's id could stand. SceneHomeLand hears this event and moves the
  // camera.
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_CAM_BEGIN_MOVE, dress.DressGridId(), -1);
}
