#pragma once
#include "engine/text/Text.h"
#include "protocol/common.h"
#include "ui/icons/CommonIcon.h"

// What fragments of heroes are exchanged for: so many of one quality for so much.
struct DebrisShcale {
  int numNeed = 0;
  msg::ItemBase target{};
  static DebrisShcale Of(std::string_view setting);  // "1;1016,0,5"
};

// Shows the rates while a press on a fragment exchanges it.
class ItemDebrisCombinePanel : public Component {
 public:
  void OnEnable() override;
  void OnFrame() override;
  Node& Purse() { return have->node; }  // where the hero souls go

 private:
  struct Rate : Component {
    Ui<TextureKit> kit{this, "kit"};
    Ui<Text> debrisNum{this, "debrisNum"}, targetNum{this, "targetNum"};
  };
  UiList<Rate> rates{this, "rates", 3};
  Ui<Text> have{this, "have"}, mdesc{this, "mdesc"};
  int64_t curNum = -1;
};

// The hero whose fragment flies to the purse.
class ItemDebriesTween : public Component {
 public:
  void SetData(int heroid) { icon->InitItem(heroid, msg::ItemBaseType::HERO, CommonIcon::NoCount, false); }

 private:
  Ui<CommonIcon> icon{this, "icon"};
};
