/*
 * Shows the state of one skill in the tree through its labels, signs and brightness. Init binds
 * the skill and the tree, and Refresh derives everything from these two, so it can be called again
 * after any change of level. ShowLockSkill and SetDark override the look for the unlock show until
 * the next Refresh.
 */
#include "features/heroes/skills/SkillTreeNodeItem.h"

#include "features/heroes/skills/SkillMarks.h"

static Class<SkillTreeNodeItem> skillTreeNodeItemEntry{"SkillTreeNodeItem"};

void SkillTreeNodeItem::Init(std::shared_ptr<SkillData> skill, const SkillTreeSource& tree) {
  curSkill = std::move(skill);
  // Only the address is kept, so the tree source must outlive this item.
  source = &tree;
  // In a preview the drag source gets no skill, so nothing can be dragged.
  dragSource->Refresh(tree.isPreview ? nullptr : curSkill, false);
  Refresh();
}

void SkillTreeNodeItem::Refresh() {
  if (!curSkill || !source) return;
  icon = curSkill->skillIcon;
  mark = SkillMarkOf(*curSkill);
  const bool isPreview = source->isPreview, isLearned = isPreview || curSkill->IsUnlock();
  const bool canLevel = !isPreview && source->CanLevel(*curSkill);
  levelLabel->node.SetActive(isLearned && !isPreview);
  levelLabel = fmt::format("{}/{}", curSkill->level, curSkill->maxLevel);
  levelMaxSingal.SetActive(isPreview || (isLearned && curSkill->IsLevelMax()));
  levelUpSingal.SetActive(isLearned && canLevel);
  lockSingal.SetActive(!isLearned && !canLevel);
  // An unlearned skill shows either the lock or this hint, depending on whether it can be levelled
  // now.
  lockSingalTipObj.SetActive(!isLearned && canLevel);
  SetDark(!isLearned);
}

void SkillTreeNodeItem::ShowLockSkill() {
  levelLabel->node.SetActive(false);
  levelUpSingal.SetActive(false);
  lockSingalTipObj.SetActive(false);
  lockSingal.SetActive(true);
  SetDark(true);
}

void SkillTreeNodeItem::SetDark(bool isDark) {
  // The picture is tinted, not swapped, so white restores it.
  if (RawImage* picture = icon->Picture()) picture->SetColor(isDark ? Color{0.48f, 0.49f, 0.49f} : Color::white);
}

OneShotObject& SkillTreeNodeItem::GetUnlockEffect() const {
  const bool isPassive = curSkill && curSkill->skillType == msg::SkillType::passive_skill;
  return isPassive ? *unlockSmallEffect : *unlockEffect;
}
