#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"

// How well the partners know each other: a level, and a bar that fills for the next one.
class PartnerBottom : public Component {
 public:
  void OnCreate() override;
  void RefreshOnOpenPartner(int lv, int exp);  // at once; level 0: the player has no partners
  void RefreshOnGetAward(int lv, int exp);     // step by step, over several levels if need be

 private:
  struct BottomData {
    int lv = 1, exp = 0;
    auto operator<=>(const BottomData&) const = default;
  };
  static BottomData Within(int lv, int exp);
  Routine Effect();
  void RefreshOneFrame();
  void SCOpenPartnerTryTacitLevelEffect(int nowLevel) const;
  void OnClickBottomQuestion();

  Ui<Node> maxIcon{this, "maxIcon"};
  Ui<Slider> slider{this, "slider"};
  Ui<Text> sliderText{this, "sliderText"}, levelText{this, "levelText"};
  Ui<Button> bottomButton{this, "bottomButton", &PartnerBottom::OnClickBottomQuestion};
  BottomData data, aim;
  Running filling;
};
