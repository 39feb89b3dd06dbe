/*
 * Declares the cell for one training level, which serves both the training panel and the overview.
 * It has to be filled before Level() means anything, since the panel finds its cells by that
 * number.
 */
#pragma once
#include "data/heroes/TrainData.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "ui/pictures/GroupSpriteKit.h"

// One level of training: how far it is, and what it gives.
class TrainLevelItem : public Component {
 public:
  // In the order of NewHeroTrainType, less 1; the display over a hero's head reads the same names.
  static constexpr std::string_view iconNames[] = {"UI_xunlian_icon_liliang_01", "UI_xunlian_icon_jinrou_01",
                                                   "UI_xunlian_icon_jiqiao_01"};

  void UpdataTrainData(NewHeroTrainType type, NewHeroTrainPageType page, int level, int progress);
  // With what has been gained so far.
  void SetDataAllOverview(int level, int progress, NewHeroTrainType type, NewHeroTrainPageType page);
  void PlayUPEffect();
  int Level() const { return shownLevel; }

  Maybe<Toggle> toggle{this, "toggle"};

 private:
  void Show(NewHeroTrainType type, NewHeroTrainPageType page, int level, int progress, double bonusTimes);

  Ui<GroupSpriteKit> trainIcon{this, "trainIcon"};
  Ui<Text> titleTxt{this, "titleTxt"}, addPropTxt{this, "addPropTxt"};
  Ui<Slider> slider{this, "slider"};
  Maybe<Node> effect{this, "effect"};
  // 0 until the cell is filled, as levels count from 1.
  int shownLevel = 0;
};
