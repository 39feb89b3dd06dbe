#include "base/Log.h"
#include "data/Events.h"
#include "data/formations/HeroChange.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"
#include "queries/TableFormationInfoBlo.h"
#include "queries/TableHeroFashionBlo.h"

void PlayerRoleData::InitFormationData() {
  for (const auto* row : TableFormationInfoBlo::GetAll()) {
    arrays.push_back(std::make_shared<ArrayData>(row->formationId));
  }
  for (int i = 0; i < formationSlotNum; ++i) {
    battleFormations.push_back(std::make_shared<FormationData>(i, FormationData::DEFAULT_ARRAY_ID));
  }
}

void PlayerRoleData::SetPlayerFormation(const std::vector<msg::Ref<msg::PlayerFormation>>& formations,
                                        const std::vector<msg::Ref<msg::FormationLevel>>& levels, int currentIndex) {
  for (size_t i = 0; i < std::min(formations.size(), battleFormations.size()); ++i) {
    Guarded("formation", [&] { battleFormations[i]->InitBattleHero(*formations[i]); });
  }
  for (const auto& level : levels) {
    const auto array = GetArrayDataById(level->formationId);
    if (!array) continue;
    array->Unlock();
    array->CurLevel = level->level;
    array->Exp = level->exp;
  }
  UpdateCurFormation(currentIndex);
}

void PlayerRoleData::UnlockFormation(int index) {
  if (const auto formation = GetFormationDataById(index)) formation->Unlock();
}
void PlayerRoleData::UnlockArray(const std::vector<int>& arrayIds) {
  for (const int id : arrayIds) {
    if (const auto array = GetArrayDataById(id)) array->Unlock();
  }
}
void PlayerRoleData::SelectArray(int formationIndex, int arrayId) {
  if (const auto formation = GetFormationDataById(formationIndex)) formation->OnArrayIdChange(arrayId);
}
void PlayerRoleData::SelectCurFormationArray(int arrayId) {
  if (curSelectFormation) curSelectFormation->OnArrayIdChange(arrayId);
}

void PlayerRoleData::UpdateCurFormation(int index) {
  if (auto formation = GetFormationDataById(index)) UpdateCurFormation(std::move(formation));
}

void PlayerRoleData::UpdateCurFormation(std::shared_ptr<FormationData> formation) {
  const int before = curSelectFormation ? curSelectFormation->formationId : -1;
  if (curSelectFormation) curSelectFormation->isSelected = false;
  curSelectFormation = std::move(formation);
  curSelectFormation->isSelected = true;
  EventManager::TriggerEvent(CommonEvent::On_FormationSelect, before, curSelectFormation->formationId);
}

void PlayerRoleData::SCFormationUpdate(const msg::SCFormationUpdate& update) {
  const auto formation = GetFormationDataById(update.formationInfoIndex);
  if (!formation) return;
  const auto battle = CommonMethod::CheckUpdateFormationChange(*formation, update.formationItems);
  const auto assist = CommonMethod::CheckUpdateSubFormationChange(*formation, update.assistFormationItems);
  const int index = update.formationInfoIndex, before = formation->curArrayId;
  formation->OnArrayIdChange(update.formationId);
  formation->SetHeroData(update.formationItems);
  formation->SetSubHeroData(update.assistFormationItems);

  EventManager::TriggerEvent(CommonEvent::UPDATE_FORAMTION_ARRAY, index, before, update.formationId);
  EventManager::TriggerEvent(CommonEvent::ON_FORMATION_UPDATE_SOLT);
  EventManager::TriggerEvent(CommonEvent::ON_SCENE_HERO_ID_CHANGE);
  EventManager::TriggerEvent(CommonEvent::On_FormationReplaceHero, index, battle.addHeroIds, battle.removeHeroIds);
  EventManager::TriggerEvent(CommonEvent::On_SubFormationReplaceHero, index, assist.addHeroIds, assist.removeHeroIds);
  EventManager::TriggerEvent(CommonEvent::ON_FORMATION_CAPTAIN_CHANGE);
}

std::vector<BattleSlot> PlayerRoleData::GetCurFormationBattleHeros() const {
  return curSelectFormation ? curSelectFormation->battleHeros : std::vector<BattleSlot>();
}

Heroes PlayerRoleData::GetFormationHeros() const {
  return curSelectFormation ? curSelectFormation->GetAllBattleHeros() : Heroes();
}

int PlayerRoleData::GetSoltIndexByHeroId(int heroId) const {
  const auto slot = curSelectFormation ? curSelectFormation->GetHeroByHeroId(heroId) : nullptr;
  return slot ? slot->soltIndex : -1;
}

std::shared_ptr<HeroData> PlayerRoleData::GetCaptainHero() const {
  const auto* fashion = TableHeroFashionBlo::GetTableFashion(outSideShowFashionId);
  if (const auto shown = fashion ? GetHeroData(fashion->heroId) : nullptr) return shown;
  return curSelectFormation ? curSelectFormation->GetCaptainHeroData() : nullptr;
}

Heroes PlayerRoleData::GetSwitchBattleHeros(const FormationData& formation, bool countingSubFormation,
                                            int exceptHeroId) const {
  Heroes placed = formation.GetAllBattleHeros();
  if (countingSubFormation) std::ranges::copy(formation.GetAllSubBattleHeros(), std::back_inserter(placed));
  Heroes free;
  for (const auto& hero : GetAllHaveHerosDatas()) {
    if (hero->heroId == exceptHeroId || !Find(placed, &HeroData::heroId, hero->heroId)) free.push_back(hero);
  }
  return free;
}

Heroes PlayerRoleData::GetSwitchBattleHeros(int formationId, bool countingSubFormation) const {
  const auto formation = GetFormationDataById(formationId);
  return GetSwitchBattleHeros(formation ? *formation : FormationData(), countingSubFormation);
}

// Two slots change places with their heroes, and each takes the number of its new place, unless it is marked as empty.
template <class Slot>
static void Exchange(std::vector<std::shared_ptr<Slot>>& slots, int from, int to, int Slot::* number) {
  if (!At(slots, from) || !At(slots, to)) return;
  std::swap(slots[from], slots[to]);
  for (const int place : {from, to}) {
    if (int& held = *slots[place].*number; held != BattleHeroData::emptySolt) held = place;
  }
}

void PlayerRoleData::ExchangeFormationPos(int curPos, int targetPos) {
  if (!curSelectFormation) return Log::Info("CurFormation Is Null !");
  Exchange(curSelectFormation->battleHeros, curPos, targetPos, &BattleHeroData::soltIndex);
}
void PlayerRoleData::ExchangeAssistPos(int curPos, int targetPos) {
  if (!curSelectFormation) return Log::Info("CurFormation Is Null !");
  Exchange(curSelectFormation->subBattleHeros, curPos, targetPos, &SubBattleHeroData::index);
}
