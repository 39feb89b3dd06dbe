#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/sea_treasure.h"
#include "ui/pictures/TextureKit.h"

// A piece of the pool, and who wears it. A press tells more.
class SelectEquipItem : public Component {
 public:
  void SeItemData(const msg::HideTreasureEquip& equip);

 private:
  void OnClickCard();

  Ui<Button> card{this, "card", &SelectEquipItem::OnClickCard};
  Ui<TextureKit> equipIcon{this, "equipIcon"};
  Ui<Text> itemName{this, "itemName"}, score{this, "score"}, state{this, "state"};
  int heroId = -1, equipId = -1;
  int64_t equipGuid = -1;
};

// The unlocked equipment, the best first.
class SelectEquipInfo : public Component {
 public:
  void SetSelectEquipInfo(int64_t leftOut);  // the piece that is worn already

 private:
  void OnClickUpdateEquip();

  Ui<InfiniteList> scrollView{this, "scrollView"};
  Ui<Button> newEquipBtn{this, "newEquipBtn", &SelectEquipInfo::OnClickUpdateEquip};
};
