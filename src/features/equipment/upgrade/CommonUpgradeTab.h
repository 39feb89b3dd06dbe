#pragma once
#include "engine/widgets/Slider.h"
#include "features/heroes/CostItemCell.h"
#include "features/heroes/LevelUpEffectLine.h"
#include "features/heroes/LevelUpFlashSlider.h"
#include "features/heroes/materials/GoldPrice.h"
#include "ui/selectors/UGUISwitcher.h"

struct ExpItemData;

// The lower half of pages that raise a level with materials: the bar, the slots, the price and the button.
// Its page sets the texts and hears the buttons.
class CommonUpgradeTab : public Component {
 public:
  void SetCoinCount(int64_t coin) { costTxt = coin; }
  void ResetCostText() { costTxt = 0; }
  void MaskControl(bool isMask);  // while materials fly
  void CleanItemInfo(const std::vector<ExpItemData>& current, const std::vector<ExpItemData>& last);
  void ShowItemEffect(int count);
  Routine PlayItems(int count);  // the first materials glow, and fly to the bar
  void HideEffect();

  Ui<Text> levelTxt{this, "levelTxt"}, levelAddTxt{this, "levelAddTxt"}, expCountTxt{this, "expCountTxt"};
  Ui<GoldPrice> costTxt{this, "costTxt"};
  Ui<Node> levelUpArrow{this, "levelUpArrow"}, maxTip{this, "maxTip"};
  Ui<Node> controlMask{this, "controlMask"}, actionPanel{this, "actionPanel"}, maxPanel{this, "maxPanel"};
  Ui<Slider> expBar{this, "expBar"};
  Ui<LevelUpFlashSlider> flashSlider{this, "flashSlider"};  // of `expBar`
  Ui<UGUISwitcher> AutoAddSwitcher{this, "AutoAddSwitcher"};
  Ui<Button> LevelUpButton{this, "LevelUpButton"};
  Maybe<Button> AddMaterialButton{this, "AddMaterialButton"};  // the slots, where they may be pressed
  UiList<CostItemCell> CostItems{this, "CostItems", 5};
  UiList<Node> imageEffects{this, "imageEffects", 0};
  UiList<LevelUpEffectLine> lineEffects{this, "lineEffects", 0};
  Maybe<Node> sliderEffect{this, "sliderEffect"};
};
