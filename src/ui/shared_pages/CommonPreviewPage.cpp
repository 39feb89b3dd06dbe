#include "ui/shared_pages/CommonPreviewPage.h"

#include "data/items/ItemLooks.h"
#include "local_servers/state/Things.h"
#include "ui/UGUITools.h"

static PageClass<CommonPreviewPage> commonPreviewPageEntry{"CommonPreviewPage", PopUp};
static Class<CommonPreviewOutsideItem> outside{"CommonPreviewOutsideItem"};
static Class<CommonPreviewItem> cell{"CommonPreviewItem"};

void CommonPreviewItem::SetItem(const msg::ItemBase& item) {
  icon = item;
  itemName = CommonMethod::GetCommonName(item.id, item.type);
}

void CommonPreviewOutsideItem::Init(std::span<const msg::Ref<msg::ItemBase>> items) {
  for (size_t i = 0; i < prevItem.size(); ++i) {
    prevItem[i].node.SetActive(i < items.size());
    if (i < items.size()) prevItem[i].SetItem(*items[i]);
  }
}

CommonPreviewParam CommonPreviewPage::Sample() { return {sample::Rewards(0, 7)}; }

void CommonPreviewPage::DoOpen() {
  QXPage::DoOpen();
  UGUITools::DestroyChildren(*parent);
  const auto items = Params().GetOr(CommonPreviewParam()).previewItems;
  for (size_t first = 0; first < items.size(); first += CommonPreviewOutsideItem::Width) {
    row.Copy(parent).Init(
        std::span(items).subspan(first, std::min(CommonPreviewOutsideItem::Width, items.size() - first)));
  }
}

template ClassInfo& ClassInfo::Of<CommonPreviewItem>();
template ClassInfo& ClassInfo::Of<CommonPreviewOutsideItem>();
