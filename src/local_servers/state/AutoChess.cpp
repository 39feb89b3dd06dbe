/*
 * Runs a match of auto-chess for the player against seven simulated opponents. A chain of timed
 * steps carries it: Search leads through MeetOthers to Begin, the client's loading report starts
 * the first round, and then BeginRound, PairUp and FightOut follow one another until the match is
 * decided. FightOut computes all fights of a round at once, and the wait after it only gives the
 * client time to show them. Meanwhile the player's requests change the pieces and gold of the
 * first seat, within what the phase allows.
 */
#include "local_servers/state/AutoChess.h"

#include "base/Cells.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/World.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableAutoChessAwards.h"
#include "tables/TableConfig.h"

namespace sample {
using enum msg::AutoChessMatchState;
using enum msg::AutoChessStateType;
using enum msg::AutoChessOpType;

static const TableAutoChessHeroChess& Piece(int chessId) {
  const auto* piece = tableAutoChessHeroChessDao.GetById(chessId);
  if (!piece) throw Refusal{"That piece is no longer there"};
  return *piece;
}

static std::vector<msg::Ref<msg::AutoChessChessInfo>> List(const std::map<int, int>& pieces) {
  std::vector<msg::Ref<msg::AutoChessChessInfo>> list;
  for (const auto& [place, chessId] : pieces) list.push_back(msg::AutoChessChessInfo{place, chessId});
  return list;
}

// A round without a row of its own still pays a base of 5 gold, so callers need no check.
static const TableAutoChessRound& RoundRow(int round) {
  static const TableAutoChessRound usual{.baseGold = 5};
  const auto* row = tableAutoChessRoundDao.GetById(round);
  return row ? *row : usual;
}

// Experience beyond a level carries over, so one gain can raise several levels. The climb stops at
// a level whose upGradeExp is 0 or that has no row; without a row the limit of fighters is 3.
static void Learn(msg::AutoChessShipInfo& ship, int experience) {
  const auto* level = tableautoChessLevelDao.GetById(ship.shipLevel);
  for (ship.shipExp += experience; level && level->upGradeExp > 0 && ship.shipExp >= level->upGradeExp;) {
    ship.shipExp -= level->upGradeExp;
    level = tableautoChessLevelDao.GetById(++ship.shipLevel);
  }
  ship.fightChessNumLimit = FieldOr(level, &TableautoChessLevel::maxChessNum, 3);
}

// The bounds of a grade are inclusive, and a score that fits no row counts as grade 1.
int AutoChessSearch::GradeOf(int score) {
  const auto grade = std::ranges::find_if(tableAutoChessGradeDao, [=](const TableAutoChessGrade* row) {
    return score >= row->minScore && score <= row->maxScore;
  });
  return grade == tableAutoChessGradeDao.end() ? 1 : +(*grade)->grade;
}

// The table's ratio scales 60 points: a ratio of -0.5 takes 30 away, but the score stops at 0.
// Clearing isPlaying keeps a later Leave from counting the same match again.
void AutoChessSearch::Count(int rank) {
  constexpr int points = 60;
  const double ratio = FieldOr(tableAutoChessAwardsDao.GetById(rank), &TableAutoChessAwards::scoreChangeRatio, 0);
  score = std::max(score + static_cast<int>(points * ratio), 0);
  grade = GradeOf(score);
  place = rank;
  isPlaying = false;
}

AutoChessMatch::AutoChessMatch(GameServer& server)
    : server(server), search(server.Shared<AutoChessSearch>()), deeds(server.Shared<Deeds>()) {}

// The deed and its due time outlive the lost timer, so only the timer is set anew. A deed due in
// 10 seconds still waits 10; one that is overdue waits 3.
void AutoChessMatch::Resume() {
  constexpr double settling = 3;  // before the match goes on
  GoOn(std::max(static_cast<double>(nextAt - Now()) / 1000, settling));
}

// At most one deed is pending: a new one takes the place of the old, whose timer then finds an
// outdated step.
void AutoChessMatch::Await(double seconds, void (AutoChessMatch::*deed)()) {
  next = deed;
  nextAt = Now() + static_cast<int64_t>(seconds * 1000);
  GoOn(seconds);
}

void AutoChessMatch::GoOn(double seconds) {
  WorldOf(server).Later(seconds, [this, awaited = ++step] {
    // The step tells whether this timer is still the latest. The deed is taken out of next before
    // it runs, because it usually awaits the following one and that must not be wiped afterwards.
    if (awaited == step && next) (this->*std::exchange(next, nullptr))();
  });
}

// Phase and end are set before the push, since Info reads both to tell the client how much time is
// left.
void AutoChessMatch::EnterPhase(Phase entered, int milliseconds) {
  phase = entered;
  phaseEnds = Now() + milliseconds;
  server.Push(msg::SCAutoChessStateChange{Info().stateInfo});
}

msg::AutoChessInfo AutoChessMatch::Info() const {
  const int64_t left = std::max<int64_t>(phaseEnds - Now(), 0);
  msg::AutoChessInfo info{.stateInfo = msg::AutoChessStateInfo{.stateType = phase}, .roundNum = round, .time = Now()};
  if (phase == AUTO_CHESS_STATE_ADJUST) info.stateInfo->adjustInfo = msg::AutoChessStateAdjustInfo{left, round};
  if (phase == AUTO_CHESS_STATE_MATCHING) info.stateInfo->matchingInfo = msg::AutoChessStateMatchingInfo{left};
  if (phase == AUTO_CHESS_STATE_FIGHTING) info.stateInfo->fightingInfo = msg::AutoChessStateFightingInfo{left};
  for (const Seat& seat : seats) {
    msg::AutoChessPlayerInfo player{.guid = seat.player.playerId,
                                    .shipInfo = seat.ship,
                                    .nickname = seat.player.nickName,
                                    .icon = seat.player.icon,
                                    .grade = seat.grade,
                                    .mapId = seat.mapId};
    for (int area : {0, 1, 2}) {
      // An area spans a hundred places, cut out of the sorted map: 0 to 99 is the board, 100 to
      // 199 the bench, 200 to 299 the shop.
      const Pieces there(seat.pieces.lower_bound(area * 100), seat.pieces.lower_bound(area * 100 + 100));
      player.areaInfos.push_back(msg::AutoChessAreaInfo{msg::AutoChessAreaType(area), List(there)});
    }
    info.playerInfos.push_back(player);
  }
  return info;
}

// Only a FREE search may start, which keeps a second request from replacing the deed of a running
// match. During these 3 seconds the state is MATCH, the one state in which Cancel has an effect.
void AutoChessMatch::Search() {
  if (search.state != FREE) throw Refusal{"You are in a match already"};
  search.state = MATCH;
  search.since = Now();
  Await(3, &AutoChessMatch::MeetOthers);
}

void AutoChessMatch::Cancel() {
  if (search.state == MATCH) Quit();
}

void AutoChessMatch::MeetOthers() {
  constexpr int toBegin = 4;
  search.state = FIGHT;
  server.Push(msg::SCAutoChessMatchSucess{FIGHT, Now() + toBegin * 1000});
  Await(toBegin, &AutoChessMatch::Begin);
}

// Nothing is awaited at the end: the match stands still in the loading phase until Report hears
// that the client is done.
void AutoChessMatch::Begin() {
  constexpr int others = 7, ships[] = {130001, 130003, 130004, 130005, 130006, 130007, 130002};
  const auto begin = [](int shipId) {
    return msg::AutoChessShipInfo{.shipId = shipId, .shipLevel = 1, .hp = 100, .gold = 4, .rank = 1};
  };
  const int ownShip = search.shipId ? search.shipId : TableConfig::autochessDefaultShip;
  // The player has to be the first seat, as Own, the pairing and the final report all rely on it.
  seats = {{PlayerOf(server).Display(), begin(ownShip), {}, search.grade, search.mapId}};
  for (int i = 0; i < others; ++i)
    seats.push_back({Other(i), begin(ships[i]), {}, 1 + (search.grade + i) % 12, 1 + i % 3});
  fights.clear();
  isDecided = false;
  began = Now();
  round = 0;
  search.isPlaying = true;
  phase = AUTO_CHESS_STATE_LOADING;
  WorldOf(server).Hide();
  server.Push(msg::SCAutoChessBegin{Info()});
}

// Dropping next is enough to stop the match, as a timer that still fires finds no deed to run.
void AutoChessMatch::Quit() {
  phase = AUTO_CHESS_STATE_CLOSED;
  next = nullptr;
  search.state = FREE;
}

void AutoChessMatch::Leave() {
  constexpr int last = 8;
  // Once Judge has counted the match, isPlaying is false, so leaving after the end costs nothing
  // more.
  if (search.isPlaying) search.Count(last);
  Quit();
}

// Picks the match up where the client can follow it. A match in the short matching phase returns
// to adjusting, as its fights have not been computed yet. A round in its fighting phase has its
// results in the seats already, so the next round begins instead. Each Await here replaces the
// deed that was pending.
void AutoChessMatch::Rejoin() {
  constexpr int pause = 6, toLookAround = 15'000;
  if (isDecided) phase = AUTO_CHESS_STATE_ADJUST;  // the last fight is over, and nobody has seen how it ended
  if (phase == AUTO_CHESS_STATE_MATCHING) phase = AUTO_CHESS_STATE_ADJUST;
  if (phase == AUTO_CHESS_STATE_ADJUST) phaseEnds = std::max(phaseEnds, Now() + toLookAround);
  server.Push(msg::SCAutoChessReconnect{Info()});
  if (isDecided) {
    Await(pause, &AutoChessMatch::TellOutcome);
  } else if (phase == AUTO_CHESS_STATE_FIGHTING) {
    Await(pause, &AutoChessMatch::BeginRound);
  } else if (phase == AUTO_CHESS_STATE_ADJUST) {
    Await(static_cast<double>(phaseEnds - Now()) / 1000, &AutoChessMatch::PairUp);
  }
}

void AutoChessMatch::TellOutcome() { server.Push(outcome); }

// The others are as quick as the player, one more and one less.
void AutoChessMatch::Report(const msg::AutoChessLoadingProgress& progress) {
  if (phase != AUTO_CHESS_STATE_LOADING) return;
  msg::SCAutoChessLoadingProgress all;
  for (double lead = 0; const Seat& seat : seats) {
    // Each seat is 0.03 ahead of the one before it: with the player at 0.5 the last one shows
    // 0.71. Nobody passes 1, and all are done as soon as the player is.
    const double reached = progress.isOver ? 1 : std::min(progress.progress + lead, 1.0);
    all.loadingProgresses.push_back(
        msg::AutoChessLoadingProgress{seat.player.playerId, reached, bool(progress.isOver)});
    lead += 0.03;
  }
  server.Push(all);
  if (progress.isOver) Await(0.5, &AutoChessMatch::BeginRound);
}

void AutoChessMatch::BeginRound() {
  if (isDecided) return EndMatch();
  // This must come before the round is counted up, because RankAll stamps those who have just
  // fallen with the current round.
  if (round > 0) RankAll();  // the fights have been seen
  // Looked at before Earn, so it is the gold left over from the last round that counts, without
  // the new income.
  if (Own().ship.gold >= 8) deeds.Note(Deeds::SaveGold);
  ++round;
  for (Seat& seat : seats) {
    if (seat.IsOut()) continue;
    Earn(seat);
    if (&seat != &Own()) {
      Strengthen(seat);
    } else if (!seat.ship.refreshLocked) {
      FillShop(seat);
    }
    TellOfShip(seat);
  }
  EnterPhase(AUTO_CHESS_STATE_ADJUST, TableConfig::autoChessStateAdjustTimeout);
  Await(TableConfig::autoChessStateAdjustTimeout / 1000., &AutoChessMatch::PairUp);
}

// What that round brings to whoever has fought as the ship tells.
static msg::SCAutoChessGoldIncome IncomeOf(const msg::AutoChessShipInfo& ship, int round) {
  const auto& row = RoundRow(round);
  const auto series = [](int length, int TableAutoChessSeriesRound::* gold) {
    return FieldOr(tableAutoChessSeriesRoundDao.GetById(length), gold, 0);
  };
  return {.baseGold = row.baseGold,
          .Interest = std::min(ship.gold / 10, 5),
          .winGold = ship.seriesWin > 0 ? row.winGold : 0,
          .seriesWin = series(ship.seriesWin, &TableAutoChessSeriesRound::winGold),
          .seriesLose = series(ship.seriesLose, &TableAutoChessSeriesRound::loseGold)};
}

void AutoChessMatch::Earn(Seat& seat) {
  auto& ship = seat.ship;
  const auto income = IncomeOf(ship, round);
  ship.gold += income.baseGold + income.Interest + income.winGold + income.seriesWin + income.seriesLose;
  // Worked out again from the new sum. With 18 gold, a base of 5 and no series, the income is 6,
  // and the 24 gold then show an interest of 2.
  ship.interest = std::min(ship.gold / 10, 5);
  Learn(ship, RoundRow(round).roundExp);
  if (&seat == &Own()) server.Push(income);
}

int AutoChessMatch::GoldOfFight() const {
  if (!IsRunning() || isDecided) return 0;
  // Earn will pay for the last fight after the round has been counted up, hence round + 1. Base
  // gold and interest are left out, as they do not depend on the fight.
  const auto income = IncomeOf(Own().ship, round + 1);
  return income.winGold + income.seriesWin + income.seriesLose;
}

// Rolls a rarity by the weights of the ship's level, then a hero of that rarity. With weights 70,
// 25 and 5 a roll of 80 passes the first, leaves 10 and falls into the second. If the weights end
// before the roll is used up, rarity 1 stands. Only the player's draws are narrowed by
// isAtTheTable.
int AutoChessMatch::Draw(const Seat& seat) {
  const auto* level = tableautoChessLevelDao.GetById(seat.ship.shipLevel);
  int roll = static_cast<int>(dice() % 100), rare = 1;
  for (const auto& [rarity, chance] : Cells<int, int>(FieldOr(level, &TableautoChessLevel::chessRareWeight, {}))) {
    if (roll < chance) {
      rare = rarity;
      break;
    }
    roll -= chance;
  }
  auto heroes = All(tableAutoChessHeroDao, &TableAutoChessHero::rare, rare);
  if (&seat == &Own()) std::erase_if(heroes, [&](const auto* hero) { return !search.isAtTheTable(hero->heroId); });
  if (heroes.empty()) throw Refusal{"Nobody wants to play"};
  return heroes[dice() % heroes.size()]->chessId;
}

void AutoChessMatch::FillShop(Seat& seat) {
  Pieces offers;
  // All offers are drawn before one is placed, so a Draw that refuses leaves the old shop as it
  // was.
  for (int place = shop; place < shop + shopSize; ++place) offers[place] = Draw(seat);
  for (const auto& [place, chessId] : offers) seat.pieces[place] = chessId;
  Tell(seat, AUTO_CHESS_OP_REFRESH_BUG_CHESSES, {}, offers);
}

// The others need no gold: each round one more of them fights, or one grows a star.
void AutoChessMatch::Strengthen(Seat& other) {
  const int fighters = static_cast<int>(other.Fighters().size());
  Pieces added;
  if (fighters < std::min(other.ship.fightChessNumLimit, round + 1)) {
    // Tries random places until a free one turns up. The others' pieces stand on fighting places
    // only, so they need no bench.
    while (added.empty()) {
      const int place = 1 + static_cast<int>(dice() % lastFightPlace);
      if (!other.pieces.contains(place)) added[place] = Draw(other);
    }
  } else {
    const auto grown = std::next(other.pieces.begin(), static_cast<int>(dice() % other.pieces.size()));
    const auto& piece = Piece(grown->second);
    // The id after a piece's own is the same piece with one more star; at three stars the round
    // brings nothing.
    if (piece.star < 3) added[grown->first] = piece.chessId + 1;
  }
  for (const auto& [place, chessId] : added) other.pieces[place] = chessId;
  Tell(other, AUTO_CHESS_OP_MOVE, {}, added);
}

void AutoChessMatch::PairUp() {
  constexpr int pause = 200;
  // Only the player can have put up too many fighters, as Strengthen stops at the limit for the
  // others. It has to happen before the phase changes and the boards are paired.
  SendHomeTooMany(Own());
  EnterPhase(AUTO_CHESS_STATE_MATCHING, pause);
  Await(pause / 1000., &AutoChessMatch::FightOut);
}

// Removes fighters from the highest place down, each to the first free place on the bench. With a
// limit of 3 and fighters on 1, 2, 5 and 9, the one on 9 goes. If the bench is full, home is 0 and
// the piece is gone.
void AutoChessMatch::SendHomeTooMany(Seat& seat) {
  for (Pieces fighters = seat.Fighters(); std::ssize(fighters) > seat.ship.fightChessNumLimit;) {
    const auto last = std::prev(fighters.end());
    int home = bench;
    while (home < bench + benchSize && seat.pieces.contains(home)) ++home;
    if (home == bench + benchSize) home = 0;
    seat.pieces.erase(last->first);
    if (home) seat.pieces[home] = last->second;
    Tell(seat, AUTO_CHESS_OP_AUTO_LEAVE, {{last->first, home}}, {});
    fighters.erase(last);
  }
}

msg::AutoChessFightResSide AutoChessMatch::SideOf(const Seat& seat, const Pieces& pieces) const {
  return {seat.player.playerId, seat.ship.shipId, List(pieces), seat.player.nickName};
}

// The player's own fight is told last: it begins the show.
void AutoChessMatch::FightOut() {
  EnterPhase(AUTO_CHESS_STATE_FIGHTING, TableConfig::autoChessStateFightingTimeout);
  std::vector<std::pair<Seat*, const Seat*>> pairs;
  for (Seat& seat : seats) {
    if (!seat.IsOut()) pairs.emplace_back(&seat, nullptr);
  }
  // The distance runs from 1 to count - 1, so nobody meets their own board: with eight left in
  // round 3 it is 1 + 3 % 7 = 4, and the first seat meets the fifth. At least two are left here,
  // because a match with fewer has been decided already, and so the divisor is not 0.
  const size_t count = pairs.size(), distance = 1 + static_cast<size_t>(round) % (count - 1);
  for (size_t i = 0; i < count; ++i) {
    pairs[i].second = pairs[(i + distance) % count].first;
    const auto& [seat, foe] = pairs[i];
    server.Push(msg::SCAutoChessMatchRes{SideOf(*seat, seat->Fighters()), SideOf(*foe, foe->Fighters())});
  }
  // The player is still in and thus the first pair, which the reversed order puts last. The order
  // does not sway the results, since a fight changes only the hp and series of its first seat, and
  // no board.
  for (const auto& [seat, foe] : pairs | std::views::reverse) FightOne(*seat, *foe);
  for (const Seat& seat : seats) TellOfShip(seat);
  const auto goesOn = std::ranges::count(seats, false, &Seat::IsOut) > 1;
  isDecided = Own().IsOut() || !goesOn || round >= TableConfig::autoChessRoundMax;
  if (isDecided) {
    // Judge reads the ranks for score and prizes, so they must be settled first.
    RankAll();
    Judge();
  }
  Await(TableConfig::autoChessStateFightingTimeout / 1000., &AutoChessMatch::BeginRound);
}

static std::vector<int> GroupsOf(int heroId) {
  return AutoChessBlo::ParseGroups(FieldOr(AutoChessBlo::GetChessHero(heroId), &TableAutoChessHero::acHeroGroups, ""));
}

// Each step that their groups have reached makes them mightier; a fight knows no finer difference.
static double MightOf(int heroId, const std::set<int>& together) {
  constexpr double perStep = 1.1;
  double might = 1;
  for (const int group : GroupsOf(heroId)) {
    const auto isMember = [=](int each) { return std::ranges::count(GroupsOf(each), group) > 0; };
    const auto members = std::ranges::count_if(together, isMember);
    for (const auto* step : AutoChessBlo::GetGroupBuffsByGroupId(group))
      if (members >= step->needHeroNum) might *= perStep;
  }
  return might;
}

static Side Crew(int64_t playerId, const std::string& name, const std::map<int, int>& fighters, int camp) {
  Side side{playerId, name, {{}}};
  std::set<int> together;
  // The whole crew has to be known before the first might is worked out, hence the separate pass.
  for (const auto& [place, chessId] : fighters) together.insert(Piece(chessId).heroId);
  for (const auto& [place, chessId] : fighters) {
    const auto& piece = Piece(chessId);
    side.waves[0].push_back({.heroId = piece.heroId,
                             .level = 5 + 10 * piece.star + 2 * (piece.sortScore % 100 / 10),
                             .place = place,
                             .guid = (camp + 1) * 1000 + place,
                             .might = MightOf(piece.heroId, together)});
  }
  return side;
}

// How the pieces of both boards have fought, and which are left.
static msg::SCAutoChessRoundFightResult Decide(const Side& own, const Side& foe, uint32_t seed,
                                               std::array<std::map<int, int>, 2>& boards) {
  // With an empty board there is nothing to fight: the seat wins if it has pieces itself, and
  // loses if both boards are empty.
  msg::SCAutoChessRoundFightResult summary{.win = !boards[0].empty()};
  if (boards[0].empty() || boards[1].empty()) return summary;
  Referee referee(own, foe, seed);
  referee.FightToTheEnd();
  for (const auto& unit : referee.Units()) {
    const int camp = unit.hero.camp, place = static_cast<int>(unit.hero.uid % 1000);
    const bool isPiece = unit.hero.uid > 1000;  // and not summoned
    if (!isPiece) continue;
    const int chessId = boards[camp].at(place), rounds = unit.IsAlive() ? referee.Round() : referee.Round() / 2;
    (camp ? summary.enemyChess : summary.myChess).push_back(msg::AutoChessFightHeroInfo{chessId, rounds, unit.damage});
    // Erased only after the chess id has been read. What stays in boards are the survivors, which
    // the caller counts for the damage and the records.
    if (!unit.IsAlive()) boards[camp].erase(place);
  }
  summary.win = referee.Winner() == 0;
  return summary;
}

void AutoChessMatch::FightOne(Seat& seat, const Seat& foe) {
  std::array left{seat.Fighters(), foe.Fighters()};
  // The number of the fight, from 1, serves as its seed and is also the id by which Replay finds
  // it.
  const auto seed = static_cast<uint32_t>(fights.size() + 1);
  Fight fight{Crew(seat.player.playerId, seat.player.nickName, left[0], 0),
              Crew(foe.player.playerId, foe.player.nickName, left[1], 1), seed, round};
  const auto summary = Decide(fight.left, fight.right, seed, left);
  auto& ship = seat.ship;
  // Losing round 3 to four survivors costs 5 + 6 + 8 = 19 hp, on top of the round's own costHp.
  const int cost = summary.win ? 0 : 5 + 2 * round + 2 * static_cast<int>(left[1].size());
  ship.hp = std::max(ship.hp - cost - RoundRow(round).costHp, 0);
  ship.seriesWin = summary.win ? ship.seriesWin + 1 : 0;
  ship.seriesLose = summary.win ? 0 : ship.seriesLose + 1;
  const auto record = [&](const Seat& side, bool isWinner, size_t remaining) {
    return msg::AutoChessFightRecordPlayerInfo{isWinner, static_cast<int>(remaining), side.player, side.ship.shipId};
  };
  fight.record = {record(seat, summary.win, left[0].size()), record(foe, !summary.win, left[1].size()), seed};
  fights.push_back(fight);
  if (&seat == &Own()) {
    server.Push(summary);
    deeds.Note(Deeds::WinChessRound, summary.win);
    // Compared for equality, so that a longer series meets it once and not with each further win.
    deeds.Note(Deeds::WinFourRounds, ship.seriesWin == 4);
  }
  server.Push(msg::SCAutoChessFightRes{summary.win, cost, SideOf(seat, left[0]), SideOf(foe, left[1]), seed});
}

void AutoChessMatch::RankAll() {
  for (Seat& seat : seats) {
    if (seat.IsOut() && seat.outSince == 0) seat.outSince = round;
  }
  // Whoever is still in stands as if out in round 1000, ahead of all who have fallen; then the
  // later fall counts, then the hp. Equal seats go by their order, which favours the player and
  // keeps every rank unique.
  const auto standing = [](const Seat& seat) { return std::pair(seat.outSince ? seat.outSince : 1000, seat.ship.hp); };
  for (Seat& seat : seats) {
    const auto isAhead = [&](const Seat& other) {
      return standing(other) > standing(seat) || (standing(other) == standing(seat) && &other < &seat);
    };
    seat.ship.rank = 1 + static_cast<int>(std::ranges::count_if(seats, isAhead));
  }
}

constexpr int bonus = 20;  // percent, on top of each prize

// Coins are earned up to what a week allows.
Things AutoChessMatch::PrizeOf(const Seat& seat) const {
  Things prize = CommonMethod::ParseItemBase(
      FieldOr(tableAutoChessAwardsDao.GetById(seat.ship.rank), &TableAutoChessAwards::rewards, ""));
  const int left = TableConfig::weekRewardCoin - deeds.Count(Deeds::EarnChessCoins, Deeds::Monday());
  for (auto& thing : prize) {
    const bool isLimited = thing->type == msg::ItemBaseType::AUTO_CHESS_COIN && &seat == &Own();
    // Capped so that the sum still fits once Reward has added the bonus: with 100 coins left the
    // prize is at most 83, which becomes 99.
    if (isLimited) thing->num = std::min<int>(thing->num, std::max(left, 0) * 100 / (100 + bonus));
  }
  return prize;
}

void AutoChessMatch::Reward(const Things& prize) {
  for (const auto& thing : prize) {
    const int count = static_cast<int>(thing->num * (100 + bonus) / 100);
    PlayerOf(server).Give(msg::ItemBase{.id = thing->id, .type = thing->type, .num = count});
    // Noted with the bonus included, because the weekly limit in PrizeOf is measured against what
    // was really given.
    if (thing->type == msg::ItemBaseType::AUTO_CHESS_COIN) deeds.Note(Deeds::EarnChessCoins, count);
  }
}

// The client shows it once it has shown the fight.
void AutoChessMatch::Judge() {
  const int rank = Own().ship.rank;
  msg::SCAutoChessScoreChange change{.beforeGrade = search.grade, .beforeScore = search.score};
  search.Count(rank);
  change.afterGrade = search.grade;
  change.afterScore = search.score;
  // Taken from the two scores and not from the table, so it is right even where Count stopped at
  // 0: from 20 points a loss of 30 shows as -20.
  change.changeScore = search.score - change.beforeScore;
  for (const Seat& seat : seats) {
    const int lasted = seat.outSince ? seat.outSince : round;
    change.reportInfos.push_back(msg::AutoChessPlayerReportInfo{.playerId = seat.player.playerId,
                                                                .rank = seat.ship.rank,
                                                                .waveNum = lasted,
                                                                .endTime = lasted * (Now() - began) / round,
                                                                .rewards = PrizeOf(seat),
                                                                .rewardRate = bonus});
  }
  // The prizes were worked out above, before this adds to the week's coins. The first report is
  // the player's, as the seats are in order.
  Reward(change.reportInfos.front()->rewards);
  outcome = std::move(change);
  TellOutcome();
  deeds.Note(Deeds::PlayChess);
  deeds.Note(Deeds::WinChess, rank == 1);
  deeds.Note(Deeds::ReachPodium, rank <= 3);
  deeds.Note(Deeds::ReachUpperHalf, rank <= 4);
}

void AutoChessMatch::HaveSeenFight() {
  // Replaces the long wait that FightOut has set, so the next round comes after a second.
  if (phase == AUTO_CHESS_STATE_FIGHTING) Await(1, &AutoChessMatch::BeginRound);
}

void AutoChessMatch::EndMatch() {
  EnterPhase(AUTO_CHESS_STATE_CLOSED, 0);
  Quit();
}

// The player's hands.

int AutoChessMatch::FreePlace(const Seat& seat) const {
  for (int place = bench; place < bench + benchSize; ++place) {
    if (!seat.pieces.contains(place)) return place;
  }
  if (phase != AUTO_CHESS_STATE_ADJUST) return 0;
  for (int place = 1; place <= lastFightPlace; ++place) {
    if (!seat.pieces.contains(place)) return place;
  }
  return 0;
}

int AutoChessMatch::PieceAt(int place) const {
  const auto found = Own().pieces.find(place);
  // The seats of a finished match stay until the next one begins, so finding a piece is not
  // enough.
  if (!IsRunning() || found == Own().pieces.end()) throw Refusal{"There is no piece"};
  if (place <= lastFightPlace && phase != AUTO_CHESS_STATE_ADJUST) throw Refusal{"Not while they fight"};
  return found->second;
}

// Refuses before it takes anything, so callers pay ahead of the change that the gold is for.
void AutoChessMatch::Pay(int gold) {
  if (!IsRunning() || Own().ship.gold < gold) throw Refusal{"You have too little gold"};
  Own().ship.gold -= gold;
}

void AutoChessMatch::Buy(int shopPlace, int target) {
  const int chessId = PieceAt(shopPlace), place = target ? target : FreePlace(Own());
  if (shopPlace < shop || place <= 0 || place >= shop || Own().pieces.contains(place))
    throw Refusal{"There is no room"};
  Pay(Piece(chessId).buyPrice);
  deeds.Note(Deeds::BuyPiece);
  Own().pieces.erase(shopPlace);
  Own().pieces[place] = chessId;
  Tell(Own(), AUTO_CHESS_OP_BUG, {{shopPlace, 0}}, {{place, chessId}});
  TellOfShip(Own());
}

void AutoChessMatch::Move(int from, int to) {
  const int chessId = PieceAt(from);
  auto& pieces = Own().pieces;
  const int other = pieces.contains(to) ? PieceAt(to) : 0;
  if (to <= 0 || to >= shop || from >= shop) throw Refusal{"It cannot stand there"};
  if (to <= lastFightPlace && phase != AUTO_CHESS_STATE_ADJUST) throw Refusal{"Not while they fight"};
  // A piece already standing there changes places with this one. Moving a piece onto its own place
  // leaves the board as it was.
  pieces.erase(from);
  if (other) pieces[from] = other;
  pieces[to] = chessId;
  Tell(Own(), AUTO_CHESS_OP_MOVE, {{from, to}}, {});
}

void AutoChessMatch::Grow(int place) {
  const int chessId = PieceAt(place);
  Changes spent;
  // With alike pieces on 3, 7, 101 and 104, growing the one on 3 spends 104 and 101 and keeps the
  // fighter on 7. Offers in the shop do not count. Nothing is erased until the check below has
  // passed.
  for (const auto& [other, id] : Own().pieces | std::views::reverse) {  // those who wait go first
    const bool isFree = other < shop && (other > lastFightPlace || phase == AUTO_CHESS_STATE_ADJUST);
    if (id == chessId && other != place && isFree && spent.size() < 2) spent.emplace_back(other, 0);
  }
  if (spent.size() < 2 || Piece(chessId).star >= 3) throw Refusal{"It takes three alike"};
  for (const auto& [other, gone] : spent) Own().pieces.erase(other);
  Own().pieces[place] = chessId + 1;
  deeds.Note(Deeds::MergePieces);
  Tell(Own(), AUTO_CHESS_OP_STAR_GROWTH, spent, {{place, chessId + 1}});
}

void AutoChessMatch::Sell(int place) {
  const int chessId = PieceAt(place);
  if (place >= shop) throw Refusal{"It is not yours"};
  Own().pieces.erase(place);
  Own().ship.gold += Piece(chessId).sellPrice;
  Tell(Own(), AUTO_CHESS_OP_SELL, {{place, 0}}, {});
  TellOfShip(Own());
}

// Works on a locked shop too: the lock only holds off the refill at the start of a round.
void AutoChessMatch::RefreshShop() {
  Pay(TableConfig::autoChessRefreshCostGold);
  FillShop(Own());
  TellOfShip(Own());
}

void AutoChessMatch::LockShop() {
  Own().ship.refreshLocked = !Own().ship.refreshLocked;
  TellOfShip(Own());
}

void AutoChessMatch::UpgradeShip() {
  Pay(TableConfig::autoChessUpgradeCostGold);
  deeds.Note(Deeds::UpgradeShip);
  // A level gained here can raise the number of fighters at once, in time for the coming fight.
  Learn(Own().ship, TableConfig::autoChessUpgradeAddExp);
  TellOfShip(Own());
}

void AutoChessMatch::Tell(const Seat& seat, OpType why, const Changes& moves, const Pieces& added) const {
  msg::SCAutoChessRefreshChesses news{.guid = seat.player.playerId, .opType = why, .chessInfos = List(added)};
  for (const auto& [from, to] : moves) news.posChangeInfos.push_back(msg::AutoChessChessPosChangeInfo{from, to});
  server.Push(news);
}

void AutoChessMatch::TellOfShip(const Seat& seat) const {
  server.Push(msg::SCAutoChessRefreshShip{seat.player.playerId, seat.ship});
}

std::vector<msg::Ref<msg::AutoChessFightRecordWaveInfo>> AutoChessMatch::Records() const {
  std::vector<msg::Ref<msg::AutoChessFightRecordWaveInfo>> waves;
  for (const Fight& fight : fights) {
    // Comparing with the last wave is enough, since the fights of a round are stored together and
    // the rounds in order.
    if (waves.empty() || waves.back()->wave != fight.wave) {
      waves.push_back(msg::AutoChessFightRecordWaveInfo{.wave = fight.wave});
    }
    waves.back()->autoChessFightRecordInfos.push_back(fight.record);
  }
  return waves;
}

// Fights the battle again from the stored crews and seed. Ids count from 1. A fight against an
// empty board was settled without a referee, so there is nothing to show.
void AutoChessMatch::Replay(int64_t fightId) const {
  const Fight* fight = At(fights, fightId - 1);
  if (!fight || fight->left.waves[0].empty() || fight->right.waves[0].empty()) throw Refusal{"Nobody wrote that down"};
  constexpr int theBoard = 6000;
  auto recording = Recording::OfNewFight(fight->left, fight->right, fight->seed);
  recording.room.mapId = theBoard;
  recording.Push(server);
}
}
