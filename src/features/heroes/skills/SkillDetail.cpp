/*
 * Puts one skill into words for the panels: name, level, cost, cooldown and description. Show
 * drives the texts, and lines with nothing to say are hidden. ParseLevelUpConditions stands apart
 * from the view: it compares the hero with the skill's limits and returns finished sentences,
 * leaving it to the caller to find other skills.
 */
#include "features/heroes/skills/SkillDetail.h"

#include "data/heroes/HeroData.h"
#include "tables/TableSkill.h"
#include "tables/TableTextBlo.h"

static Class<SkillDetail> skillDetailEntry{"SkillDetail"};

using enum msg::SkillType;

// An empty text switches the whole node off, so that no blank line is left.
static void ShowLine(Text& line, const std::string& text) {
  line.node.SetActive(!text.empty());
  line.SetText(text);
}

void SkillDetail::Show(const SkillData& skill) {
  icon->Init(skill);
  titleNameLabel = std::string(skill.skillName);
  levelNumLabel = fmt::format("{}/{}", skill.level, skill.maxLevel);
  ShowCost(skill);
  const int cooldown = skill.GetCoolDownNum();
  ShowLine(*cdLabel, cooldown < 1 ? "" : T("Skill_Cooldown", cooldown));
  descLabel = skill.GetSkillDesc();
}

// Passive skills cost nothing themselves, but may make another one dearer.
void SkillDetail::ShowCost(const SkillData& skill) {
  constexpr int state = 4;
  const bool isPassive = skill.skillType == passive_skill, isState = isPassive && skill.skillCostType == state;
  const HeroData* hero = skill.ownHero;
  const auto owner = isState && hero ? hero->GetSkillById(skill.GetBelongSkillId()) : nullptr;
  std::string cost, info;
  if (isState && owner) {
    if (owner->skillType == ultimate_skill) {
      info = T("skilldetaildesc_anger_ext");
    } else {
      cost = fmt::format("{} {}", T("externalCostSoul_colon"), skill.costActionPoint);
    }
  } else if (isPassive) {
    info = isState ? "" : T("skilldetaildesc_passive");
  } else if (skill.skillType == ultimate_skill) {
    info = T("Skill_RageCost", FieldOr(skill.dictData, &TableSkill::costAnger, 0));
  } else {
    const int extra = skill.GetSkillCostActionAdditionPoint();
    // The addition keeps its sign: 3 points with an addition of -1 read "3 -1", with 2 they read
    // "3 +2", and with 0 just "3".
    cost = fmt::format("{} {}{}", T("costSoul_colon"), skill.costActionPoint,
                       extra == 0 ? "" : fmt::format(" {:+}", extra));
  }
  ShowLine(*costSoulLabel, cost);
  ShowLine(*infoLabel, info);
}

std::vector<std::string> SkillDetail::ParseLevelUpConditions(const SkillData& skill, const SkillOf& skillOf) {
  std::vector<std::string> missing;
  const HeroData* hero = skill.ownHero;
  // Without a hero there is nothing to compare, so the list is empty. Callers cannot take that to
  // mean that the skill may be learned.
  if (!hero) return missing;
  const auto need = [&](int has, int limit, std::string_view key) {
    // A limit that is just met is not missing: level 30 passes a limit of 30, level 29 adds a line
    // that names 30.
    if (has < limit) missing.push_back(T(key, limit));
  };
  need(hero->level, skill.levelUpLimitLevel,
       skill.IsUnlock() ? "skillLevelUpCondition_level" : "skillActiveCondition_level");
  need(hero->star, skill.levelUpLimitStar, "skillLevelUpCondition_star");
  need(hero->promotionLevel, skill.levelUpLimitPromotion, "skillLevelUpCondition_promotion");
  need(hero->breachLevel, skill.levelUpLimitBreach, "skillLevelUpCondition_breach");
  for (const int id : skill.preSkillIds) {
    const auto before = skillOf(id);
    const int limit = before ? SkillData::GetPreSkillLimitLevelDelta(before->maxLevel) : 0;
    // A skill that `skillOf` does not find is passed over and adds no line.
    if (!before || before->level >= limit) continue;
    missing.push_back(T("skillLevelUpCondition_preSkill", limit));
    // One line for earlier skills is enough; the later ones are not even looked up.
    break;
  }
  return missing;
}
