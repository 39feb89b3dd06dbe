#include "data/player/StaticData.h"
#include "base/Log.h"

#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "protocol/Enumerations.h"
#include "queries/TableItemBlo.h"
#include "tables/TableConfig.h"

using enum msg::ItemBaseType;

static const LoginDataEntry<StaticData> staticDataEntry(1);

StaticData& Root() { return The<StaticData>(); }

void StaticData::InitPlayerData(const msg::SCPlayerInfo& message) {
  if (message.player) Guarded("player", [&] { Me().SetData(*message.player); });
  Role().SetData(message.heros);
  Me().playerTitleData.InitTitleData();
}

void StaticData::Reset() {
  login = {};
  fight = {};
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

int64_t StaticData::GetItemCountById(int id, int type) const {
  static constexpr int alsoCoins[] = {REPUTATION2, WARPOINT,  REPUTATION,  UNIONCOIN,
                                      UNIONMEDAL,  HERO_SOUL, UNION_MEDAL, HOMELAND_CREAM};
  if (std::ranges::count(alsoCoins, type)) return Coins().GetCoinValue(type);
  return GetBindItemCountById(id, type, GetItemBindStyle::GetAll);
}

int64_t StaticData::GetBindItemCountById(int id, int type, GetItemBindStyle bind) const {
  static constexpr int coins[] = {DIAMOND, FREE_DIAMOND, COIN1, COIN2, COIN3, ENERGY};
  if (std::ranges::count(coins, type)) return Coins().GetCoinValue(type);
  const auto* item = TableItemBlo::GetTableItem(id);
  return item ? Bag().GetItemNumInBagByItemId(item->bagType, id, type, bind) : 0;
}
