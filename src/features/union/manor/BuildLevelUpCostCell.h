#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "protocol/common.h"
#include "ui/pictures/GroupSpriteKit.h"

// What something costs of one resource, and how much of that there is.
class BuildLevelUpCostCell : public Component {
 public:
  void SetCost(int resId, int64_t cost);    // of what the union has in store
  bool SetCost(const msg::ItemBase& cost);  // of what the player has; whether that is enough

 private:
  bool Show(const std::string& name, int64_t cost, int64_t have);

  Ui<Text> resName{this, "resName"}, costNum{this, "costNum"}, haveNum{this, "haveNum"};
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Node> tipImage{this, "tipImage"};  // it is enough
};
