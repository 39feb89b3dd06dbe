#pragma once
#include "engine/lists/ScrollView.h"
#include "features/ships/parts/ShipPartCombinePanel.h"
#include "features/ships/parts/ShipPartDecomposePanel.h"
#include "protocol/crafting.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// The parts that ships are built of: what the player takes apart, and what is made. Opened with the id of a part, it
// shows how that one is made.
class ShipPartsPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  enum Tab { TakeApart = 1, Make };

  void OnClickTab(int tab);
  std::vector<int> PartsOf(int tab) const;
  void OnClickItem(ShipPartInfoItem& cell);
  void Choose(int partId);
  void RefreshCells();

  void OnCombined(const msg::ItemBase& made);
  Routine ShowCombined();
  void SCDecomposeItem(const msg::SCDecomposeItem& reply);
  void ClosePage();

  Ui<UITab> tabs{this, "tabs"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Cell<ShipPartInfoItem> infoPerfab{this, "infoPerfab"};
  Ui<ShipPartDecomposePanel> decomposePanel{this, "decomposePanel"};
  Ui<ShipPartCombinePanel> combinePanel{this, "combinePanel"};
  Ui<Button> closeBtn{this, "closeBtn", &ShipPartsPage::ClosePage};

  int tabType = 0, itemId = 0;  // the part to show first; 0: any
  Handle<ShipPartInfoItem> curItem;
  KeptChoice<int> chosenPart{this, &ShipPartsPage::Choose};
};
