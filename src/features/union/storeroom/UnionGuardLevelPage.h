/*
 * Declares two looks of the guard page, which have no state beyond their widgets and draw
 * everything from one reply.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "ui/pages/QXPage.h"

namespace msg {
// Declared ahead because the header uses it by reference only; the source file includes the full
// protocol.
struct SCGetUnionStoreroomGuard;
}

// Who watches over the storeroom.
class UnionGuardLevelPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ShowGuard(const msg::SCGetUnionStoreroomGuard& guard);

  // These two and the slider are filled from the reply itself, the prop texts from the table.
  Ui<Text> title{this, "title"}, sliderValue{this, "sliderValue"};
  Ui<Slider> slider{this, "slider"};
  Ui<Text> prop_Atk{this, "prop_Atk"}, prop_Life{this, "prop_Life"}, prop_Def{this, "prop_Def"};
  Ui<Text> prop_Speed{this, "prop_Speed"};
};

// The same guard in other words.
class UnionHouseDefendPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ShowGuard(const msg::SCGetUnionStoreroomGuard& guard);

  Ui<Text> defendLevel{this, "defendLevel"}, hpPercent{this, "hpPercent"};
  Ui<Text> guardAtt{this, "guardAtt"}, guardDef{this, "guardDef"}, guardHP{this, "guardHP"},
      guardSpeed{this, "guardSpeed"};
};
