#pragma once
#include "engine/text/Text.h"

// What a hero still lacks for a skill.
class SkillDetailCondition : public Component {
 public:
  void Show(const std::vector<std::string>& conditions, bool isUnlock);  // `isUnlock`: it is learned, and shall rise
  void Hide() { node.SetActive(false); }

 private:
  Ui<Text> conditionTitleLabel{this, "conditionTitleLabel"};
  Cell<Text> conditionLabel{this, "conditionLabel"};
};
