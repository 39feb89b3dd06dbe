#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

// A skill that waits to be cast, and what it costs.
class BattleActionQueueItem : public Component {
 public:
  void Init(const std::string& skillImage, int costNumber) {
    skillTextureKit = skillImage;
    SkillCostNumberLabel = costNumber;
  }

 private:
  Ui<TextureKit> skillTextureKit{this, "skillTextureKit"};
  Ui<Text> SkillCostNumberLabel{this, "SkillCostNumberLabel"};
};
