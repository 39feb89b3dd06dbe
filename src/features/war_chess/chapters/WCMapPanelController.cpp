/*
 * Turns a finger's drag into positions of the chapter map. The beginning of a drag stores where
 * the finger and the map were, and each move derives the new place from those two. KeepMaskAway
 * corrects that place first, then the panel's SetMapPos holds it within the map's edges.
 */
#include "features/war_chess/chapters/WCMapPanelController.h"

#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"
#include "features/war_chess/chapters/WCChapterMapPanel.h"

static Class<WCMapPanelController> wcMapPanelControllerEntry{"WCMapPanelController"};

static Vec2 OnMap(const WCChapterMapPanel& panel, Vec2 point, const PointerEvent& event) {
  // Measured on the canvas, which stays put while the map moves under the finger. A point that
  // can't be converted counts as the origin.
  return ScreenToLocal(*panel.canvasRect, point, event.pressCamera).value_or(Vec2{});
}

void WCMapPanelController::OnBeginDrag(PointerEvent& event) {
  startTouchPos = OnMap(*_mapPanel, event.pressPosition, event);
  startRectPos = _mapPanel->mapRect->Anchored();
}

void WCMapPanelController::OnDrag(PointerEvent& event) {
  // Taken from the start of the drag rather than the last event, so corrections at the edges don't
  // add up.
  const Vec2 way = OnMap(*_mapPanel, event.position, event) - startTouchPos;
  _mapPanel->SetMapPos(KeepMaskAway(startRectPos + way * _mapPanel->dragScale));
}

// While a corner of the masked region would be seen, the map gives way along the shorter side.
Vec2 WCMapPanelController::KeepMaskAway(Vec2 place) const {
  const Rect* mask = _mapPanel->maskRect;
  if (!mask || !mask->node.Active()) return place;
  // The visible window in map coordinates. With half at 500 and place at 0 it runs from -500 to
  // 500; a mask beginning at 400 gives x = 100, and moving the map by that ends the window at 400.
  const Vec2 half = _mapPanel->canvasRect->Size() / 2, low = -half - place, high = half - place;
  const Vec2 maskLow = mask->Anchored() - mask->Size() / 2, maskHigh = mask->Anchored() + mask->Size() / 2;
  const auto sees = [](float edge, float from, float to) { return edge > from && edge < to; };
  const float x = sees(maskLow.x, low.x, high.x)    ? high.x - maskLow.x
                  : sees(maskHigh.x, low.x, high.x) ? low.x - maskHigh.x
                                                    : 0;
  const float y = sees(maskHigh.y, low.y, high.y)  ? low.y - maskHigh.y
                  : sees(maskLow.y, low.y, high.y) ? high.y - maskLow.y
                                                   : 0;
  // A corner is in view only if an edge is seen on both axes.
  if (x == 0 || y == 0) return place;
  return std::abs(x) < std::abs(y) ? place + Vec2{x, 0} : place + Vec2{0, y};
}
