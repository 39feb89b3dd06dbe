#include "battle/results/settlement/BattleResultHeroItem.h"

#include "data/player/Me.h"
#include "data/player/PlayerRoleData.h"
#include "queries/TableHeroBlo.h"

void BattleResultHeroItem::ShowHero(int heroId) {
  std::shared_ptr<HeroData> hero;
  if (!Role().CantianHero(heroId, hero)) return;
  txtKit->SetTextureType(TextureType::HERO2D);
  txtKit = TableHeroBlo::GetHeroIcon(heroId, hero->fashionId);
  heroLevel = hero->level;
}
