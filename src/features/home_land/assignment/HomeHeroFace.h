#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "ui/pictures/TextureKit.h"

// A hero of the home: who it is, and how much energy is left.
class HomeHeroFace : public Component {
 public:
  void Show(int heroId, int fashionId, double energy);
  void ShowEnergy(int heroId, double energy);

 private:
  Setting<std::string> energyKey{this, "energyKey"};  // of a text that names the energy and the most; else "80/100"
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Maybe<Text> heroName{this, "heroName"}, energyText{this, "energyText"};
  Ui<Slider> energySlider{this, "energySlider"};
};
