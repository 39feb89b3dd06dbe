#pragma once
#include "data/heroes/SkillData.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// A skill's picture, with marks for its kind, for one that is still locked and for one that is at its best.
class SkillDetailIcon : public Component {
 public:
  void Init(const SkillData& skill);
  void SetDark(bool isDark);

 private:
  Ui<TextureKit> picture{this, "picture"};
  Ui<GroupSpriteKit> mark{this, "mark"};
  Maybe<Node> lockSingal{this, "lockSingal"}, maxSingal{this, "maxSingal"};
};
