/*
 * Shows types as a two-level list in which at most one top type is open and one tab is selected.
 * Init builds the tabs, and OnTabClick decides what opens, moves the selection and reports the
 * type through onTabToggle.
 */
#include "features/trade/player_shop/buying/UITradeTabCtrl.h"

#include "base/Find.h"

static Class<UITradeTab> uiTradeTabEntry{"UITradeTab"};
static Class<UITradeTabCtrl> uiTradeTabCtrlEntry{"UITradeTabCtrl"};

void UITradeTab::SetData(const TableTradeType& row, bool isBelowOther) {
  type = &row;
  title = std::string(row.itemTypeText);
  indent.SetActive(isBelowOther);
  SetSelect(false);
  // Types below another start hidden until Spread opens their parent.
  node.SetActive(!isBelowOther);
}
void UITradeTab::SetNeeded(bool isNeeded) {
  if (NeedObj) NeedObj->SetActive(isNeeded);
}
void UITradeTab::SetSelect(bool isSelect) { selectMark.SetActive(isSelect); }

void UITradeTabCtrl::Init(const std::vector<Entry>& types, Callback<void(const TableTradeType&)> toggled) {
  onTabToggle = std::move(toggled);
  curToggleTab = {};
  curSpreadTab = 0;
  tabs.clear();
  tabCell.Show(types, [this](UITradeTab& tab, const Entry& entry) {
    tab.onClick = {this, &UITradeTabCtrl::OnTabClick};
    tab.SetData(*entry.type, entry.isBelowOther);
    tabs.emplace_back(&tab);
  });
}

void UITradeTabCtrl::ShowNeeds(const std::function<bool(const TableTradeType&)>& isNeeded) {
  for (const auto& tab : tabs) tab->SetNeeded(isNeeded(*tab->type));
}

void UITradeTabCtrl::SelectFirst() {
  if (!tabs.empty()) OnTabClick(*tabs.front());
}

void UITradeTabCtrl::Spread(int typeAtTop) {
  curSpreadTab = typeAtTop;
  // Top types have belongTybe 0 and are always seen. Spread(0) therefore closes every group.
  for (const auto& tab : tabs) tab->node.SetActive(tab->type->belongTybe == 0 || tab->type->belongTybe == curSpreadTab);
}

void UITradeTabCtrl::SpreadOffAllTabs() {
  if (curToggleTab) curToggleTab->SetSelect(false);
  curToggleTab = {};
  Spread(0);
}

// A type with others below it opens and goes on to the first of them.
void UITradeTabCtrl::OnTabClick(UITradeTab& tab) {
  // Pressing type 3 with types below it selects the first of those and opens group 3. Pressing 3
  // again only folds it, if foldsAgain is set, and the selection stays.
  const auto below = Find(tabs, [&](const UITradeTab& each) { return each.type->belongTybe == tab.type->itemTypeId; });
  if (below && tab.type->itemTypeId == curSpreadTab) {
    if (foldsAgain) Spread(0);
    return;
  }
  UITradeTab& chosen = below ? *below : tab;
  Spread(chosen.type->belongTybe);
  if (curToggleTab) curToggleTab->SetSelect(false);
  curToggleTab = &chosen;
  chosen.SetSelect(true);
  onTabToggle(*chosen.type);
}
