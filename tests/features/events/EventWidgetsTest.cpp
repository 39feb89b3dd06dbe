/*
 * Checks two small paths from trigger to screen: a pushed skill activation has to surface as a tip
 * that contains the skill's name, and a click on a coin router has to open the page that tells
 * where the currency comes from. The fixture adds nothing to CaptainTest, which supplies the role,
 * the account and the pushes.
 */
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/events/widgets/CoinRouter.h"
#include "features/player/CaptainTest.h"
#include "protocol/hero.h"

namespace {
struct EventWidgets : CaptainTest {};

TEST_F(EventWidgets, TellWhichSkillsAHeroHasGot) {
  const auto skill = Role().GetHeroDataByGuid(sample::HeroGuid(112001))->skillInfo.at(0);
  Push(msg::SCActivateSkill{.heroGuid = sample::HeroGuid(112001), .skill = {msg::Skill{.id = skill->skillId}}});
  EXPECT_THAT(Tips(), testing::Contains(testing::HasSubstr(std::string(skill->skillName))));
}

TEST_F(EventWidgets, CurrenciesLeadToWhereTheyComeFrom) {
  Account().isClassicServer = true;
  auto& router = MakeNode("router").Add<CoinRouter>();
  router.coinType = CoinRouter::CoinType::DIAMOND;
  router.OnClick();
  Frames(3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ItemGetWayPage"));
  Destroy(&router.node);
}
}
