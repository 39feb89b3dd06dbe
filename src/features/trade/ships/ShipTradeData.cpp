/*
 * Keeps the player's trade voyages in step with the server and works out what a ship adds to their
 * rewards. Listen registers the handlers: the detail reply rebuilds the list, while later messages
 * change single voyages in it, matched by guid. The handlers then raise one common event, on which
 * listeners read the new state from here. Requests to collect go out only when a finished voyage
 * is there, and their results come back through the same handlers. The reward functions combine
 * the tables of tasks and ships and change nothing stored.
 */
#include "features/trade/ships/ShipTradeData.h"

#include "base/Cells.h"
#include "data/player/PlayerRoleData.h"
#include "data/red_points/RedPointTips.h"
#include "data/ships/ShipData.h"
#include "features/rewards/ShowReceived.h"
#include "features/trade/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using enum msg::TradeState;
using enum msg::ItemBaseType;

static const LoginDataEntry<ShipTradeData> shipTradeDataEntry;

void ShipTradeData::Tell() { EventManager::TriggerEvent(CommonEvent::Update_ShipTrade_Info); }

void ShipTradeData::Listen() {
  // For when nothing is left to collect: puts out the red point, then shows the rewards.
  const auto collected = [](const auto& rewards) {
    ShowRedPoint(msg::RedPointType::SHIP_TRADE_NORMAL_TRADE_CAN_GET_REWARD, false);
    ShowReceived(rewards);
  };
  On([this](const msg::SCGetTradeDetail& reply) {
    RefreshTradeList(reply.tradeList, reply.myTradeList);
    mySticalTrade = MysticalTradeData{reply.tradeId, reply.curProgress};
    toDayDoneNum = reply.todayDoneNume;
    Tell();
  });
  On([this](const msg::SCSyncShipTradeTask& news) {
    // Voyages not in the list are skipped; this message adds none.
    for (const auto& info : news.infos) UpdateNormalTradeInfo(info);
    Tell();
  });
  On([this](const msg::SCSyncInfoVal& news) {
    infoVal = news.value;
    Tell();
  });
  On([this](const msg::SCGoOut& reply) {
    toDayDoneNum = reply.todayDoneNume;
    // The two calls cover both cases: the first changes a voyage already listed, the second adds
    // one that is not.
    UpdateNormalTradeInfo(reply.info);
    Follow(reply.info);
    Tell();
  });
  On([this](const msg::SCRecall& reply) {
    toDayDoneNum = reply.todayDoneNume;
    Tell();
  });
  // Copies collected into the handler, because the local lambda is gone by the time a reply
  // arrives.
  On([=, this](const msg::SCGetRewards& reply) {
    UpdateNormalTradeInfo(reply.info);
    Tell();
    // 0 means that no finished voyage needs the red point any more, so it goes out. Otherwise only
    // the rewards are shown and the point stays lit.
    if (reply.showRedPoint == 0) return collected(reply.rewards);
    ShowReceived(reply.rewards);
  });
  On([=, this](const msg::SCGetAllRewards& reply) {
    for (const auto& info : reply.infos) UpdateNormalTradeInfo(info);
    Tell();
    collected(reply.rewards);
  });
  On([this](const msg::SCGetMysticalTradeInfo& reply) {
    mySticalTrade = MysticalTradeData{reply.tradeId, reply.curProgress};
    Tell();
  });
}

void ShipTradeData::SendGetShipTradeRewards(const msg::TradeInfo& trade) const {
  // In any other state nothing is sent and the player is told nothing.
  if (trade.tradeState == TRADE_FINISH) Ask(msg::CSGetRewards{.tradeGuid = trade.guid, .tradeId = trade.tradeId});
}

void ShipTradeData::SendGetAllRewards() const {
  // Saves a request that could bring nothing; the player gets a tip instead.
  if (!FirstIn(TRADE_FINISH)) return Tip(T("ShipTrade_OnKeyGetTips"));
  Ask(msg::CSGetAllRewards{});
}

// --- the voyages

void ShipTradeData::RefreshTradeList(const std::vector<Trade>& offered, const std::vector<Trade>& own) {
  tradeInfoList.clear();
  // Looks each guid up in the list being built, so a voyage found in both lists is kept once, in
  // the offered version because that list comes first.
  for (const auto* list : {&offered, &own})
    for (const auto& trade : *list)
      if (!GetTradeInfoByGuid(trade->guid)) tradeInfoList.push_back(trade);
}

void ShipTradeData::UpdateNormalTradeInfo(const Trade& changed) {
  // A missing message or an unknown guid changes nothing.
  const auto trade = changed ? GetTradeInfoByGuid(changed->guid) : nullptr;
  if (!trade) return;
  // Writes into the listed voyage and leaves the rest, such as its rewards, as it was. A new field
  // that can change on the way has to be added here.
  trade->shipUid = changed->shipUid;
  trade->tradeState = changed->tradeState;
  trade->startTime = changed->startTime;
  trade->endTime = changed->endTime;
  trade->events = changed->events;
}

void ShipTradeData::Follow(const Trade& trade) {
  if (trade && !GetTradeInfoByGuid(trade->guid)) tradeInfoList.push_back(trade);
}

ShipTradeData::Trade ShipTradeData::GetTradeInfoByGuid(int64_t guid) const {
  return Find(tradeInfoList, &msg::TradeInfo::guid, guid);
}
ShipTradeData::Trade ShipTradeData::GetNormalTradeInfoByShipUid(int64_t shipUid) const {
  // Asks for the state as well, so a voyage that names the ship but is not under way is not
  // returned.
  return Find(tradeInfoList, &msg::TradeInfo::shipUid, shipUid, &msg::TradeInfo::tradeState, int{TRADE_DOING});
}
ShipTradeData::Trade ShipTradeData::FirstIn(msg::TradeState state) const {
  return Find(tradeInfoList, &msg::TradeInfo::tradeState, state);
}
int ShipTradeData::GetFinishedTradeCount() const {
  return static_cast<int>(All(tradeInfoList, &msg::TradeInfo::tradeState, int{TRADE_FINISH}).size());
}

// Looks for the nearest voyage, forwards or backwards, that can be taken, is under way or is the
// default one, going round the ends of the list.
ShipTradeData::Trade ShipTradeData::GetNextTradeInfo(bool prev, int64_t curTradeGuid, int64_t defaultTradeGuid) const {
  const size_t count = tradeInfoList.size();
  if (count == 0) return nullptr;
  const auto found = std::ranges::find(tradeInfoList, curTradeGuid, [](const auto& trade) { return trade->guid; });
  // An unknown guid starts from the first entry, so the search looks at the second one first.
  const size_t start = found == tradeInfoList.end() ? 0 : static_cast<size_t>(found - tradeInfoList.begin());
  for (size_t step = 1; step < count; ++step) {
    // Adding count before subtracting keeps the unsigned index from going below zero. With 5
    // voyages and start 1, going back visits 0, 4, 3, 2 and going forward 2, 3, 4, 0.
    const auto& trade = tradeInfoList[(start + (prev ? count - step : step)) % count];
    if (trade->tradeState == TRADE_CAN_GET || trade->tradeState == TRADE_DOING || trade->guid == defaultTradeGuid)
      return trade;
  }
  // Nothing else fits, so the starting voyage is returned, whatever its state. Only an empty list
  // gives null.
  return tradeInfoList[start];
}

// --- what they bring

int ShipTradeData::GetShipTradeInfValByTradeId(const msg::TradeInfo& trade) {
  const auto ship = Role().GetShipDataByGuid(trade.shipUid);
  const auto* row = tableShipTradeTaskDao.GetById(trade.tradeId);
  // Without the ship or the task row there is nothing to reckon with, so the value is 0.
  if (!ship || !row) return 0;
  const auto reward = Find(CommonMethod::ParseItemBase(row->rewards), &msg::ItemBase::type, INFORMATION_VALUE);
  int value = reward ? int{reward->num} : 0;
  const auto* extra = tableShipTradeRewardAddDao.GetById(ship->shipId);
  // Additions apply in table order, and a percentage works on the value reached so far. From 100,
  // "+20" and then 10% gives 132, the other order 130. A ship without a row adds nothing.
  for (const auto& [kind, more] : Cells<int, int>(extra ? extra->add : "")) {
    if (kind == msg::TradeRewardAddType::INFO_VAL_VALUE) value += more;
    if (kind == msg::TradeRewardAddType::INFO_VAL_PERCENT) value += value * more / 100;
  }
  return value;
}

// Lists only what the ship brings on top; the voyage's own rewards are not included. Percentages
// are taken from the task's preview rewards, the item rate from the voyage's actual ones.
ItemList ShipTradeData::GetAdditionRewards(const msg::TradeInfo& trade, int shipId) {
  const auto* task = tableShipTradeTaskDao.GetById(trade.tradeId);
  const auto* row = tableShipTradeRewardAddDao.GetById(shipId);
  if (!task || !row) return {};
  const ItemList preview = CommonMethod::ParseItemBase(task->previewRewards);
  ItemList more;
  // Adds a percentage of the previewed item of that type, or nothing if the preview has none.
  const auto share = [&](int type, int percent) {
    if (const auto item = Find(preview, &msg::ItemBase::type, type)) {
      more.push_back(*item);
      // Widened because 50,000,000 * 50 overflows an int, although the result of 25,000,000 fits.
      more.back()->num = static_cast<int>(int64_t{item->num} * percent / 100);
    }
  };
  for (const auto& [kind, value] : Cells<int, int>(row->add)) {
    using enum msg::TradeRewardAddType;
    if (kind == COIN_PERCENT) share(COIN3, value);
    if (kind == COIN_VALUE) more.push_back(msg::ItemBase{.type = COIN3, .num = value});
    if (kind == INFO_VAL_PERCENT) share(INFORMATION_VALUE, value);
    if (kind == INFO_VAL_VALUE) more.push_back(msg::ItemBase{.type = INFORMATION_VALUE, .num = value});
    if (kind != ITEM_RATE) continue;
    // Each reward is copied and multiplied by the rate, so 3 pieces at a rate of 2 add 6 more. The
    // product is held within int range before the cast.
    for (const auto& reward : trade.rewards) {
      constexpr int64_t most = std::numeric_limits<int>::max();
      more.push_back(*reward);
      more.back()->num = static_cast<int>(std::clamp(int64_t{reward->num} * value, -most, most));
    }
  }
  // These fixed items come with the ship whatever kinds of addition it has.
  for (const auto& item : CommonMethod::ParseItemBase(row->itemRewards)) more.push_back(item);
  return more;
}

// Counts from 0, unlike ColourOf; a quality outside the table gets the first icon.
std::string_view ShipTradeData::GetItemIconNameByQuality(int quality) {
  constexpr std::string_view icons[] = {"maoyi_icon_lv", "maoyi_icon_lan", "maoyi_icon_zi", "maoyi_icon_cheng"};
  const auto* icon = At(icons, quality);
  return icon ? *icon : icons[0];
}

// Quality 2 gives the first colour and 5 the last; anything outside falls back to red.
static std::string_view ColourOf(int quality) {
  constexpr std::string_view colours[] = {"#a0f187", "#58aee3", "#f4cdff", "#febd20"};  // from 2 on
  const auto* colour = At(colours, quality - 2);
  return colour ? *colour : "red";
}

std::string ShipTradeData::GetTradeShipAddtionQualityText(int shipId) {
  const auto* row = tableShipTradeRewardAddDao.GetById(shipId);
  if (!row) return "";
  std::vector<std::string> parts;
  const auto add = [&](int quality, const std::string& words) {
    parts.push_back(fmt::format("<color={}>{}</color>", ColourOf(quality), words));
  };
  const auto qualities = Numbers(row->addQuality);
  const auto additions = Cells<int, int>(row->add);
  // Qualities and additions are paired by position, so lists of different length give no text at
  // all; the loop below would otherwise read past the end of qualities.
  if (!additions.empty() && qualities.size() != additions.size()) return "";
  for (size_t i = 0; i < additions.size(); ++i) {
    const auto [kind, value] = additions[i];
    const bool isPercent =
        kind == msg::TradeRewardAddType::COIN_PERCENT || kind == msg::TradeRewardAddType::INFO_VAL_PERCENT;
    const bool isItem = kind == msg::TradeRewardAddType::ITEM_RATE;
    // The kind number picks the text. A percentage of 15 appends "+15%", a flat value "+15", and
    // an item rate shows no number.
    add(qualities[i], T("ShipTradeRewardAddition" + std::to_string(kind)) +
                          (isItem ? "" : fmt::format("+{}{}", value, isPercent ? "%" : "")));
  }
  // Fixed items stand outside the paired lists and carry a quality of their own.
  if (!row->itemRewards.empty()) add(row->itemQuality, T("ShipTradeRewardAddition6"));
  // A ship with a row but no additions reads "None_Item", while one without a row gives an empty
  // string above.
  return parts.empty() ? T("None_Item") : fmt::format("{}", fmt::join(parts, " "));
}

// costTime holds for a speed of 50, and time falls as speed rises: 3,600 becomes 1,800 at speed
// 100. An unknown task or a speed of 0 or less gives 0, which also avoids dividing by zero.
int64_t ship_trade::VoyageTimeOf(const msg::TradeInfo& trade, int speed) {
  constexpr int usualSpeed = 50;
  const auto* row = tableShipTradeTaskDao.GetById(trade.tradeId);
  return row && speed > 0 ? row->costTime * usualSpeed / speed : 0;
}
