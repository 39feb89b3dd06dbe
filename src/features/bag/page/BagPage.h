#pragma once
#include "data/items/BagData.h"
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Choices.h"
#include "features/bag/HeldItem.h"
#include "features/bag/page/BagBuyCellPanel.h"
#include "features/bag/page/BagCellItem.h"
#include "features/bag/page/BagpageParam.h"
#include "features/bag/page/BagTopButtonCenter.h"
#include "features/bag/page/ItemDebrisCombinePanel.h"
#include "ui/buttons/ButtonCDComponent.h"
#include "ui/pages/QXPage.h"

class EquipInfo;
class ItemTipsPage;

// What the player carries, in five bags, and beside it the card of what is chosen.
class BagPage : public QXPage {
 public:
  static BagpageParam Sample() { return {}; }

  void OnCreate() override;
  void DoOpen() override;
  void DoReopen() override { ShowWanted(); }
  void NotifyCoverPageRemove() override;

  void SwitchBagPageTab(BagTabButtomType tab);
  void RefreshPageBagInShop() { SwitchBagPageTab(BagTabButtomType::BagDerise); }
  void RefreshUI();
  void UpdateBagUpdateContainer(const BagData::Cells&) { RefreshUI(); }
  void SelectOneItem(const std::shared_ptr<BagCell>& cell);

 private:
  using Cells = BagData::Cells;
  struct Left {  // in place of its parameter, for when the page comes back
    BagpageParam place;
    HeldItem chosen;
  };
  void ShowWanted();
  void Choose(std::shared_ptr<BagCell> cell);
  int CurBagType() const;
  void ShowTab(BagTabButtomType tab);
  void RefreshBagList(bool keepsPlace);
  void CheckUseUp(const Cells& cells);
  void ClickCell(const std::shared_ptr<BagCell>& cell);
  void SortClick() { Run(Sort()); }
  Routine Sort();
  void ShowExchange();
  void DebrisSucess(int itemId);
  void DebrisChanged(int itemId, bool isLast);

  enum class Panel { None, Hint, Item, Equipment, Exchange };
  void ShowPanel(Panel panel);
  ItemTipsPage* ItemCard();
  EquipInfo* EquipmentCard();

  Choices<Toggle> tabs{this, "tabs", 5, &BagPage::SwitchBagPageTab};
  Ui<BagTopButtonCenter> topButtons{this, "topButtons"};
  Needs<ButtonCDComponent> sortCd{this};
  Ui<InfiniteList> grid{this, "grid"};
  Ui<Node> emptyBag{this, "emptyBag"}, noSelection{this, "noSelection"};
  Ui<Node> itemRoot{this, "itemRoot"}, equipRoot{this, "equipRoot"};
  Ui<ItemDebrisCombinePanel> debrisPanel{this, "debrisPanel"};
  Ui<BagBuyCellPanel> buyPanel{this, "buyPanel"};

  BagTabButtomType curTab = BagTabButtomType::BagItem;
  std::map<BagTabButtomType, Vec2> selectHistory;  // how far each tab was scrolled
  std::shared_ptr<BagCell> lastBagCell;            // the chosen one,
  HeldItem chosen;                                 // and what lies in it
  Handle<ItemTipsPage> itemCard;
  Handle<EquipInfo> equipCard;
};
