#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/heroes/skills/SkillDragSource.h"
#include "features/heroes/skills/SkillTreeSource.h"
#include "render/effects/OneShotObject.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// One skill of a tree, and whether it is learned, can be learned or has to wait.
class SkillTreeNodeItem : public Component {
 public:
  Callback<void(std::shared_ptr<SkillData>)> onSelect;

  void Init(std::shared_ptr<SkillData> skill, const SkillTreeSource& tree);  // the tree stays where it is
  void Refresh();
  void ShowLockSkill();  // as if it had never been learned
  void SetDark(bool isDark);
  void Select(bool isSelected) { selectSingal.SetActive(isSelected); }
  const std::shared_ptr<SkillData>& GetCurSkill() const { return curSkill; }
  OneShotObject& GetUnlockEffect() const;
  Ui<OneShotObject> lockSingalDisappear{this, "lockSingalDisappear"};

 private:
  void OnItemClick() { onSelect(curSkill); }

  Ui<Button> itemBtn{this, "itemBtn", &SkillTreeNodeItem::OnItemClick};
  Ui<TextureKit> icon{this, "icon"};
  Ui<GroupSpriteKit> mark{this, "mark"};
  Ui<Text> levelLabel{this, "levelLabel"};
  Ui<Node> lockSingal{this, "lockSingal"}, lockSingalTipObj{this, "lockSingalTipObj"};
  Ui<Node> levelUpSingal{this, "levelUpSingal"}, levelMaxSingal{this, "levelMaxSingal"};
  Ui<Node> selectSingal{this, "selectSingal"};
  Ui<OneShotObject> unlockEffect{this, "unlockEffect"}, unlockSmallEffect{this, "unlockSmallEffect"};
  Needs<SkillDragSource> dragSource{this};
  std::shared_ptr<SkillData> curSkill;
  const SkillTreeSource* source = nullptr;
};
