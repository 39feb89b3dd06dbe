#pragma once
#include "engine/templates/Ui.h"

class WarChessMainPage;
class WCBehaviourGrid;

// Takes the fingers on the board, which lies behind the page: a tap chooses a cell, a drag moves the camera, or, while
// the team is being arranged, a hero of it.
class WCClickEventPanel : public Component {
 public:
  static WCBehaviourGrid* SelectGridByPointer(Vec2 pointer);

  void OnClick(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  enum class WCScreenDragTarget { None, SceneCamera, SceneActor };
  WarChessMainPage* mainPage() const;
  void DropHero(PointerEvent& event) const;

  WCScreenDragTarget dragTarget = WCScreenDragTarget::None;
  Vec2 lastPointer;
  int dragHeroId = -1, dragGridId = -1;
};
