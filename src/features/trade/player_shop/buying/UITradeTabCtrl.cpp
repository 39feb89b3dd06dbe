#include "features/trade/player_shop/buying/UITradeTabCtrl.h"

#include "features/trade/player_shop/PlayerShopBLLManager.h"

static Class<UITradeTab> uiTradeTabEntry{"UITradeTab"};
static Class<UITradeTabCtrl> uiTradeTabCtrlEntry{"UITradeTabCtrl"};

void UITradeTab::SetData(const TableTradeType& row, bool isBelowOther) {
  type = &row;
  title = std::string(row.itemTypeText);
  indent.SetActive(isBelowOther);
  SetSelect(false);
  node.SetActive(!isBelowOther);
}
void UITradeTab::SetSelect(bool isSelect) { selectMark.SetActive(isSelect); }

void UITradeTabCtrl::Init(Callback<void(const TableTradeType&)> toggled) {
  std::vector<std::pair<const TableTradeType*, bool>> rows;
  for (const auto* top : PlayerShopBLLManager::GetTradeTypeBuyPageList()) {
    rows.emplace_back(top, false);
    for (const auto* sub : PlayerShopBLLManager::SubTypesOf(*top)) rows.emplace_back(sub, true);
  }
  onTabToggle = std::move(toggled);
  curToggleTab = {};
  curSpreadTab = 0;
  tabs.clear();
  tabCell.Show(rows, [this](UITradeTab& tab, const auto& row) {
    tab.onClick = {this, &UITradeTabCtrl::OnTabClick};
    tab.SetData(*row.first, row.second);
    tabs.emplace_back(&tab);
  });
}

void UITradeTabCtrl::Spread(int typeAtTop) {
  curSpreadTab = typeAtTop;
  for (const auto& tab : tabs) tab->node.SetActive(tab->type->belongTybe == 0 || tab->type->belongTybe == curSpreadTab);
}

void UITradeTabCtrl::SpreadOffAllTabs() {
  if (curToggleTab) curToggleTab->SetSelect(false);
  curToggleTab = {};
  Spread(0);
}

// A type with others below it opens and goes on to the first of them.
void UITradeTabCtrl::OnTabClick(UITradeTab& tab) {
  const auto below = Find(tabs, [&](const UITradeTab& each) { return each.type->belongTybe == tab.type->itemTypeId; });
  if (below && tab.type->itemTypeId == curSpreadTab) return;
  UITradeTab& chosen = below ? *below : tab;
  Spread(chosen.type->belongTybe);
  if (curToggleTab) curToggleTab->SetSelect(false);
  curToggleTab = &chosen;
  chosen.SetSelect(true);
  onTabToggle(*chosen.type);
}
