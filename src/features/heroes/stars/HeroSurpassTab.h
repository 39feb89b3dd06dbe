/*
 * Declares the tab that gathers cards for a hero's next star and carries the gain through. The
 * widgets show what hero, heroFragData and selectedCellDatas hold; Choose replaces the cards and
 * brings the rest into line with them.
 */
#pragma once
#include "features/heroes/info/HeroTitle.h"
#include "features/heroes/materials/GoldPrice.h"
#include "features/heroes/stars/HeroSurpassAddItemBtn.h"
#include "features/heroes/stars/HeroSurpassAddMaterial.h"
#include "features/heroes/stars/HeroSurpassComplete.h"
#include "features/heroes/UIFormationTab.h"

// Where a hero gains stars: each takes gold and cards, which are cut from the hero's fragments and souls.
class HeroSurpassTab : public UIFormationTab {
 public:
  static bool IsHeroCanSurpass(int heroId);

  void OnCreate() override;
  void OnShowTab() override;
  void ReShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& next) override;
  void CloseTab() override;

 private:
  using Cards = HeroSurpassAddMaterial::Cards;

  void BeginAnew();
  void RefreshHeroSurpass();
  void ShowProperties(bool isFullStar);
  void ShowSlots();
  void OnDisplayAdditional();
  // Takes the new cards, redraws the tab and restarts the filling of the slots. An empty list
  // clears the choice.
  void Choose(const Cards& cards);
  Routine DisplayItemEffectOneByOne();
  void OnHeroSurpassBtn();
  Routine Surpass(std::shared_ptr<HeroData> growing);
  Routine AwaitProperties();
  Routine LeadToPromotion(std::shared_ptr<HeroData> grown);
  // Only raises the flag; AwaitProperties looks at it while it waits.
  void OnHeroPropRefresh() { hasNewProperties = true; }

  Ui<HeroTitle> title{this, "title"};
  Ui<HeroStarComponent> rightStars{this, "rightStars"};
  Ui<Node> nextStar{this, "nextStar"};
  UiList<HeroPropertyRow> props{this, "props", 4};
  UiList<HeroSurpassAddItemBtn> addBtn{this, "addBtn", 2};
  Ui<Text> needText{this, "needText"};
  Ui<GoldPrice> coinText{this, "coinText"};
  Ui<Node> fullStarPannel{this, "fullStarPannel"}, CostObj{this, "CostObj"};
  Ui<Button> surpassBtn{this, "surpassBtn", &HeroSurpassTab::OnHeroSurpassBtn};
  Ui<HeroSurpassAddMaterial> addMaterialPage{this, "addMaterialPage"};
  Ui<HeroSurpassComplete> completePage{this, "completePage"};
  Ui<Node> controlMask{this, "controlMask"}, particleLocation{this, "particleLocation"};
  std::shared_ptr<HeroData> hero;
  // The need as of the last RefreshHeroSurpass, so it goes with the hero and star shown then.
  HeroFragData heroFragData;
  Cards selectedCellDatas;
  // growth is the running Surpass, and bars a second one until it is done; filling is replaced at
  // each Choose.
  Running growth, filling;
  bool hasNewProperties = false;  // since the last request
};
