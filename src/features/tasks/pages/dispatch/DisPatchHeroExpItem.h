#pragma once
#include "features/tasks/pages/dispatch/LevelUpProgressUiWidget.h"
#include "ui/pictures/TextureKit.h"

class HeroData;

// A hero and what they learned on the trip.
class DisPatchHeroExpItem : public Component {
 public:
  void SetData(const HeroData& hero, int64_t addExp);

 private:
  Ui<TextureKit> heroIconTexture{this, "heroIconTexture"};
  Ui<HeroLevelUpProgressUiWidget> heroExpWidget{this, "heroExpWidget"};
};
