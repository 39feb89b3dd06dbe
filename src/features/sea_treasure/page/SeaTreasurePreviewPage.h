#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct SeaTreasurePreviewParam {
  ItemList previewItems;
};

// One thing that may be found, with its name.
class STPriviewItem : public Component {
 public:
  void Init(const msg::ItemBase& item);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
};

// What the sea may hold for the player.
class SeaTreasurePreviewPage : public QXPage {
 public:
  using Parameter = SeaTreasurePreviewParam;
  static Parameter Sample();
  static Parameter Available();  // at the player's level, the dearest ids first
  void DoOpen() override;

 private:
  Cell<STPriviewItem> item{this, "item"};
};
