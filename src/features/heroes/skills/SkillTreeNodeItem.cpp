#include "features/heroes/skills/SkillTreeNodeItem.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerCoinData.h"
#include "features/heroes/skills/SkillMarks.h"

static Class<SkillTreeNodeItem> skillTreeNodeItemEntry{"SkillTreeNodeItem"};

void SkillTreeNodeItem::Init(std::shared_ptr<SkillData> skill, bool preview) {
  curSkill = std::move(skill);
  isPreview = preview;
  if (!curSkill) return;
  icon = curSkill->skillIcon;
  mark = SkillMarkOf(*curSkill);
  const State state = isPreview ? State::Learned : StateNow();
  levelLabel->node.SetActive(state == State::Learned && !isPreview);
  levelLabel = fmt::format("{}/{}", curSkill->level, curSkill->maxLevel);
  levelMaxSingal.SetActive(isPreview || curSkill->IsLevelMax());
  levelUpSingal.SetActive(!isPreview && state == State::Learned && CanPay());
  lockSingal.SetActive(state == State::Locked);
  lockSingalTipObj.SetActive(state == State::Ready);
  SetDark(state != State::Learned);
}

bool SkillTreeNodeItem::CanPay() const {
  const HeroData* hero = curSkill->ownHero;
  return hero && curSkill->IsCanLevelUp() && Coins().GetCoin(CoinType::JingKuai) >= curSkill->levelUpCostCoin &&
         hero->skillPoint + hero->addSkillPoint >= curSkill->levelUpCostSkillPoint;
}

SkillTreeNodeItem::State SkillTreeNodeItem::StateNow() const {
  return curSkill->IsUnlock() ? State::Learned : CanPay() ? State::Ready : State::Locked;
}

void SkillTreeNodeItem::ShowLockSkill() {
  levelLabel->node.SetActive(false);
  levelUpSingal.SetActive(false);
  lockSingalTipObj.SetActive(false);
  lockSingal.SetActive(true);
  SetDark(true);
}

void SkillTreeNodeItem::SetDark(bool isDark) {
  if (RawImage* picture = icon->Picture()) picture->SetColor(isDark ? Color{0.48f, 0.49f, 0.49f} : Color::white);
}
