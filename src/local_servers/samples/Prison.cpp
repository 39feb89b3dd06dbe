#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Talks.h"
#include "local_servers/state/World.h"
#include "protocol/bounty_and_prison.h"
#include "tables/TableConfig.h"

// Whoever confesses to the constable sits in Stormrock until the time is over, or until somebody ends it.
namespace sample::prison {
constexpr int gaol = 10001, confession = 1001701, ransom = 300;
constexpr int64_t minute = 60'000;

struct Sentence {
  int64_t endTime = 0;
  std::set<int64_t> friends, asked;   // to vouch
  std::set<int64_t> freed, lost;      // today's prisoners who were fought for
  std::map<int64_t, int64_t> bought;  // their minutes
};

static msg::SCPrisonInfo Told(const World& world, const Sentence& sentence) {
  return {.isInPrison = world.isLockedUp, .prisonSurplusTime = std::max<int64_t>(sentence.endTime - Now(), 0)};
}

static void ServeTheWayIn(GameServer& server, World& world, Sentence& sentence) {
  world.lockUp = [&] {
    world.GoTo(gaol);
    world.isLockedUp = true;
    sentence.endTime = Now() + 45 * minute;
    sentence.asked.clear();
  };
  server.Shared<Talks>().deeds[confession] = [&] {
    constexpr int captains = 3;
    world.lockUp();
    server.PushAfterReply(msg::SCKillMuchToPrison{captains});
    server.PushAfterReply(msg::SCTransferSceneImmediately{});
  };
  server.Show([&](const msg::CSPrisonInfo&) { return Told(world, sentence); });
}

static Side Warden() { return Band(FoeNamed("The warden"), 25); }

static void ServeTheWaysOut(GameServer& server, World& world, Sentence& sentence) {
  const auto mustSit = [&] {
    if (!world.isLockedUp) throw Refusal{"You are only visiting."};
  };
  server.Answer([&, mustSit](const msg::CSPayForFreedom& asked) {
    mustSit();
    if (asked.isPreview != 1) {
      PlayerOf(server).Take(Money(msg::ItemBaseType::COIN1, ransom));
      sentence.endTime = Now();
    }
    return msg::SCPayForFreedom{.cost = Money(msg::ItemBaseType::COIN1, ransom), .isPreview = asked.isPreview};
  });
  server.Answer([&, mustSit](const msg::CSSelfWardenFight&) {
    mustSit();
    const auto ended = [&](const Referee& fight) {
      const bool isWon = fight.Winner() == 0;
      if (isWon) sentence.endTime = Now();
      server.Push(msg::SCWardenFightResult{.isWin = isWon, .isForSelf = 1, .settleInfo = Settle(server, fight, {})});
    };
    StartFight(server, {.foes = Warden(), .ended = ended, .roomType = msg::RoomType::ChallengeWarden});
    return msg::SCSelfWardenFight{};
  });
  server.Answer([&](const msg::CSRequestPrisonOut&) {
    if (world.isLockedUp && sentence.endTime > Now()) throw Refusal{"Not before your time is over."};
    world.isLockedUp = false;
    world.Bring(World::firstScene);
    return msg::SCRequestPrisonOut{};
  });
}

// The first friend who is asked comes by after a while.
static void SendFriend(GameServer& server, World& world, Sentence& sentence) {
  world.LaterAnywhere(8, [&] {
    if (sentence.endTime <= Now()) return;
    sentence.endTime = Now();
    server.Push(msg::SCGuaranteeSuccess{});
    server.Push(Told(world, sentence));
  });
}

static void ServeFriends(GameServer& server, World& world, Sentence& sentence) {
  const auto ask = [&](int64_t playerId) {
    if (sentence.asked.empty()) SendFriend(server, world, sentence);
    sentence.asked.insert(playerId);
    return msg::SCRequestGuarantee{playerId};
  };
  server.AtLogin([&] {  // whoever has left the game in here wakes up in here
    if (sentence.endTime <= Now()) return;
    if (!world.isLockedUp) world.GoTo(gaol);
    world.isLockedUp = true;
    if (!sentence.asked.empty()) SendFriend(server, world, sentence);
  });
  server.Answer([&](const msg::CSQueryRequestGuaranteeFriends& asked) {
    msg::SCQueryRequestGuaranteeFriends reply;
    for (const int64_t id : asked.playerIds) {
      const int which = WhichOther(id);
      sentence.friends.insert(id);
      reply.requestGuaranteeFriends.push_back(msg::RequestGuaranteeFriend{
          id, sentence.asked.contains(id), which < 0 ? "" : std::string(Other(which).unionName)});
    }
    return reply;
  });
  server.Answer([ask](const msg::CSRequestGuarantee& asked) { return ask(asked.friendPlayerId); });
  server.Answer([&, ask](const msg::CSRequestAllGuarantee&) {
    for (const int64_t id : sentence.friends) server.PushAfterReply(ask(id));
    return msg::SCRequestAllGuarantee{};
  });
}

static void ServeOtherPrisoners(GameServer& server, Sentence& sentence) {
  using enum msg::HelpFightStateEnum;
  server.Answer([&](const msg::CSQueryPrisonHumans&) {
    msg::SCQueryPrisonHumans all;
    for (const int which : {9, 2, 6, 12, 0}) {
      const auto prisoner = Other(which);
      const int64_t left = 20 + which * 7 - sentence.bought[prisoner.playerId];
      if (left < 1 || sentence.freed.contains(prisoner.playerId)) continue;
      all.prisonHuman.push_back(
          msg::PrisonHuman{.info = prisoner,
                           .killNum = 3 + which % 5,
                           .state = sentence.lost.contains(prisoner.playerId) ? HELP_FAIL : CAN_HELP,
                           .surplusTime = left * minute});
    }
    return all;
  });
  server.Answer([&](const msg::CSGuaranteeForFriend& asked) {
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN1, asked.cost));
    sentence.bought[asked.playerId] += asked.cost / std::max(1, TableConfig::guaranteeOneMinuteConsumption);
    return msg::SCGuaranteeForFriend{asked.playerId, asked.cost};
  });
  server.Answer([&](const msg::CSHelpWardenFight& asked) {
    const auto ended = [&, prisoner = int64_t{asked.friendPlayerId}](const Referee& fight) {
      const bool isWon = fight.Winner() == 0;
      (isWon ? sentence.freed : sentence.lost).insert(prisoner);
      server.Push(msg::SCWardenFightResult{.isWin = isWon, .settleInfo = Settle(server, fight, {})});
    };
    StartFight(server, {.foes = Warden(), .ended = ended, .roomType = msg::RoomType::ChallengeWarden});
    return msg::SCHelpWardenFight{asked.friendPlayerId};
  });
}

static SampleReplies entry{[](GameServer& server) {
  World& world = WorldOf(server);
  auto& sentence = server.Keep(Sentence());
  sentence.endTime = server.PutRight(sentence.endTime);
  server.EachDay([&] {
    sentence.freed.clear();
    sentence.lost.clear();
    sentence.bought.clear();
  });
  ServeTheWayIn(server, world, sentence);
  ServeTheWaysOut(server, world, sentence);
  ServeFriends(server, world, sentence);
  ServeOtherPrisoners(server, sentence);
}};
}
