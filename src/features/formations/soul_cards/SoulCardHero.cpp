#include "features/formations/soul_cards/SoulCardHero.h"

#include "data/common/Positions.h"
#include "data/heroes/HeroData.h"
#include "queries/TableHeroModelDisplayOffsetBlo.h"
#include "queries/TableSailorModelBlo.h"

static Class<SoulCardHero> soulCardHeroEntry{"SoulCardHero"};
static Class<UISoulCardHole> uiSoulCardHoleEntry{"UISoulCardHole"};

void SoulCardHero::Show(const HeroData& hero, Callback<void(int)> onHole) {
  heroName = hero.GetHeroName();
  ShowCards(hero, std::move(onHole));
  const auto* model = TableSailorModelBlo::GetTableSailorModel(hero.GetModelId());
  if (!model || modelKit->ModelRes() == model->ModelRes) return;
  if (const auto* look = TableHeroModelDisplayOffsetBlo::GetTableHeroModelDisplayOffset(model->ModelId)) {
    if (!look->soulCardOffset.empty()) modelKit->SetOffset(CommonMethod::GetPosition(look->soulCardOffset));
    if (look->soulCardOffsetScale > 0) modelKit->SetModelScale(look->soulCardOffsetScale);
  }
  modelKit->SetModel(model->ModelRes, "_town", "UI");
}

void SoulCardHero::ShowCards(const HeroData& hero, Callback<void(int)> onHole) {
  for (int i = 0; i < holes.Count(); ++i) {
    const auto card = At(hero.soulCards, i);
    card ? holes[i].SetItem(card, i, onHole) : holes[i].SetDisable(true);
  }
}

void SoulCardHero::Clear() {
  modelKit->ClearModel();
  heroName = "";
  for (auto& hole : holes) hole->SetDisable(true);
}
