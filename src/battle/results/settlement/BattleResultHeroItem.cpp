/*
 * Takes the face and the level from the player's own data; for a hero that is not owned, both
 * widgets stay untouched.
 */
#include "battle/results/settlement/BattleResultHeroItem.h"

#include "data/player/Me.h"
#include "data/player/PlayerRoleData.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"

void BattleResultHeroItem::ShowHero(int heroId) {
  std::shared_ptr<HeroData> hero;
  if (!Role().CantianHero(heroId, hero)) return;
  ShowFace(*txtKit, TableHeroBlo::GetHeroIcon(heroId, hero->fashionId));
  heroLevel = hero->level;
}
