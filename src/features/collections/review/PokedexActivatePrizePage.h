#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

struct PokedexActivatePrizePageParam {
  int chapterId = 0;
  bool isActive = false;
};

// A property that a chapter strengthens.
class ActiveCell : public Component {
 public:
  void SetData(std::string_view iconName, const std::string& name, const std::string& amount);

 private:
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> propName{this, "propName"}, propNum{this, "propNum"};
};

// What a chapter of the collection gives once it is activated.
class PokedexActivatePrizePage : public QXPage {
 public:
  using Parameter = PokedexActivatePrizePageParam;
  static Parameter Sample() { return {1, true}; }
  void DoOpen() override;

 private:
  Ui<Node> active{this, "active"}, unActive{this, "unActive"}, nothing{this, "nothing"};
  Cell<ActiveCell> cells{this, "cells"};
};
