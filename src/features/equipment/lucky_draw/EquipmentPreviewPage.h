/*
 * Declares a page that shows items as rows of views, each with an icon and a name. The page
 * receives the items in its parameter, its cells are rows, and a row fills its EquipPreviewItem
 * views from the span it is given.
 */
#pragma once
#include "protocol/bag.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct EquipPreviewParam {
  std::vector<msg::Ref<msg::Item>> previewItems = {};
};

class EquipPreviewItem : public Component {
 public:
  void Init(const msg::Item& item);
  void SetItem(const msg::ItemBase& item);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
};
extern template ClassInfo& ClassInfo::Of<EquipPreviewItem>();

class PreviewOutsideItem : public Component {
 public:
  static constexpr int size = 4;
  // The span only points at the caller's items, so they must outlive the call.
  void Init(std::span<const msg::Ref<msg::Item>> items);

 private:
  UiList<EquipPreviewItem> prevItem{this, "prevItem"};
};
extern template ClassInfo& ClassInfo::Of<PreviewOutsideItem>();

// What a draw may give, the best pieces first.
class EquipmentPreviewPage : public QXPage {
 public:
  using Parameter = EquipPreviewParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Cell<PreviewOutsideItem> row{this, "row"};
};
