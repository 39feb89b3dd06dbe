/*
 * Shows one hero's name, model and worn soul cards, or nobody after Clear. ShowCards can be called
 * alone when only the cards have changed.
 */
#include "features/formations/soul_cards/SoulCardHero.h"

#include "data/heroes/HeroData.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"

static Class<SoulCardHero> soulCardHeroEntry{"SoulCardHero"};
static Class<UISoulCardHole> uiSoulCardHoleEntry{"UISoulCardHole"};

void SoulCardHero::Show(const HeroData& hero, Callback<void(int)> onHole) {
  heroName = hero.GetHeroName();
  ShowCards(hero, std::move(onHole));
  const auto* model = TableSailorModelBlo::GetTableSailorModel(hero.GetModelId());
  // Keeps a model that is already loaded, so showing the same hero again refreshes the cards
  // without reloading it.
  if (!model || modelKit->ModelRes() == model->ModelRes) return;
  PlaceModel(*modelKit, model->ModelId,
             {&TableHeroModelDisplayOffset::soulCardOffsetScale, &TableHeroModelDisplayOffset::soulCardOffset});
  modelKit->SetModel(model->ModelRes, "_town", "UI");
}

void SoulCardHero::ShowCards(const HeroData& hero, Callback<void(int)> onHole) {
  for (int i = 0; i < holes.Count(); ++i) {
    // Holes past the end of soulCards get nothing and are disabled: with 4 entries, holes 4 and 5.
    const auto card = At(hero.soulCards, i);
    if (card) {
      holes[i].SetItem(card, i, onHole);
    } else {
      holes[i].SetDisable(true);
    }
  }
}

void SoulCardHero::Clear() {
  modelKit->ClearModel();
  heroName = "";
  for (auto& hole : holes) hole->SetDisable(true);
}
