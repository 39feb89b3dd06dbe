/*
 * Runs a voyage that earns coins and planks while the player is away and moves on from tollgate to
 * tollgate by fights. The handlers share one Voyage, which the server keeps. Fleets are mustered
 * when the client first asks for information or formations, and Explore then sums up their power
 * or sends them into a fight. Passing a tollgate leads to SailOn, which may enter a new chapter.
 * Wages still come from the chapter in earnsIn, and the way stays closed until the player has
 * begun to earn in the new one.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Ships.h"
#include "local_servers/state/Shop.h"
#include "protocol/equipment.h"
#include "protocol/kra.h"
#include "queries/KraPlaceHangUpBlo.h"
#include "tables/TableConfig.h"

namespace sample::idle_sailing {
using enum msg::ItemBaseType;
using enum msg::CommonFormationType;
using enum msg::KraPlaceTollgateStateEnum;

constexpr int mostSeconds = 12 * 3600, quickHours = 2, quickUses = 3;

struct Voyage {
  int chapter = 1, tollgate = 101, earnsIn = 1;
  bool isAtTheEnd = false;
  int64_t earnsSince = Now();
  int quickLeft = quickUses;
  Things collected{};                                          // on the way to the next fight
  std::map<int, msg::Ref<msg::CommonFormationData>> fleets{};  // as they were saved
  int towardsPlank = 0;                                        // seconds
};

static int Earned(const Voyage& voyage) {
  // A start that lies ahead of the clock counts as 0 seconds, and anything beyond twelve hours as
  // 43,200.
  return static_cast<int>(std::clamp<int64_t>((Now() - voyage.earnsSince) / 1000, 0, mostSeconds));
}

// A plank for each hour, however often the player comes for them.
static Things Wages(Voyage& voyage, int seconds) {
  constexpr int hour = 3600, plank = 211002;
  // Seconds short of a full hour are carried over in towardsPlank. In chapter 2, 5400 seconds pay
  // 3601 coins and one plank and leave 1800 seconds; another 1800 then bring the next plank.
  voyage.towardsPlank += seconds;
  Things wages{Money(COIN2, 1200 * voyage.earnsIn * seconds / hour + 1)};
  if (const int planks = voyage.towardsPlank / hour; planks > 0) wages.push_back(Item(plank, planks));
  voyage.towardsPlank %= hour;
  return wages;
}

// Adds what the client shows but the saved fleet lacks: ship values and total power. A guid of 0
// is an empty berth and is skipped. Levels count one higher, so a ship of level 0 still brings 500
// and one of level 3 brings 2000.
static msg::KraPlaceFormationData Counted(Player& me, const msg::CommonFormationData& fleet) {
  msg::KraPlaceFormationData told{fleet};
  int64_t power = 0;
  if (fleet.playerFormation) {
    for (const auto& item : fleet.playerFormation->formationItems) power += me.PowerOf(me.HeroOf(item->heroGuid));
  }
  for (const int64_t guid : {int64_t{fleet.shipGuid}, int64_t{fleet.shipGuid1}}) {
    if (guid == 0) continue;
    const int level = ShipOf(me, guid).level + 1;
    power += 500 * level;
    told.shipDatas.push_back(
        msg::KraPlaceShipData{.shipGuid = guid,
                              .propValues = {msg::PropValue{1, 15. * level}, msg::PropValue{2, 120. * level}},
                              .propPercentValues = {msg::PropValue{3, 2. * level}}});
  }
  told.fightPower = power;
  return told;
}

// Every fleet as it was saved; the player begins with the first.
static msg::SCKraPlaceGetFormation Fleets(Player& me, const Voyage& voyage) {
  msg::SCKraPlaceGetFormation told;
  for (const auto& [type, fleet] : voyage.fleets) told.formationDatas.push_back(Counted(me, *fleet));
  return told;
}

static void Muster(Player& me, Voyage& voyage) {
  if (!voyage.fleets.empty()) return;
  msg::CommonFormationData first{.formationType = KRA_PLACE_FORMATION_1, .playerFormation = Formation(me.heroes)};
  if (!me.ships.empty()) first.shipGuid = me.ships[0]->guid;
  if (me.ships.size() > 1) first.shipGuid1 = me.ships[1]->guid;
  voyage.fleets[KRA_PLACE_FORMATION_1] = first;
}

// Tries the next tollgate, then the next chapter, then calls it the end. Chapter 2 begins at
// tollgate 201. earnsIn is left alone, which is why Explore refuses after a change of chapter
// until CSKraPlaceBeginBot has brought it up to date.
static void SailOn(Voyage& voyage) {
  const auto* tollgate = KraPlaceHangUpBlo::GetTableKraPlaceTollgateById(voyage.tollgate);
  const auto* chapter = KraPlaceHangUpBlo::GetTableKraPlaceChapterById(voyage.chapter);
  if (!tollgate || !chapter) throw Refusal{"Nobody knows these waters."};
  if (tollgate->nextTollgateId > 0) {
    voyage.tollgate = tollgate->nextTollgateId;
  } else if (chapter->nextChapterId > 0) {
    voyage.chapter = chapter->nextChapterId;
    voyage.tollgate = voyage.chapter * 100 + 1;
  } else {
    voyage.isAtTheEnd = true;
  }
}

// One fleet after the other.
static Side Crews(GameServer& server, const Voyage& voyage) {
  Side side{PlayerOf(server).info.playerId, PlayerOf(server).info.nickName};
  for (const auto& [type, fleet] : voyage.fleets) {
    // A saved fleet without heroes is passed over, so it makes no empty wave. The others fight in
    // the order of their formation types, as the map sorts them.
    if (!fleet->playerFormation || fleet->playerFormation->formationItems.empty()) continue;
    side.waves.push_back(SideOf(server, fleet->playerFormation->formationItems).waves[0]);
  }
  if (side.waves.empty()) throw Refusal{"Nobody is there to fight"};
  return side;
}

static Side Guards(const Voyage& voyage) {
  // The last number follows the place within the chapter: 12 for tollgate 202, and back to 11 for
  // 301.
  return BandOf(Waters::AmberSea, voyage.tollgate, 10 + voyage.tollgate % 100);
}

static void Fight(GameServer& server, Voyage& voyage) {
  const auto ended = [&server, &voyage](const Referee& fight) {
    // SailOn changes voyage.tollgate, so the number is noted first for the rewards and the
    // message. What was collected is handed out after a defeat too.
    const int tollgate = voyage.tollgate;
    Things loot = std::exchange(voyage.collected, {});  // which earlier versions kept for the next fight
    if (fight.Winner() == 0) {
      std::ranges::copy(Rewards(tollgate, 3), std::back_inserter(loot));
      SailOn(voyage);
    }
    server.Push(msg::SCKraPlaceBattleSettle{PlayerOf(server).Give(loot), tollgate, fight.Winner() == 0});
  };
  StartFight(
      server,
      {.foes = Guards(voyage), .ended = ended, .own = Crews(server, voyage), .roomType = msg::RoomType::KRAHangUp});
}

// There are three ways out: a sure player fights at once, fleets strong enough pass without a
// fight, and otherwise the client gets both sides to show and can ask again with confirm set. With
// an easyFightPower of 50,000, two fleets of 30,000 and 20,000 just pass.
static msg::SCKraPlaceStartBattle Explore(GameServer& server, Voyage& voyage, bool isSure) {
  auto& me = PlayerOf(server);
  const auto* tollgate = KraPlaceHangUpBlo::GetTableKraPlaceTollgateById(voyage.tollgate);
  if (voyage.isAtTheEnd || !tollgate || voyage.earnsIn != voyage.chapter) throw Refusal{"The way is closed."};
  if (isSure) {
    Fight(server, voyage);
    return {.confirm = true};
  }
  int64_t power = 0;
  for (const auto& fleet : Fleets(me, voyage).formationDatas) power += fleet->fightPower;
  if (power >= tollgate->easyFightPower) {
    // Rewards go by the tollgate just passed, so they are worked out before SailOn moves the
    // voyage.
    const auto found = me.Give(Rewards(voyage.tollgate, 1));
    SailOn(voyage);
    return {.easyPass = true, .awards = found};
  }
  const auto own = me.Display();
  const std::string leader = fmt::format("hero_{}", Guards(voyage).waves[0][0].heroId);
  return {.displayInfos = {msg::KraPlaceBattleDisplayInfo{own.nickName, own.icon, power},
                           msg::KraPlaceBattleDisplayInfo{" guards", leader, tollgate->easyFightPower}}};
}

// The price rises with the uses already made: 0 with three left, then 20, then 40. One ticket
// stands in for the diamonds, but not while the use is free.
static msg::KraPlaceQuickBotInfo Quick(const Voyage& voyage, const Player& me) {
  const int price = 20 * (quickUses - voyage.quickLeft);
  const msg::ItemBase ticket = Item(511510);
  const bool takesTicket = price > 0 && me.Count(ticket) > 0;
  return {takesTicket ? ticket : Money(DIAMOND, price), voyage.quickLeft, quickUses, quickHours};
}

static void StockShops(GameServer& server) {
  auto& goods = server.Shared<Shop>().goods;
  const auto sell = [&](int good, int shopType, int price, const msg::ItemBase& thing) {
    constexpr int aDay = 2;  // as many as the harbour has
    goods[good] = {.price = Money(COIN2, price), .thing = thing, .shopType = shopType, .pageId = 1, .limit = aDay};
  };
  for (int i = 0; i < 4; ++i) {
    sell(9701 + i, msg::ShopType::SEA_AREA_SHOP1, 300 * (i + 1), *Rewards(i, 3)[2]);
    sell(9711 + i, msg::ShopType::SEA_AREA_SHOP2, 800 * (i + 1), *Rewards(i + 4, 3)[2]);
  }
}

// With the heroes and ships that sail in no other fleet.
static void FillUp(const Player& me, const Voyage& voyage, msg::CommonFormationData& fleet) {
  std::set<int64_t> taken;
  for (const auto& [type, other] : voyage.fleets) {
    // The fleet's own saved crew does not count as taken, so filling it again may choose the same
    // heroes. Its heroes are chosen anew, while ships already named stay and just the empty berths
    // are filled.
    if (type == fleet.formationType) continue;
    for (const auto& item : other->playerFormation->formationItems) taken.insert(item->heroGuid);
    taken.insert({int64_t{other->shipGuid}, int64_t{other->shipGuid1}});
  }
  std::vector<msg::Ref<msg::Hero>> free;
  std::ranges::copy_if(me.heroes, std::back_inserter(free),
                       [&](const auto& hero) { return !taken.contains(hero->guid); });
  fleet.playerFormation = Formation(free);
  for (const auto& ship : me.ships) {
    if (ship->fleetId == 0) continue;  // not launched yet, or a sister of one that is
    if (taken.contains(ship->guid) || ship->guid == fleet.shipGuid || ship->guid == fleet.shipGuid1) continue;
    if (fleet.shipGuid == 0) {
      fleet.shipGuid = ship->guid;
    } else if (fleet.shipGuid1 == 0) {
      fleet.shipGuid1 = ship->guid;
    }
  }
}

static void ServeFleets(GameServer& server, Voyage& voyage) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSKraPlaceGetFormation&) {
    Muster(me, voyage);
    return Fleets(me, voyage);
  });
  server.Answer([&](const msg::CSKraPlaceSetFormation& asked) {
    // Without isSet the fleet is merely counted for the client and not saved. The one-key answer
    // below does not save either; its fleet has to come back through this request.
    if (asked.isSet) voyage.fleets[asked.formationData->formationType] = asked.formationData;
    return msg::SCKraPlaceSetFormation{Counted(me, *asked.formationData)};
  });
  server.Answer([&](const msg::CSKraPlaceOneKeyFormation& asked) {
    msg::CommonFormationData fleet = *asked.formationData;
    FillUp(me, voyage, fleet);
    return msg::SCKraPlaceOneKeyFormation{Counted(me, fleet)};
  });
}

static void ServeVoyage(GameServer& server, Voyage& voyage) {
  server.Answer([&](const msg::CSKraPlaceGetInfo&) {
    Muster(PlayerOf(server), voyage);
    return msg::SCKraPlaceGetInfo{
        .chapterId = voyage.chapter,
        .tollgateState = voyage.isAtTheEnd ? KRA_PLACE_TOLLGATE_STATE_THE_END : KRA_PLACE_TOLLGATE_STATE_BATTLE,
        .tollgateId = voyage.tollgate,
        .currBotTime = Earned(voyage),
        .hasFormation = true,
        .botAwardPerHour = Money(COIN2, 1200 * voyage.earnsIn),
        .botChapterId = voyage.earnsIn,
        .botTimeMax = mostSeconds};
  });
  server.Answer([&](const msg::CSKraPlaceStartBattle& asked) { return Explore(server, voyage, asked.confirm); });
}

static void ServeWages(GameServer& server, Voyage& voyage) {
  auto& me = PlayerOf(server);
  const auto payOff = [&] {
    constexpr int least = 60;
    const int seconds = Earned(voyage);
    // Less than a minute pays nothing and leaves earnsSince alone, so those seconds go on
    // counting.
    if (seconds < least) return std::pair(Things(), 0);
    voyage.earnsSince = Now();
    return std::pair(me.Give(Wages(voyage, seconds)), seconds);
  };
  server.Answer([&, payOff](const msg::CSKraPlaceGetBotAward&) {
    const auto [wages, seconds] = payOff();
    return msg::SCKraPlaceGetBotAward{wages, seconds};
  });
  server.Answer([&, payOff](const msg::CSKraPlaceBeginBot&) {
    const auto [wages, seconds] = payOff();
    // The old chapter has to be paid off before this line, or its hours would be paid at the new
    // chapter's rate.
    voyage.earnsIn = voyage.chapter;
    return msg::SCKraPlaceBeginBot{voyage.earnsIn, wages, seconds};
  });
  server.Show([&](const msg::CSKraPlaceGetQuickBotInfo&) { return msg::SCKraPlaceGetQuickBotInfo{Quick(voyage, me)}; });
  server.Answer([&](const msg::CSKraPlaceGetQuickBotAward&) {
    // The price depends on quickLeft, so it is read before this use is counted.
    const auto price = Quick(voyage, me).cost;
    TimesADay(server, voyage.quickLeft).Use();
    if (price->num > 0) me.Take(*price);
    // Two hours are paid without touching earnsSince, so the ordinary wages run on. In chapter 1
    // that is 2401 coins and two planks. Quick comes after the payment and tells the cost of the
    // next use.
    return msg::SCKraPlaceGetQuickBotAward{Quick(voyage, me), me.Give(Wages(voyage, quickHours * 3600))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  // An earnsSince 80 minutes back means 4800 seconds to collect: 1601 coins, one plank and 1200
  // seconds towards another.
  auto& voyage = server.Keep(Past(server, Voyage{.earnsSince = InHours(-80 / 60.)}));
  voyage.earnsSince = std::min(voyage.earnsSince, Now());  // else a clock was ahead
  server.EachDay([&] { voyage.quickLeft = quickUses; });
  StockShops(server);
  ServeVoyage(server, voyage);
  ServeFleets(server, voyage);
  ServeWages(server, voyage);
}};
}
