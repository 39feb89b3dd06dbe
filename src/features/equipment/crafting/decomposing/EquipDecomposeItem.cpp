/*
 * Shows one place in the decompose list and reports a click on it. SetItem fills it from a piece,
 * or from null for an empty place, and remembers whether OnPick may pass the click on or has to
 * answer with a tip.
 */
#include "features/equipment/crafting/decomposing/EquipDecomposeItem.h"

#include "data/heroes/EquipData.h"
#include "tables/TableEquipment.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<EquipDecomposeItem> equipDecomposeItemEntry{"EquipDecomposeItem"};

bool EquipDecomposeItem::CanDecompose(const EquipData& piece) {
  // A piece without a table row counts as 0 and so cannot be broken up.
  return piece.IsIdentify && !piece.IsHaveGem() && FieldOr(piece.dictData, &TableEquipment::isCanDecompose, 0) == 1;
}

void EquipDecomposeItem::SetItem(const std::shared_ptr<EquipData>& piece, Look look, Callback<void()> picked) {
  isEmpty = !piece;
  isCanDecompose = piece && CanDecompose(*piece);
  onPicked = std::move(picked);
  icon.SetActive(!isEmpty);
  maskItem.SetActive(!isEmpty && !isCanDecompose);
  selectItem.SetActive(look.isSelected);
  clickState.SetActive(look.isLast);
  // The same view is filled again for other pieces, so a breaking effect from before must not stay
  // on.
  effect.SetActive(false);
  if (isEmpty) return;
  icon->InitItem(piece->equipId, piece->itemType, CommonIcon::NoCount, false);
  if (piece->refineLevel > 0) icon->SetNumText(fmt::format("+{}", piece->refineLevel));
  icon->SetDark(!isCanDecompose);
}

void EquipDecomposeItem::OnPick() {
  if (isEmpty) return;
  if (!isCanDecompose) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("equipCanNotDecompose");
  onPicked();
}

template ClassInfo& ClassInfo::Of<EquipDecomposeItem>();
