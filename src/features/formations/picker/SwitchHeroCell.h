/*
 * Declares the cell for one hero in the picker and the row that holds a fixed number of such
 * cells. The page's list hands out rows, and the page fills each cell through SetData.
 */
#pragma once
#include "features/formations/picker/PickerMode.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pictures/GroupSpriteKit.h"

// A hero who can be chosen, or what keeps them from it.
class SwitchHeroCell : public Component {
 public:
  using Hero = std::shared_ptr<HeroData>;
  void SetData(Hero heroData, const PickerMode::Offer& offer, Callback<void(Hero)> chosen);

  // The end is in milliseconds, measured against the server timer's clock.
  static std::string GetDemoHeroEndTimeStr(int64_t demoEndTime);

 private:
  void ToBattleClick();
  void ShowDemoHeroEndTime();

  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, heroLevel{this, "heroLevel"};
  Ui<GroupSpriteKit> starRoot{this, "starRoot"}, medal{this, "medal"};
  Ui<Node> recRoot{this, "recRoot"}, demoItem{this, "demoItem"};
  Ui<Text> demoEndTime{this, "demoEndTime"}, stateDesText{this, "stateDesText"};
  Ui<Button> switchBtn{this, "switchBtn", &SwitchHeroCell::ToBattleClick};
  Maybe<GraySwitch> graySwitchHero{this, "graySwitchHero"};
  Hero hero;
  Callback<void(Hero)> callback;
};

// A row of the picker's list.
class SwitchHeroCellCombine : public Component {
 public:
  // The page divides its hero list by this number, so it sets both the row count and each cell's
  // index.
  static constexpr int ColCount = 2;
  UiList<SwitchHeroCell> items{this, "items", ColCount};
};
