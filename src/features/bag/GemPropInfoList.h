#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"

// What a gem adds, on the card of an item.
class GemPropInfoList : public Component {
 public:
  void SetInfo(int gemId);
  void SetList(std::string_view props);                            // "3,120;7,15"
  static void SetPropValue(Node& target, std::string_view value);  // "3,120"
  void SetLevel(int value);
  void SetBtnState(bool equipped);
  void SetDesc(const std::string& text) { desc = text; }

 private:
  Ui<Text> level{this, "level"}, desc{this, "desc"};
  Ui<Node> root{this, "root"}, btnEquip{this, "btnEquip"}, btnUnEquip{this, "btnUnEquip"};
  Ui<Node> propPre{this, "propPre"};  // a row, with the labels "key" and "value"
  Maybe<Node> middle{this, "middle"}, worldPre{this, "worldPre"};
};
