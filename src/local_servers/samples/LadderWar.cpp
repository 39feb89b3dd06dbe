/*
 * Plays a knockout ladder of 32 racers for one player, who joins it at the last four. One War,
 * kept for three days, is shared by reference with the handlers, and the bracket, matches and
 * replays are worked out from it on request. The other racers' results follow from their strength.
 * Looking at one's own match schedules a bout, Fight() starts it and Judge() records it; once a
 * side has two wins, Judge() moves the war on or clears the match for another try. Bets, cheers,
 * prizes and past winners are served beside that.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Honours.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/World.h"
#include "protocol/arena.h"
#include "protocol/hero.h"
#include "protocol/ladder_war.h"

// The player has come as far as the last four. Three fights decide each match; whoever loses one may try again.
namespace sample::ladder_war {
// The order of the values matters: stages are compared with < and >, form the hundreds of a group
// id and give the bracket width in Pair(). Race3 comes before Race2, yet the player goes from
// Race4 straight to Race2.
enum Stage { Race32 = 1, Race16, Race8, Race4, Race3, Race2, RaceEnd };
constexpr int racers = 32, stake = 100, gain = 250, secondsToReady = 30, secondsToStart = 40;
// These are milliseconds, whereas secondsToReady and secondsToStart must be multiplied by 1000
// before they are added to a time.
constexpr int64_t minute = 60'000, day = 1440 * minute;
// Indexed by the number of bouts already fought, 0 to 2. Three entries are enough, because after
// three bouts one side has two wins.
constexpr size_t heroesOfBout[] = {2, 3, 5};

struct Bout {
  int64_t winner, start, end;
};

struct War {
  int stage = Race4;
  int64_t opened = Now();
  int64_t begins = 0;                         // the next bout of the player; 0: not before they have looked at it
  std::set<int64_t> bets{};                   // on the last four
  std::map<int, std::vector<Bout>> fought{};  // by the player, and group
  std::map<int, int64_t> cheered{};           // by group
  // Filled on demand by ReplayOf() and, for the player's fights, by Judge(). The bout counts from
  // 0 here, though Told() reports it from 1.
  std::map<std::pair<int, int>, std::string> replays{};  // by group and bout
  int64_t reachedFinal = 0;                              // when the player did

  // begins and replays are left out, so a war rebuilt from these fields alone has no bout
  // scheduled until the match is looked at, and its replays are made anew.
  auto Saved() { return std::tie(stage, opened, bets, fought, cheered, reachedFinal); }
  // The player stands in slot 0 at each stage, hence the 1: 401 in the last four, 601 in the
  // final. The cap at Race2 keeps 601 as the own group after RaceEnd is reached.
  int OwnGroup() const { return std::min<int>(stage, Race2) * 100 + 1; }
  // The third place is fought for while the player is in the final.
  bool IsUnderWay(int match) const { return match == stage || (match == Race3 && stage == Race2); }
  // A new stage gets an empty list here. A reference taken before the stage changes goes on
  // pointing to the old match.
  std::vector<Bout>& Own() { return fought[OwnGroup()]; }
};

// Racers are numbered by their strength, the player first. In the bracket they stand mixed, and the stronger one wins.
static int Best(int firstPlace, int count) {
  int best = racers;
  // 13 and 32 have no common factor, so the 32 places hold 32 different racers: place 0 has racer
  // 0, place 1 racer 13, place 2 racer 26 and place 3 racer 39 % 32 = 7.
  for (int place = firstPlace; place < firstPlace + count; ++place) best = std::min(best, place * 13 % racers);
  return best;
}

// Finds who meets in a match, given that the stronger racer won the earlier ones. Slots count from
// 0 within a stage. Slot 0 has the player on the left, except in Race3, so callers take .second as
// the foe.
static std::pair<int, int> Pair(int stage, int slot) {
  // These are the two beaten semifinalists, the weaker of each pair: the last four are 0 against 2
  // and 4 against 5, so 2 meets 5.
  if (stage == Race3) return {std::max(Best(0, 8), Best(8, 8)), std::max(Best(16, 8), Best(24, 8))};
  // A side covers 1, 2, 4 or 8 places from Race32 to Race4. Slot 1 of Race4 starts at 1 * 2 * 8 =
  // 16 and sets places 16 to 23 against 24 to 31. The final needs its own 16, as the shift would
  // give 32 for Race2.
  const int width = stage == Race2 ? 16 : 1 << (stage - 1), first = slot * 2 * width;
  return {Best(first, width), Best(first + width, width)};
}

static msg::PlayerDisplayInformation Racer(GameServer& server, int number) {
  // The others are numbered from 0 without the player, so racer 4 is Other(3).
  return number == 0 ? PlayerOf(server).Display() : Other(number - 1);
}

static msg::LadderWarRaceGroupInfo Group(GameServer& server, const War& war, int stage, int slot) {
  msg::LadderWarRaceGroupInfo group{.grpId = stage * 100 + slot + 1, .raceProgressType = stage};
  // A stage still to come keeps its id but names no racers. During Race4 this covers the final and
  // also the match for third place, as 5 is greater than 4.
  if (stage > war.stage) return group;
  const auto [left, right] = Pair(stage, slot);
  for (const int number : {left, right}) {
    const auto racer = Racer(server, number);
    const bool isBet = stage == Race4 && war.bets.contains(racer.playerId);
    // winnerState is 0 while the match is under way, then 1 for the stronger and 2 for the weaker.
    // That fits the player's matches too, since racer 0 is the strongest and the stage moves on
    // only after a win.
    group.playersInfo.push_back(msg::LadderWarPlayerSimpleInfo{.playerId = racer.playerId,
                                                               .displayInfo = racer,
                                                               .winnerState = war.IsUnderWay(stage)             ? 0
                                                                              : number == std::min(left, right) ? 1
                                                                                                                : 2,
                                                               .isBet = isBet,
                                                               .displayServerId = racer.serverId,
                                                               .isBetPlayer = isBet});
  }
  return group;
}

static msg::SCLadderWarInfo Tree(GameServer& server, const War& war) {
  enum { Racing = 2, OwnRegion = 1 };
  msg::SCLadderWarInfo tree{.seasonStartTime = war.opened - 6 * day,
                            .seasonEndTime = server.EndOf(war),
                            .joinType = Racing,
                            .raceProgressType = war.stage,
                            .seasonNum = 7,
                            .myGrpId = war.OwnGroup(),
                            .myRegionId = OwnRegion};
  // Region ids follow from the count so far: 1 to 4 for the quarters of the bracket, 5 for the
  // last four. A firstDay of -3 gives times 3, 2 and 1 days before the opening.
  const auto add = [&](std::initializer_list<std::pair<int, int>> groups, int firstDay) {
    msg::LadderWarRegionInfo region{.regionId = static_cast<int>(tree.regionInfo.size()) + 1};
    for (const auto& [stage, slot] : groups) region.raceGrp.push_back(Group(server, war, stage, slot));
    for (int after = firstDay; after < firstDay + 3; ++after) region.progressTime.push_back(war.opened + after * day);
    tree.regionInfo.push_back(region);
  };
  // A quarter has eight racers: four matches of Race32, two of Race16 and one of Race8. For i = 2
  // these are slots 8 to 11, 4 and 5, and 2.
  for (int i = 0; i < 4; ++i) {
    add({{Race32, i * 4},
         {Race32, i * 4 + 1},
         {Race32, i * 4 + 2},
         {Race32, i * 4 + 3},
         {Race16, i * 2},
         {Race16, i * 2 + 1},
         {Race8, i}},
        -3);
  }
  add({{Race4, 0}, {Race4, 1}, {Race2, 0}, {Race3, 0}}, 0);
  if (war.stage == RaceEnd) {
    const auto [first, second] = Pair(Race2, 0);
    const auto [third, fourth] = Pair(Race3, 0);
    // First, second and third place, in this order: racers 0, 4 and 2.
    for (const int number : {std::min(first, second), std::max(first, second), std::min(third, fourth)}) {
      const auto racer = Racer(server, number);
      tree.winnerInfo.push_back(msg::LadderWarPlayerSimpleInfo{.playerId = racer.playerId, .displayInfo = racer});
    }
  }
  return tree;
}

static Side Crew(const msg::PlayerDisplayInformation& player, const msg::PlayerFormation& formation, size_t count,
                 double might = 1) {
  Side side{.playerId = player.playerId, .name = player.nickName, .waves = {{}}};
  // A formation shorter than count simply yields fewer heroes. They all fight in one wave and at
  // the level of the player, not at one of their own.
  for (const auto& item : formation.formationItems | std::views::take(count)) {
    side.waves[0].push_back({.heroId = item->heroId,
                             .level = player.level,
                             .place = item->battlePos,
                             .guid = item->heroGuid,
                             .might = might});
  }
  return side;
}

static const std::string& ReplayOf(GameServer& server, War& war, int group, int bout, int left, int right) {
  // This is a reference into the map, so filling it also keeps it for the next request. A
  // recording that Judge() stored under the same key is found here and not replaced.
  std::string& address = war.replays[{group, bout}];
  const auto crew = [&](int number) {
    // Racer 0 is not among the others, so max() lends it the crew of the first one, under the
    // player's own name and level.
    const auto player = OtherWithCrew(std::max(number - 1, 0));
    return Crew(Racer(server, number), *player.formation, heroesOfBout[bout]);
  };
  // The number differs from bout to bout: group 401 gives 1203 to 1205, and 402 goes on with 1206.
  if (address.empty()) address = Recording::OfNewFight(crew(left), crew(right), group * 3 + bout).Publish(server);
  return address;
}

static msg::SCReadyFightWindow ReadyWindow(GameServer& server, const War& war) {
  // The window is filled during the last 10 seconds before begins. When begins is 0 the second
  // test holds, and the message stays empty.
  if (Now() < war.begins - (secondsToStart - secondsToReady) * 1000 || Now() >= war.begins) return {};
  const auto [left, right] = Pair(war.stage, 0);
  return {.readyTime = war.begins,
          .isEnemyReady = true,
          .playerReadyDatas = {msg::LadderCompetitionReadyData{Racer(server, left), ownServer},
                               msg::LadderCompetitionReadyData{Racer(server, right), ownServer}}};
}

static void Schedule(GameServer& server, War& war) {
  war.begins = Now() + secondsToStart * 1000;
  // The window opens 40 - 10 = 30 seconds from now, and the extra 0.1 puts the push just behind
  // that moment; earlier, ReadyWindow() would return an empty message. It looks at the war when
  // the time comes, so it notices a bout that began early.
  WorldOf(server).LaterAnywhere(secondsToReady + 0.1, [&server, &war] { server.Push(ReadyWindow(server, war)); });
}

// When the others fight. Whoever comes to the final has seen the last four.
static int64_t StartOf(GameServer& server, const War& war, int stage) {
  // Three bouts of 10 minutes, starting 15 minutes apart, end after 40 minutes, so 45 cover a
  // whole match.
  constexpr int64_t aMatch = 45 * minute;
  // Matches to come, and the one for third place during the final, are put at the very end of the
  // war.
  if (stage > war.stage || (stage == Race3 && war.IsUnderWay(stage))) return server.EndOf(war) - aMatch;
  if (stage < Race4) return war.opened - day;
  const int64_t planned = war.opened + 120 * minute;
  // A player who reaches the final 30 minutes after the opening finds the other semifinal begun 15
  // minutes before the opening, and therefore finished.
  return war.reachedFinal ? std::min(planned, war.reachedFinal - aMatch) : planned;
}

static msg::OnceCompetitionData Told(int group, int index, int64_t start, int64_t end) {
  using enum msg::CompetitionState;
  const auto state = Now() < start ? PREPARE : Now() < end ? FIGHTING : FINISH;
  return {.state = state, .index = index + 1, .startTime = start, .endTime = end, .groupId = group};
}

// The player's own bouts are over when they were fought.
static void TellOwnBouts(GameServer& server, War& war, msg::SCOnceLadderCompetitionData& match, int id) {
  const auto [left, right] = Pair(id / 100, id % 100 - 1);
  auto& told = match.competitionDatas;
  for (const auto& [winner, start, end] : war.fought[id]) {
    const int index = static_cast<int>(told.size());
    told.push_back(Told(id, index, start, end));
    told.back()->state = msg::CompetitionState::FINISH;
    told.back()->winPlayerId = winner;
    told.back()->replayUrl = ReplayOf(server, war, id, index, left, right);
  }
  const bool isUnderWay = id / 100 == war.stage;
  // Fills the list up to three with the bouts still ahead. After one fought bout, the second is
  // told for begins and the third for 15 minutes later. Match() makes sure beforehand that begins
  // is set.
  for (int64_t next = war.begins; isUnderWay && told.size() < 3; next += 15 * minute) {
    told.push_back(Told(id, static_cast<int>(told.size()), next, next + 10 * minute));
    // The clock does not end a bout of the player: when its ten minutes have passed, it still
    // waits to be fought.
    if (told.back()->state == msg::CompetitionState::FINISH) told.back()->state = msg::CompetitionState::FIGHTING;
  }
}

static void TellOthersBouts(GameServer& server, War& war, msg::SCOnceLadderCompetitionData& match, int id) {
  const auto [left, right] = Pair(id / 100, id % 100 - 1);
  // The stronger racer wins two to one, which agrees with Group(). In group 402 the winners are
  // racers 4, 5 and 4.
  const int winners[] = {std::min(left, right), std::max(left, right), std::min(left, right)};
  int64_t start = StartOf(server, war, id / 100);
  for (int index = 0; index < 3; ++index, start += 15 * minute) {
    auto& bout = match.competitionDatas.emplace_back(Told(id, index, start, start + 10 * minute));
    if (bout->state != msg::CompetitionState::FINISH) continue;
    bout->winPlayerId = Racer(server, winners[index]).playerId;
    bout->replayUrl = ReplayOf(server, war, id, index, left, right);
  }
}

static msg::SCOnceLadderCompetitionData Match(GameServer& server, War& war, int id) {
  const int stage = id / 100, slot = id % 100 - 1;
  if (stage < Race32 || stage > Race2 || slot < 0 || slot >= racers) throw Refusal{"Nobody meets there"};
  // The second test keeps the last four the player's own after the move to the final. Looking up a
  // group leaves an empty list behind, so the list must be tested for bouts and not for being
  // there.
  const bool isOwn = id == war.OwnGroup() || !war.fought[id].empty();
  // The first look at a match starts the countdown. Once begins is set, looking again does not put
  // the bout off.
  if (isOwn && stage == war.stage && war.begins == 0) Schedule(server, war);
  const auto [left, right] = Pair(stage, slot);
  msg::SCOnceLadderCompetitionData match{.supportPlayerId = war.cheered[id]};
  for (const int number : {left, right}) {
    if (stage > war.stage) break;
    const auto racer = Racer(server, number);
    match.playerDatas.push_back(
        msg::LadderCompetitionPlayerData{.displayInfo = racer,
                                         .rank = number + 1,
                                         .score = 2400 - number * 20,
                                         .isLeft = number == left,
                                         .supportNum = 40 + number * 37 % 300 + (war.cheered[id] == racer.playerId),
                                         .displayServerId = racer.serverId});
  }
  (isOwn ? TellOwnBouts : TellOthersBouts)(server, war, match, id);
  return match;
}

// The second argument falls with the place: Rewards(1, 6) for the champion, Rewards(6, 1) for the
// sixth.
static Things Prize(int place) { return Rewards(place, 7 - place); }
static std::vector<int> TitlesOf(int place) {
  if (place == 1) return {2, 4};
  return place == 2 ? std::vector{3} : place == 3 ? std::vector{6} : std::vector<int>();
}

static void GoOn(GameServer& server, War& war) {
  // Racers 0 and 4 win the two semifinals. Bets must be paid before the stage changes below,
  // because the test asks for Race4.
  for (const int number : {0, Best(16, 16)}) {
    if (war.stage == Race4 && war.bets.contains(Racer(server, number).playerId))
      PlayerOf(server).Give(Money(msg::ItemBaseType::COIN3, gain));
  }
  war.stage = war.stage == Race4 ? Race2 : RaceEnd;
  if (war.stage == Race2) war.reachedFinal = Now();
  if (war.stage != RaceEnd) return;
  for (const int title : TitlesOf(1)) server.Shared<Honours>().grant(title);
  server.Shared<Post>().deliver({.title = "The champion of all servers",
                                 .content = "Nobody is left who could beat you. The prize is yours.",
                                 .sender = "The ladder war",
                                 .itemBases = Prize(1)});
}

static void Judge(GameServer& server, War& war, bool isWon) {
  const int64_t self = PlayerOf(server).info.playerId, other = Racer(server, Pair(war.stage, 0).second).playerId;
  // Taken before GoOn() can change the stage, so that the replay and the bout are filed under the
  // match just fought.
  auto& bouts = war.Own();
  const auto& fights = server.Shared<Fights>();
  // The size before push_back is the index of this bout. Without a referee there are no records to
  // publish.
  if (fights.referee)
    war.replays[{war.OwnGroup(), static_cast<int>(bouts.size())}] =
        Recording{fights.beginning, fights.referee->Records()}.Publish(server);
  bouts.push_back({isWon ? self : other, war.begins ? war.begins : Now(), Now()});
  // Only the winner of the last bout can just have reached two, so counting that one is enough. At
  // one win each a third bout follows.
  if (std::ranges::count(bouts, bouts.back().winner, &Bout::winner) < 2) {
    if (fights.referee) Schedule(server, war);
    return;
  }
  if (isWon) {
    GoOn(server, war);
  } else {
    bouts.clear();
  }
  // The next match, or the next try, is scheduled when the player looks at it.
  war.begins = 0;
  server.Push(Tree(server, war));  // the bracket may lie open
}

static void TellResult(GameServer& server, const War& war, bool isWon) {
  const auto other = Racer(server, Pair(war.stage, 0).second);
  server.Push(msg::SCLadderCompetitionFightResult{msg::ArenaFightPlayerData{PlayerOf(server).Display(), isWon},
                                                  msg::ArenaFightPlayerData{other, !isWon}});
}

static void Fight(GameServer& server, War& war) {
  if (war.stage == RaceEnd) throw Refusal{"Nobody fights there"};
  // Confirming early moves the start to now, so the bout is not recorded as starting after its
  // end. A 0 stays 0, and Judge() then fills in the time itself.
  war.begins = std::min(war.begins, Now());
  // The list holds at most two bouts here, since Judge() clears it or changes the stage at a
  // second win. The index therefore stays within heroesOfBout.
  const size_t bout = war.Own().size(), heroes = heroesOfBout[bout];
  const int type = msg::CommonFormationType::LADDER_COMPETITION_FIGHT1 + static_cast<int>(bout);
  const auto& kept = server.Shared<ModeFormations>().byType;
  // This is a copy, so the trimming below leaves the kept formation whole.
  auto own = kept.contains(type) ? *kept.at(type)->playerFormation : Formation(PlayerOf(server).heroes);
  const auto other = OtherWithCrew(Pair(war.stage, 0).second - 1);
  for (msg::PlayerFormation* formation : {&own, &*other.formation})
    formation->formationItems.resize(std::min(formation->formationItems.size(), heroes));
  server.PushAfterReply(msg::SCStartLadderCompetitionFight{
      .enemyPlayerInfo = other.disPlay, .enemyFormation = other.formation, .selfFormation = own});
  constexpr double tired = .7;  // the road to the champions shall not be too long
  // ended may run after this function has returned. It uses server and war, which refer to objects
  // outside it; a local such as own must not be captured by reference.
  StartFight(server, {.foes = Crew(*other.disPlay, *other.formation, heroes, tired),
                      .ended =
                          [&](const Referee& fight) {
                            // This has to come before Judge(), which may change the stage, and
                            // Pair() would then name the next foe.
                            TellResult(server, war, fight.Winner() == 0);
                            Judge(server, war, fight.Winner() == 0);
                          },
                      .own = SideOf(server, own.formationItems),
                      .roomType = msg::RoomType::LadderCompetition,
                      .which = Deeds::DayAt(war.opened)});
}

static void ServeBets(GameServer& server, War& war) {
  server.Reply(msg::SCGetLadderWarGuessInfo{.expend = stake, .earn = gain});
  server.Answer([&](const msg::CSLadderWarGuessRequest& bet) {
    bool isStillIn = false;
    for (int slot = 0; slot < 2 && war.stage == Race4; ++slot) {
      // Bets on the other semifinal close when it starts, two hours after the opening. The
      // player's own match takes them as long as the stage is Race4.
      if (slot > 0 && Now() >= StartOf(server, war, Race4)) break;
      const auto [left, right] = Pair(Race4, slot);
      for (const int number : {left, right}) isStillIn |= Racer(server, number).playerId == bet.playerId;
    }
    if (!isStillIn) throw Refusal{"That match is over"};
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN3, stake));
    war.bets.insert(bet.playerId);
    return msg::SCLadderWarGuessRequest{.succ = 1, .playerId = bet.playerId};
  });
  server.Answer([&](const msg::CSLadderCompetitionSupport& asked) {
    // There is one cheer for each group, and a later one replaces it. Match() adds it to that
    // racer's count.
    war.cheered[asked.groupId] = asked.playerId;
    return msg::SCLadderCompetitionSupport{asked.playerId};
  });
}

static void ServeFights(GameServer& server, War& war) {
  server.Shared<Fights>().left[msg::RoomType::LadderCompetition] = [&](int opened) {
    // Leaving counts as a lost bout. The day of the opening was handed to StartFight() as which
    // and is compared here.
    if (opened == Deeds::DayAt(war.opened)) Judge(server, war, false);  // and not in the next war
  };
  server.Show([&](const msg::CSReadyFightWindow&) { return ReadyWindow(server, war); });
  server.Answer([&](const msg::CSConfirmReady&) {
    Fight(server, war);
    return msg::SCConfirmReady{true, true};
  });
  server.Answer([&](const msg::CSLadderCompetitionFightingEnter& asked) {
    if (asked.groupId != war.OwnGroup() || Now() < war.begins) throw Refusal{"Nobody fights there"};
    Fight(server, war);
    return Message();
  });
}

static void ServeHonours(GameServer& server, const War& war) {
  msg::SCLadderWarRewardRequest rewards;
  for (int place = 1; place <= 6; ++place) {
    rewards.rewardItem.push_back(
        msg::LadderWarRewardInfo{.rewardType = place, .items = Prize(place), .titleId = TitlesOf(place)});
  }
  server.Reply(rewards);
  msg::SCLadderWarGetNicePointHistory history;
  // The eight entries form four pairs, 30 to 120 days before the opening. i * 3 % 7 picks the
  // others 0, 3, 6, 2, 5, 1, 4 and 0 again.
  for (int i = 0; i < 8; ++i) {
    history.nicePlayerInfo.push_back(msg::LadderWarNicePlayerInfo{.displayInfo = Other(i * 3 % 7),
                                                                  .progressName = i % 2 ? "Last four" : "The final",
                                                                  .dateTime = war.opened - 30 * day * (1 + i / 2),
                                                                  .isWinner = i % 4 == 3 ? 2 : 1});
  }
  server.Reply(history);
}

static SampleReplies entry{[](GameServer& server) {
  // The handlers hold on to this reference, so it must name the kept war and not a local copy.
  auto& war = server.Keep(War(), ForHours(3 * 24));
  server.Show([&](const msg::CSLadderWarBaseInfo&) {
    return msg::SCLadderWarBaseInfo{war.opened - 6 * day, server.EndOf(war), war.opened - 3 * day, server.EndOf(war)};
  });
  server.Show([&](const msg::CSLadderWarInfo&) { return Tree(server, war); });
  server.Answer([&](const msg::CSOnceLadderCompetitionData& asked) { return Match(server, war, asked.groupId); });
  ServeBets(server, war);
  ServeFights(server, war);
  ServeHonours(server, war);
}};
}
