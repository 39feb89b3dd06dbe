#include "base/Log.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/TableTextBlo.h"

void PlayerRoleData::InitFormationData() {
  arrays.clear();
  for (const auto* row : TableFormationInfoBlo::GetAll())
    arrays.push_back(std::make_shared<ArrayData>(row->formationId));
  battleFormations.clear();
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
  if (const auto formation = GetFormationDataById(index)) formation->isUnlcok = true;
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

namespace {
struct Change {
  std::vector<int> added, removed;
};

template <class Items>
Change Compare(const PlayerRoleData::Heroes& before, const Items& items) {
  const std::vector<int> old = Each(before, &HeroData::heroId);
  Change change;
  std::vector<int> now;
  for (const auto& item : items) {
    if (item->heroId > 0) now.push_back(item->heroId);
  }
  const auto missing = [](const std::vector<int>& from, const std::vector<int>& in) {
    std::vector<int> ids;
    for (const int id : from) {
      if (std::ranges::find(in, id) == in.end() && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
    }
    return ids;
  };
  return {missing(now, old), missing(old, now)};
}
}

void PlayerRoleData::SCFormationUpdate(const msg::SCFormationUpdate& update) {
  const auto formation = GetFormationDataById(update.formationInfoIndex);
  if (!formation) return;
  const Change battle = Compare(formation->GetAllBattleHeros(), update.formationItems);
  const Change assist = Compare(formation->GetAllSubBattleHeros(), update.assistFormationItems);
  const int index = update.formationInfoIndex, before = formation->curArrayId;
  formation->OnArrayIdChange(update.formationId);
  formation->SetHeroData(update.formationItems);
  formation->SetSubHeroData(update.assistFormationItems);

  EventManager::TriggerEvent(CommonEvent::UPDATE_FORAMTION_ARRAY, index, before, update.formationId);
  EventManager::TriggerEvent(CommonEvent::ON_FORMATION_UPDATE_SOLT);
  EventManager::TriggerEvent(CommonEvent::ON_SCENE_HERO_ID_CHANGE);
  EventManager::TriggerEvent(CommonEvent::On_FormationReplaceHero, index, battle.added, battle.removed);
  EventManager::TriggerEvent(CommonEvent::On_SubFormationReplaceHero, index, assist.added, assist.removed);
  EventManager::TriggerEvent(CommonEvent::ON_FORMATION_CAPTAIN_CHANGE);
}

PlayerRoleData::Heroes PlayerRoleData::GetFormationHeros() const {
  return curSelectFormation ? curSelectFormation->GetAllBattleHeros() : Heroes();
}

int PlayerRoleData::GetSoltIndexByHeroId(int heroId) const {
  const auto slot = curSelectFormation ? curSelectFormation->GetHeroByHeroId(heroId) : nullptr;
  return slot ? slot->soltIndex : -1;
}

std::shared_ptr<HeroData> PlayerRoleData::GetCaptainHero() const {
  return curSelectFormation ? curSelectFormation->GetCaptainHeroData() : nullptr;
}

PlayerRoleData::Heroes PlayerRoleData::GetSwitchBattleHeros(const FormationData& formation, bool countingSubFormation,
                                                            int exceptHeroId) const {
  Heroes placed = formation.GetAllBattleHeros();
  if (countingSubFormation) std::ranges::copy(formation.GetAllSubBattleHeros(), std::back_inserter(placed));
  Heroes free;
  for (const auto& hero : GetAllHaveHerosDatas()) {
    if (hero->heroId == exceptHeroId || !Find(placed, &HeroData::heroId, hero->heroId)) free.push_back(hero);
  }
  return free;
}

// The slots keep their heroes and change places. An empty one keeps the index that marks it as empty.
template <class Slot>
static void Exchange(std::vector<std::shared_ptr<Slot>>& slots, int from, int to, int Slot::* index, int empty) {
  if (!At(slots, from) || !At(slots, to)) return;
  auto &a = slots[static_cast<size_t>(from)], &b = slots[static_cast<size_t>(to)];
  std::swap(a, b);
  if ((*a).*index != empty && (*b).*index != empty) std::swap((*a).*index, (*b).*index);
}

void PlayerRoleData::ExchangeFormationPos(int curPos, int targetPos) {
  if (!curSelectFormation) return Log::Info("CurFormation Is Null !");
  Exchange(curSelectFormation->battleHeros, curPos, targetPos, &BattleHeroData::soltIndex, BattleHeroData::emptySolt);
}
void PlayerRoleData::ExchangeAssistPos(int curPos, int targetPos) {
  if (!curSelectFormation) return Log::Info("CurFormation Is Null !");
  Exchange(curSelectFormation->subBattleHeros, curPos, targetPos, &SubBattleHeroData::index, -1);
}

void PlayerRoleData::AskForNextFormation(int (FormationData::*count)() const) {
  curIndex = curSelectFormation ? curSelectFormation->formationId : 0;
  for (int step = 1; step < formationSlotNum; ++step) {
    const auto next = GetFormationDataById((curIndex + step) % formationSlotNum);
    if (!next || (*next.*count)() == 0) continue;
    Ask(msg::CSFormationSetCurrentIndex{.formationInfoIndex = next->formationId});
    return;
  }
  NOT_BUILT("a tip that no other formation can be chosen (CanNotSetToFight)");
}
