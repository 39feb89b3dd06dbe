#pragma once
#include "ui/icons/CommonIcon.h"

class EquipData;
class HeroData;

// A piece that a hero could wear: how good it is, whether it is better than what they wear, and who has it now.
class EquipBagItem : public Component {
 public:
  // `orderProp`: the property that pieces are ordered by, in place of their score.
  void SetItem(std::shared_ptr<EquipData> piece, const std::shared_ptr<HeroData>& hero, int orderProp);

 private:
  void Open();
  static double WorthOf(const EquipData& piece, int orderProp);

  Ui<Button> clickZone{this, "clickZone", &EquipBagItem::Open};
  Ui<CommonIcon> equipIcon{this, "equipIcon"};
  Ui<Text> itemName{this, "itemName"}, score{this, "score"}, ownerName{this, "ownerName"};
  Ui<Node> scoreUp{this, "scoreUp"}, scoreDown{this, "scoreDown"}, unknown{this, "unknown"};
  std::shared_ptr<EquipData> data, worn;
  int64_t heroGuid = 0;
};
