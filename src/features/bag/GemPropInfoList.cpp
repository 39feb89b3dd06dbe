#include "features/bag/GemPropInfoList.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "engine/templates/Class.h"
#include "framework/tools/UExtensions.h"
#include "queries/TableItemBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/UGUITools.h"

static Class<GemPropInfoList> gemPropInfoListEntry{"GemPropInfoList"};

void GemPropInfoList::SetInfo(int gemId) {
  SetActiveEx(worldPre, false);
  SetActiveEx(middle, true);
  UGUITools::DestroyChildren(*root);
  SetDesc(TableTextBlo::TransferText(FieldOr(TableItemBlo::GetTableItem(gemId), &TableItem::intro, "")));
  SetList(FieldOr(TableItemBlo::GetTableGem(gemId), &TableGem::addProp, ""));
}

void GemPropInfoList::SetList(std::string_view props) {
  propPre->SetActive(false);
  for (const auto prop : text::Split(props, ";")) SetPropValue(Copy(*propPre, root), prop);
}

void GemPropInfoList::SetPropValue(Node& target, std::string_view value) {
  const auto show = [&](std::string_view part, const std::string& content) {
    if (Node* label = target.Find(part)) SetTextEx(label->Get<Text>(), content);
  };
  for (const auto& [property, amount] : ::Cells<int, std::string_view>(value)) {  // what is no such pair stays hidden
    target.SetActive(true);
    show("key", CommonMethod::GetPropertyName(property));
    show("value", fmt::format("+{}", amount));
  }
}

void GemPropInfoList::SetLevel(int value) { level = T("lv", value); }
void GemPropInfoList::SetBtnState(bool equipped) {
  btnEquip->SetActive(!equipped);
  btnUnEquip->SetActive(equipped);
}
