/*
 * Shows one place for a gem by switching nodes on and off, from the state of its hole or, where
 * there is none, from the expansion table.
 */
#include "features/equipment/refine/UIGemsItem.h"

#include "base/Find.h"
#include "data/heroes/EquipData.h"
#include "tables/TableEquipmentHoleExpand.h"

static Class<UIGemsItem> uIGemsItemEntry{"UIGemsItem"};

void UIGemsItem::SetHoleSate(int holeIndex, const msg::Ref<msg::Hole>& hole, const EquipData* data) {
  using enum msg::HoleState;
  const int state = hole ? hole->state : 0;
  const auto* row = !hole && data ? First(tableEquipmentHoleExpandDao.GetByOneIndex(data->equipId)) : nullptr;
  // Places count from 0: with maxExtendHoleNum 5, index 4 can still be expanded and index 5
  // cannot.
  const bool canGrow = row && row->maxExtendHoleNum > holeIndex, isMissing = !hole && data;
  empty->SetActive(state == NOTOPEN);
  have->SetActive(state == NOTOPEN || state == USEROPEN || (isMissing && !canGrow));
  gem->SetActive(hole && hole->gemId > 0);
  notExpand->SetActive(isMissing && canGrow);
  expandEmpty->SetActive(state == EXPANDNOTOPEN);
  expandHave->SetActive(state == EXPANDOPEN);
  canNotExpand->SetActive(isMissing && !canGrow);
}
