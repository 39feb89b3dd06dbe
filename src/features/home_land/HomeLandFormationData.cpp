#include "features/home_land/HomeLandFormationData.h"

#include "data/player/PlayerData.h"
#include "network/Talk.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"

static const LoginDataEntry<HomeLandFormationData> homeLandFormationDataEntry;

const std::shared_ptr<FormationData>& HomeLandFormationData::CurrentFormation() {
  if (!current) current = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
  return current;
}

msg::Ref<msg::HomeLandFormation> HomeLandFormationData::GetCurrentFormationData() const {
  const auto found = CommonFormations.find(currentIndex);
  return found == CommonFormations.end() ? nullptr : found->second;
}

bool HomeLandFormationData::InitCurrentFormation(int index) {
  currentIndex = index;
  const auto stored = GetCurrentFormationData();
  if (!stored) return current.reset(), false;
  const int arrayId = stored->formationId;
  CurrentFormation()->OnArrayIdChange(arrayId > 0 ? arrayId : FormationData::DEFAULT_ARRAY_ID);
  current->SetHeroData(stored->formationItems);
  return true;
}

msg::HomeLandFormation HomeLandFormationData::GetPlayerFormationData(const FormationData& formation) {
  msg::HomeLandFormation record{.formationId = formation.curArrayId};
  for (const auto& slot : formation.battleHeros) {
    if (!slot->battleHero) continue;
    record.formationItems.push_back(msg::HomeLandFormationItem{
        .heroId = slot->GetHeroId(), .fPlayerId = slot->playerId, .battlePos = slot->battlePos});
  }
  return record;
}

static bool IsRented(const BattleHeroData& slot) {
  return slot.battleHero && slot.playerId != 0 && slot.playerId != Me().playerId;
}

void HomeLandFormationData::UploadCurrentFormaiton(const FormationData& formation) {
  Tell(msg::CSDefineHomeLandFormation{.index = currentIndex, .formation = GetPlayerFormationData(formation)});
  if (Find(formation.battleHeros, IsRented)) {
    haveRentHeroIndex = currentIndex;
  } else if (haveRentHeroIndex == currentIndex) {
    haveRentHeroIndex = -1;
  }
}

bool HomeLandFormationData::CheckCurrentData() {
  if (CurrentFormation()->GetBattleHeroCount() > 0) return true;
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("uf_formation_noneHero");
  return false;
}

bool HomeLandFormationData::CantChoseRent() const {
  int rented = 0;
  for (const auto& [index, formation] : CommonFormations) {
    if (index == currentIndex) continue;
    for (const auto& item : formation->formationItems)
      rented += item->fPlayerId != 0 && item->fPlayerId != Me().playerId;
  }
  return rented >= TableConfig::homelandFightRentNum;
}

void HomeLandFormationData::ClearData() {
  current.reset();
  CommonFormations.clear();
}
