#pragma once
#include "features/heroes/skills/SkillDetail.h"
#include "features/heroes/skills/SkillTreeSource.h"

// One skill of a tree that is only looked at, and what its hero still lacks for it.
class NewPromotionSkillDetailPanel : public Component {
 public:
  void Show(std::shared_ptr<SkillData> skill, const SkillTreeSource& tree);
  void Hide();

 private:
  Ui<Node> hint{this, "hint"};  // before anything is chosen
  Ui<SkillDetail> about{this, "about"};
};
