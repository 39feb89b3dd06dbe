/*
 * Pushes the news of an activated skill for a sample hero and expects a tip containing that
 * skill's name, which is taken from the hero's own first skill.
 */
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/player/CaptainTest.h"
#include "protocol/hero.h"

namespace {
struct SkillNews : CaptainTest {};

TEST_F(SkillNews, TellsWhatAHeroHasGot) {
  const auto skill = Role().GetHeroDataByGuid(sample::HeroGuid(112001))->skillInfo.at(0);
  Push(msg::SCActivateSkill{.heroGuid = sample::HeroGuid(112001), .skill = {msg::Skill{.id = skill->skillId}}});
  EXPECT_THAT(Tips(), testing::Contains(testing::HasSubstr(std::string(skill->skillName))));
}
}
