#pragma once
#include "data/heroes/SkillData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "render/effects/OneShotObject.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// One skill of a tree, and whether it is learned, can be learned or has to wait.
class SkillTreeNodeItem : public Component {
 public:
  Callback<void(std::shared_ptr<SkillData>)> onSelect;

  void Init(std::shared_ptr<SkillData> skill, bool isPreview);
  void Refresh() { Init(curSkill, isPreview); }
  void ShowLockSkill();  // as if it had never been learned
  void SetDark(bool isDark);
  void Select(bool isSelected) { selectSingal.SetActive(isSelected); }
  const std::shared_ptr<SkillData>& GetCurSkill() const { return curSkill; }
  Ui<OneShotObject> lockSingalDisappear{this, "lockSingalDisappear"}, unlockEffect{this, "unlockEffect"};

 private:
  enum class State { Learned, Ready, Locked };
  bool CanPay() const;
  State StateNow() const;
  void OnItemClick() { onSelect(curSkill); }

  Ui<Button> itemBtn{this, "itemBtn", &SkillTreeNodeItem::OnItemClick};
  Ui<TextureKit> icon{this, "icon"};
  Ui<GroupSpriteKit> mark{this, "mark"};
  Ui<Text> levelLabel{this, "levelLabel"};
  Ui<Node> lockSingal{this, "lockSingal"}, lockSingalTipObj{this, "lockSingalTipObj"};
  Ui<Node> levelUpSingal{this, "levelUpSingal"}, levelMaxSingal{this, "levelMaxSingal"};
  Ui<Node> selectSingal{this, "selectSingal"};
  std::shared_ptr<SkillData> curSkill;
  bool isPreview = false;
};
