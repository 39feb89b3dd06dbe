#pragma once
#include "engine/layout/Rect.h"

// Tells more of an icon that was pressed. It opens below it, or above where there is no room, and points to it.
class IconDetailPanel : public Component {
 public:
  void Hide() { node.SetActive(false); }

 protected:
  void ShowBeside(const Rect& icon);

 private:
  Ui<Node> arrow{this, "arrow"};
};
