/*
 * Runs the search of sea areas, where the player chooses from offered items, sails out, empties
 * the places on the map, and separately sends a boat on missions lasting hours. A kept Search
 * holds it all: the counters for voyages and refreshes start again each day, while the map, the
 * gifts and the mission last beyond it. Sailing out scatters new boxes and lays out two gifts, and
 * coming home hands over the gifts not fetched. The mission lives in the same areas object but
 * does not depend on the ship being out.
 */
#include "base/Find.h"
#include "base/Text.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/World.h"
#include "protocol/sea_treasure.h"
#include "queries/TableSeaTreasureBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableCostDiamondByPlayTimes.h"

// The search of areas: what the player chooses to take along, and the missions that the crew is sent on.
namespace sample::treasure_search {
using Choice = std::vector<msg::Ref<msg::SelectItemModel>>;

// outs and refreshes count within the day and set the prices; refreshes also decides which items
// are offered.
struct Search {
  bool isOut = false;
  int outs = 0, refreshes = 0;
  msg::WholeSeaAreaInfo areas;
};

constexpr int millisPerHour = 3'600'000;
// The state goes from NoMission to UnderWay on dispatch, to IsHome in CountMission, and back once
// the reward is fetched.
enum MissionState { NoMission, UnderWay, IsHome };

// Three of each kind; others after each refresh.
static Choice Offered(int refreshes) {
  const std::vector<int> heroes{111001, 112001, 113001, 111002, 112002, 113002}, ships{130001, 130002, 130003, 130005},
      supplies{211002, 211001, 214011, 212001, 215001};
  const auto three = [&](int kind, int itemType, const std::vector<int>& pool, int count) {
    msg::SelectItemModel row{kind};
    for (int i = 0; i < 3; ++i) {
      // Walks each pool three at a time and wraps round. After one refresh the six heroes give
      // entries 3, 4, 5, the four ships 3, 0, 1. The same count gives the same offer, so nothing
      // about it needs to be stored.
      const int id = pool[static_cast<size_t>(3 * refreshes + i) % pool.size()];
      // Written as type, id and count, such as "1100,111001,1".
      row.item.push_back(fmt::format("{},{},{}", itemType, id, count));
    }
    return row;
  };
  return {three(1, 1100, heroes, 1), three(4, 1300, ships, 1), three(5, 1001, supplies, 5)};
}

// A chest or a ship at each place, the kinds in turn.
static void Scatter(msg::WholeSeaAreaInfo& areas) {
  // Only the places are renewed; mission, gifts and position in the same object stay.
  areas.areaInfos.clear();
  for (const auto* row : tableSeaAreaPositionDao) {
    auto& told = areas.areaInfos;
    // A new area starts whenever areaId differs from the row before, so the rows of one area must
    // stand together in the table.
    if (told.empty() || told.back()->areaId != row->areaId) told.push_back(msg::SingleSeaAreaInfo{row->areaId});
    // The remainder plus one runs from 1 to HAIDAO, so 0 does not occur.
    told.back()->boxs.push_back(msg::RandBoxInfo{1 + row->id % msg::BoxType::HAIDAO, row->positionId, Now()});
  }
}

// Shared by the fetching of a gift and by BringGifts, so both ways bring the same.
static Things GiftsOf(int node) { return Rewards(node, 2); }

static Things Take(msg::WholeSeaAreaInfo& areas, int areaId, int positionId) {
  for (const auto& area : areas.areaInfos) {
    const auto isThere = [=](const auto& box) { return box->areaPositionId == positionId; };
    // The area and the position must both match. The box is gone before its reward is given, so a
    // second try ends in the refusal below.
    if (area->areaId == areaId && std::erase_if(area->boxs, isThere) > 0) return Rewards(positionId, 3);
  }
  throw Refusal{"Somebody was here before you."};
}

// What still waits beside the map comes home with her, and is told once the choice can be seen.
static void BringGifts(GameServer& server, msg::WholeSeaAreaInfo& areas) {
  constexpr double untilThePageIsThere = 3;
  Things gifts;
  for (const auto& node : areas.getRewardNode) {
    // Reads the mark and sets it at once, so a gift already fetched is skipped and a second call
    // finds nothing.
    if (std::exchange(node->isGet, 1) == 0) std::ranges::copy(GiftsOf(node->nodeId), std::back_inserter(gifts));
  }
  if (gifts.empty()) return;
  // The gifts are given right here, while the capture is made; only the message waits the three
  // seconds.
  WorldOf(server).LaterAnywhere(untilThePageIsThere, [&server, given = PlayerOf(server).Give(gifts)] {
    server.Push(msg::SCGetSelectedReward{given});
  });
}

// No timer runs for a mission; it comes home when somebody asks. A missionType of 4 is over
// 14,400,000 ms after missionTime. The widening to int64_t matters from 597 hours on, where an int
// would overflow.
static void CountMission(msg::WholeSeaAreaInfo& areas) {
  const bool isOver = Now() >= areas.missionTime + int64_t{areas.missionType} * millisPerHour;
  if (areas.missionState == UnderWay && isOver) areas.missionState = IsHome;
}

// Gives all the rewards listed for these hours and draws none by weight. An empty result tells the
// dispatch that no such mission exists.
static Things MissionRewards(int hours) {
  Things rewards;
  for (const auto* row : TableSeaTreasureBlo::GetMissionDispatch()) {
    if (row->missionType != hours) continue;
    for (const auto one : text::Split(row->randReward, ";")) {  // the last number is its weight
      // Cuts at the last comma: "7,8,9,300" becomes "7,8,9".
      rewards.push_back(CommonMethod::ParseItemBaseOne(one.substr(0, one.rfind(','))));
    }
  }
  return rewards;
}

// The values are the keys by which the cost table is searched.
enum CostOf { ShipOut = 1, Refresh };
static void Pay(GameServer& server, CostOf what, int times) {
  // Below 1 the turn is still a free one.
  if (times < 1) return;
  PlayerOf(server).Take(Money(msg::ItemBaseType::DIAMOND, TableSeaTreasureBlo::GetCostDiamond(what, times)));
}

// The free ones, and those that have a price.
static int OutingsADay() {
  // One voyage for each price row beyond the free ones: 2 free and 3 rows make 5. So the paid
  // turns do not run past the last price.
  return TableConfig::treasureSeaFreeShipOutTimes +
         static_cast<int>(tableCostDiamondByPlayTimesDao.GetByOneIndex(ShipOut).size());
}

static void ServeVoyage(GameServer& server, Search& search) {
  const TimesADay outings{server, search.outs, OutingsADay()};
  server.Answer([&, outings](const msg::CSEnterSeaArea&) {
    // Brings the mission up to date before the areas are sent.
    CountMission(search.areas);
    if (!search.isOut) outings.Tell("Voyages");
    return msg::SCEnterSeaArea{.isShipout = search.isOut,
                               .itemModels = Offered(search.refreshes),
                               .wholeAreaInfo = search.isOut ? msg::Ref<msg::WholeSeaAreaInfo>(search.areas) : nullptr,
                               .shipoutTimes = search.outs,
                               .refreshTimes = search.refreshes};
  });
  server.Answer([&, outings](const msg::CSRefreshSelectItem&) {
    outings.Need();  // nobody pays for a choice that no voyage brings any more
    // Asks the price of the coming refresh, so even the first of the day costs. The count rises
    // only after the payment.
    Pay(server, Refresh, search.refreshes + 1);
    return msg::SCRefreshSelectItem{Offered(++search.refreshes)};
  });
  server.Answer([&, outings](const msg::CSShipOut&) {
    if (search.isOut) throw Refusal{"She is out already."};
    outings.Use();
    // Relies on Use having counted this voyage in search.outs. With 2 free ones, the third voyage
    // gives 3 - 2 = 1, the first price.
    Pay(server, ShipOut, search.outs - TableConfig::treasureSeaFreeShipOutTimes);
    BringGifts(server, search.areas);  // which earlier versions left behind
    search.isOut = true;
    // Replaces the old gifts, so BringGifts must have run before.
    search.areas.getRewardNode = {msg::GetRewardNode{1}, msg::GetRewardNode{2}};
    search.areas.position = "";
    Scatter(search.areas);
    return msg::SCShipOut{search.areas};
  });
  server.Answer([&, outings](const msg::CSShipReturn&) {
    search.isOut = false;
    BringGifts(server, search.areas);
    outings.Tell("Voyages");
    return msg::SCShipReturn{Offered(search.refreshes), search.outs, search.refreshes};
  });
  server.Answer([&](const msg::CSUpdatePosition& told) { search.areas.position = told.position; });
}

static void ServeFinds(GameServer& server, Search& search) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSSearch& asked) {
    // Taken before the answer is built, so the areas in it no longer show the box.
    const auto found = me.Give(Take(search.areas, asked.areaId, asked.positionId));
    return msg::SCSearch{.isShipout = 1,
                         .wholeAreaInfo = search.areas,
                         .getResources = found,
                         .shipoutTimes = search.outs,
                         .refreshTimes = search.refreshes};
  });
  server.Answer([&](const msg::CSShipFight& asked) {
    // Area and place are copied, since the request is gone when the fight ends. A lost fight
    // leaves the ship on the map.
    const auto ended = [&, areaId = int{asked.areaId}, place = int{asked.positionId}](const Referee& fight) {
      const bool isWon = fight.Winner() == 0;
      const auto loot = isWon ? me.Give(Take(search.areas, areaId, place)) : Things();
      server.Push(msg::SCShipFightSettle{isWon, search.areas, loot});
    };
    StartFight(server, {.foes = BandOf(Waters::AmberSea, asked.positionId, 20),
                        .ended = ended,
                        .roomType = msg::RoomType::TreasureSeaFight});
    return msg::SCShipFight{};
  });
  server.Answer([&](const msg::CSGetSelectedReward& asked) {
    const auto node = Find(search.areas.getRewardNode, &msg::GetRewardNode::nodeId, asked.rewardNode);
    if (!node || node->isGet != 0) throw Refusal{"That is yours already."};
    // Marked as fetched, so that BringGifts passes over it on the way home.
    node->isGet = 1;
    return msg::SCGetSelectedReward{me.Give(GiftsOf(asked.rewardNode))};
  });
}

static void ServeMissions(GameServer& server, msg::WholeSeaAreaInfo& areas) {
  server.Answer([&](const msg::CSMissionDispatch& asked) {
    // A boat that is home with its reward still waiting is refused as well; the reward has to be
    // fetched first.
    if (areas.missionState != NoMission) throw Refusal{"The boat is out already."};
    if (MissionRewards(asked.type).empty()) throw Refusal{"Nobody knows the way there."};
    areas.missionState = UnderWay;
    areas.missionType = asked.type;
    areas.missionTime = Now();
    return msg::SCMissionDispatch{areas.missionState, areas.missionType, areas.missionTime};
  });
  server.Answer([&](const msg::CSGetMissionReward&) {
    CountMission(areas);
    if (areas.missionState != IsHome) throw Refusal{"The boat is not back yet."};
    areas.missionState = NoMission;
    // missionType outlives the change of state and still tells which rewards are due.
    return msg::SCGetMissionReward{.missionType = areas.missionType,
                                   .getResources = PlayerOf(server).Give(MissionRewards(areas.missionType))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& search = server.Keep(Search());
  // A start in the future would keep the boat away for longer than its hours.
  search.areas.missionTime = std::min<int64_t>(search.areas.missionTime, Now());  // else a clock was ahead
  server.EachDay([&] { search.outs = search.refreshes = 0; });
  ServeVoyage(server, search);
  ServeFinds(server, search);
  ServeMissions(server, search.areas);
}};
}
