/*
 * Turns an ItemBaseType into what pages show of a currency. Names, descriptions and the sprites of
 * currency bars and red packets come from the currency's TableCionInfo row by way of RowOf, which
 * logs a missing row and returns null, so that callers just pick a column or an empty result.
 * Sprites for recruiting costs and for use within a text come from fixed maps in the code instead.
 */
#include "data/common/Currencies.h"

#include "base/Log.h"
#include "protocol/Enumerations.h"
#include "tables/TableCionInfo.h"
#include "tables/TableTextBlo.h"

using enum msg::ItemBaseType;

namespace {
constexpr std::string_view noCoin = "coininfotable 不存在 itembasetype ：{0} ", noText = "CoinInfo 表不存在：{0}";

template <class... A>
const TableCionInfo* RowOf(int id, std::string_view complaint, const A&... about) {
  const TableCionInfo* row = tableCionInfoDao.GetById(id);
  // The finished message goes in as an argument of "{}", so braces inside it are not read as
  // placeholders a second time.
  if (!row) Log::Error("{}", text::Format(complaint, about...));
  return row;
}
msg::ItemBaseType Named(int type) { return static_cast<msg::ItemBaseType>(type); }

// Taking the column as a pointer to member lets the red packet getters share one lookup and one
// fallback.
std::string_view RedPacket(int type, std::string_view TableCionInfo::* column) {
  const auto* row = RowOf(type, noCoin, Named(type));
  return row ? row->*column : "";
}
}

std::string CommonMethod::GetCoinName(int type) {
  const auto* row = RowOf(type, noCoin, Named(type));
  // A row without a name is logged but still goes on to T. A missing row was logged by RowOf
  // already and must not be dereferenced here.
  if (row && row->nameIndex.empty()) {
    Log::Error("{}", text::Format("coininfotable : itembasetype {0} ,缺少 nameindex  ", Named(type)));
  }
  return row ? T(row->nameIndex) : "";
}
std::string CommonMethod::GetCoinStrByType(int type) {
  const auto* row = RowOf(type, noText, Named(type));
  return row ? T(row->nameIndex) : "";
}
std::string CommonMethod::GetCoinStrDescByType(int type) {
  const auto* row = RowOf(type, noText, Named(type));
  return row ? T(row->coinDesc) : "";
}
// The key is built from the number alone: type 3 asks for "itemBaseCoinType3" whether or not the
// table has a row for it.
std::string CommonMethod::GetCurrencyNameByType(int type) { return T(fmt::format("itemBaseCoinType{}", type)); }

std::string_view CommonMethod::GetCoinIcon(int type) {
  const auto* row = RowOf(type, "coinInfoTable 不存在 itembasetype 为 {0} 的数据", type);
  return row ? row->coinIcon : "";
}
std::string_view CommonMethod::GetCoinUIIcon(int type, int itemId) {
  // An item that serves as money has its row under its item id. For other types itemId does no
  // more than appear in the log.
  const auto* row = RowOf(type == ITEM ? itemId : type, "TableCoinInfoTable 不存在 itembasetype 为 {0} - {1}的数据",
                          Named(type), itemId);
  return row ? row->coinUIIcon : "";
}

std::string_view CommonMethod::GetRedPacketCoinIcon(int type) {
  return RedPacket(type, &TableCionInfo::redPacketUIIcon);
}
std::string_view CommonMethod::GetRedPacketCoinDeitalBg(int type) {
  return RedPacket(type, &TableCionInfo::detialImage);
}
std::string_view CommonMethod::GetRedPacketCoinBg(int type) { return RedPacket(type, &TableCionInfo::packetBg); }
std::string_view CommonMethod::GetRedPacketCoinTitle(int type) {
  return RedPacket(type, &TableCionInfo::titleImageName);
}

std::string CommonMethod::GetMoneyIconSprite(int id, int type) {
  static const std::map<int, int> items = {{222011, 17}};
  static const std::map<int, int> coins = {{DIAMOND, 3}, {COIN1, 1}, {COIN3, 2}, {FRAGMENT_COLLECT_COLOUR, 16}};
  // A nonzero id decides alone and type is then ignored: id 222011 gives "<sprite=17>", id 0 with
  // DIAMOND gives "<sprite=3>". What the chosen map lacks gets sprite 0.
  const auto& glyphs = id == 0 ? coins : items;
  const auto glyph = glyphs.find(id == 0 ? type : id);
  return fmt::format("<sprite={}>", glyph == glyphs.end() ? 0 : glyph->second);
}

std::string_view CommonMethod::GetItemIconName(int itemBaseType, int recruitType) {
  using enum msg::RecruitType;
  static const std::map<int, std::string_view> coins = {{DIAMOND, "UI_icon_zuanshi"}, {FREE_DIAMOND, "UI_icon_zuanshi"},
                                                        {COIN1, "UI_icon_bangzuan"},  {COIN2, "UI_icon_beili"},
                                                        {COIN3, "UI_icon_jinkuai"},   {ITEM, "UI_icon_zhaomujuan"}};
  static const std::map<int, std::string_view> tickets = {{ADVANCED, "UI_icon_gaojizhaomujuan"},
                                                          {SPECIALRECRUIT, "UI_icon_gaojizhaomujuan"},
                                                          {OPTIONALRECRUIT, "UI_icon_gaojizhaomujuan"},
                                                          {SUPERIORRECRUIT, "item_4011"},
                                                          {PROMOTERECRUIT, "UI_item_xianshi"}};
  // Recruit types matter for ITEM alone. SUPERIORRECRUIT gives "item_4011", while one that the map
  // lacks falls through to the general "UI_icon_zhaomujuan".
  if (const auto ticket = tickets.find(recruitType); itemBaseType == ITEM && ticket != tickets.end()) {
    return ticket->second;
  }
  const auto coin = coins.find(itemBaseType);
  return coin == coins.end() ? "" : coin->second;
}

std::string CommonMethod::ParseCoinNumber(int64_t number) {
  // The division drops the rest: 9,999 is written in full, 12,999 puts 12 into the text.
  return number < 10000 ? text::Of(number) : T("Coin_font_w", number / 1000);
}

std::string CommonMethod::GetNumberStyle(int64_t have, int64_t need) {
  return text::Format(
      have < need ? "<color='#ffa68e'>{0}</color><color='#FFFFFF'>/{1}</color>" : "<color='#FFFFFF'>{0}/{1}</color>",
      ParseCoinNumber(have), need);
}
