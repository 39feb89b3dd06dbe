/*
 * Fills one entry of the hero list and reports its hero through the callback when its toggle goes
 * on.
 */
#include "features/war_chess/pages/team/WCHeroSelectionHeroItem.h"

#include "data/heroes/HeroData.h"
#include "engine/templates/Class.h"
#include "features/war_chess/pages/heroes/WCHeroHeal.h"
#include "features/war_chess/pages/heroes/WCHeroIcon.h"
#include "features/war_chess/pages/team/WCTeam.h"
#include "tables/TableTextBlo.h"

static Class<WCHeroSelectionHeroItem> wcHeroSelectionHeroItemEntry{"WCHeroSelectionHeroItem"};

void WCHeroSelectionHeroItem::SetItem(const HeroData& hero, Callback<void(int heroId)> chosen) {
  heroId = hero.heroId;
  onChosen = std::move(chosen);
  war_chess::ShowHero(*avatar, hero);
  starText = hero.star;
  nameText = hero.GetHeroName();
  levelText = T("lv", hero.warChessLevel);
  Refresh();
}

// Reads again what joining, leaving and healing change; the rest stays as `SetItem` left it.
void WCHeroSelectionHeroItem::Refresh() {
  inTeam.SetActive(war_chess::IsInTeam(heroId));
  hpSlider = war_chess::HpPercentOf(heroId);
}

void WCHeroSelectionHeroItem::ShowHeroItemInfo(bool isChosen) {
  // The toggle also reports going off; passing that on would bring back the hero just left.
  if (isChosen) onChosen(heroId);
}
