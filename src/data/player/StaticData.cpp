#include "data/player/StaticData.h"

#include "data/player/PlayerCoinData.h"
#include "features/bag/BagData.h"
#include "protocol/Enumerations.h"
#include "queries/TableItemBlo.h"
#include "tables/TableConfig.h"

using enum msg::ItemBaseType;

static const LoginDataEntry<StaticData> entry(1);

StaticData& Root() { return The<StaticData>(); }

bool StaticData::IsReplay() const {
  return fight.fightSourceType == FightSourceDataType::NetReplay ||
         fight.fightSourceType == FightSourceDataType::LocalReplay;
}
bool StaticData::IsOpenVoice() const { return TableConfig::isShowVoiceBtn == 1; }

bool StaticData::GetActivityOpenState(int key) const {
  const auto found = login.activityOpenState.find(key);
  return found != login.activityOpenState.end() && found->second;
}
std::vector<int> StaticData::GetAllActivityType() const {
  std::vector<int> keys;
  for (const auto& [key, isOpen] : login.activityOpenState) keys.push_back(key);
  return keys;
}

int64_t StaticData::GetBindItemCountById(int id, int type, GetItemBindStyle bind) const {
  // Where the binding does not matter, more of the currencies are answered without a look into the bags.
  static constexpr int always[] = {DIAMOND, FREE_DIAMOND, COIN1, COIN2, COIN3, ENERGY};
  static constexpr int unbound[] = {REPUTATION2, WARPOINT,  REPUTATION,  UNIONCOIN,
                                    UNIONMEDAL,  HERO_SOUL, UNION_MEDAL, HOMELAND_CREAM};
  const auto in = [type](const auto& types) { return std::ranges::find(types, type) != std::end(types); };
  if (in(always) || (bind == GetItemBindStyle::GetAll && in(unbound))) return Coins().GetCoinValue(type);
  const auto* item = TableItemBlo::GetTableItem(id);
  return item ? ::Bag().GetItemNumInBagByItemId(item->bagType, id, type, bind) : 0;
}
