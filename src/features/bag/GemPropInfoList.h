#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"

// What a gem adds, on the card of an item.
class GemPropInfoList : public Component {
 public:
  void SetInfo(int gemId);
  void SetList(std::string_view props);  // "3,120;7,15"
  void SetLevel(int value);
  void SetBtnState(bool equipped);
  void SetDesc(const std::string& text) { desc = text; }

 private:
  struct Row : Component {
    Ui<Text> key{this, "key"}, value{this, "value"};
  };
  Ui<Text> level{this, "level"}, desc{this, "desc"};
  Ui<Node> root{this, "root"}, btnEquip{this, "btnEquip"}, btnUnEquip{this, "btnUnEquip"};
  Cell<Row> propPre{this, "propPre"};
};
