/*
 * Plays a timed treasure voyage for up to three, from gathering a room to the settlement, with
 * other players acted out by timers. Voyage holds the room and the state at sea: Begin resets it
 * and changes the scene, Arrive starts the clocks, Reveal hands out map pieces, LookForLand moves
 * the ship to the island, and Open and End pay and close. The handlers below feed it requests.
 * Trust and the items taken along outlast the voyage, and the trader uses both.
 */
#include "protocol/mysterious_sea.h"

#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/World.h"
#include "protocol/scene.h"
#include "tables/TableMSeaSearchLevel.h"

// Rooms fill by themselves. Fog that clears uncovers the pieces of a map, and the map leads to an island.
namespace sample::mysterious_sea {
using Room = std::vector<msg::Ref<msg::MSeaMatchPlayerInfo>>;
using enum msg::MSeaRoomState;

constexpr int sea = 15001, island = 15002, pieces = 6;
constexpr size_t places = 3;
// Ten minutes, in milliseconds.
constexpr int64_t lengthOfVoyage = 600'000;
// Reach is measured on the flat, from the island's middle to the ship.
constexpr float islandX = 236, islandZ = 170, reachOfIsland = 48;
constexpr struct {
  int id;
  float x, height, z;
} landmarks[] = {{1, 122, 1.8f, 108}, {2, 140, 1.5f, 238}, {3, 300, 1.5f, 78}};

static msg::MSeaMatchPlayerInfo Guest(const msg::PlayerDisplayInformation& player) {
  return {.playerId = player.playerId,
          .serverId = player.serverId,
          .level = player.level,
          .nickName = player.nickName,
          .heroId = player.modelId,
          .model = player.modelId};
}

// Timers capture this, so the object must stay where it is for as long as the server runs.
class Voyage {
 public:
  explicit Voyage(GameServer& server)
      : trust(Past(server, 140)),
        today(server, "voyages on the mysterious sea", 1),
        server(&server),
        world(&WorldOf(server)) {}
  // Only these two are stored. Room, map and clock start empty in a new session.
  auto Saved() { return std::tie(trust, taken); }

  Room room;
  int64_t leader = 0;
  bool isMatching = false;
  bool isOver = false;  // and paid

  int64_t Own() const { return PlayerOf(*server).info.playerId; }
  // Makes a room with the player alone in it and in charge.
  void Found() {
    room = {Guest(PlayerOf(*server).Display())};
    leader = Own();
  }
  void TellRoom() { server->Push(msg::SCMSeaUpdateRoomInfo{leader, isMatching ? MATCHING : NOTMATCH, room}); }
  // The host, the player and one more fill the room at once, so no matching follows. The host
  // leads, and reports ready three seconds later unless the room has been left by then.
  void JoinRoomOf(int which) {
    isMatching = false;
    room = {Guest(Other(which)), Guest(PlayerOf(*server).Display()), Guest(Other(which + 1))};
    leader = Other(which).playerId;
    TellRoom();
    world->Later(3, [this] {
      if (!room.empty()) server->Push(msg::SCMSeaRoomReady{leader, 1});
    });
  }
  // Adds one guest every two seconds by scheduling itself again. A room of one gets Other(5), then
  // Other(6). Cancelling clears isMatching, which stops the chain at the next call.
  void Fill() {
    if (!isMatching || room.size() >= places) return;
    room.push_back(Guest(Other(4 + static_cast<int>(room.size()))));
    // Settled before TellRoom, so that the message with the last guest already says that matching
    // is over.
    isMatching = room.size() < places;
    TellRoom();
    world->Later(2, [this] { Fill(); });
  }
  void Invite(int64_t friendId) {
    world->Later(2, [this, friendId] {
      // Checked on arrival, as the room may have been left or filled in the two seconds since.
      if (room.empty() || room.size() >= places) return;
      room.push_back(Guest(Other(WhichOther(friendId))));
      TellRoom();
    });
  }
  void GetReady(bool isReady) {  // the last word counts
    // Each word gets a number, and the timer starts the voyage only if its number is still the
    // latest. After ready, not ready, ready, the numbers are 1, 2, 3 and just the third sets sail.
    const int word = ++words;
    if (!isReady) return;
    world->Later(1, [this] {
      // The guests agree after one second, ahead of the start after two.
      for (const auto& player : room) {
        if (player->playerId != Own()) server->Push(msg::SCMSeaRoomReady{player->playerId, 1});
      }
    });
    world->Later(2, [this, word] {
      if (word == words && !room.empty()) server->Push(Begin());
    });
  }

  // Sets out with whoever is in the room. Everything left from the last voyage has to be reset
  // here, as the same object serves them all.
  msg::SCCreateMSea Begin() {
    isOver = false;
    learnt = 0;
    // With no paid voyage left the day is 0, and Learn then gives nothing.
    day = today.Left() > 0 ? Deeds::Today() : 0;
    found.clear();
    revealed.clear();
    for (const auto [x, y] : {std::pair{19, 6}, {20, 6}, {19, 7}, {20, 7}, {19, 8}, {20, 8}})  // where the ship lies
      revealed.push_back(msg::MSeaVisualGrid{.x = x, .y = y, .isOpened = 1});
    treasure = nullptr;
    // Also serves as the mark of this voyage, by which Open tells it from a later one.
    endsAt = Now() + lengthOfVoyage;
    // Must be read before GoTo, as it is where End brings the player back.
    home = world->sceneId;
    for (const auto& player : room) {
      // The guests join before the scene changes, so that they come along.
      if (player->playerId != Own()) world->TakeAlong(Other(WhichOther(player->playerId)));
    }
    world->GoTo(sea);
    return {400, 400};
  }
  // Called on entering any scene. The clock is set again on the island from the same endsAt, so
  // changing scenes wins no time.
  void Arrive() {
    if (!IsOut()) return;
    if (world->sceneId == sea) PlaceLandmarks();
    // 0 means that no voyage has begun in this session, so there is nothing to end.
    if (endsAt > 0) {
      const double secondsLeft = static_cast<double>(endsAt - Now()) / 1000;
      // At least one second, even if the time ran out on the way.
      world->Later(std::max(secondsLeft, 1.), [this] {
        if (IsOut()) server->Push(End());
      });
    }
    world->Later(0.5, [this] { TellVoyage(); });
    world->Later(1, [this] { LookForLand(); });
  }
  // One report brings one piece of the map, however many cells it clears. The sixth completes it
  // and makes the treasure appear.
  void Reveal(const std::vector<msg::Ref<msg::MSeaVisualGrid>>& points) {
    revealed.insert(revealed.end(), points.begin(), points.end());
    const int piece = static_cast<int>(found.size()) + 1;
    // Two conditions, because treasure is null again after Open: the count of pieces then keeps a
    // second one from appearing.
    if (treasure || piece > pieces) return;
    found.push_back(msg::MSeaTreasureChipInfo{piece, 1});
    server->Push(msg::SCMSeaAddTreasureChip{{found.back()}});
    if (piece < pieces) return;
    treasure = msg::MSeaTreasureInfo{.sceneId = island,
                                     .islandPos = msg::FPoint3{.x = islandX, .z = islandZ},
                                     .pos = msg::FPoint3{.x = 62, .z = 70}};
    server->Push(msg::SCMSeaTreasureAppear{treasure});
  }
  Things Open() {
    // Emptied in the same step as it is checked, so the treasure can be opened once.
    if (!std::exchange(treasure, nullptr)) throw Refusal{"There is nothing left to find."};
    constexpr int secondsOfJoy = 10;
    // Ten seconds later the player may have settled and set out again. The copy of endsAt keeps
    // this timer from ending the new voyage.
    world->LaterAnywhere(secondsOfJoy, [this, voyage = endsAt] {
      if (IsOut() && endsAt == voyage) server->Push(End());
    });
    Learn();
    // Kept in loot as well, for End to list it in the settlement.
    return loot = PlayerOf(*server).Give(Rewards(7, 4));
  }
  msg::SCMSeaSettle End() {
    isOver = true;
    // Does nothing if the treasure was opened, as Learn has then run already.
    Learn();
    const Player& me = PlayerOf(*server);
    const int exp = static_cast<int>(me.info.exp);
    // Reports what Learn gave in this voyage. With 1700 experience now and 500 learnt, the
    // previous value is 1200.
    msg::SCMSeaSettle result{.searchValDelta = learnt > 0 ? trustOfVoyage : 0,
                             .expDelta = learnt,
                             .curExp = exp,
                             .previousExp = exp - learnt,
                             .curLv = me.info.level};
    // The guests' rewards are for show and are given to nobody. The player's own entry goes last.
    for (const auto& player : room) {
      if (player->playerId == Own()) continue;
      result.settleInfos.push_back(msg::MSeaSettleInfo{player->nickName, player->playerId, Rewards(player->level, 2)});
      world->LetGo(player->playerId);
    }
    result.settleInfos.push_back(msg::MSeaSettleInfo{me.info.nickName, Own(), std::exchange(loot, {})});
    // Cleared after the loop that needs it. Timers still waiting for this room find it empty and
    // do nothing.
    room.clear();
    // If the player has already left the sea by other means, they stay where they are.
    if (IsOut()) world->GoTo(home);
    return result;
  }

  std::vector<int> taken{212001};
  int trust;  // of the trader
  const TimesADay today;

 private:
  static constexpr int trustOfVoyage = 35;
  // With the treasure, or else at the end: whoever leaves between the two loses nothing. Midnight may have passed, and
  // the new day keeps its own voyage.
  void Learn() {
    // The first condition makes it once a voyage, the second skips voyages beyond the paid one.
    if (learnt > 0 || day == 0) return;
    // Someone who sets out on day 12 and finishes on day 13 is paid, and the voyage of day 13
    // remains.
    if (day == Deeds::Today()) today.Use();
    Player& me = PlayerOf(*server);
    learnt = 500;
    me.info.exp = me.info.exp + learnt;
    me.Sync();
    trust += trustOfVoyage;
  }
  bool IsOut() const { return world->sceneId == sea || world->sceneId == island; }
  void PlaceLandmarks() const {
    for (const auto& [id, x, height, z] : landmarks) {
      // The kind, multiplied by a million millions, keeps these ids apart from those of other
      // kinds, and the landmark's number is added.
      world->Add({.type = World::IslandKind,
                  .guid = World::IslandKind * int64_t{1'000'000'000'000} + id,
                  .pos = msg::FPoint3{.x = x, .y = height, .z = z},
                  .dir = msg::FPoint3{.z = -1},
                  .extCustom = msg::SceneObjectExtCustom{.data = Codec::Write(msg::SceneIslandObjectDetial{id})}});
    }
  }
  // Sends the whole state of the voyage, so that a client which has just loaded the scene can draw
  // it.
  void TellVoyage() {
    msg::SCMSeaInfo state{.seaWidth = 400,
                          .seaLength = 400,
                          .leftTime = std::max<int64_t>(0, endsAt - Now()),
                          .gridIds = revealed,
                          .treasureInfo = treasure,
                          .playerItemInfo = msg::MSeaPlayerItemInfo{.playerId = Own()},
                          .chipInfos = found};
    for (const int itemId : taken) state.playerItemInfo->items.push_back(Item(itemId));
    // A voyage alone begins with an empty room, and the list below has to hold at least the
    // player.
    if (room.empty()) Found();
    for (const auto& player : room) {
      state.playerInfos.push_back(msg::MSeaPlayerInfo{.playerId = player->playerId,
                                                      .level = player->level,
                                                      .nickName = player->nickName,
                                                      .heroId = player->heroId,
                                                      .currHp = 100,
                                                      .online = 1});
    }
    if (world->sceneId == island) server->Push(msg::SCMSeaIslandInfo{1, msg::FPoint3{.x = islandX, .z = islandZ}});
    server->Push(state);
  }
  // Looks twice a second whether the ship is close to the island. It ends when the scene is no
  // longer the sea, and goes on without effect while there is no treasure yet.
  void LookForLand() {
    const auto& at = world->position;
    // The position may still be unknown, which counts as not near.
    const bool isNear = at && std::hypot(at->x - islandX, at->z - islandZ) < reachOfIsland;
    if (world->sceneId != sea) return;
    if (!treasure || !isNear) return world->Later(0.5, [this] { LookForLand(); });
    world->GoTo(island);
    server->Push(msg::SCTransferScene{});
  }

  GameServer* server;
  World* world;
  // Its size decides which piece comes next.
  std::vector<msg::Ref<msg::MSeaTreasureChipInfo>> found;
  std::vector<msg::Ref<msg::MSeaVisualGrid>> revealed;
  // Set from the sixth piece until the treasure is opened, and null otherwise.
  msg::Ref<msg::MSeaTreasureInfo> treasure;
  // What Open gave, until End has listed it.
  Things loot;
  int64_t endsAt = 0;
  int learnt = 0;  // experience
  int day = 0;     // on which she set out; 0: that was more than pays
  // Counts the player's answers to whether they are ready.
  int words = 0;
  int home = World::firstScene;
};

static std::vector<msg::Ref<msg::MSeaShopItem>> Goods(int round) {
  using enum msg::ItemBaseType;
  std::vector<msg::Ref<msg::MSeaShopItem>> goods;
  constexpr int things[] = {212001, 211001, 215001, 212010, 214011, 211002, 720001, 215005};
  for (int i = 0; i < 6; ++i) {
    // Each round moves two things on and wraps around: round 0 shows things 0 to 5, round 1 shows
    // 2 to 7, and round 4 is the same as round 0.
    const int which = (i + round * 2) % static_cast<int>(std::size(things));
    // Every third thing costs COIN1, the others COIN2. Thing 3 is one piece for 25 COIN1, thing 4
    // is two for 2400 COIN2. The fifth place is sold out from the start.
    goods.push_back(
        msg::MSeaShopItem{.index = i + 1,
                          .goods = Item(things[which], 1 + which % 3),
                          .cost = which % 3 ? Money(COIN2, 1200 + which * 300) : Money(COIN1, 10 + which * 5),
                          .discount = i % 3 == 1 ? 800 : 1000,
                          .canBuy = i != 4});
  }
  return goods;
}

struct Stock {  // of the trader
  int round = 0, free = 2;
  std::vector<msg::Ref<msg::MSeaShopItem>> goods = Goods(0);
};

static void ServeTrader(GameServer& server, Voyage& voyage) {
  constexpr int price = 20;
  // Kept for the day, so a new one brings back the first goods and the free rounds.
  auto& stock = server.Keep(Stock(), ForToday);
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSMSeaShopInfo&) {
    // Takes the first row whose exp is still above the trust, which relies on rows in rising
    // order.
    const auto level =
        std::ranges::find_if(tableMSeaSearchLevelDao, [&](const auto* row) { return voyage.trust < row->exp; });
    return msg::SCMSeaShopInfo{.level = level == tableMSeaSearchLevelDao.end() ? 1 : (*level)->level,
                               .searchVal = voyage.trust,
                               .freeCount = stock.free,
                               .shopGoods = stock.goods,
                               .takeItemIds = voyage.taken,
                               .totalFreeCount = 3,
                               .refreshCost = price};
  });
  server.Answer([&](const msg::CSMSeaShopBuy& asked) {
    // Places count from 1, as Goods numbers them. What is found refers to the stock itself, so
    // marking it sold lasts until the goods change.
    const auto good = Find(stock.goods, &msg::MSeaShopItem::index, int{asked.index});
    if (!good || good->canBuy != 1) throw Refusal{"That is sold."};
    me.Take(*good->cost);
    me.Give(*good->goods);
    good->canBuy = 0;
    return msg::SCMSeaShopBuy{good};
  });
  server.Answer([&](const msg::CSMSeaShopRefresh&) {
    // Free rounds are used up first, and after them each costs 20 COIN1.
    if (stock.free > 0) {
      --stock.free;
    } else {
      me.Take(Money(msg::ItemBaseType::COIN1, price));
    }
    // The round goes up before the goods are made, or the same ones would come again.
    stock.goods = Goods(++stock.round);
    return msg::SCMSeaShopRefresh{stock.free, stock.goods};
  });
  server.Answer([&](const msg::CSMSeaTakeItem& asked) {
    constexpr size_t most = 4;
    // Removed first in either case: putting an item back needs no more than this, and taking one
    // that is already there neither doubles it nor fails on full pockets.
    std::erase(voyage.taken, int{asked.itemId});
    if (asked.type == 1 && voyage.taken.size() >= most) throw Refusal{"Your pockets are full."};
    if (asked.type == 1) voyage.taken.push_back(asked.itemId);
    return msg::SCMSeaTakeItem{voyage.taken};
  });
}

// Keeps two crews for the voyage, the first made of the player's first three heroes, so there must
// be at least that many. The second starts empty.
static void ServeCrews(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& crews = server.Keep("crews for the mysterious sea",
                            std::vector<msg::Ref<msg::PlayerFormation>>{
                                Formation({me.heroes[0], me.heroes[1], me.heroes[2]}), Formation({})});
  const auto powers = [&] {
    std::vector<int64_t> all;
    for (const auto& crew : crews) {
      // Starts at 0, which is what a crew without heroes reports.
      int64_t& sum = all.emplace_back();
      for (const auto& item : crew->formationItems) sum += me.PowerOf(me.HeroOf(item->heroGuid));
    }
    return all;
  };
  server.Show([&, powers](const msg::CSMSeaFormations&) { return msg::SCMSeaFormations{crews, powers()}; });
  server.Answer([&, powers](const msg::CSMSeaUpdateFormation& asked) {
    const auto crew = At(crews, asked.index);
    // An index outside the list changes nothing.
    if (!crew) throw Refusal{"You have no such crew."};
    crew->formationItems = asked.formations;
    crew->formationId = asked.formationId;
    return msg::SCMSeaUpdateFormation{crews, powers()};
  });
}

// Two ways to find company: filling the player's own room guest by guest, or joining a full one
// after two seconds.
static void ServeMatches(GameServer& server, Voyage& voyage) {
  server.Answer([&](const msg::CSMSeaCreateRoom&) {
    // The day's voyages are checked before the room is touched.
    voyage.today.Need();
    voyage.Found();
    return msg::SCMSeaCreateRoom{};
  });
  server.Answer([&](const msg::CSMSeaMatch& asked) {
    constexpr int forRoom = 1;
    voyage.today.Need();
    voyage.isMatching = true;
    // Asks again when the timer fires, so a search cancelled within the two seconds leads nowhere.
    const auto join = [&] { return voyage.isMatching ? voyage.JoinRoomOf(5) : void(); };
    WorldOf(server).Later(2, asked.matchType == forRoom ? std::function([&] { voyage.Fill(); }) : std::function(join));
    return msg::SCMSeaMatch{};
  });
  server.Answer([&](const msg::CSMSeaCancelMatch& asked) {
    constexpr int leaves = 0;
    voyage.isMatching = false;
    // Other types stop the search and leave the room as it is.
    if (asked.cancelType == leaves) voyage.room.clear();
    return msg::SCMSeaCancelMatch{asked.cancelType};
  });
}

static void ServeRoom(GameServer& server, Voyage& voyage) {
  server.Answer([&](const msg::CSMSeaInviteFriend& asked) {
    voyage.Invite(asked.friendId);
    return Message();  // the reply would invite the player
  });
  server.Answer([&](const msg::CSMSeaEnterRoom&) {
    voyage.today.Need();
    voyage.JoinRoomOf(2);
    return Message();
  });
  server.Answer([](const msg::CSMSeaConfirmInvite& asked) {
    // Only a yes gets an answer.
    return asked.confirmState == 1 ? Message(msg::SCMSeaConfirmInvite{1}) : Message();
  });
  server.Answer([&](const msg::CSMSeaKickPlayer& asked) {
    std::erase_if(voyage.room, [&](const auto& player) { return player->playerId == asked.beKickedId; });
    voyage.TellRoom();
    return Message();  // the reply is for whoever was sent away
  });
  server.Answer([&](const msg::CSMSeaRoomReady& asked) {
    voyage.GetReady(asked.readyState == 1);
    // Confirms the player's own word at once. The guests' answers and the start follow from the
    // timers of GetReady.
    return msg::SCMSeaRoomReady{voyage.Own(), asked.readyState};
  });
  server.Answer([&](const msg::CSMSeaRoomPlayerItems&) {
    msg::SCMSeaRoomPlayerItems all;
    if (voyage.room.empty()) voyage.Found();
    for (const auto& player : voyage.room) {
      // For the player the list starts empty on purpose, and the next step fills it with the items
      // taken along. Guests carry rewards that go by their level.
      auto carried = player->playerId == voyage.Own() ? Things() : Rewards(player->level, 3);
      if (carried.empty()) {
        for (const int itemId : voyage.taken) carried.push_back(Item(itemId));
      }
      all.playerItemInfo.push_back(msg::MSeaPlayerItemInfo{player->playerId, carried});
    }
    return all;
  });
}

static SampleReplies entry{[](GameServer& server) {
  Voyage& voyage = server.Shared<Voyage>();
  // Runs on every entry to a scene, and Arrive itself sorts out those that don't belong to a
  // voyage.
  WorldOf(server).atEntry.push_back([&] { voyage.Arrive(); });
  server.Shared<Attempts>().left[msg::DailyActivityModuleType::MSEA_TYPE] = [&] { return voyage.today.Left(); };
  ServeTrader(server, voyage);
  ServeCrews(server);
  ServeMatches(server, voyage);
  ServeRoom(server, voyage);
  server.Answer([&](const msg::CSCreateMSea&) {
    voyage.today.Need();
    // This request means sailing alone, so guests of an earlier room must go before Begin would
    // take them along.
    voyage.room.clear();
    return voyage.Begin();
  });
  server.Answer([&](const msg::CSMSeaNewVisualGridId& asked) {
    // Any piece of the map is pushed from in here, ahead of the reply that repeats the cells.
    voyage.Reveal(asked.gridIds);
    return msg::SCMSeaVisualGridIds{asked.gridIds};
  });
  server.Answer([&](const msg::CSMSeaOpenTreasureMap&) { return msg::SCMSeaOpenTreasureMap{voyage.Open()}; });
  server.Answer([&](const msg::CSMSeaSettle&) {
    if (voyage.isOver) throw Refusal{"The voyage is over."};  // it ended while the player was asked
    return voyage.End();
  });
}};
}
