/*
 * Declares the row of a package. It keeps the package's id and background but not the package, so
 * RefreshItem must be given the data anew. The list and the callback come from the page through
 * InitItem.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "features/auto_chess/panels/HeroItem.h"
#include "queries/HeroExtPackage.h"
#include "ui/buttons/GraySwitch.h"

// A package of heroes who may turn up in the player's matches: bought first, then switched on.
class ChessPackageItem : public Component {
 public:
  void InitItem(const HeroExtPackage& package, ScrollView& list, Callback<void(std::string_view background)> onShown);
  void RefreshItem(const HeroExtPackage& package);
  // Stores the wish only; the point itself changes at the next RefreshItem.
  void SetRedPoint(bool isShow) { showRedPoint = isShow; }

 private:
  // The number of owned heroes is counted by RefreshItem while it fills their cells.
  void ShowState(const HeroExtPackage& package, int owned);
  void OnClickPackgageItem(bool isOn);
  void OnClickHeroBuyButton() { Run(BuyPackage()); }
  void OnClickPackageUseButton() { Run(UsePackage()); }
  Routine BuyPackage();
  Routine UsePackage();
  void ScrollIntoView();

  using Self = ChessPackageItem;
  Ui<TextureKit> packageIcon{this, "packageIcon"};
  Ui<GraySwitch> noHero{this, "noHero"};
  Ui<Text> packageName{this, "packageName"}, coinLable{this, "coinLable"}, packageHeroNum{this, "packageHeroNum"};
  Ui<GroupSpriteKit> coinImage{this, "coinImage"};
  Ui<Toggle> toggles{this, "toggles", &Self::OnClickPackgageItem};
  Cell<HeroItem> heroRoot{this, "heroRoot"};
  Ui<Button> buyBtn{this, "buyBtn", &Self::OnClickHeroBuyButton};
  Ui<Button> usedBtn{this, "usedBtn", &Self::OnClickPackageUseButton};
  Ui<Node> usedIcon{this, "usedIcon"}, usedCorneMark{this, "usedCorneMark"}, redPoint{this, "redPoint"};
  Ui<Node> herosRoot{this, "herosRoot"}, bgRoot{this, "bgRoot"};

  Handle<ScrollView> scrollRect;  // of all packages
  // Called with the background when the package opens, so that the page can show it.
  Callback<void(std::string_view)> onClick;
  // A view owns no text, so what it points to must outlive its use here.
  std::string_view background;
  int packageId = 0;
  bool showRedPoint = false;  // just bought, and not switched on yet
  // Static, so silencing the question on one package silences it on all of them.
  static inline bool isBuyingSilenced = false, isUseSilenced = false;
};
