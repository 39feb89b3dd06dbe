#pragma once
#include "engine/widgets/Plate.h"
#include "ui/tweens/UGUITweens.h"

// The team boss's health: layers without end, each of another colour, which the hits wear away one after the other.
class SimulationBattleHpBar : public Component {
 public:
  void SetDamageValue(int64_t damage);  // that one layer holds
  void OnDamage(int64_t damage);
  void OnFrame() override;
  int Layer() const { return colorIndex; }
  float Value() const { return value; }

 private:
  void Show();

  Ui<Plate> frontKit{this, "frontKit"}, backKit{this, "backKit"};
  Ui<UGUITweenScale> trailTween{this, "trailTween"};  // of the marker at the edge, which swells while the bar moves
  Setting<float> sliderSpeed{this, "sliderSpeed", 3.f};
  int64_t damageValuePerPack = 1, curDamage = 0, changeTimes = 0;  // layers that are still to be emptied
  int colorIndex = 0;
  float value = 1, targetSliderValue = 1;
  bool isMoving = false;
};
