/*
 * Builds the description of a tree from a hero's own skills or its awakening skills, and answers
 * questions about it. A null hero gives a tree without skills, with lastTier 0.
 */
#include "features/heroes/skills/SkillTreeSource.h"

#include "data/player/PlayerCoinData.h"

SkillTreeSource SkillTreeSource::Own(std::shared_ptr<HeroData> hero) {
  SkillTreeSource tree{.heroData = std::move(hero)};
  if (!tree.heroData) return tree;
  tree.skills = tree.heroData->skillInfo;
  tree.lastTier = tree.heroData->skillMaxHierarchyNum;
  tree.promotion = tree.heroData->ShowPromotion();
  return tree;
}

SkillTreeSource SkillTreeSource::Awake(std::shared_ptr<HeroData> hero) {
  SkillTreeSource tree{.heroData = std::move(hero), .promotion = 1, .isPreview = true};
  if (!tree.heroData) return tree;
  tree.skills = tree.heroData->awakeSkillInfo;
  tree.lastTier = tree.heroData->awakeSkillMaxHierarchyNum;
  return tree;
}

bool SkillTreeSource::CanLevel(const SkillData& skill) const {
  // A plan's own rule replaces the whole check, coins included.
  if (canLevel) return canLevel(skill);
  const HeroData* hero = skill.ownHero;
  // Both kinds of points count together: with skillPoint 2 and addSkillPoint 1, a price of 3
  // passes and one of 4 does not.
  return hero && skill.IsCanLevelUp() && Coins().GetCoin(CoinType::JingKuai) >= skill.levelUpCostCoin &&
         hero->skillPoint + hero->addSkillPoint >= skill.levelUpCostSkillPoint;
}

std::shared_ptr<SkillData> SkillTreeSource::SkillAt(int tier, int column) const {
  return Find(skills, &SkillData::skillViewHierarychy, tier, &SkillData::skillViewVertical, column);
}
