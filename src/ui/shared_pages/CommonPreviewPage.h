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
extern template ClassInfo& ClassInfo::Of<CommonPreviewItem>();

// One row of them.
class CommonPreviewOutsideItem : public Component {
 public:
  static constexpr size_t Width = 4;
  void Init(std::span<const msg::Ref<msg::ItemBase>> items);

 private:
  UiList<CommonPreviewItem> prevItem{this, "prevItem", Width};
};
extern template ClassInfo& ClassInfo::Of<CommonPreviewOutsideItem>();

class CommonPreviewPage : public QXPage {
 public:
  using Parameter = CommonPreviewParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<Node> parent{this, "parent"};
  Cell<CommonPreviewOutsideItem> row{this, "row"};
  Ui<Button> close{this, "close", &CommonPreviewPage::Close};
};
