#include "features/pvp/LadderCompetitionManager.h"

#include "common/Formations.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"

static const LoginDataEntry<LadderCompetitionManager> ladderCompetitionManagerEntry;

void LadderCompetitionManager::Listen() {
  On(&LadderCompetitionManager::SCGetCommonFormation);
  On(&LadderCompetitionManager::SCSetCommonFormation);
}

void LadderCompetitionManager::SendGetCommonFormation() {
  using enum msg::CommonFormationType;
  Ask(msg::CSGetCommonFormation{
      .formationType = {LADDER_COMPETITION_FIGHT1, LADDER_COMPETITION_FIGHT2, LADDER_COMPETITION_FIGHT3}});
}

void LadderCompetitionManager::SendSetCommonFormation(CCommonFormationType type, const FormationData& formation) {
  Ask(msg::CSSetCommonFormation{msg::CommonFormationData{
      .formationType = static_cast<int>(type),
      .playerFormation = CommonMethod::GetPlayerFormationData(formation.curArrayId, formation)}});
}

// Other modes' formations come by the same messages.
void LadderCompetitionManager::SCGetCommonFormation(const msg::SCGetCommonFormation& reply) {
  for (const auto& record : reply.commonFormations) {
    if (!OnceLadderCompetitionModel::IsLadderCompetitionFormation(record->formationType)) return;
  }
  onceLadderCompetitionModel.ladderCompetitionFormationData.SetFormationData(reply.commonFormations);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_FORMATION);
}

void LadderCompetitionManager::SCSetCommonFormation(const msg::SCSetCommonFormation& reply) {
  const auto& record = reply.commonFormation;
  if (!record || !record->playerFormation) return;
  if (!OnceLadderCompetitionModel::IsLadderCompetitionFormation(record->formationType)) return;
  auto& formations = onceLadderCompetitionModel.ladderCompetitionFormationData;
  const auto change =
      CommonMethod::CheckUpdateFormationChange(*formations.curFormationData(), record->playerFormation->formationItems);
  formations.UpdateFormaitonData(*record);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_FORMATION_UPDATE, change.addHeroIds);
}
