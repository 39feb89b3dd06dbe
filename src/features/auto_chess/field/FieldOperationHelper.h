#pragma once
#include "base/Handle.h"
#include "base/maths/Vectors.h"

class GridUnit;
class HeroUnit;
class HeroUnitRenderer;
struct PointerEvent;

// The player's finger on the board: it taps pieces and drags them from cell to cell.
class FieldOperationHelper {
 public:
  void OnPointerDown(const PointerEvent& event);
  void OnDrag(const PointerEvent& event);
  void OnPointerUp(const PointerEvent& event);

  void ResetPreviewControlData();  // the piece under the finger goes back

 private:
  static GridUnit* ClickGameFieldUnit();
  static Vec3 GetDraggingModelPosition();
  bool CanDrag() const;
  void ShowPreview(GridUnit* grid);

  Vec2 mousePos;  // where the finger came down
  bool isClickDown = false, isDragging = false;
  Handle<HeroUnit> selectedHeroUnit;
  Handle<HeroUnitRenderer> previewHeroUnitRenderer;
  Handle<GridUnit> startHitUnit, lastHitUnit;
  float holdTimer = 0;
};
