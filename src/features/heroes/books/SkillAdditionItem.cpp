/*
 * Fills a cell with a book's name, count, icon and mark, and keeps the id and callback for a later
 * press.
 */
#include "features/heroes/books/SkillAdditionItem.h"

#include "data/common/Qualities.h"
#include "queries/TableItemBlo.h"

static Class<SkillAdditionItem> skillAdditionItemEntry{"SkillAdditionItem"};

void SkillAdditionItem::Init(int id, int64_t num, Callback<void(int itemId)> clickAction, bool isSelect) {
  itemId = id;
  clicked = std::move(clickAction);
  const auto* row = TableItemBlo::GetTableItem(id);
  itemNameStr = std::string(FieldOr(row, &TableItem::name, ""));
  itemName = itemNameStr;
  numLabel = num;
  // An id without a table row gets an empty name and leaves the icon as it was.
  if (row)
    icon->SetData(std::string(row->icon), TextureType::ITEM,
                  std::string(CommonMethod::GetFrameNameByItemQuality(row->quality)), "");
  selectSingal.SetActive(isSelect);
}
