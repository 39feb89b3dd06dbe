#include "data/player/OtherPlayerData.h"

#include "base/Log.h"
#include "data/common/ChatMarkup.h"
#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"

namespace {
using HeroRecords = OtherPlayerData::HeroRecords;
using BaseProps = OtherPlayerData::BaseProps;

template <class Item>
msg::Ref<msg::Hero> RecordOf(const Item& item, const HeroRecords& heros) {
  return Find(heros, &msg::Hero::heroId, item.heroId, &msg::Hero::guid, item.heroGuid);
}

void Grow(HeroData& hero, const msg::Hero& record, const BaseProps& baseProps) {
  hero.InitInstData(record, false);
  for (const auto& props : baseProps) {
    if (props->heroGuid == hero.heroGuid) hero.UpdateProps(props->propertys);
  }
}

template <class Slots, class Items>
void Replace(const Slots& slots, const Items& items, const HeroRecords& heros, const BaseProps& baseProps) {
  for (const auto& item : items) {
    const auto hero = HeroData::FromTable(item->heroId);
    if (!hero) continue;
    if (const auto record = RecordOf(*item, heros)) Guarded("hero", [&] { Grow(*hero, *record, baseProps); });
    for (const auto& slot : slots) {
      if (slot->battleHero && slot->battleHero->heroId == item->heroId) slot->battleHero = hero;
    }
  }
}
}

OtherPlayerData::OtherPlayerData(const msg::PlayerInformation& player) {
  InitForamtion(player);
  if (player.disPlay) InitPlayer(*player.disPlay);
}

void OtherPlayerData::Clear() {
  playerId = fightPower = serverId = playerLv = 0;
  icon = unionName = "";
  formationData = nullptr;
}

void OtherPlayerData::InitPlayer(const msg::PlayerDisplayInformation& player) {
  serverId = player.serverId;
  playerId = player.playerId;
  playerName = ChatMarkup::OfName(player.nickName);
  playerLv = player.level;
  icon = player.icon;
  unionName = ChatMarkup::OfName(player.unionName);
  fightPower = player.fightPower;
  isSuccorRobot = player.isSuccorRobot;
}

void OtherPlayerData::InitForamtion(const msg::PlayerInformation& player) {
  if (player.formation) SetFormation(*player.formation, player.heroes, player.baseProps);
  arrayLv = player.formationLev;
}

void OtherPlayerData::SetFormation(const msg::PlayerFormation& formation, const HeroRecords& heros,
                                   const BaseProps& baseProps) {
  formationData = std::make_shared<FormationData>(formation.formationId, FormationData::DEFAULT_ARRAY_ID);
  // By id alone: a GUID of another server may happen to be that of one of the player's own heroes.
  Seat(*formationData, formation, [](int64_t, int heroId) { return Role().GetHeroData(heroId); });
  CalculaeAttribute(heros, baseProps, formation.formationItems);
  CalculaeSubAttribute(heros, baseProps, formation.assistFormationItems);
}

void OtherPlayerData::CalculaeAttribute(const HeroRecords& heros, const BaseProps& baseProps,
                                        const std::vector<msg::Ref<msg::FormationItem>>& items) {
  if (formationData) Replace(formationData->battleHeros, items, heros, baseProps);
}

void OtherPlayerData::CalculaeSubAttribute(const HeroRecords& heros, const BaseProps& baseProps,
                                           const std::vector<msg::Ref<msg::AssistFormationItem>>& items) {
  if (formationData) Replace(formationData->subBattleHeros, items, heros, baseProps);
}

msg::Ref<msg::Hero> OtherPlayerData::GetHero(const msg::FormationItem& item, const HeroRecords& heros) {
  return RecordOf(item, heros);
}

msg::Ref<msg::Hero> OtherPlayerData::GetSubHero(const msg::AssistFormationItem& item, const HeroRecords& heros) {
  return RecordOf(item, heros);
}

std::vector<BattleSlot> OtherPlayerData::GetAllBattleHeros() const {
  if (!formationData) return {};
  return All(formationData->battleHeros, [](const BattleHeroData& slot) { return slot.battleHero != nullptr; });
}
