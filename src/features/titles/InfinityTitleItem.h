#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/titles.h"
#include "ui/pictures/GroupSpriteKit.h"

// A title in the list: whether the player has it, wears it, and has seen it yet.
class InfinityTitleItem : public Component {
 public:
  void Show(const msg::TitleDetail& title, bool isSelected, bool isWorn);

  Callback<void(int titleId)> onClick;

 private:
  void OnToggleCIick() { onClick(TitleId); }

  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Ui<Text> titleName{this, "titleName"};
  Ui<Node> titleRedMark{this, "titleRedMark"}, dontHaveMark{this, "dontHaveMark"}, currentMark{this, "currentMark"};
  Ui<Node> selectedMark{this, "selectedMark"};
  Ui<Button> card{this, "card", &InfinityTitleItem::OnToggleCIick};
  int TitleId = 0;
};
