#pragma once
#include "engine/widgets/Slider.h"
#include "protocol/home_land.h"
#include "ui/pictures/TextureKit.h"

// A place for a hero: who works there, and the energy that this leaves them.
class StartWorkHeroIcon : public Component {
 public:
  void SetHeroData() { Show(false); }  // nobody
  void SetHeroData(int needPower, int heroId, double energy, bool isWorking);
  void SetHeroData(const msg::Ref<msg::HomeLandFormationItem>& item);  // who defends the home

 private:
  void Show(bool isTaken);
  bool ShowIcon(int heroId);  // false for one who can't work in a home

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Node> addIcon{this, "addIcon"};
  Ui<Slider> preHeroProgress{this, "preHeroProgress"},
      heroProgress{this, "heroProgress"};  // before the shift, and after
};
