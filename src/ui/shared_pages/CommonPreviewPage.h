#pragma once
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// Shows items with their names: `OpenPage("CommonPreviewPage", CommonPreviewParam{rewards});`
struct CommonPreviewParam {
  CommonIconCreateTools::Items previewItems;
};

class CommonPreviewItem : public Component {
 public:
  void SetItem(const msg::ItemBase& item);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
};

class CommonPreviewPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Ui<Node> parent{this, "parent"};
  Cell<CommonPreviewItem> item{this, "item"};
  Ui<Button> close{this, "close", &CommonPreviewPage::Close};
};
