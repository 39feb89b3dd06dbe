/*
 * Keeps what a paged chooser needs between page turns: the formulas, the unlocked items and the
 * callback handed on to each card.
 */
#pragma once
#include "features/home_land/production/HomeLandItem.h"
#include "ui/pages/KeptChoice.h"

// What a building can make, four things to a page.
class HomeLandItemPage : public Component {
 public:
  using Items = std::vector<msg::Ref<msg::ProductionItem>>;
  void OpenSelectItemPage(int buildingType, Items items, HomeLandItem::Chosen chosen);

 private:
  // This may ask for page -1; ShowPage clamps it.
  void OnClickLastPage() { ShowPage(curentPageNum - 1); }
  void OnClickNextPage() { ShowPage(curentPageNum + 1); }
  void ShowPage(int page);

  Ui<Button> lastPage{this, "lastPage", &HomeLandItemPage::OnClickLastPage};
  Ui<Button> nextPage{this, "nextPage", &HomeLandItemPage::OnClickNextPage};
  Cell<HomeLandItem> itemInstance{this, "itemInstance"};

  // Plain pointers to table rows, which this class does not free.
  std::vector<const TableHomeBuildingProduceFormula*> formulaList;  // one of each kind
  Items itemList;                                                   // those that are unlocked
  HomeLandItem::Chosen clickItemAction;
  KeptCount<int> curentPageNum{this, &HomeLandItemPage::ShowPage};
  // The cards' entrance, kept so that the next page turn can stop it.
  Running showing;
};
