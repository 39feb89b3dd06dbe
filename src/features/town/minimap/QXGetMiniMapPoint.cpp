/*
 * A press hands the point under the finger, in the local coordinates of the map's mesh, to the
 * CameraGuster while its ControlBySlide is on; while that is off, the start and end of a drag send
 * it (0, 0) instead.
 */
#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"
#include "features/town/minimap/MiniMapModule.h"
#include "render/cameras/CameraGuster.h"
#include "scene/minimap/AMMiniMap.h"

// Lets a finger on the minimap of a union fight move the free camera, or open the large map.
class QXGetMiniMapPoint : public Component {
 public:
  void OnClick(PointerEvent&) override { MiniMapModule::OpenBigMap(MapType::UnionFight); }
  void OnBeginDrag(PointerEvent&) override { LookBack(); }
  void OnEndDrag(PointerEvent&) override { LookBack(); }

  void OnDown(PointerEvent& event) override {
    CameraGuster* guster = CameraGuster::Instacne();
    const AMMiniMap* map = MiniMapModule::Find() ? MiniMapModule::Find()->MiniMap() : nullptr;
    if (!guster || !guster->ControlBySlide || !map) return;
    const auto point = ScreenToLocal(map->atlasMesh->Rect(), event.position, event.pressCamera);
    if (point) guster->SetWorldPosition(point->x, point->y);
  }

 private:
  // Shared by both ends of a drag. While ControlBySlide is on it does nothing, so the position set
  // by the press stays.
  static void LookBack() {
    CameraGuster* guster = CameraGuster::Instacne();
    if (guster && !guster->ControlBySlide) guster->SetWorldPosition(0, 0);
  }
};

static Class<QXGetMiniMapPoint> getMiniMapPointEntry{"QXGetMiniMapPoint"};
