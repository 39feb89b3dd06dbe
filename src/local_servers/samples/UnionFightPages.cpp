#include "base/Find.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/SeaFight.h"
#include "local_servers/state/Union.h"
#include "local_servers/state/UnionFight.h"
#include "protocol/declare_war.h"
#include "protocol/union_buildings.h"
#include "queries/TableUnionFightBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableUnionSeaFightTime.h"

// What is asked around the unions' sea fight: who signs up and sails, how strong the fortresses are, and wars.
namespace sample::union_fight_pages {
constexpr int map = 28001;

static msg::USFPlayerFightInfo FighterOf(const msg::PlayerDisplayInformation& player) {
  return {.playerId = player.playerId,
          .fightPower = player.fightPower,
          .nickName = player.nickName,
          .icon = player.icon,
          .trustRatio = 980'000 - WhichOther(player.playerId) % 20 * 30'000,
          .level = player.level};
}

// Signing up.

struct SignUp {
  bool isUnionIn = false, isUnionAlwaysIn = false, isPlayerIn = false, isPlayerAlwaysIn = false;

  msg::SCUSFUnionApply Union() const { return {isUnionAlwaysIn, isUnionIn}; }
  msg::SCUSFPlayerJoin Player() const { return {isPlayerAlwaysIn, isPlayerIn}; }
};

// The town shows how far it is.
static void TellStage(GameServer& server, const SignUp& signUp) {
  if (signUp.isPlayerIn) return SeaFightOf(server).Open();
  const char* stage = signUp.isUnionIn ? "PlayerJoin" : "UnionApply";
  server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::USFActivityStageFlag, stage}}});
}

static void ServeSignUp(GameServer& server) {
  auto& signUp = server.Keep(SignUp());
  const auto changed = [&] {
    signUp.isUnionIn |= signUp.isUnionAlwaysIn;
    const bool joinsNow = !signUp.isPlayerIn && signUp.isPlayerAlwaysIn && signUp.isUnionIn;
    signUp.isPlayerIn |= joinsNow;
    if (joinsNow) server.PushAfterReply(signUp.Player());
    TellStage(server, signUp);
  };
  server.AtLogin([&] { TellStage(server, signUp); });
  server.Show([&](const msg::CSUSFActivityApplyInfo&) {
    return msg::SCUSFActivityApplyInfo{signUp.isUnionAlwaysIn, signUp.isUnionIn, signUp.isPlayerAlwaysIn,
                                       signUp.isPlayerIn};
  });
  server.Answer([&, changed](const msg::CSUSFUnionApply&) {
    signUp.isUnionIn = true;
    changed();
    return signUp.Union();
  });
  server.Answer([&, changed](const msg::CSUSFUnionAutoApply& asked) {
    signUp.isUnionAlwaysIn = asked.unionAutoApply == 1;
    changed();
    return signUp.Union();
  });
  server.Answer([&, changed](const msg::CSUSFPlayerJoin&) {
    if (!signUp.isUnionIn) throw Refusal{"The union has not signed up yet"};
    signUp.isPlayerIn = true;
    changed();
    return signUp.Player();
  });
  server.Answer([&, changed](const msg::CSUSFPlayerAutoJoin& asked) {
    signUp.isPlayerAlwaysIn = asked.playerAutoJoin == 1;
    changed();
    return signUp.Player();
  });
}

// Who sails.

static msg::SCUSFFightList LineUpAndOthers(GameServer& server) {
  msg::SCUSFFightList all;
  const auto& lineUp = LineUpOf(server);
  for (const auto& member : server.Shared<Union>().members) {
    const bool isOwn = member->playerId == PlayerOf(server).info.playerId;
    const auto display = isOwn ? PlayerOf(server).Display() : Other(WhichOther(member->playerId));
    (lineUp.Has(member->playerId) ? all.onPlayerList : all.offPlayerList).push_back(FighterOf(display));
  }
  return all;
}

static void ServeLineUp(GameServer& server) {
  PlayerOf(server).ships.back()->fleetId = 2;  // a ship for each crew
  auto& own = server.Shared<Union>();
  LineUpOf(server);
  server.Show([&](const msg::CSUSFBattleRoundInfo&) {
    auto rounds = FightRounds();
    const auto now = LineUpAndOthers(server);
    rounds.onPlayerList = now.onPlayerList;
    rounds.offPlayerList = now.offPlayerList;
    return rounds;
  });
  server.Answer([&](const msg::CSUSFSetFightPlayer& asked) {
    auto& ids = LineUpOf(server).ids;
    const auto place = std::ranges::find(ids, int64_t{asked.offPlayerId});
    const bool waits = own.Has(asked.onPlayerId) && !std::ranges::count(ids, int64_t{asked.onPlayerId});
    if (place == ids.end() || !waits) throw Refusal{"They are not on that list"};
    *place = asked.onPlayerId;
    return LineUpAndOthers(server);
  });
  server.Answer([&](const msg::CSUSFOneKeySetFightList&) {
    auto strongest = own;
    std::ranges::stable_sort(strongest.members, std::greater(),
                             [](const auto& each) { return int64_t{each->fightPower}; });
    LineUpOf(server).ids.clear();
    LineUpOf(server).Fill(strongest);
    server.PushAfterReply(LineUpAndOthers(server));
    return Message();
  });
}

static void ServeCrews(GameServer& server) {
  server.Answer([](const msg::CSUSFGetOtherFormation& asked) {
    const int which = std::max(WhichOther(asked.playerId), 0);
    msg::SCUSFGetOtherFormation both;
    for (int fleet = 0; fleet < 2; ++fleet) {
      msg::USFPlayerFormationInfo info{.shipId = 130001 + (which + fleet) % 2, .shipLevel = 1};
      for (int i = 0; i < 5; ++i)
        info.heros.push_back(msg::USFPlayerHeroInfo{.heroId = crew[(which + fleet * 5 + i) % 12], .level = 60 - which});
      both.infos.push_back(info);
    }
    return both;
  });
}

// What was fought before.
static void ServeReplays(GameServer& server) {
  const auto& wars = server.Shared<PastWars>();
  server.Show([&](const msg::CSLookUSFReplayList&) {
    const auto own = PlayerOf(server).Display();
    msg::SCLookUSFReplayList all;
    for (const auto& [time, foe, isWon, isBlue, tape] : wars.all) {
      const int number = static_cast<int>(all.items.size()) + 1;
      const msg::USFUnionReplayInfo us{own.unionId, own.unionName, isWon, ownServer, isBlue ? 1 : 2};
      const msg::USFUnionReplayInfo them{7000 + number, foe, !isWon, 3, isBlue ? 2 : 1};
      all.items.push_back(msg::USFReplayItem{
          number, time, {us, them}, tape.empty() ? SeaFight::Record(server, number) : Tape::AddressOf(server, tape)});
    }
    return all;
  });
}

// What fortresses can do.

static void ServeFortresses(GameServer& server) {
  auto& chosen = server.Keep("promoted fortresses", std::set<int>());
  auto& levels = server.Keep("fortress skills", std::map<int, int>());
  server.Answer([&](const msg::CSUSFGetPromotionTechInfos&) {
    msg::SCUSFGetPromotionTechInfos all;
    for (const auto* row : tableUSFPromotionDao.CacheList())
      all.infos.push_back(
          msg::USFClientPromotionTechInfo{row->id, std::max(levels[row->targetDetailId], 1), chosen.contains(row->id)});
    return all;
  });
  server.Answer([&](const msg::CSUSFSetPromotions& asked) {
    if (asked.selected) {
      chosen.insert(asked.promotionId);
    } else {
      chosen.erase(asked.promotionId);
    }
    return msg::SCUSFSetPromotions{asked.promotionId, asked.selected};
  });
  server.Answer([&](const msg::CSEnterControlCenter&) {
    msg::SCEnterControlCenter all{.controlCenterLevel = 3};
    for (const auto* row : tableUSFFortressDetailDao.CacheList()) {
      if (!TableUnionFightBlo::GetUnionFightFortressLevel(row->id, 1)) continue;
      int& level = levels.try_emplace(row->id, 1).first->second;
      all.skills.push_back(msg::UnionControlCenterSkill{row->id, level});
    }
    return all;
  });
  server.Answer([&](const msg::CSUpgradeControlCenterSkill& asked) {
    int& level = levels.try_emplace(asked.skillId, 1).first->second;
    const auto* next = TableUnionFightBlo::GetUnionFightFortressLevel(asked.skillId, level + 1);
    if (!next) throw Refusal{"It cannot be better"};
    server.Shared<Union>().Pay(CommonMethod::ParseItemBase(next->cost));
    server.Shared<Union>().Tell();
    return msg::SCUpgradeControlCenterSkill{msg::UnionControlCenterSkill{asked.skillId, ++level}};
  });
}

// Wars.

static msg::BrifeUnionInfo Foe(int which) {
  constexpr const char* names[] = {"Grey Gulls",   "The Kraken's Own", "Tidebreakers",  "Salt & Powder",
                                   "Lanternfish",  "Stormrock Few",    "Red Compass",   "Quiet Harbour",
                                   "Nine Anchors", "Sons of the Reef", "Black Pennant", "Old Rope",
                                   "Windward Lot", "Shoal Rats",       "Iron Keel"};
  return {.uid = 7000 + which,
          .sid = 1 + which % 4,
          .uName = names[which % std::size(names)],
          .score = 2400 - which * 70,
          .lv = std::max(9 - which / 3, 1),
          .winRate = 80 - which * 3};
}

static msg::EnemyUnionInfo Enemy(int which) {
  const auto foe = Foe(which);
  return {.uid = foe.uid,
          .sid = foe.sid,
          .uName = foe.uName,
          .score = foe.score,
          .lv = foe.lv,
          .winTimes = which % 4,
          .isDeclared = which % 3,
          .timeId = 3 + which % 3};
}

struct War {
  int which = -1, timeId = 0;  // on whom, if on anybody
};

static msg::SCDeclareWarListInfo Foes(const War& war, int first, int count) {
  msg::SCDeclareWarListInfo list;
  for (int i = 0; i < count; ++i)
    if (const int which = (first + i) % 15; which != war.which) list.targets.push_back(Foe(which));
  if (war.which >= 0) list.first = Foe(war.which);
  return list;
}

static void ServeFoes(GameServer& server, const War& war) {
  auto& asked = server.KeepForNow(0);
  server.Show([&](const msg::CSDeclareWarListInfo& list) { return Foes(war, list.timeId + asked * 4, 6); });
  server.Answer([&](const msg::CSDeclareWarUpdate& list) {
    server.PushAfterReply(Foes(war, list.timeId + ++asked * 4, 6));
    return Message();
  });
  server.Show([](const msg::CSDeclareRankListInfo&) {
    msg::SCDeclareRankListInfo all;
    for (int i = 0; i < 12; ++i) all.targets.push_back(Foe(i));
    return all;
  });
  server.Show([&](const msg::CSDeclareEnemyListInfo&) {
    msg::SCDeclareEnemyListInfo all;
    for (int i = 4; i < 13; ++i)
      if (i != war.which) all.targets.push_back(Enemy(i));
    if (war.which >= 0) all.first = Enemy(war.which);
    return all;
  });
}

static void ServeWars(GameServer& server) {
  constexpr int attackedAt = 3;
  auto& war = server.Keep(War());
  ServeFoes(server, war);
  server.Show([&](const msg::CSDeclareWarInfo&) {
    msg::SCDeclareWarInfo info{.state = war.which >= 0, .declareTimeId = war.timeId, .declaredTimeId = attackedAt};
    for (const auto* row : tableUnionSeaFightTimeDao.CacheList()) {
      if (row->seaFightType == msg::UnionSeaFightType::UNION_DECLARE_SEA_FIGHT) info.timeFrames.push_back(row->id);
    }
    if (war.which >= 0)
      info.enemy = msg::USFUnionFightInfo{.enemyUnionName = Foe(war.which).uName, .enemyServerId = Foe(war.which).sid};
    return info;
  });
  server.Answer([&](const msg::CSDeclareWarConfirm& choice) {
    if (war.which >= 0) return msg::SCDeclareWarConfirm{msg::DeclareCodeEnum::SELF_HAS_DECLARED_OTHER};
    war = {static_cast<int>(choice.unionId - 7000), choice.timeId};
    return msg::SCDeclareWarConfirm{msg::DeclareCodeEnum::DECLARE_SUCCESS};
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeSignUp(server);
  ServeLineUp(server);
  ServeCrews(server);
  ServeFortresses(server);
  ServeReplays(server);
  ServeWars(server);
}};
}

sample::PastWars::PastWars(GameServer& server) : points(Past(server, 610)) {
  all = Past(server, std::vector<War>{{InHours(-24), "Grey Gulls", true, true},
                                      {InHours(-24 * 8), "Tidebreakers", false, true},
                                      {InHours(-24 * 15), "Grey Gulls", true, false}});
}

int sample::PastWars::WonOfHundred() const {
  return all.empty() ? 0 : static_cast<int>(100 * std::ranges::count(all, true, &War::isWon) / std::ssize(all));
}

void sample::PastWars::Enter(War war, int won) {
  constexpr size_t remembered = 12;
  all.insert(all.begin(), std::move(war));
  all.resize(std::min(all.size(), remembered));
  points += won;
}

void sample::SeaFightLineUp::Fill(const Union& own) {
  std::erase_if(ids, [&](int64_t id) { return !own.Has(id); });
  for (const auto& member : own.members)
    if (std::ssize(ids) < places && !Has(member->playerId)) ids.push_back(member->playerId);
}

sample::SeaFightLineUp& sample::LineUpOf(GameServer& server) {
  auto& lineUp = server.Shared<SeaFightLineUp>();
  lineUp.Fill(server.Shared<Union>());
  return lineUp;
}

msg::SCUSFBattleRoundInfo sample::FightRounds() {
  using namespace union_fight_pages;
  constexpr int places = SeaFightLineUp::places;
  using enum msg::USFBattleState;
  msg::SCUSFBattleRoundInfo info{.firstRound = msg::USFBattleRound{.mapId = map,
                                                                   .startTime = "Saturday, 20:00",
                                                                   .enemyUnionName = "Grey Gulls",
                                                                   .battleState = USF_FINISH_WIN,
                                                                   .enemyServerId = 1,
                                                                   .fightType = 1,
                                                                   .fightTimeId = 1},
                                 .secondRound = msg::USFBattleRound{.mapId = map,
                                                                    .startTime = "Sunday, 20:00",
                                                                    .enemyUnionName = "Tidebreakers",
                                                                    .battleState = USF_WAIT_START,
                                                                    .enemyServerId = 3,
                                                                    .fightType = 1,
                                                                    .fightTimeId = 2},
                                 .maxNum = places,
                                 .otherRounds = {msg::USFBattleRound{.mapId = map,
                                                                     .startTime = "Tuesday, 19:30",
                                                                     .enemyUnionName = "Red Compass",
                                                                     .battleState = USF_WAIT_START,
                                                                     .enemyServerId = 3,
                                                                     .adType = 2,
                                                                     .fightType = 2,
                                                                     .fightTimeId = 3}}};
  for (int i = 0; i < 7; ++i) (i < places ? info.onPlayerList : info.offPlayerList).push_back(FighterOf(Mate(i)));
  return info;
}
