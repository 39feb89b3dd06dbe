#pragma once
#include "engine/widgets/Slider.h"
#include "features/heroes/info/HeroPropertyRow.h"

class TrainData;

// A level of strengthening: how full each kind of exercise is, and what the hero gains once all of them are.
class TrainMasterItem : public Component {
 public:
  void SetData(const TrainData& trainData, int level);

 private:
  Ui<Text> _Level{this, "_Level"};
  Ui<Node> _LevelInactive{this, "_LevelInactive"}, _LevelActivated{this, "_LevelActivated"};
  UiList<Text> percents{this, "percents", 3};  // attack, health, defence
  Cell<HeroPropertyRow> _AddPropItem{this, "_AddPropItem"};
};
