/*
 * Runs the hunt for a beast that stands in some scenes: it shows who would go, settles a fight in
 * one step and ranks the player by the best damage of the day. The Invasion, kept for today, ties
 * this together: ServeFormations fills in the heroes and the hired helper, Fight reads them
 * through Hunters and raises bestHurt, and PayHunter turns that into a prize when the Invasion is
 * over. Companions come from the current team, which this code reads but only ends if the player
 * is alone in it after a fight with a hired helper.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/Team.h"
#include "local_servers/state/World.h"
#include "protocol/boss.h"
#include "protocol/hero.h"
#include "protocol/ranking.h"
#include "protocol/system.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTeamBossRankReward.h"

// The beast that teams hunt. On Palm Shore it keeps away from the paths of the first tasks,
// elsewhere it waits before the eyes of whoever arrives. A hired crew is at hand.
namespace sample::team_boss {
constexpr int leviathan = 200211, helper = 23;
const std::map<int, msg::FPoint3> lairs{
    {2001, {.x = 78, .z = 80}}, {2002, {.x = 22, .z = 29}}, {2003, {.x = 22, .z = 29}}};

struct Invasion {
  // These go along until ServeFormations finds a saved formation and replaces them.
  std::vector<int> heroes{111001, 112001, 112002};  // whom the player sends
  bool hasHelper = false;
  int fights = 3;  // that bring something
  int64_t bestHurt = 0;
};

static msg::TeamBossPlayerFormation Formation(const msg::PlayerDisplayInformation& player,
                                              const std::vector<int>& heroes) {
  msg::TeamBossPlayerFormation formation{
      .playerId = player.playerId, .name = player.nickName, .fightPower = player.fightPower};
  for (const int hero : heroes) formation.heroIds.push_back(msg::KeyValueInt{hero, 0});
  return formation;
}

static msg::TeamBossPlayerFormation Helper() {
  auto formation = Formation(Other(helper), {crew[4], crew[6], crew[8], crew[9], crew[10]});
  formation.isRobot = true;
  return formation;
}

// The player, whoever was hired, and those of the team for whom there is room.
static std::vector<msg::Ref<msg::TeamBossPlayerFormation>> Hunters(GameServer& server, const Invasion& invasion) {
  // The order decides who goes along: the player first, then the helper, then members in the order
  // of the team. With a helper hired, only one member still fits.
  constexpr size_t most = 3;
  std::vector<msg::Ref<msg::TeamBossPlayerFormation>> all;
  all.push_back(Formation(PlayerOf(server).Display(), invasion.heroes));
  if (invasion.hasHelper) all.push_back(Helper());
  const auto team = CurrentTeam(server);
  // Without a team an empty list takes its place, so the loop simply doesn't run.
  for (const auto& member : team ? team->members : std::vector<msg::Ref<msg::TeamMember>>()) {
    const int which = WhichOther(member->playerId);
    // The player is in the list already, and the helper would appear twice if they were also a
    // member of the team.
    if (member->playerId == PlayerOf(server).info.playerId || which == helper || all.size() == most) continue;
    std::vector<int> heroes;
    for (const auto& hero : OtherWithCrew(which).heroes) heroes.push_back(hero->heroId);
    all.push_back(Formation(Other(which), heroes));
  }
  return all;
}

// Damage is three rounds of the hero's power: 1000 makes 3000. The player's own heroes count with
// their real level and power; others, and heroes the player doesn't have, are reckoned as Hero
// gives them at the hunter's level.
static msg::TeamBossHeroHurt HurtBy(const Player& me, const msg::PlayerDisplayInformation& hunter, int heroId) {
  constexpr int64_t rounds = 3;
  const auto own = hunter.playerId == me.info.playerId ? Find(me.heroes, &msg::Hero::heroId, heroId) : nullptr;
  const int level = own ? +own->level : +hunter.level;
  const int power = own ? me.PowerOf(*own) : Power(Hero(heroId, level));
  return {heroId, rounds * power, std::string(TableHeroBlo::GetHeroName(heroId)), level,
          fmt::format("hero_{}", heroId)};
}

static msg::SCTeamBossFightSettle Fight(GameServer& server, Invasion& invasion) {
  Player& me = PlayerOf(server);
  msg::SCTeamBossFightSettle settled;
  for (const auto& hunter : Hunters(server, invasion)) {
    const bool isOwn = hunter->playerId == me.info.playerId;
    const auto player = isOwn ? me.Display() : Other(WhichOther(hunter->playerId));
    int64_t total = 0;
    // Each hero's damage goes into the list and into the hunter's total in one go, so the totals
    // of players and heroes agree.
    for (const auto& entry : hunter->heroIds)
      total += settled.heroHurt.emplace_back(HurtBy(me, player, entry->key))->totalHurt;
    settled.playerHurt.push_back(
        msg::TeamBossPlayerHurt{player.playerId, total, player.nickName, player.level, player.icon});
    settled.totalHurt += total;
    // Only the player's own part counts for the ranking, and a weaker fight never lowers it.
    if (isOwn) invasion.bestHurt = std::max(invasion.bestHurt, total);
  }
  // Must come after the loop, as Hunters reads the flag. Clearing it means that a helper has to be
  // hired anew for the next fight.
  if (std::exchange(invasion.hasHelper, false)) EndLonelyTeam(server);  // hired for this one fight, and so was the team
  std::ranges::sort(settled.playerHurt, std::greater(), [](const auto& hurt) { return int64_t{hurt->totalHurt}; });
  std::ranges::sort(settled.heroHurt, std::greater(), [](const auto& hurt) { return int64_t{hurt->totalHurt}; });
  settled.rewards = me.Give(TimesADay(server, invasion.fights).Pay(Rewards(7, 4)));
  return settled;
}

static Ranking HuntersOf(GameServer& server, int64_t bestHurt) {
  // The rivals' damage falls with their number: 5 has 2,400,000 / 8 = 300,000.
  return {server, bestHurt, 11, [](int which) { return 2'400'000 / (which + 3); }};
}

static void PayHunter(GameServer& server, const Invasion& invasion) {
  using Reward = TableTeamBossRankReward;
  // Without a fight there is no damage and so no prize, though the ranking would still give a
  // place.
  if (invasion.bestHurt == 0) return;
  const int place = HuntersOf(server, invasion.bestHurt).Own().place;
  for (const auto* row : RowsFor(place, tableTeamBossRankRewardDao, &Reward::startRank, &Reward::endRank))
    SendPrize(server, "The hunt for the beast", place, row->rewards);
}

static void ServeFormations(GameServer& server, Invasion& invasion) {
  server.Answer([&](const msg::CSGetTeamBossFightFormation&) {
    msg::SCGetTeamBossFightFormation all{.rewardCount = invasion.fights};
    const auto& ofModes = server.Shared<ModeFormations>().byType;
    // Read anew at each request, so a formation changed meanwhile takes effect. Fight doesn't look
    // it up itself but uses the heroes stored here.
    if (const auto saved = ofModes.find(msg::CommonFormationType::TEAMBOSS_FIGHT_FORMATION); saved != ofModes.end()) {
      invasion.heroes.clear();
      for (const auto& item : saved->second->playerFormation->formationItems) invasion.heroes.push_back(item->heroId);
    }
    all.formations = Hunters(server, invasion);
    // The offer is made only while nobody is hired, and follows the reply.
    if (!invasion.hasHelper) server.PushAfterReply(msg::SCUpdateCanAddTeamBossRobot{Helper()});
    return all;
  });
  server.Answer([&](const msg::CSAddTeamBossRobot&) {
    invasion.hasHelper = true;
    return msg::SCAddTeamBossRobot{Helper()};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& invasion = server.Keep(Invasion(), ForToday);
  server.WhenOver(invasion, [&] { PayHunter(server, invasion); });
  World& world = WorldOf(server);
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::ActivityTeamBoss, "1"}}}); });
  world.atEntry.push_back([&] {
    const msg::SceneMonsterObjectDetail beast{
        .dictId = leviathan, .hp = 100, .monsterType = msg::MonsterType::ACTIVITY_TEAM_BOSS};
    // Scenes without a lair get no beast.
    if (const auto lair = lairs.find(world.sceneId); lair != lairs.end())
      world.Add(world.Monster(beast, leviathan, lair->second));
  });
  ServeFormations(server, invasion);
  server.Answer([&](const msg::CSGetTeamBossInfo&) {
    msg::SCGetTeamBossInfo told{.bossId = 1, .buffIds = {1, 2, 3}};
    for (const int scene : lairs | std::views::keys)
      if (world.IsOpen(scene)) told.sceneMapIds.push_back(scene);
    return told;
  });
  server.Answer([&](const msg::CSTeamBossStartFight&) {
    // The whole fight is reckoned here, and its outcome is pushed once the empty reply is out.
    server.PushAfterReply(Fight(server, invasion));
    return msg::SCTeamBossStartFight{};
  });
  server.Show([&](const msg::CSGetTeamBossRankInfo&) {
    // The list shown counts the larger of today's best and the value from Past, whereas PayHunter
    // goes by today's best alone.
    const Ranking hunters = HuntersOf(server, std::max<int64_t>(invasion.bestHurt, Past(server, 160'000)));
    return msg::SCGetTeamBossRankInfo{.my = hunters.Own().Info(), .infos = hunters.Infos()};
  });
}};
}
