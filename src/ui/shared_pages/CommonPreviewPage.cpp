#include "ui/shared_pages/CommonPreviewPage.h"

#include "data/items/ItemLooks.h"
#include "ui/UGUITools.h"

static PageClass<CommonPreviewPage> entry{"CommonPreviewPage", PopUp};
static Class<CommonPreviewItem> cell{"CommonPreviewItem"};

void CommonPreviewItem::SetItem(const msg::ItemBase& item) {
  icon = item;
  itemName = CommonMethod::GetCommonName(item.id, item.type);
}

void CommonPreviewPage::DoOpen() {
  QXPage::DoOpen();
  UGUITools::DestroyChildren(*parent);
  for (const auto& shown : Param<CommonPreviewParam>().previewItems) item.Copy(parent).SetItem(*shown);
}
