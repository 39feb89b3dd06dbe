#pragma once
#include "features/home_land/production/HomeLandItem.h"

// What a building can make, four things to a page.
class HomeLandItemPage : public Component {
 public:
  using Items = std::vector<msg::Ref<msg::ProductionItem>>;
  void OpenSelectItemPage(int buildingType, Items items, HomeLandItem::Chosen chosen);

 private:
  void OnClickLastPage() { Turn(-1); }
  void OnClickNextPage() { Turn(1); }
  void Turn(int pages);
  void ShowPage();

  Ui<Button> lastPage{this, "lastPage", &HomeLandItemPage::OnClickLastPage};
  Ui<Button> nextPage{this, "nextPage", &HomeLandItemPage::OnClickNextPage};
  Cell<HomeLandItem> itemInstance{this, "itemInstance"};

  std::vector<const TableHomeBuildingProduceFormula*> formulaList;  // one of each kind
  Items itemList;                                                   // those that are unlocked
  HomeLandItem::Chosen clickItemAction;
  int curentPageNum = 0;
  Running showing;
};
