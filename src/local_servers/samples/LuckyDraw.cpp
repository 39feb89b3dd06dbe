#include "data/common/ItemStrings.h"
#include "local_servers/SampleReplies.h"
#include "protocol/equipment_draws.h"
#include "protocol/shop.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"

namespace sample::lucky_draw {
constexpr int token = 214021, firstGood = 9020;

static std::vector<int> PiecesOf(int grade) {
  std::vector<int> pieces;
  for (const TableEquipment* row : tableEquipmentDao)
    if (row->useLevel <= grade) pieces.push_back(row->equipId);
  return pieces;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& drawn = server.Keep(0);
  msg::SCExtractEquipGetInfo info;
  for (const int grade : {20, 40, 60}) {
    info.configs.push_back(msg::ExtractEquipConfig{.grade = grade,
                                                   .costItem = Item(token, grade / 20),
                                                   .itemGoodIndex = firstGood + grade,
                                                   .itemPrice = Money(msg::ItemBaseType::DIAMOND, grade / 4),
                                                   .previews = PiecesOf(grade)});
  }
  server.Reply(info);
  server.Answer([&](const msg::CSExtractEquip& asked) {
    me.Take(Item(token, asked.grade / 20 * asked.times));
    msg::SCExtractEquip result{.grade = asked.grade, .times = asked.times};
    const auto pieces = PiecesOf(asked.grade);
    for (int i = 0; i < std::min(asked.times, 10); ++i) {
      const int piece = pieces[static_cast<size_t>(drawn++ * 5) % pieces.size()];
      result.rewards.push_back(Stack(piece, 1, 0));
      me.Give(Item(piece, 1));
    }
    return result;
  });
  server.Answer([&](const msg::CSBuyItem& asked) {
    const int grade = asked.goodIndex - firstGood;
    const bool isOfLimitedDraw = asked.goodIndex == TableConfig::limitBuyEquipGoodIndex;
    if (asked.quantity < 1 || asked.quantity > 1000 || ((grade < 20 || grade > 60) && !isOfLimitedDraw))
      throw Refusal{"That is not for sale."};
    const int price = isOfLimitedDraw ? TableConfig::limitBuyEquipGoodPrice : grade / 4;
    me.Take(Money(msg::ItemBaseType::DIAMOND, price * asked.quantity));
    const auto limitedToken = CommonMethod::ParseItemBaseOne(TableConfig::limitBuyEquipCost).id;
    me.Give(Item(isOfLimitedDraw ? limitedToken : token, asked.quantity));
    return msg::SCBuyItem{asked.playerId, asked.goodIndex, asked.quantity, 1};
  });
}};
}
