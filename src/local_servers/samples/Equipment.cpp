#include "protocol/equipment.h"
#include "base/Cells.h"
#include "base/Find.h"
#include "features/equipment/upgrade/EquipUpgradeUtility.h"
#include "local_servers/SampleReplies.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableEquipLevelUpdate.h"
#include "tables/TableEquipment.h"

namespace sample::equipment {
using msg::BagType::CUSTOM_EQUIP_BAG;
using Piece = msg::Ref<msg::Item>;

static int PositionOf(const msg::Item& piece) {
  return FieldOr(tableEquipmentDao.GetById(piece.itemId), &TableEquipment::equipPosition, 0);
}

static void TakeOff(Player& me, msg::Hero& hero, const std::function<bool(const Piece&)>& isMeant) {
  std::erase_if(hero.equips, [&](const Piece& piece) {
    if (!isMeant(piece)) return false;
    me.FreePlaceIn(CUSTOM_EQUIP_BAG) = piece;
    return true;
  });
}

static void PutOn(Player& me, msg::Hero& hero, Piece& place) {
  const Piece piece = std::exchange(place, nullptr);
  TakeOff(me, hero, [&](const Piece& worn) { return PositionOf(*worn) == PositionOf(*piece); });
  piece->bind = true;
  hero.equips.push_back(piece);
}

static void Tell(Player& me, const msg::Hero& hero) {
  me.SyncBag(CUSTOM_EQUIP_BAG);
  me.Sync(hero);
}

static Piece& InBag(Player& me, int64_t guid) {
  for (Piece& piece : me.bags[CUSTOM_EQUIP_BAG])
    if (piece && piece->itemGuid == guid) return piece;
  throw Refusal{"This does not lie in your bag."};
}

// By one step, as far as the player's level and purse allow.
static bool Raise(Player& me, msg::Item& piece) {
  const auto* step = piece.equip ? Find(tableEquipLevelUpdateDao,
                                        [&](const TableEquipLevelUpdate& row) {
                                          return row.updateType == 1 && row.level > piece.equip->equipLevel;
                                        })
                                 : nullptr;
  if (!step || step->level > me.info.level) return false;
  const int kind = PositionOf(piece);
  const auto price = CommonMethod::ParseItemBase(EquipUpgradeUtility::GetCost(step, kind));
  if (!me.CanPay(price)) return false;
  me.Take(price);
  piece.equip->equipLevel = step->level;
  for (const auto& [property, value] : Cells<int, double>(EquipUpgradeUtility::GetAttribute(*step, kind))) {
    if (const auto prop = Find(piece.equip->mainProps, &msg::PropValue::propId, property)) prop->propValue += value;
  }
  return true;
}

static void ServeWear(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSEquip& asked) {
    auto& hero = me.HeroOf(asked.heroGuid);
    PutOn(me, hero, InBag(me, asked.equipmentGuid));
    Tell(me, hero);
    return msg::SCEquip{hero.guid, hero.equips};
  });
  server.Answer([&](const msg::CSUnEquip& asked) {
    auto& hero = me.HeroOf(asked.heroGuid);
    TakeOff(me, hero, [&](const Piece& worn) { return worn->itemGuid == asked.equipmentGuid; });
    Tell(me, hero);
    return msg::SCUnEquip{hero.guid, hero.equips};
  });
  server.Answer([&](const msg::CSOneKeyEquip& asked) {
    auto& hero = me.HeroOf(asked.heroGuid);
    for (const int position : {1, 2, 3, 4}) {
      const auto worth = [&](const Piece& piece) {
        const bool fits = piece && PositionOf(*piece) == position && piece->equip && piece->equip->identify == 1;
        return fits && piece->equip->equipLevel <= hero.level ? piece->equip->score : -1;
      };
      const auto worn = Find(hero.equips, [&](const msg::Item& piece) { return PositionOf(piece) == position; });
      const auto best = std::ranges::max_element(me.bags[CUSTOM_EQUIP_BAG], {}, worth);
      if (best != me.bags[CUSTOM_EQUIP_BAG].end() && worth(*best) > worth(worn)) PutOn(me, hero, *best);
    }
    Tell(me, hero);
    return msg::SCOneKeyEquip{hero.guid, hero.equips};
  });
  server.Answer([&](const msg::CSOneKeyOffEquip& asked) {
    auto& hero = me.HeroOf(asked.heroGuid);
    TakeOff(me, hero, [](const Piece&) { return true; });
    Tell(me, hero);
    return msg::SCOneKeyOffEquip{hero.guid};
  });
}

static void ServeUpgrades(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSIdentifyEquipment& asked) {
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    if (piece.equip) piece.equip->identify = 1;
    me.SyncBag(CUSTOM_EQUIP_BAG);
    return msg::SCIdentifyEquipment{piece};
  });
  server.Answer([&](const msg::CSEquipmentUpdate& asked) {
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    if (!Raise(me, piece)) throw Refusal{"It cannot rise any further now."};
    me.Sync(piece);
    return msg::SCEquipmentUpdate{piece};
  });
  server.Answer([&](const msg::CSEquipmentUpdateOneKey& asked) {
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    if (!Raise(me, piece)) throw Refusal{"It cannot rise any further now."};
    while (Raise(me, piece)) {
    }
    me.Sync(piece);
    return msg::SCEquipmentUpdateOneKey{piece};
  });
  server.Answer([&](const msg::CSDoEquipmentUpgrade& asked) {
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    if (!piece.equip) throw Refusal{"This is no equipment."};
    const auto steps = TableEquipmentBlo::GetEquipUpgradeListByEquipId(piece.itemId);
    const auto* step = At(steps, piece.equip->upgradeLevel - 1);
    if (!step || !At(steps, piece.equip->upgradeLevel)) throw Refusal{"It cannot rise any further."};
    me.Take(CommonMethod::ParseItemBase(fmt::format("{};{}", step->costItem, step->coinCost)));
    ++piece.equip->upgradeLevel;
    me.Sync(piece);
    return msg::SCDoEquipmentUpgrade{piece};
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeWear(server);
  ServeUpgrades(server);
}};
}
