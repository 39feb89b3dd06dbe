#pragma once
#include "engine/templates/Ui.h"

class HomeBuildingEntity;
class HomeDressEntity;

// The player's fingers over the home land seen from above: a drag moves the camera, a pinch zooms, a tap chooses what
// lies below. It covers a page, under the page's own buttons.
class HomeLandOverviewClickPanel : public Component {
 public:
  Setting<bool> isSelectDressState{this, "isSelectDressState"};  // taps choose decorations, else buildings

  void ZoomByMouse(float scale);

 private:
  void OnFrame() override;
  void OnClick(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

  bool PressPanelButton(Vec2 point) const;  // of what floats over the buildings
  static void Choose(const HomeBuildingEntity& building);
  static void Choose(const HomeDressEntity& dress);

  Vec2 beginDragPos;
  bool isDraging = false;
  std::array<Vec2, 2> lastTochPoints;
};
