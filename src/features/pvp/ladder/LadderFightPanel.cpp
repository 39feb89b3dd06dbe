/*
 * Sets two formations against each other and runs the panel's entrance and exit. SetData fills
 * both sides, PlayBegin slides them in, and PlayEnd plays the same slides backwards and brings the
 * black screen a second later. On each side the first hero stands as a model and the others appear
 * as portraits.
 */
#include "features/pvp/ladder/LadderFightPanel.h"

#include "data/common/ChatMarkup.h"
#include "data/formations/FormationData.h"
#include "data/heroes/HeroData.h"
#include "features/pvp/PvpModel.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableTextBlo.h"

static Class<LadderFightSide> ladderFightSideEntry{"LadderFightSide"};
static Class<LadderFightPanel> ladderFightPanelEntry{"LadderFightPanel"};

void LadderFightSide::Show(int serverId, const std::string& name, const FormationData& formation) {
  playerInfo = T("serverContent", serverId, ChatMarkup::OfName(name));
  const auto heroes = formation.GetAllBattleHeros();
  // Leaves before heroes[0] is read, which needs at least one hero.
  if (heroes.empty()) return items.Show(heroes, [](TextureKit&, const auto&) {});
  const auto* row = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroes[0]->heroId, 0);
  if (row) ShowPvpModel(*model, row->ModelId, PvpStage::Versus);
  // The first hero is already there as the model, so four heroes give three portraits.
  items.Show(heroes | std::views::drop(1), [](TextureKit& portrait, const auto& hero) {
    portrait.SetTexture(std::string(TableHeroBlo::GetHeroIcon(hero->heroId, hero->GetFashionId())));
  });
}

void LadderFightPanel::SetData(const Side& self, const Side& enemy) {
  left->Show(self.serverId, self.name, *self.formation);
  right->Show(enemy.serverId, enemy.name, *enemy.formation);
}

void LadderFightPanel::PlayBegin() {
  // An earlier PlayEnd may have left the screen black.
  blackScreen.SetActive(false);
  effect1.SetActive(true);
  for (const auto* slide : {&leftSlide, &rightSlide}) {
    (*slide)->ResetToBeginning();
    (*slide)->PlayForward();
  }
}

void LadderFightPanel::PlayEnd() {
  constexpr float untilDark = 1;
  effect1.SetActive(false);
  leftSlide->PlayReverse();
  rightSlide->PlayReverse();
  CallLater(untilDark, {this, &LadderFightPanel::ShowBlackScreen});
}

float LadderFightPanel::GetVSAnimatorTime(std::string_view animatorName) const {
  // With the default settings VS_1 gives 2.4 and VS_3 gives 1.3. An unknown name gives 0.
  if (animatorName == "VS_1") return openingTime;
  return animatorName == "VS_3" ? *closingTime : 0;
}
