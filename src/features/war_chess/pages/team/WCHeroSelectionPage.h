#pragma once
#include "features/war_chess/pages/team/WCHeroSelectionHeroItem.h"
#include "features/war_chess/pages/team/WCHeroSelectionInfoPanel.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

struct WCHeroSelectionParams {
  int selectionFilter = 0;  // which class of heroes comes first
};

// Who takes the field in a copy, chosen from a list.
class WCHeroSelectionPage : public QXPage {
 public:
  using Parameter = WCHeroSelectionParams;
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void InitSelectionTabs();
  void ShowContent(int filterType);
  void RefreshItems();
  void OnHeroHealed();

  Ui<UITab> heroSelectionPageTabs{this, "heroSelectionPageTabs"};
  Cell<WCHeroSelectionHeroItem> heroItem{this, "heroItem"};
  Ui<WCHeroSelectionInfoPanel> heroInfoPanel{this, "heroInfoPanel"};
};
