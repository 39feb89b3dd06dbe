#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Image.h"

// What a skill costs in action points: as many dots, or from five on a number.
class SkillButtonCostSoul : public Component {
 public:
  void SetSoulNum(int num) {
    const bool isNumber = num >= 5;
    soulNumLabel.SetActive(isNumber);
    soulNumLabel = num;
    soulObjPrefab.Show(std::views::iota(0, isNumber ? 0 : std::max(num, 0)), [](Image&, int) {});
  }

 private:
  Cell<Image> soulObjPrefab{this, "soulObjPrefab"};
  Ui<Text> soulNumLabel{this, "soulNumLabel"};
};
