/*
 * Sells draws of equipment for tokens at three grades, and puts the tokens themselves on sale in
 * the shared Shop. The grades, prices and previews are worked out once at the start and sent as a
 * fixed reply. A draw takes the tokens, picks pieces with the kept counter, and both lists and
 * gives them.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Shop.h"
#include "protocol/equipment_draws.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"

namespace sample::lucky_draw {
constexpr int token = 214021, tokensForSale = 9020, diamonds = 5;

static std::vector<int> PiecesOf(int grade) {
  std::vector<int> pieces;
  // Grades overlap: 60 also holds what 20 and 40 offer.
  for (const TableEquipment* row : tableEquipmentDao)
    if (row->useLevel <= grade) pieces.push_back(row->equipId);
  return pieces;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& drawn = server.Keep("equipment drawn", 0);
  msg::SCExtractEquipGetInfo info;
  // A draw costs grade / 20 tokens: 1, 2 and 3. The handler below charges by the same sum, so the
  // two must change together.
  for (const int grade : {20, 40, 60}) {
    info.configs.push_back(msg::ExtractEquipConfig{.grade = grade,
                                                   .costItem = Item(token, grade / 20),
                                                   .itemGoodIndex = tokensForSale,
                                                   .itemPrice = Money(msg::ItemBaseType::DIAMOND, diamonds),
                                                   .previews = PiecesOf(grade)});
  }
  server.Shared<Shop>().goods[tokensForSale] = {Money(msg::ItemBaseType::DIAMOND, diamonds), Item(token)};
  server.Shared<Shop>().goods[TableConfig::limitBuyEquipGoodIndex] = {
      Money(msg::ItemBaseType::DIAMOND, TableConfig::limitBuyEquipGoodPrice),
      Item(CommonMethod::ParseItemBaseOne(TableConfig::limitBuyEquipCost).id)};
  server.Reply(info);
  server.Answer([&](const msg::CSExtractEquip& asked) {
    me.Take(Item(token, asked.grade / 20 * asked.times));
    msg::SCExtractEquip result{.grade = asked.grade, .times = asked.times};
    const auto pieces = PiecesOf(asked.grade);
    if (pieces.empty()) throw Refusal{"Nothing is left to draw."};
    for (int i = 0; i < std::min(asked.times, 10); ++i) {
      // The counter goes on across draws, grades and sessions, in steps of five. With 12 pieces
      // and a count from 0, the places are 0, 5, 10, 3, 8 and so on.
      const int piece = pieces[static_cast<size_t>(drawn++ * 5) % pieces.size()];
      result.rewards.push_back(Stack(piece, 1, 0));
      me.Give(Item(piece, 1));
    }
    return result;
  });
}};
}
