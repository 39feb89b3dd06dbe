#pragma once
#include "render/page_models/UIModelKit.h"
#include "ui/tweens/UGUITweens.h"

enum class SAWindowType { SalvageW, DivingW };

// The water below the ship, with what she lets down into it.
class UnderSea : public Component {
 public:
  void InitUnderSea(SAWindowType type);
  void SetSalvageBox(bool isGold);  // what lies in the cage

 private:
  Ui<Node> diving{this, "diving"}, salvage{this, "salvage"};  // the grounds
  Ui<UGUITweenPosition> bgTween{this, "bgTween"};
  Ui<UIModelKit> ModelKit{this, "ModelKit"};
};
