/*
 * Shows the formations of two challenges whose heroes change places, the second of which also has
 * assistants. The bloody fight keeps a record for each hero, and its subHero mark must follow the
 * assistants in the formation. The page therefore moves the marks when a formation comes in,
 * removes one when an assistant leaves, and offers in the picker only heroes whose record allows
 * it.
 */
#include "features/formations/modes/FormationBFOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"

static PageClass<FormationBFOperatePage> formationBFOperatePageEntry{"FormationBFOperatePage"};
static PageClass<FormationBF2OperatePage> formationBF2OperatePageEntry{"FormationBF2OperatePage"};

void FormationBF2OperatePage::ShowPlaces() { adjustPanel->SetFormationData(curFormation, false, true); }

// Assistants without a record in the fight are passed over.
static void MarkAssistants(const FormationData& formation, bool assists) {
  for (const auto& hero : formation.GetAllSubBattleHeros()) {
    if (auto* fighter = BloodyFightData::Instance().GetHero(hero->heroId)) fighter->subHero = assists;
  }
}

void FormationBFOperatePage::FormationUpdate(Formation data) {
  if (!data) return;
  // The old marks go before the new ones are set, so that whoever is in both stays marked: from
  // heroes 1 and 2 to 2 and 3, hero 1 loses the mark and 2 keeps it. Both calls come before data
  // is moved away.
  MarkAssistants(*curFormation, false);
  MarkAssistants(*data, true);
  FormationBF2OperatePage::FormationUpdate(std::move(data));
}

void FormationBFOperatePage::ShowPlaces() {
  FormationBF2OperatePage::ShowPlaces();
  subAdjustPanel->SetFormationData(curFormation, true);
  redTip.SetActive(HasFreeAssistPlace());
}

// Who was recruited since the run began takes no part in it.
static bool CanAssist(const HeroData& hero) {
  const auto& fighters = BloodyFightData::Instance().heros;
  const auto fighter = fighters.find(hero.heroId);
  return fighter != fighters.end() && fighter->second.state == BFHeroData::Ready && !fighter->second.setFight;
}

void FormationBFOperatePage::ChooseAssist(const SubBattleSlot& slot, int pos) {
  OpenPicker({.curType = SwitchType::SubFormation,
              .subHeroData = slot,
              .onCheckValidHeros = [](Heroes& heroes) { heroes = All(heroes, CanAssist); },
              .pos = pos});
}

void FormationBFOperatePage::OnAssistantLeaves(const HeroData& hero) {
  if (auto* fighter = BloodyFightData::Instance().GetHero(hero.heroId)) fighter->subHero = false;
}

void FormationBFOperatePage::DoClose(bool immediately) {
  // Done before the base closes the page, while the formation is still at hand.
  if (curFormation) ClearSurplusAssistants();
  FormationBF2OperatePage::DoClose(immediately);
}

FormationBFOperatePage::Parameter FormationBFOperatePage::Sample() {
  auto& fight = BloodyFightData::Instance();
  fight.formation = InPlaceFormationPage::Sample().formationData;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    // Those who stand in the formation are recorded as fighting, so CanAssist leaves them out of
    // the picker.
    const bool fights = fight.formation->GetHeroByHeroId(hero->heroId) != nullptr;
    fight.heros[hero->heroId] = {.heroId = hero->heroId, .setFight = fights};
  }
  return {.formationData = fight.formation};
}
