#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct AutoChessFightHeroInfo;
}

// What a piece did in the round's fight. Its bar grows to its share of the best one's damage.
class ChessResultItem : public Component {
 public:
  void Init(const msg::AutoChessFightHeroInfo& hero, double maxDamage);
  void OnFrame() override;

 private:
  Ui<TextureKit> icon{this, "icon"};
  Cell<Text> starObj{this, "starObj"};
  Ui<Slider> slider{this, "slider"};
  Ui<Text> heroName{this, "heroName"}, aliveRound{this, "aliveRound"}, demage{this, "demage"};
  float share = 0;
  double startTime = 0;
};
