#pragma once
#include "engine/templates/Ui.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// What one skill does, beside the button that asks for it. The same button closes it.
class HomeDressSkillContent : public Component {
 public:
  void SetSkill(int skillId, Node& button);
  void Hide();

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> skillName{this, "skillName"}, skillDesc{this, "skillDesc"};
  Maybe<Node> arrow{this, "arrow"};  // points to the button
  int shownId = 0;
};

class HomeDressSkillButton : public Component {
 public:
  void SetSkill(int skillId, Callback<void(int skillId, Node& button)> onChosen);

 private:
  void OnClickSkill() { onClick(skillId, node); }

  Ui<Button> card{this, "card", &HomeDressSkillButton::OnClickSkill};
  Ui<TextureKit> icon{this, "icon"};
  int skillId = 0;
  Callback<void(int, Node&)> onClick;
};
