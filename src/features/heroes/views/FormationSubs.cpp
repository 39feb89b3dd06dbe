/*
 * Builds the object for each style of the hero screen and gives each its source of slots: the
 * player's role, the formation in the parameters, or the other player's data. Each DoOpen shows
 * that formation through the base class and answers the tab to start on.
 */
#include "features/heroes/views/FormationSubs.h"

#include "data/player/OtherPlayerData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/heroes/UIFormationPage.h"
#include "features/heroes/views/PokedexFormationSub.h"

std::unique_ptr<FormationSubBase> FormationSubFactory::GetSubFormation(UIFormationPage& page, FormationStyle style) {
  switch (style) {
    case FormationStyle::SELF: return std::make_unique<SelfFormationSub>(page, style);
    case FormationStyle::OTHER: return std::make_unique<OtherFormationSub>(page, style);
    case FormationStyle::Pokedex: return std::make_unique<PokedexFormationSub>(page, style);
    case FormationStyle::Fixed: return std::make_unique<FixedFormationSub>(page, style);
    // Both rogue styles share a class; the style passed on lets the base class tell them apart, as
    // for the title.
    case FormationStyle::Rogue:
    case FormationStyle::RoguePokedx: return std::make_unique<RogueFormationSub>(page, style);
    default: return nullptr;
  }
}

FormationType SelfFormationSub::DoOpen() {
  ShowFormation(Role().GetCurFormationData());
  const auto last = Role().GetHeroData(param.lastSelectHeroId);
  const bool isLent = last && last->IsValidDemoHero();
  // A lent hero has no LevelUp tab, since HasTab leaves only Info and Skill, so the screen starts
  // on Info.
  return isLent && param.type == FormationType::LevelUp ? FormationType::Info : param.type;
}

FormationType FixedFormationSub::DoOpen() {
  ShowFormation(param.selfFormationData);
  return param.type;
}

FormationType OtherFormationSub::DoOpen() {
  const auto& other = Me().otherPlayerData;
  // Null when no other player is loaded, in which case the slots aren't filled.
  ShowFormation(other ? other->formationData : nullptr);
  return FormationType::Info;
}

bool OtherFormationSub::HasTab(FormationType type, const HeroData*) const {
  const auto& other = Me().otherPlayerData;
  // Replaces the base rules entirely, so even Skill is left out here.
  return type == FormationType::Info || (type == FormationType::Equipt && other && !other->isSuccorRobot);
}

void OtherFormationSub::OnClickFormation() {
  OpenPage("FormationOtherOperatePage", FormationOperatePageParams{.formationData = page.curFormation});
}

void RogueFormationSub::OnClickFormation() {
  OpenPage("Rogue/FormationRogueOperatePage", RogueFormationParam{.formationData = page.curFormation});
}
