#include "data/player/PlayerRoleData.h"

#include "base/Log.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "framework/events/EventManager.h"
#include "queries/TableHeroBlo.h"

PlayerRoleData& Role() { return *Me().role; }

void PlayerRoleData::Init() {
  Clear();
  for (TableHero* row : TableHeroBlo::GetAllTableHero()) {
    auto hero = std::make_shared<HeroData>();
    allHeroInfos.Set(row->heroId, hero);
    hero->InitDictData(*row);
  }
  InitChapterInfo();
  InitallSailLogChapterData();
  InitFormationData();
  InitSweepStarInfo();
}

void PlayerRoleData::Clear() { *this = {}; }

// A record that fails is logged, and the others are still stored: the login waits for them.
void PlayerRoleData::SetData(const std::vector<msg::Ref<msg::Hero>>& heroes) {
  for (const auto& inst : heroes) {
    Guarded("hero", [&] {
      if (const auto hero = GetHeroData(inst->heroId)) hero->InitInstData(*inst, true);
    });
  }
  isHaveHeroListDirty = true;
}

void PlayerRoleData::SetData(const std::vector<msg::Ref<msg::HeroPropertyInfo>>& heroInfos) {
  for (const auto& info : heroInfos) {
    if (const auto hero = GetHeroDataByGuid(info->heroGuid)) {
      hero->InitInstData(*info);
    } else {
      Log::Error("Client HeroGUID: {} Not Exist!!", info->heroGuid);
    }
  }
  isHaveHeroListDirty = true;
}

void PlayerRoleData::SetBaseProps(const std::vector<msg::Ref<msg::HeroBasePropInfo>>& infos) {
  for (const auto& info : infos) {
    if (const auto hero = GetHeroDataByGuid(info->heroGuid)) hero->UpdateProps(info->propertys);
  }
  EventManager::TriggerEvent(CommonEvent::OnSyncHeroBaseProp);
}

std::shared_ptr<HeroData> PlayerRoleData::GetHeroData(int heroId) const {
  const auto* hero = allHeroInfos.Find(heroId);
  return hero ? *hero : nullptr;
}

std::shared_ptr<HeroData> PlayerRoleData::GetHeroDataByGuid(int64_t guid) const {
  const auto known = foundByGuid.find(guid);
  if (known != foundByGuid.end() && known->second->heroGuid == guid && known->second->isHave) return known->second;
  const auto hero = Find(GetAllHaveHerosDatas(), &HeroData::heroGuid, guid);
  if (hero) foundByGuid[guid] = hero;
  return hero;
}

bool PlayerRoleData::CantianHero(int heroId, std::shared_ptr<HeroData>& hero) const {
  hero = GetHeroData(heroId);
  return hero && hero->isHave;
}

PlayerRoleData::OwnedHeroes PlayerRoleData::GetAllHaveHerosDatas() const {
  if (std::exchange(isHaveHeroListDirty, false)) {
    haveHeroList = OwnedHeroes(All(std::views::values(allHeroInfos), &HeroData::isHave));
  }
  return haveHeroList;
}

int64_t PlayerRoleData::GetFightPower() const {
  return curSelectFormation ? ToInt<int64_t>(std::ceil(curSelectFormation->GetTotalPower())) : 0;
}
