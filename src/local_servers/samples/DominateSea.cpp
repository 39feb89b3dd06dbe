#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Team.h"
#include "local_servers/state/World.h"
#include "protocol/activity.h"
#include "queries/TableDominateBossBlo.h"
#include "tables/ItemStrings.h"

namespace sample::dominate_sea {
struct Challenge {
  int level = 1, resets = 1, formationId = 1;
  std::vector<msg::Ref<msg::DominateHeroInfo>> heroes;  // of the team
};

static void Gather(Challenge& challenge, const msg::Ref<msg::Team>& team, int64_t ownId) {
  if (!team) return challenge.heroes.clear();
  std::erase_if(challenge.heroes, [&](const auto& hero) {
    return !Find(team->members, &msg::TeamMember::playerId, int64_t{hero->playerId});
  });
  for (const auto& member : team->members) {
    if (Find(challenge.heroes, &msg::DominateHeroInfo::playerId, int64_t{member->playerId})) continue;
    challenge.heroes.push_back(
        msg::DominateHeroInfo{.playerId = member->playerId,
                              .playerName = member->playerName,
                              .heroId = member->heroInfo->heroId,
                              .heroLevel = member->heroInfo->heroLevel,
                              .heroStarLevel = member->heroInfo->heroStarLevel,
                              .pos = member->heroInfo->teamPos,
                              .isFill = true,
                              .isReady = member != team->members.front() && member->playerId != ownId});
  }
}

static void Arrange(Challenge& challenge, const msg::CSUpdateDominateFormation& asked, const msg::Team& team) {
  std::vector<msg::Ref<msg::DominateHeroInfo>> arranged;
  for (const auto& item : asked.formationItems) {
    const auto member = Find(team.members, &msg::TeamMember::playerId, int64_t{item->playerId});
    if (!member) continue;
    arranged.push_back(msg::DominateHeroInfo{.playerId = item->playerId,
                                             .playerName = member->playerName,
                                             .heroId = item->heroId,
                                             .heroStarLevel = 3,
                                             .pos = item->battlePos,
                                             .isFill = true,
                                             .isReady = true});
  }
  challenge.heroes = std::move(arranged);
  challenge.formationId = asked.formationId;
}

static bool Fears(const TableDominateBoss& boss, const Side& side) {
  const auto feared = TableDominateBossBlo::HeroesWantedBy(&boss);
  return !feared.empty() && std::ranges::all_of(feared, [&](int id) {
    return std::ranges::count(side.waves[0], id, &Fighter::heroId) > 0;
  });
}

// Each member with the hero whom they have chosen for this.
static Side SideOf(GameServer& server, const Challenge& challenge, const msg::Team& team) {
  Side side = sample::SideOf(server, team);
  for (size_t i = 0; i < team.members.size(); ++i) {
    const auto chosen = Find(challenge.heroes, &msg::DominateHeroInfo::playerId, int64_t{team.members[i]->playerId});
    if (!chosen) continue;
    side.waves[0][i].heroId = chosen->heroId;
    side.waves[0][i].place = chosen->pos;
  }
  return side;
}

static msg::Ref<msg::DominateHeroInfo> OwnHero(GameServer& server, const Challenge& challenge) {
  return Find(challenge.heroes, &msg::DominateHeroInfo::playerId, PlayerOf(server).info.playerId);
}

static bool TakesMoreCaptains(GameServer& server, const Challenge& challenge) {
  const auto* boss = TableDominateBossBlo::GetLevelInfoByLevelId(challenge.level);
  const auto team = CurrentTeam(server);
  return boss && boss->leastPlayerNumber > (team ? std::ssize(team->members) : 1);
}

static void Fight(GameServer& server, Challenge& challenge, const msg::CSStartDominateFight& asked,
                  bool isUnasked = false) {
  const auto* boss = TableDominateBossBlo::GetLevelInfoByLevelId(challenge.level);
  if (!boss) throw Refusal{"You have beaten them all."};
  const auto team = CurrentTeam(server);
  const Side own = team ? SideOf(server, challenge, *team) : sample::SideOf(server, asked.formationItems);
  const std::string_view reward = Fears(*boss, own) ? boss->doubleDiamond : boss->defaultDiamond;
  const auto ended = [&server, &challenge, reward](const Referee& fight) {
    msg::SCLimitChallengeLevelReward result{.level = challenge.level};
    if (fight.Winner() == 0) {
      result.items = PlayerOf(server).Give(CommonMethod::ParseItemBase(reward));
      const bool isLast = challenge.level == std::ssize(TableDominateBossBlo::GetAllLevelInfos());
      challenge.level = isLast ? -1 : challenge.level + 1;
    }
    server.Push(result);
  };
  if (const auto ready = OwnHero(server, challenge)) ready->isReady = false;  // for the next one
  StartFight(server, {.foes = Beast(boss->bossId, 15 + boss->level * 3),
                      .ended = ended,
                      .own = own,
                      .roomType = msg::RoomType::TheRoadOfTheStrong,
                      .isUnasked = isUnasked});
}

static void ServeLevels(GameServer& server, Challenge& challenge) {
  constexpr int price = 50;
  server.Answer([&](const msg::CSGetTimeLimitDominateSea&) {
    Gather(challenge, CurrentTeam(server), PlayerOf(server).info.playerId);
    return msg::SCGetTimeLimitDominateSea{.level = challenge.level,
                                          .haveResetNumber = challenge.resets,
                                          .resetNeedDiamond = price,
                                          .formationId = challenge.formationId,
                                          .heroInfos = challenge.heroes};
  });
  server.Answer([&](const msg::CSResetDominateSea&) {
    if (challenge.resets-- < 1) throw Refusal{"There is no new beginning left."};
    challenge.level = 1;
    return msg::SCResetDominateSea{};
  });
  const TimesADay purchases{server, "new beginnings with the first boss", 1};
  server.Answer([&, purchases](const msg::CSBuyDominateReset&) {
    purchases.Use();
    PlayerOf(server).Take(Money(msg::ItemBaseType::DIAMOND, price));
    return msg::SCBuyDominateReset{++challenge.resets};
  });
  server.Answer([&](const msg::CSStartDominateFight& asked) {
    if (TakesMoreCaptains(server, challenge)) throw Refusal{"This boss takes more captains. Find a team!"};
    Fight(server, challenge, asked);
    return msg::SCStartDominateFight{};
  });
}

static void ServeTeam(GameServer& server, Challenge& challenge) {
  server.Answer([&](const msg::CSUpdateDominateFormation& asked) {
    if (const auto team = CurrentTeam(server)) Arrange(challenge, asked, *team);
    return msg::SCUpdateDominateFormation{challenge.formationId, challenge.heroes};
  });
  server.Answer([&](const msg::CSDominateReady& asked) {
    if (const auto own = OwnHero(server, challenge)) own->isReady = asked.isReady;
    WorldOf(server).Later(2, [&] {  // the leader has waited for nobody else
      const auto own = OwnHero(server, challenge);
      if (!own || !own->isReady || challenge.level < 1 || !CurrentTeam(server)) return;
      if (TakesMoreCaptains(server, challenge)) return;
      server.Push(msg::SCStartDominateFight{});
      Fight(server, challenge, {}, true);
    });
    return msg::SCDominateReady{PlayerOf(server).info.playerId, asked.isReady};
  });
  server.Answer([&](const msg::CSDominateChangeHero& asked) {
    const auto own = OwnHero(server, challenge);
    if (!own) throw Refusal{"You are in no team."};
    own->heroId = asked.heroId;
    return msg::SCDominateChangeHero{own};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& challenge = server.Keep(Challenge(), ForHours(7 * 24));
  server.WhenOver(challenge, [] {});
  ServeLevels(server, challenge);
  ServeTeam(server, challenge);
}};
}
