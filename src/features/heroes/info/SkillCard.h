#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct TableSkill;

// A skill as lists tell of it: its picture, its name and what it does.
class SkillCard : public Component {
 public:
  void Show(const TableSkill& skill);

 private:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillName{this, "skillName"}, skillDes{this, "skillDes"};
};
