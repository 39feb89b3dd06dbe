#pragma once
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableAutoChessGroup;

// A group of the piece; a press tells more of it.
class AutoChessExplainPageHeroBuff : public Component {
 public:
  void SetContent(const TableAutoChessGroup& group);

 private:
  void ShowMore();

  Ui<Button> button{this, "button", &AutoChessExplainPageHeroBuff::ShowMore};
  Ui<GroupSpriteKit> buffSpriteKit{this, "buffSpriteKit"};
  Ui<Node> selectedIcon{this, "selectedIcon"};
  const TableAutoChessGroup* groupData = nullptr;
};
