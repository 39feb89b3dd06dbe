#pragma once
#include "engine/templates/Ui.h"

class WCChapterMapPanel;

// Scrolls the chapter map with the finger. The chapters on it take the taps.
class WCMapPanelController : public Component {
 public:
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;

 private:
  Vec2 KeepMaskAway(Vec2 place) const;

  Needs<WCChapterMapPanel> _mapPanel{this};
  Vec2 startRectPos, startTouchPos;
};
