#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "protocol/common.h"
#include "ui/pictures/GroupSpriteKit.h"

// An amount of something that the union has in store, or that it is asked for.
class UnionRes : public Component {
 public:
  void Refresh(const msg::ItemBase& data);
  void GetUnionRes(msg::UnionCurrencyType type);  // what the union has
  void Refresh(msg::UnionCurrencyType type);      // the same, where the icon shows already
  void Hide() { node.SetActive(false); }

 private:
  Ui<GroupSpriteKit> resIcon{this, "resIcon"};
  Ui<Text> resNumText{this, "resNumText"};
};
