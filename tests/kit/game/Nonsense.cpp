/*
 * Makes random messages whose ids mostly exist. The constructor gathers ids from the tables and
 * the logged-in player, sorted by the ends of field names, and the filler asks for them field by
 * field. Tables must be loaded and the player logged in before an object is made.
 */
#include "kit/game/Nonsense.h"

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "network/transport/SocketTool.h"
#include "protocol/PBConvert.h"
#include "tables/TableBagConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableHero.h"
#include "tables/TableItem.h"
#include "tables/TableShip.h"
#include "tables/TableSkill.h"

namespace {
using Ids = std::vector<int64_t>;

template <class Row>
Ids IdsOf(const DaoBase<Row>& table, int Row::* column) {
  Ids values;
  for (const Row* row : table) values.push_back(row->*column);
  return values;
}

Ids NumbersOfTables() {
  std::set<int64_t> numbers;
  for (const auto& file : std::filesystem::directory_iterator("content/tables")) {
    std::ifstream words(file.path());
    // A word that does not begin with a number counts as 0, and the set keeps each number once.
    for (std::string word; words >> word;) numbers.insert(std::atoll(word.c_str()));
  }
  return {numbers.begin(), numbers.end()};
}
}

// A field gets the ids that the end of its name speaks of; any other id is a number of the client's own tables.
Nonsense::Nonsense(uint32_t seed) : filler(seed, Filler::Like::Hostile) {
  using enum msg::ItemBaseType;
  static const Ids numbers = NumbersOfTables();
  Ids guids{1}, items = IdsOf(tableItemDao, &TableItem::itemId);
  for (const auto& hero : Role().GetAllHaveHerosDatas()) guids.push_back(hero->heroGuid);
  // Every equipment id goes in three times, so that it is drawn more often than a plain item.
  for (const TableEquipment* row : tableEquipmentDao) items.insert(items.end(), 3, row->equipId);
  // The first matching end wins, so `heroid` must stand before `id`: `heroId` gets hero ids,
  // `taskId` any table number. The empty end matches every name and stays last; thanks to it the
  // search below cannot fail, and `count` gets no ids.
  ids = {{"guid", guids},
         {"playerid", {Me().playerId}},
         {"heroid", IdsOf(tableHeroDao, &TableHero::heroId)},
         {"shipid", IdsOf(tableShipDao, &TableShip::shipId)},
         {"skill.id", IdsOf(tableSkillDao, &TableSkill::skillId)},
         {"itemid", items},
         {"itembase.id", items},
         {"id", numbers},
         {"bagtype", IdsOf(tableBagConfigDao, &TableBagConfig::bagType)},
         {"itemtype", {ITEM, EQUIPMENT, EQUIPMENT_STATIC}},
         {"itembase.type", {ITEM, EQUIPMENT, HERO, SHIP, COIN2, COIN3}},
         {"", {}}};
  filler.known = [this](std::string_view field) -> std::span<const int64_t> {
    const std::string name = text::Lower(field);
    return std::ranges::find_if(ids, [&](const auto& entry) { return name.ends_with(entry.first); })->second;
  };
}

Message Nonsense::Make(const MessageClass& type) {
  // Nests less deeply with each try until the encoded message takes under an eighth of the
  // socket's buffer.
  for (filler.depth = 4;; --filler.depth) {
    const Message message = filler.Make(type);
    if (PBConvert::toBytes(message).size() < SocketTool::BufferSize / 8) return message;
  }
}
