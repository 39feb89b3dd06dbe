#include "base/Log.h"
#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerRoleData.h"

using BagExtraFunction::GetAllBagEquipData;

template <class T>
static std::vector<T> Both(std::vector<T> first, const std::vector<T>& second) {
  first.insert(first.end(), second.begin(), second.end());
  return first;
}

Equips PlayerRoleData::GetAllHeroEquips() const {
  Equips all;
  for (const auto& hero : GetAllHaveHerosDatas()) all = Both(std::move(all), hero->GetAllEquips());
  return all;
}
EquipItems PlayerRoleData::GetAllHeroEquipItems() const { return Each(GetAllHeroEquips(), &EquipData::originalItem); }
EquipItems PlayerRoleData::GetHeroEquipItemByType(int type) const {
  return Each(All(GetAllHeroEquips(), &EquipData::equipType, type), &EquipData::originalItem);
}
std::shared_ptr<EquipData> PlayerRoleData::GetEquipInHero(int64_t guid) const {
  return Find(GetAllHeroEquips(), &EquipData::equipUid, guid);
}

std::shared_ptr<EquipData> PlayerRoleData::EquipDataInBagByGuid(int64_t guid) const {
  return Find(GetAllBagEquipData(false, true), &EquipData::equipUid, guid);
}
std::shared_ptr<EquipData> PlayerRoleData::GetFirstInBagEquipById(int equipId) const {
  return Find(GetAllBagEquipData(false, false), &EquipData::equipId, equipId);
}

std::shared_ptr<EquipData> PlayerRoleData::GetEquipByGuid(int64_t guid, bool isAllBag) const {
  if (auto item = BagExtraFunction::GetEquipItem(guid, isAllBag)) return std::make_shared<EquipData>(item, nullptr);
  const auto worn = GetEquipInHero(guid);
  if (!worn) Log::Error("Equip is not exist:{}", guid);
  return worn;
}

Equips PlayerRoleData::GetAllEquips(bool isIdetify) const {
  return Both(GetAllHeroEquips(), GetAllBagEquipData(isIdetify, false));
}
EquipItems PlayerRoleData::GetAllEquipItems() const {
  return Both(BagExtraFunction::GetAllBagEquipItem(false), GetAllHeroEquipItems());
}
EquipItems PlayerRoleData::GetEquipItemsByType(int type) const {
  return Both(BagExtraFunction::GetBagEquipsByType(type), GetHeroEquipItemByType(type));
}
Equips PlayerRoleData::GetAllEquipsByType(int type, bool isIdetify) const {
  const auto fits = [=](const EquipData& equip) { return equip.equipType == type && (!isIdetify || equip.IsIdentify); };
  return Both(All(GetAllBagEquipData(false, false), fits), All(GetAllHeroEquips(), &EquipData::equipType, type));
}
