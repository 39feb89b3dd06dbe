#pragma once
#include "engine/widgets/Button.h"
#include "features/heroes/skills/SkillIntroductionItem.h"

// One skill that a hero has on the board. A tap opens what it does.
class WCWarChessSkillItem : public Component {
 public:
  void InitSkill(const HeroData& hero, int skillId, Callback<void()> onClick);
  void SetChosen(bool isChosen);

 private:
  void OnTap();

  Ui<Button> btn{this, "btn", &WCWarChessSkillItem::OnTap};
  Ui<SkillIntroductionItem> skillItem{this, "skillItem"};
  Ui<Node> descPanel{this, "descPanel"}, selectMark{this, "selectMark"}, unlockObj{this, "unlockObj"};
  UiList<Node> costImgs{this, "costImgs", 4};  // action points
  Ui<Text> skillUnlock{this, "skillUnlock"};
  Callback<void()> _onClick;
};
