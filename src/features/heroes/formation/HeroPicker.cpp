/*
 * Gathers the ways into the hero picker. Three functions open the same page and differ in curType
 * and in what they pass: battle and trial slots go with the ids of their formation, an assist slot
 * with the shared formation itself. IsBarred tells callers whether picking is blocked, and
 * OfferAssistSlots leads to the formation page instead.
 */
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "features/pvp/LadderManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

bool HeroPicker::IsBarred() {
  // Asking has a visible effect: during matching each call shows the tip, so this belongs to a
  // player's action and not to a repeated check.
  const bool isMatching = LadderManager::Instance().IsExistenceMatchState();
  if (isMatching) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("MatchingNotChangeForamtion");
  return isMatching;
}

void HeroPicker::OpenForBattle(const FormationData& formation, BattleSlot slot, int recHeroId) {
  OpenPage("UISwitchHeroPage", SwitchHeroPageParam{.curType = SwitchType::NewFormation,
                                                   .curFormationId = formation.formationId,
                                                   .curArrayId = formation.curArrayId,
                                                   .heroData = std::move(slot),
                                                   .recHeroId = recHeroId});
}

void HeroPicker::OpenForAssist(std::shared_ptr<FormationData> formation, SubBattleSlot slot) {
  // Read before the slot is moved into the parameter, because the fields are filled in order and
  // pos comes after subHeroData. An empty slot gives 0.
  const int pos = slot ? slot->pos : 0;
  OpenPage("UISwitchHeroPage", SwitchHeroPageParam{.curType = SwitchType::SubFormation,
                                                   .subHeroData = std::move(slot),
                                                   .curFormation = std::move(formation),
                                                   .pos = pos});
}

void HeroPicker::OpenForTrial(const FormationData& formation, BattleSlot slot) {
  OpenPage("UISwitchHeroPage", SwitchHeroPageParam{.curType = SwitchType::DemoHero,
                                                   .curFormationId = formation.formationId,
                                                   .curArrayId = formation.curArrayId,
                                                   .heroData = std::move(slot)});
}

Routine HeroPicker::OfferAssistSlots() {
  if (co_await Confirm(T("SubIsLock_Tips"))) {
    // The formationId stays at -1, which stands for the formation in use.
    OpenPage("FormationSelfOperatePage", FormationOperatePageParams{.centerArrayType = CenterArrayType::Sub});
  }
}
