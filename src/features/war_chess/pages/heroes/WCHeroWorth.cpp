/*
 * Writes a hero's values into the row of texts, taking each from WCHeroInfoUtility; properties
 * count from 1, the texts from 0.
 */
#include "features/war_chess/pages/heroes/WCHeroWorth.h"

#include "engine/templates/Class.h"
#include "features/war_chess/pages/heroes/WCHeroInfoUtility.h"

static Class<WCHeroWorth> wcHeroWorthEntry{"WCHeroWorth"};

void WCHeroWorth::Show(int heroId, int starLv, int level) {
  for (int property = 1; property <= propValues.Count(); ++property) {
    Show(property, WCHeroInfoUtility::GetHeroPropText(property, heroId, starLv, level));
  }
}

void WCHeroWorth::Clear() {
  for (Text* value : propValues) value->SetText("");
}
