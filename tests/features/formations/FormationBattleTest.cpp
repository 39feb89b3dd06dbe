/*
 * Swaps two heroes in the saved formation and checks that the battle puts every fighter of the
 * player on the saved place.
 */
#include "battle/units/BattleHero.h"
#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "kit/game/InBattle.h"

using FormationBattle = InBattle;

TEST_F(FormationBattle, ShowsTheSavedFormation) {
  constexpr int joran = 111001, mira = 112001;
  const auto formation = Role().GetCurFormationData()->Clone();
  std::swap(formation->GetHeroByHeroId(joran)->battlePos, formation->GetHeroByHeroId(mira)->battlePos);
  CommonMethod::UpdateFormation(*formation, formation->curArrayId);
  Frames(3);
  GivenFight();
  for (const auto& unit : TheReferee().Units()) {
    // Only camp 0 is compared, as the others have no place in this formation.
    if (unit.hero.camp != 0) continue;
    const auto* shown = TheBattle().unitManager->GetBattleHero(unit.hero.uid);
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->fPosition.ToFPId(), formation->GetHeroByHeroId(unit.hero.heroId)->battlePos);
  }
}
