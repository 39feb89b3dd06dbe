/*
 * Lists the equipment that a draw can yield, sorted and broken into rows. The page takes the items
 * from its parameter, cuts the sorted list into spans and hands one to each PreviewOutsideItem,
 * which fills its cells with EquipPreviewItem.
 */
#include "features/equipment/lucky_draw/EquipmentPreviewPage.h"

#include "data/items/BagExtraFunction.h"
#include "data/items/ItemLooks.h"
#include "queries/TableEquipmentBlo.h"

template ClassInfo& ClassInfo::Of<EquipPreviewItem>();
template ClassInfo& ClassInfo::Of<PreviewOutsideItem>();
static Class<EquipPreviewItem> equipPreviewItemEntry{"EquipPreviewItem"};
static Class<PreviewOutsideItem> previewOutsideItemEntry{"PreviewOutsideItem"};
static PageClass<EquipmentPreviewPage> equipmentPreviewPageEntry{"EquipmentPreviewPage", PopUp};

EquipPreviewParam EquipmentPreviewPage::Sample() {
  EquipPreviewParam param;
  // Takes the first nine rows of the table, or fewer if it is shorter.
  for (const auto* row : TableEquipmentBlo::GetAllEquipments() | std::views::take(9))
    param.previewItems.push_back(msg::Item{.itemId = row->equipId, .itemType = row->equipType, .itemNumber = -1});
  return param;
}

static bool ComesBefore(const msg::Ref<msg::Item>& a, const msg::Ref<msg::Item>& b) {
  const auto *first = TableEquipmentBlo::GetTableEquip(a->itemId),
             *second = TableEquipmentBlo::GetTableEquip(b->itemId);
  const auto rank = [](const msg::Item& item, const TableEquipment* row) {
    // Tuples compare from left to right, and the minus signs turn the order round: quality 5
    // becomes -5 and so comes before quality 4. Equal quality puts the higher suitId first, and
    // after that the lower itemId decides.
    return std::tuple(row ? -row->equipQuality : 0, row ? -row->suitId : 0, item.itemId);
  };
  return rank(*a, second ? first : nullptr) < rank(*b, first ? second : nullptr);
}

void EquipmentPreviewPage::DoOpen() {
  QXPage::DoOpen();
  auto items = Param<EquipPreviewParam>().previewItems;
  // Has to come before the spans are cut, because they look into this local copy and don't hold
  // items of their own.
  std::ranges::stable_sort(items, &ComesBefore);
  std::vector<std::span<const msg::Ref<msg::Item>>> rows;
  // The last row takes what remains: with a size of 4, ten items give rows of 4, 4 and 2. An empty
  // list gives no rows.
  for (size_t i = 0; i < items.size(); i += PreviewOutsideItem::size)
    rows.push_back(std::span(items).subspan(i, std::min<size_t>(PreviewOutsideItem::size, items.size() - i)));
  row.Show(rows, [](PreviewOutsideItem& line, const auto& cells) { line.Init(cells); });
}

void PreviewOutsideItem::Init(std::span<const msg::Ref<msg::Item>> items) {
  prevItem.Show(items, [](EquipPreviewItem& cell, const auto& item) { cell.Init(*item); });
}

void EquipPreviewItem::Init(const msg::Item& item) {
  icon->Refresh(item, item.itemNumber, true);
  itemName = BagExtraFunction::GetCellName(item.itemId, item.itemType);
}

void EquipPreviewItem::SetItem(const msg::ItemBase& item) {
  icon = item;
  itemName = CommonMethod::GetCommonName(item.id, item.type);
}
