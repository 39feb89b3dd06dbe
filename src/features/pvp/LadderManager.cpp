#include "features/pvp/LadderManager.h"

#include "common/Formations.h"
#include "network/Talk.h"

using enum msg::CommonFormationType;

static const LoginDataEntry<LadderManager> ladderManagerEntry;

void LadderManager::SendGetCommonFormation() {
  Ask(msg::CSGetCommonFormation{.formationType = {INTEGRAL_PRACTICE_FORMATION, INTEGRAL_PINNACLE_FORMATION}});
}

void LadderManager::SetNewLadderFormationData(const msg::CommonFormationData& data) {
  const auto formation = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
  if (data.playerFormation) formation->InitOtherBattleHero(*data.playerFormation);
  FormationDataDict[data.formationType] = formation;
}

int LadderManager::GetCommonFormationType() const {
  return IsInPinnacleArea() ? INTEGRAL_PINNACLE_FORMATION : INTEGRAL_PRACTICE_FORMATION;
}

std::shared_ptr<FormationData> LadderManager::CurFormationData() const {
  if (AreaType != LadderType::PRACTICE && AreaType != LadderType::PINNACLE) return nullptr;
  const auto found = FormationDataDict.find(GetCommonFormationType());
  return found == FormationDataDict.end() ? nullptr : found->second;
}

void LadderManager::SendSetCommonFormation(const FormationData& formation) const {
  Ask(msg::CSSetCommonFormation{
      msg::CommonFormationData{.formationType = GetCommonFormationType(),
                               .playerFormation = CommonMethod::GetPlayerFormationData1(formation)}});
}
