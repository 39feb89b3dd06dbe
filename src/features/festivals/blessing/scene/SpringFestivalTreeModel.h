#pragma once
#include "engine/templates/Ui.h"

class CommonEffect;

// The blessing tree: a tap leads its owner to it, and waters the tree of somebody else. A light hints at that, until
// the player has done it once.
class SpringFestivalTreeModel : public Component {
 private:
  void OnStart() override;
  void OnEnable() override;
  void OnDestroy() override;
  void OnTap();
  void ClearHint();

  Ui<Node> effectRoot{this, "effectRoot"};
  std::shared_ptr<CommonEffect> clickEffect;
};
