#pragma once
#include "engine/templates/Ui.h"

class SceneUI;

// What a unit of the board looks like: its model hangs on one part, its panel on the other. Instances of the
// templates "WarChessObj_...", which `WarChessBehaviourManager` makes.
class WCBehaviourBase : public Component {
 public:
  Ui<Node> actorRoot{this, "actorRoot"}, uiRoot{this, "uiRoot"};
  int bahaviourId = 0;

  virtual void SetPostion(const Vec3& pos) { node.SetLocalPosition(pos); }
  void SetDirection(const Vec3& dir);  // none: as it was made

  SceneUI* OpenSceneUI(const std::string& fullUiName, Any args = {});
  void CloseAllSceneUI();
};
