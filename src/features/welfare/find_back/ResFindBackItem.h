#pragma once
#include "engine/widgets/Button.h"
#include "protocol/welfare.h"
#include "ui/icons/CommonIconCreateTools.h"

// What was missed of one thing to do: all of it can be had back, or a part for less.
class ResFindBackItem : public Component {
 public:
  void SetItem(const msg::SinglePlayDetail& detail);
  Callback<void(int playId, bool isAllBack)> onClick;

 private:
  void SetBackIcon(const msg::SinglePlayDetail& detail);
  void OnClickPart() { onClick(playId, false); }
  void OnClickAll() { onClick(playId, true); }

  Ui<Text> title{this, "title"}, findCountTxt{this, "findCountTxt"}, btnPartTxt{this, "btnPartTxt"};
  Ui<CommonIconCreateTools> reawrdParent{this, "reawrdParent"};
  Ui<Node> noBack{this, "noBack"}, backed{this, "backed"};
  Ui<Button> partBtn{this, "partBtn", &ResFindBackItem::OnClickPart};
  Ui<Button> allBtn{this, "allBtn", &ResFindBackItem::OnClickAll};
  Ui<Text> costCoin1{this, "costCoin1"}, costCoin2{this, "costCoin2"};
  Ui<GroupSpriteKit> costCoin1Kit{this, "costCoin1Kit"}, costCoin2Kit{this, "costCoin2Kit"};
  Ui<GroupSpriteKit> backedIcon{this, "backedIcon"};  // what was paid
  int playId = 0;
};
