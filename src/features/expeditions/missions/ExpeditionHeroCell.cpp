/*
 * Fills a card of the picker with the player's own data on a hero, found by the heroId of the
 * expedition's entry.
 */
#include "features/expeditions/missions/ExpeditionHeroCell.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "tables/TableTextBlo.h"

static Class<ExpeditionHeroCell> expeditionHeroCellEntry{"ExpeditionHeroCell"};
static Class<ExpeditionSelectHeroCellCombine> expeditionHeroRowEntry{"ExpeditionSelectHeroCellCombine"};

void ExpeditionHeroCell::SetHero(const Hero& shown, bool isChosen) {
  // Stored before the lookup, so that a press passes on the entry now shown even if no hero data
  // is found.
  data = shown;
  toggle.SetActive(isChosen);
  const auto hero = Role().GetHeroData(data->heroId);
  if (!hero) return;
  heroIcon->SetData(std::string(hero->GetHeroIcon()), TextureType::HERO2D,
                    std::string(CommonMethod::GetHeroQualityFrameName(hero->heroQuality)), T("lv", hero->level));
  // A breachLevel of 2 adds a coloured +2 to the name; 0 adds nothing.
  heroName = hero->breachLevel == 0
                 ? hero->GetHeroName()
                 : fmt::format("{} <color=#BA5714FF>+{}</color>", hero->GetHeroName(), hero->breachLevel);
  stars = hero->star;
  power = ToInt<int64_t>(hero->GetFightPower());
}
