#pragma once
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

struct TableSkill;

// A skill that the piece has from some star on; a press tells more of it.
class AutoChessExplainPageHeroSkill : public Component {
 public:
  void SetContent(const TableSkill& skill, int starLevel);

 private:
  void ShowMore();

  Ui<Button> button{this, "button", &AutoChessExplainPageHeroSkill::ShowMore};
  Ui<TextureKit> skillIconTextureKit1{this, "skillIconTextureKit1"};
  Ui<Node> selectedIcon{this, "selectedIcon"};
  const TableSkill* skillData = nullptr;
  int starLevel = 0;
};
