/*
 * Sells draws of equipment and breaks equipment up into titanium. Each draw raises a progress that
 * opens four boxes at set steps, and an open box can be taken once. Breaking up has two separate
 * daily allowances, one for ordinary and one for limited equipment, though both work on the same
 * bag. The handlers share the kept Draw and Breaking objects by reference.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "protocol/equipment_draws.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableLimitBuyEquip.h"

namespace sample::limited_draw {
using msg::BagType::CUSTOM_EQUIP_BAG;
using enum msg::LimitBuyEquipState;

struct Draw {
  int progress = 0, drawn = 0;
  std::vector<msg::Ref<msg::LimitBuyEquipInfo>> boxes;

  explicit Draw(int before) {
    // The position in this list decides which step of limitBuyEquipProgress opens a box. The boxes
    // must be there before Raise(), which would otherwise find none to open.
    for (const int id : {420003, 430003, 440003, 410003}) boxes.push_back(msg::LimitBuyEquipInfo{id, CAN_NOT_REWARD});
    Raise(before);
  }
  auto Saved() { return std::tie(progress, drawn, boxes); }
  void Raise(int times) {
    progress += times;
    const auto& steps = TableConfig::limitBuyEquipProgress;
    // Boxes without a step stay shut. Only a box that is still shut changes, so one already taken
    // is not opened again by further draws.
    for (size_t i = 0; i < std::min(boxes.size(), steps.size()); ++i)
      if (boxes[i]->state == CAN_NOT_REWARD && progress >= steps[i]) boxes[i]->state = CAN_REWARD;
  }
};

// A day's pieces to break up, for each of the two draws.
struct Breaking {
  static constexpr int most = 20;
  int left = most;

  Things BreakUp(Player& me, const std::vector<int64_t>& guids) {
    // The whole request is refused before anything is broken. cmp_greater compares the unsigned
    // size with the signed left by value.
    if (std::cmp_greater(guids.size(), left)) throw Refusal{"That is enough for today."};
    int titanium = 0;
    for (auto& place : me.bags[CUSTOM_EQUIP_BAG]) {
      // Guids that are not in the bag cost nothing, as left falls only for a piece that is found.
      if (!place || std::ranges::count(guids, place->itemGuid) == 0) continue;
      const auto* row = tableEquipmentDao.GetById(place->itemId);
      for (const auto& part : CommonMethod::ParseItemBase(FieldOr(row, &TableEquipment::decomposeGet, "")))
        titanium += part->num;
      // The place stays in the bag, empty. The piece is dropped only now because its row was
      // needed above.
      place = nullptr;
      --left;
    }
    me.SyncBag(CUSTOM_EQUIP_BAG);
    return me.Give(Things{Money(msg::ItemBaseType::TITANIUM_STEEL_COIN, titanium)});
  }
};

static void ServeDraws(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& draw = server.Keep(Draw(Past(server, 96)), ForHours(50));
  server.WhenOver(draw, [] {});
  server.Show([&](const msg::CSLimitBuyEquipInfo&) {
    return msg::SCLimitBuyEquipInfo{draw.progress, {410003, 430003, 440003}, draw.boxes, server.EndOf(draw)};
  });
  server.Answer([&](const msg::CSLimitBuyEquip& asked) {
    if (asked.times < 1 || asked.times > 10) throw Refusal{"That is not possible."};
    auto price = CommonMethod::ParseItemBaseOne(TableConfig::limitBuyEquipCost);
    price.num *= asked.times;
    me.Take(price);
    // Raised before the result is built, so the reply already shows the boxes opened by these
    // draws.
    draw.Raise(asked.times);
    msg::SCLimitBuyEquip result{.progress = draw.progress, .equipInfos = draw.boxes};
    const auto& prizes = tableLimitBuyEquipDao.CacheList();
    if (prizes.empty()) throw Refusal{"Nothing is left to draw."};
    for (int i = 0; i < asked.times; ++i) {
      // Prizes come in a fixed order, seven places apart, and drawn carries it on into the next
      // request. With ten prizes the indexes are 0, 7, 4, 1, 8 and so on.
      const int prize = prizes[static_cast<size_t>(draw.drawn++ * 7) % prizes.size()]->itemId;
      result.rewards.push_back(Stack(prize, 1, 0));
      me.Give(Item(prize));
    }
    return result;
  });
  server.Answer([&](const msg::CSLimitBuyEquipReward& asked) {
    const auto box = Find(draw.boxes, &msg::LimitBuyEquipInfo::itemId, asked.itemId);
    if (!box || box->state != CAN_REWARD) throw Refusal{"Not yet."};
    // Marked before the reply is built, so the boxes in it show this one as taken, and a second
    // request is refused.
    box->state = HAS_REWARD;
    me.Give(Item(asked.itemId));
    return msg::SCLimitBuyEquipReward{Stack(asked.itemId, 1, 0), draw.boxes};
  });
}

static void ServeBreaking(GameServer& server) {
  auto& me = PlayerOf(server);
  // Both allowances have the same type, so each is kept under a name of its own.
  auto& ordinary = server.Keep("equipment broken up", Breaking(), ForToday);
  auto& limited = server.Keep("rare equipment broken up", Breaking(), ForToday);
  server.Show([&](const msg::CSExtractEquipDecomposeInfo&) {
    return msg::SCExtractEquipDecomposeInfo{ordinary.left, ordinary.most};
  });
  server.Show([&](const msg::CSLimitBuyEquipDecomposeInfo&) {
    return msg::SCLimitBuyEquipDecomposeInfo{limited.left, limited.most};
  });
  server.Answer([&](const msg::CSExtractEquipDecompose& asked) {
    // Done before the reply is put together, so that left is the number after breaking.
    auto gained = ordinary.BreakUp(me, asked.guids);
    return msg::SCExtractEquipDecompose{std::move(gained), ordinary.left, ordinary.most};
  });
  server.Answer([&](const msg::CSLimitBuyEquipDecompose& asked) {
    auto gained = limited.BreakUp(me, asked.guids);
    return msg::SCLimitBuyEquipDecompose{std::move(gained), limited.left, limited.most};
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeDraws(server);
  ServeBreaking(server);
}};
}
