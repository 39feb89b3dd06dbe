/*
 * Shows one hero of the book and reports a choice through the callback given to SetData. A hero
 * the player does not own is greyed and masked, and choosing them does nothing.
 */
#include "features/war_chess/pages/heroes/WCHeroDictPageItem.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "engine/templates/Class.h"
#include "queries/TableHeroBlo.h"

static Class<WCHeroDictPageItem> wcHeroDictPageItemEntry{"WCHeroDictPageItem"};

void WCHeroDictPageItem::SetData(const HeroData& hero, Callback<void(int heroId)> chosen) {
  // Kept for Choose, which runs later without the hero at hand.
  heroId = hero.heroId;
  IsHave = hero.isHave;
  onSelect = std::move(chosen);
  Quality = std::string(CommonMethod::HeroQualityToString(hero.heroQuality));
  NameText = hero.GetHeroName();
  HeroPaint = TableHeroBlo::GetHeroIcon(heroId, 0);
  HeroPaint->Picture()->SetColor(IsHave ? Color::white : Color{0.45f, 0.45f, 0.45f, 1});
  Mask.SetActive(!IsHave);
}

void WCHeroDictPageItem::Choose() {
  if (IsHave) onSelect(heroId);
}
