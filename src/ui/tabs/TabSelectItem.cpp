#include "ui/tabs/TabSelectItem.h"

#include "framework/tools/UExtensions.h"
#include "ui/tabs/TabLooks.h"

static Class<TabSelectItem> tabSelectItemEntry{"TabSelectItem"};

void TabSelectItem::Regist() {
  if (isRegist || !node.ActiveInTree()) return;
  if (!selectButton) selectButton = node.Get<Button>();
  if (!selectButton) return;
  isRegist = true;
  selectButton->onClick.Add({this, &TabSelectItem::OnClickChangeBack});
  RegistOnClick();
}

void TabSelectItem::ChangeStage(bool isSelect) { TabLooks::ShowOnly({unSelectObj, selectObj}, isSelect); }

void TabSelectItem::SetTabTxt(std::string_view tabName) { TabLooks::SetCaption({selectTxt, unSelectTxt}, tabName); }

void TabSelectItem::SetRedPoint(bool isShow) { SetActiveEx(redPoint, isShow); }

void TabSelectItem::Blank(Node& node) {
  using namespace TabLooks;
  BlankButton(node);
  BlankFace(node, Look::Plain, "unSelectObj", "unSelectTxt");
  BlankFace(node, Look::Selected, "selectObj", "selectTxt");
  BlankDot(node, "redPoint");
}

template ClassInfo& ClassInfo::Of<TabSelectItem>();
