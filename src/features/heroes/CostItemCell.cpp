#include "features/heroes/CostItemCell.h"

#include "data/common/Qualities.h"
#include "queries/TableItemBlo.h"

static Class<CostItemCell> costItemCellEntry{"CostItemCell"};

void CostItemCell::LoadCell(int itemId, int groupCount, bool isOpen) {
  upEffect.SetActive(isOpen);
  upArrow.SetActive(isOpen);
  const bool isEmpty = itemId == Empty;
  const auto* row = isEmpty ? nullptr : TableItemBlo::GetTableItem(itemId);
  numText = isEmpty ? "" : text::Of(groupCount);
  addButtonGraph->SetActive(isEmpty);
  textureKit->node.SetActive(row);
  itemEffect.SetActive(row);
  if (row) textureKit = row->icon;
  if (frame && (row || isEmpty)) frame->SetMain(CommonMethod::GetFrameNameByItemQuality(row ? row->quality : -1));
}
