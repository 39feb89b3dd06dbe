/*
 * Describes one hero: the face, the time left if rented, and an entry for each home skill. An
 * entry compares the hero's level, star or breach with what the skill asks for, and shows either
 * its description or what is missing.
 */
#include "features/home_land/assignment/HomeHeroIntroduce.h"

#include "data/common/Texts.h"
#include "data/common/Times.h"
#include "engine/widgets/Theme.h"
#include "features/heroes/info/HeroHomeSkillCell.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableTextBlo.h"

static Class<HomeHeroIntroduce> homeHeroIntroduceEntry{"HomeHeroIntroduce"};
static Class<HomeLandHeroSkill> homeLandHeroSkillEntry{"HomeLandHeroSkill"};

void HomeHeroIntroduce::SetItem(const HomeLandHeroData& hero) {
  node.SetActive(true);
  face->Show(hero.heroId, hero.fashionId, hero.energy);
  // Own heroes and those merely offered keep an expireTime of 0 and get no countdown.
  lodanTime.SetActive(hero.expireTime > 0);
  if (hero.expireTime > 0) remainTime->CountTo(hero.expireTime, &CommonMethod::DayClock);
  skillPref.Show(HomeSkill::Of(hero.heroId),
                 [&](HomeLandHeroSkill& entry, const HomeSkill& skill) { entry.SetSkillData(skill, hero); });
}

void HomeLandHeroSkill::SetSkillData(const HomeSkill& skill, const HomeLandHeroData& hero) {
  struct Condition {
    int kind;
    int HomeLandHeroData::* reached;
    const char* missing;
  };
  // Ties each kind of condition to the field it is measured by and the text shown while it is
  // unmet. A kind that is not listed hides the entry.
  static constexpr Condition conditions[] = {{0, &HomeLandHeroData::level, "HomeLandInactiveSkill_Level"},
                                             {1, &HomeLandHeroData::star, "HomeLandInactiveSkill_Star"},
                                             {3, &HomeLandHeroData::breach, "HomeLandInactiveSkill_Breach"}};
  const auto* row = TableHomeLandBlo::GetHomeHeroSkillById(skill.skillId);
  const auto* condition = Find(conditions, &Condition::kind, skill.kind);
  node.SetActive(row && condition);
  if (!row || !condition) return;
  // Reaching the value is enough: if star 4 is asked for, star 4 is active and star 3 shows the
  // missing text with a 4.
  const bool isActive = hero.*condition->reached >= skill.value;
  skillName = std::string(row->skillName);
  skillDescription = isActive ? std::string(row->skillDescription) : T(condition->missing, skill.value);
  const Color ink = isActive ? theme::Ink : CommonMethod::HexToColor("837B7BFF");
  skillName->SetColor(ink);
  skillDescription->SetColor(ink);
  skillIcon.SetActive(isActive);
  skillIcon = row->skillIcon;
}
