#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Choices.h"
#include "features/equipment/filters/EquipCategoryItem.h"
#include "features/equipment/list/EquippedItem.h"
#include "features/heroes/UIFormationTab.h"

// What a hero wears, and everything that they could put on instead, filtered and ordered as the player likes.
// EquiptTab.cpp has the slots and the buttons, EquiptTabBag.cpp the list with its filters and orders.
class EquiptTab : public UIFormationTab {
 public:
  void OnCreate() override;
  void OnShowTab() override;
  void ReShowTab() override { RefreshAll(); }
  void CloseTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override;

  static inline bool isGuideFlag = false;  // the tutorial wants the simplest pieces first, once

 private:
  using Ids = std::vector<int>;

  // Slots.
  void SetHero(std::shared_ptr<HeroData> hero);
  void RefreshAll();
  void RefreshHeroEquip();
  void ShowRedPoint();
  void OnOneKeyEquip();
  Routine OneKeyEquip();
  Routine OneKeyUnEquip();
  void OnOneKeyUnEquip() { Run(OneKeyUnEquip()); }
  void OpenRefinePage();
  void RefineMaster();

  // The list.
  void OpenEquipBag(int kind);
  void CloseEquipBag();
  void CreateEquipItems();
  bool Passes(const EquipData& piece) const;
  void Choose(Ids& filter, int id);
  void OnClickProp(int id) { Choose(propCategory, id); }
  void OnClickHole(int count) { Choose(holeCategory, count); }
  void OnClickSuitName(int id) { Choose(suitList, id); }
  void OnClickCategoryReset();
  void OnClickCategoryTitle();
  void ShowCategories();
  std::map<int, Ids> SuitsByLevel() const;
  void OnClickPropTitle();
  void OnClickScoreTitle() { OrderBy(0); }
  static constexpr int speedProp = 4;
  void OnClickSpeedTitle() { OrderBy(speedProp); }
  void OrderBy(int prop);

  UiList<EquippedItem> equippedItems{this, "equippedItems", 4};
  Ui<Node> bottomBtns{this, "bottomBtns"};
  Ui<Button> oneKeyEquip{this, "oneKeyEquip", &EquiptTab::OnOneKeyEquip};
  Ui<Button> oneKeyUnEquip{this, "oneKeyUnEquip", &EquiptTab::OnOneKeyUnEquip};
  Ui<Button> refineBtn{this, "refineBtn", &EquiptTab::OpenRefinePage};
  Ui<Button> masterBtn{this, "masterBtn", &EquiptTab::RefineMaster};

  Ui<Node> equipBag{this, "equipBag"};
  Choices<Toggle> toggles{this, "toggles", 5, &EquiptTab::OpenEquipBag};  // all, and the four kinds
  Ui<Button> backBtn{this, "backBtn", &EquiptTab::CloseEquipBag};
  Ui<Button> scoreTitle{this, "scoreTitle", &EquiptTab::OnClickScoreTitle};
  Ui<Button> speedTitle{this, "speedTitle", &EquiptTab::OnClickSpeedTitle};
  Ui<Button> propTitle{this, "propTitle", &EquiptTab::OnClickPropTitle};
  Ui<Button> categoryTitle{this, "categoryTitle", &EquiptTab::OnClickCategoryTitle};
  Ui<Node> scoreMark{this, "scoreMark"}, speedMark{this, "speedMark"}, propMark{this, "propMark"},
      categoryMark{this, "categoryMark"};
  Ui<Text> propText{this, "propText"};
  Ui<Text> valueTitle{this, "valueTitle"};  // what the numbers in the list are
  Ui<InfiniteList> scrollView{this, "scrollView"};
  Ui<Node> orderContent{this, "orderContent"};
  Cell<CategoryProp> orderPref{this, "orderPref"};
  Ui<Node> categoryContent{this, "categoryContent"};
  Cell<EquipCategoryItem> categoryPref{this, "categoryPref"};
  Ui<Button> categoryReset{this, "categoryReset", &EquiptTab::OnClickCategoryReset};
  Ui<Button> categoryOK{this, "categoryOK", &EquiptTab::OnClickCategoryTitle};

  std::shared_ptr<HeroData> curHero;
  bool isOtherInfo = false;  // another player's hero: only to look at
  int curType = 0, orderProp = 0;
  Ids propCategory, holeCategory, suitList;
};
