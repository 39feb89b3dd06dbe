#include "features/bag/GemPropInfoList.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "engine/templates/Class.h"
#include "queries/TableItemBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/UGUITools.h"

static Class<GemPropInfoList> entry{"GemPropInfoList"};

void GemPropInfoList::SetInfo(int gemId) {
  UGUITools::DestroyChildren(*root);
  SetDesc(TableTextBlo::TransferText(FieldOr(TableItemBlo::GetTableItem(gemId), &TableItem::intro, "")));
  SetList(FieldOr(TableItemBlo::GetTableGem(gemId), &TableGem::addProp, ""));
}

void GemPropInfoList::SetList(std::string_view props) {
  for (const auto& [property, value] : Cells<int, std::string_view>(props)) {
    Row& row = propPre.Copy(root);
    row.key = CommonMethod::GetPropertyName(property);
    row.value = fmt::format("+{}", value);
  }
}

void GemPropInfoList::SetLevel(int value) { level = T("lv", value); }
void GemPropInfoList::SetBtnState(bool equipped) {
  btnEquip->SetActive(!equipped);
  btnUnEquip->SetActive(equipped);
}
