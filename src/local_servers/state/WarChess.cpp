/*
 * Runs a fight by turns on a board of numbered cells. `pieces` hold where everybody stands and
 * what they have done this turn, while the `Referee` in the shared `Fights` reckons the blows;
 * both know a fighter by the same uid. `Enter` lays out a chapter, `Begin` places the heroes, and
 * the first round opens once the client has loaded the fight. Then `Move` and `Operate` serve the
 * player, and `GoOn` plays the foes and passes the turn on. `Leave` clears the board but keeps
 * `health`, so wounds last into the next chapter.
 */
#include "local_servers/state/WarChess.h"

#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/WarChessProgress.h"
#include "protocol/equipment.h"
#include "queries/TableWarChessBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample {
using enum msg::WarChessUnitType;
using enum msg::WarChessUnitStateEnum;
namespace {
// Camps are also used as indexes into the two sides of a fight, and `1 - camp` gives the opponent,
// so these have to be 0 and 1.
constexpr int own = msg::WarChessRoundTurnEnum::TURN_BLUE, foe = msg::WarChessRoundTurnEnum::TURN_RED;
constexpr int plain = 0, special = 1;

const TableWarChessHero& HeroRow(int heroId) {
  static const TableWarChessHero none{.moveRange = 3, .defaultSkillId = 901};
  const auto* row = TableWarChessBlo::GetWarChessHero(heroId);
  return row ? *row : none;
}

int ReachOf(int skillId) { return FieldOr(TableWarChessBlo::GetWCSkill(skillId), &TableWarChessSkill::attRange, 1); }

// One gain can bring several levels. If level 1 needs 100 and level 2 needs 150, a gain of 270
// from nothing ends at level 3 with 20 left over. Where the table gives no positive need, the loop
// stops and further experience just piles up.
void Learn(Player& me, msg::Hero& hero, int gain) {
  hero.warChessExp = hero.warChessExp + gain;
  for (int needed;
       (needed = TableWarChessBlo::GetHeroExpByLevel(hero.warChessLevel)) > 0 && hero.warChessExp >= needed;) {
    hero.warChessExp = hero.warChessExp - needed;
    hero.warChessLevel = hero.warChessLevel + 1;
  }
  me.Sync(hero);
}
}

// Refuses while no chapter is entered, and so do the methods that need the size of the map, such
// as `Distance` and `IsFree`.
const TableWarChessChapter& WarChessGame::Chapter() const {
  const auto* row = TableWarChessBlo::GetWarChessChapter(chapterId);
  if (!row) throw Refusal{"There is no such chapter"};
  return *row;
}

// Counts steps along rows and columns, without diagonals. Cells are numbered from 1, row after
// row, and `rows` is the length of one row. With a length of 8, cell 3 is row 0, column 2 and cell
// 18 is row 2, column 1, so they are 2 + 1 = 3 apart.
int WarChessGame::Distance(int from, int to) const {
  const int rows = Chapter().mapWidth;
  return std::abs((from - 1) / rows - (to - 1) / rows) + std::abs((from - 1) % rows - (to - 1) % rows);
}

// The fallen keep their cell in `pieces`, so they have to be passed over here, or they would go on
// blocking it.
WarChessGame::Piece* WarChessGame::On(int cell) {
  return Find(pieces, [=](const Piece& piece) { return piece.cell == cell && !piece.isDead; });
}

// The gate for whatever the player orders: it has to be the player's turn in a begun fight, and
// the cell must hold a living hero of theirs who has not acted yet.
WarChessGame::Piece& WarChessGame::Own(int cell) {
  Piece* piece = turn == own && round > 0 ? On(cell) : nullptr;
  if (!piece || piece->camp != own || piece->hasActed) throw Refusal{"That hero cannot do anything now"};
  return *piece;
}

std::vector<WarChessGame::Piece*> WarChessGame::Standing(int camp) {
  std::vector<Piece*> found;
  for (Piece& piece : pieces) {
    if (piece.camp == camp && !piece.isDead) found.push_back(&piece);
  }
  return found;
}

// The range is checked first, so callers may ask about cells beyond the edge. Chests and high
// ground don't block, as pieces have to step onto them.
bool WarChessGame::IsFree(int cell) {
  return cell >= 1 && cell <= Chapter().mapWidth * Chapter().mapLenth && !blocked.contains(cell) && !On(cell);
}

msg::WarChessMap WarChessGame::Map() const {
  msg::WarChessMap map;
  // Gathers all that lies on one cell into one grid entry, since a piece may share its cell with a
  // chest or high ground. The map also puts the entries in order of their cells.
  std::map<int, msg::WarChessGrid> cells;
  const auto put = [&](int cell, const msg::WarChessUnit& unit) {
    cells[cell].pos = cell;
    cells[cell].unitData.push_back(unit);
  };
  for (const Piece& piece : pieces) {
    if (piece.isDead) continue;
    (piece.type == UNIT_HERO ? map.heros : map.enemy).push_back(Record(piece));
    put(piece.cell, Unit(piece));
  }
  // Blocks, chests and high ground have no uid of their own, so it is made from the cell with a
  // different base for each kind. A chest on cell 18 is 80018, and `News` has to make the same
  // number for it.
  for (const int cell : blocked)
    put(cell, {.unitId = 90'000 + cell, .unitType = UNIT_BLOCK, .objectId = 3, .gridId = cell});
  for (const auto& [cell, box] : chests) {
    const msg::WarChessUnit chest{.unitId = 80'000 + cell,
                                  .unitType = UNIT_CHEST,
                                  .unitState = opened.contains(cell) ? 2 : 0,
                                  .objectId = box,
                                  .gridId = cell};
    map.chestDatass.push_back(msg::WarChessChestData{chest});
    put(cell, chest);
  }
  for (const auto& [cell, unitId] : high) {
    const msg::WarChessUnit ground{.unitId = 70'000 + cell, .unitType = UNIT_BUFF, .objectId = unitId, .gridId = cell};
    map.buffDatass.push_back(msg::WarChessBuffData{ground});
    put(cell, ground);
  }
  for (const auto& [cell, told] : cells) map.grids.push_back(told);
  return map;
}

// Entering the chapter that is already open changes nothing on the board, so a player who lost the
// connection finds the fight as it was. Another chapter replaces it.
msg::SCWarChessEnter WarChessGame::Enter(int chapter) {
  const auto& progress = server.Shared<WarChessProgress>();
  if (chapter != chapterId) {
    const bool isTired = progress.SparringsToday() >= TableConfig::WarChessTrainChapterTimes;
    // Refused before `Leave`, so that the game in progress survives a refusal.
    if (isTired && WarChessProgress::IsSparring(chapter)) throw Refusal{"That was enough sparring for today"};
    Leave();
    // Has to stand between the two calls: `Leave` resets the chapter, and `AddEnemies` reads it.
    chapterId = chapter;
    AddEnemies();
  }
  msg::SCWarChessEnter entered{.curBuyHpTimes = healings};
  using enum msg::WarChessChapterSkipEnum;
  const auto skipping = progress.HasWon(chapter) ? canSkip : cantSkipWithoutCleared;
  entered.WarChessData = msg::WarChessDataClient{
      .chapterId = chapter, .round = round, .roundTurn = turn, .map = Map(), .skipInfo = skipping};
  for (const auto& [heroId, part] : health) entered.hps.push_back(msg::WarChessHeroHp{part, heroId});
  // Sends the client back into the running fight. When it has loaded, the callback from
  // `StartFight` tells it the state of the board.
  if (round > 0) server.PushAfterReply(msg::SCFightReconnect{server.Shared<Fights>().Room()});
  return entered;
}

void WarChessGame::AddEnemies() {
  const int rows = Chapter().mapWidth;
  int64_t uid = 1000;
  for (const TableWarChessChapterMap* row : TableWarChessBlo::GetChapaterMap(chapterId)) {
    // `posX` is the row and `posY` the column, both from 0. With rows of 8, posX 2 and posY 1 give
    // cell 1 + 2 * 8 + 1 = 18.
    const int cell = row->posY + row->posX * rows + 1;
    if (row->unitType == UNIT_BLOCK) blocked.insert(cell);
    if (row->unitType == UNIT_CHEST) chests[cell] = row->objectId;
    if (row->unitType == UNIT_BUFF) high[cell] = row->objectId;
    const auto* enemy = row->unitType == UNIT_ENEMY ? TableWarChessBlo::GetWarChessEnermy(row->objectId) : nullptr;
    // Rows of other kinds end here, and so do enemies that the enemy table doesn't know.
    if (!enemy) continue;
    pieces.push_back({.uid = ++uid,
                      .type = UNIT_ENEMY,
                      .camp = foe,
                      .objectId = enemy->enemyId,
                      .heroId = enemy->heroId,
                      .level = enemy->warChessLev,
                      .cell = cell});
  }
}

// Also serves to clear the board for the next chapter. The shared fight is stopped only if a round
// had begun here.
void WarChessGame::Leave() {
  if (round > 0) server.Shared<Fights>().isRunning = false;
  chapterId = round = turn = 0;
  pieces.clear();
  blocked.clear();
  chests.clear();
  high.clear();
  opened.clear();
}

// A share from 0 to 1. Heroes who were never struck have no entry and count as whole.
double WarChessGame::HealthOf(int heroId) const {
  const auto hurt = health.find(heroId);
  return hurt == health.end() ? 1 : hurt->second;
}

void WarChessGame::Begin(const msg::CSWarChessHeroChange& team) {
  if (chapterId == 0 || round > 0) throw Refusal{"The fight has begun already"};
  Player& me = PlayerOf(server);
  for (const auto& placed : team.heros) {
    const auto hero = Find(me.heroes, &msg::Hero::heroId, placed->heroId);
    // A placing that cannot be is passed over without a refusal: a hero the player lacks, one with
    // no health left, or a cell that is taken. Heroes placed earlier in this loop count too, so of
    // two on one cell the first stays.
    if (!hero || !IsFree(placed->pos) || HealthOf(hero->heroId) <= 0) continue;
    // The hero's guid becomes the uid of the piece, and `StartFight` hands it on to the fight.
    pieces.push_back({.uid = hero->guid,
                      .type = UNIT_HERO,
                      .camp = own,
                      .objectId = hero->heroId,
                      .heroId = hero->heroId,
                      .level = hero->warChessLevel,
                      .cell = placed->pos});
  }
  if (Standing(own).empty()) throw Refusal{"Nobody is there to fight"};
  StartFight();
}

void WarChessGame::StartFight() {
  constexpr int training = 6;  // by which the player's heroes are ahead
  Side sides[2] = {{PlayerOf(server).info.playerId, PlayerOf(server).info.nickName, {{}}}, {0, "Shore dwellers", {{}}}};
  // `points` and levels go to the fight, but the cells don't: places are known only here. The uid
  // goes along as the guid, by which `Strike` finds the unit again afterwards.
  for (const Piece& piece : pieces) {
    const int level = piece.level + (piece.camp == own ? training : 0);
    sides[piece.camp].waves[0].push_back({.heroId = piece.heroId,
                                          .level = level,
                                          .guid = piece.uid,
                                          .points = 3,
                                          .wholeness = piece.camp == own ? HealthOf(piece.heroId) : 1});
  }
  // Runs whenever the client has loaded the fight, perhaps more than once. The first time no round
  // has begun and the player's turn opens; later ones only repeat the state. By then the chapter
  // may have been left, and nothing is sent. It holds `this`, so the game has to outlive the
  // fight.
  const auto loaded = [this] {
    if (chapterId == 0) return;
    if (round == 0) return BeginTurn(own);
    server.Push(msg::SCWarChessRoundTurnRes{turn, round, AllNews()});  // after a lost connection
  };
  sample::StartFight(server,
                     {.foes = sides[foe], .own = sides[own], .roomType = msg::RoomType::WarChess, .loaded = loaded});
}

// A round is the player's turn and then the foes', so only the player's turn raises the number.
// With a `maxRound` of 10, the foes still act in round 10, and the game is lost when the player's
// eleventh turn would begin.
void WarChessGame::BeginTurn(int camp) {
  if (camp == own && round >= Chapter().maxRound) return Lose();
  if (camp == own) ++round;
  turn = camp;
  // These two are the place of `Act` in the foes' turn, and have to start afresh with it.
  next = 0;
  hasWalked = false;
  for (Piece& piece : pieces) piece.hasMoved = piece.hasActed = false;
  server.PushAfterReply(msg::SCWarChessRoundTurnRes{turn, round, AllNews()});
}

msg::SCWarChessMoveChess WarChessGame::Move(const msg::CSWarChessMoveChess& asked) {
  Piece& piece = Own(asked.srcPos);
  // A piece stands on its own cell, so a move to where it is already is refused as well.
  if (piece.hasMoved || !IsFree(asked.tarPos)) throw Refusal{"There is no way there"};
  piece.cell = asked.tarPos;
  piece.hasMoved = true;
  // The cell that was left is told too, or the client would not hear that it is empty now.
  return {asked.srcPos, asked.tarPos, asked.warchessGoords, News({asked.srcPos, asked.tarPos})};
}

msg::SCWarChessOperateChess WarChessGame::Operate(const msg::CSWarChessOperateChess& asked) {
  Piece& piece = Own(asked.srcPos);
  if (asked.acionType == msg::WarChessActionEnum::ACTION_NONE) {
    piece.hasActed = true;
    // Waiting on a chest opens it. `insert` tells whether the cell is new in `opened`, so a second
    // hero who waits there gets nothing.
    if (chests.contains(piece.cell) && opened.insert(piece.cell).second) {
      const auto* box = TableWarChessBlo::GetWarChessRewardBox(chests[piece.cell]);
      if (box) PlayerOf(server).Give(CommonMethod::ParseItemBase(box->reward));
    }
    return {.srcPos = asked.srcPos, .tarPos = asked.tarPos, .refreshMap = News({piece.cell})};
  }
  const bool isSkill = asked.acionType == msg::WarChessActionEnum::ACTION_SKILL;
  auto struck = Strike(piece, asked.tarPos, isSkill ? special : plain, asked.skillId);
  struck.extendPos = asked.extendPos;
  // Comes last because the end of the game clears `pieces`, and `piece` must not be used after
  // that. The reply is complete by then.
  Judge();
  return struck;
}

// One with an area reaches all around its cell; what helps reaches all of the own side that stand there.
std::vector<WarChessGame::Piece*> WarChessGame::Reached(const Piece& piece, int cell, const sample::Move& move) {
  using enum sample::Move::Aim;
  if (move.aim == Summon) return {};
  // Relies on the order of the aims: from `WeakestFriend` on they help. A wide blow reaches the
  // cell and its four neighbours, as diagonal ones are 2 steps away; a narrow one reaches only who
  // stands on the cell itself.
  const bool helps = move.aim >= WeakestFriend, isWide = move.aim != Foe && move.aim != WeakestFriend;
  auto reached = Standing(helps ? piece.camp : 1 - piece.camp);
  std::erase_if(reached,
                [&](const Piece* each) { return Distance(each->cell, cell) > (isWide ? (helps ? 99 : 1) : 0); });
  // The one on the chosen cell comes first, and the referee gets them in this order.
  std::ranges::sort(reached, {}, [&](const Piece* each) { return Distance(each->cell, cell); });
  return reached;
}

// To that cell, before the fight shows them.
void WarChessGame::Call(const Piece& piece, int cell, const msg::FightHero& called) {
  // Marked as having acted, so whoever was called cannot be ordered before the flags are cleared
  // for the next turn.
  pieces.push_back({.uid = called.uid,
                    .type = piece.type,
                    .camp = piece.camp,
                    .objectId = called.heroId,
                    .heroId = called.heroId,
                    .level = piece.level,
                    .cell = cell,
                    .hasActed = true});
  server.Push(msg::SCWarChessMoveChess{.refreshMap = News({cell})});
}

// Picks the move by the hero's style, finds who stands in its reach, lets the referee carry it
// out, and then copies the outcome back to the pieces. Both camps strike through here, the
// player's from `Operate` and the foes from `Act`. It needs a running fight, since the referee
// comes from there.
msg::SCWarChessOperateChess WarChessGame::Strike(Piece& piece, int cell, int skillClass, int skillId) {
  const Style& style = StyleOf(piece.heroId);
  const sample::Move& move = skillClass == plain ? style.plain : style.special;
  const auto reached = Reached(piece, cell, move);
  Referee& referee = *server.Shared<Fights>().referee;
  std::vector<int64_t> uids;
  for (const Piece* each : reached) uids.push_back(each->uid);
  constexpr double fromAbove = 4 / 3.;
  // A striker on high ground passes a factor of 4/3 instead of 1. Where the struck ones stand
  // makes no difference to it.
  referee.Strike(piece.uid, skillClass, uids, high.contains(piece.cell) ? fromAbove : 1);
  // The newcomer is the last of the referee's units. The piece has to be announced before the news
  // below, which may already speak of it.
  if (move.aim == sample::Move::Summon) Call(piece, cell, referee.Units().back().hero);
  for (const Message& news : referee.TakeNews()) server.Push(news);

  piece.hasActed = true;
  std::set<int> changed{piece.cell};
  for (Piece* each : reached) {
    // The referee decides who is alive. A piece it has no unit for stays on the board.
    const auto* unit = Find(referee.Units(), [&](const Referee::Unit& one) { return one.hero.uid == each->uid; });
    each->isDead = unit && !unit->IsAlive();
    changed.insert(each->cell);
    // Kept as a share, so that it still fits when the hero's full health differs in a later fight.
    // 450 of 1800 is kept as 0.25, and a fallen hero's 0 keeps them out of `Begin`. Healing is
    // written back in the same way.
    if (each->type == UNIT_HERO && unit) health[each->heroId] = unit->hero.hp / unit->hero.maxHp;
    if (each->isDead && piece.camp == own) Reward(piece, *each);
  }
  msg::SCWarChessOperateChess struck{
      .srcPos = piece.cell, .tarPos = cell, .skillId = skillId, .refreshMap = News(changed)};
  struck.battleHeros.push_back(msg::OperateHero{.camp = piece.camp, .uid = piece.uid});
  // A single opponent is named beside the striker. With several, or when the move helps its own
  // side, only the striker is listed.
  if (reached.size() == 1 && move.aim < sample::Move::WeakestFriend) {
    struck.battleHeros.push_back(msg::OperateHero{.camp = reached[0]->camp, .uid = reached[0]->uid});
  }
  return struck;
}

// Experience goes to the hero who struck the last blow, and is read from the enemy's row. Without
// a row, or without a record of the hero, nothing is given or told.
void WarChessGame::Reward(Piece& hero, const Piece& beaten) {
  const auto record = Find(PlayerOf(server).heroes, &msg::Hero::heroId, hero.heroId);
  const int gain = FieldOr(TableWarChessBlo::GetWarChessEnermy(beaten.objectId), &TableWarChessEnemy::getExp, 0);
  if (!record || gain <= 0) return;
  Learn(PlayerOf(server), *record, gain);
  // The piece has its own copy of the level, which `Describe` reads.
  hero.level = record->warChessLevel;
  server.PushAfterReply(msg::SCWarChessHeroUpgrade{hero.heroId, hero.uid, hero.level, record->warChessExp, gain});
}

// The return matters: `Win` clears the board, and the second check would then find nobody standing
// and report a loss too. If both sides have fallen, it counts as won.
void WarChessGame::Judge() {
  if (Standing(foe).empty()) return Win();
  if (Standing(own).empty()) Lose();
}

void WarChessGame::Lose() {
  server.PushAfterReply(msg::SCWarChessFightRes{.winCamp = foe});
  Leave();
}

// The chapter's reward and id have to be read before `Leave` resets them.
void WarChessGame::Win() {
  server.Shared<WarChessProgress>().passed.insert(chapterId);
  const auto rewards = PlayerOf(server).Give(CommonMethod::ParseItemBase(Chapter().reward));
  server.PushAfterReply(msg::SCWarChessFightRes{.winCamp = own, .rewards = rewards});
  Leave();
}

msg::SCWarChessSkipRound WarChessGame::SkipRound() {
  if (turn != own || round == 0) throw Refusal{"It is not your turn"};
  for (Piece* piece : Standing(own)) piece->hasActed = true;
  // Taken before the turn changes, because `BeginTurn` clears the flags that this news is to show.
  const auto news = AllNews();
  BeginTurn(foe);
  return {news};
}

// Gives the chapter's reward and experience without a fight, for a chapter that was won before.
// Heroes the player doesn't have are passed over.
msg::SCWarChessSkipChapter WarChessGame::SkipChapter(const msg::CSWarChessSkipChapter& asked) {
  Player& me = PlayerOf(server);
  auto& progress = server.Shared<WarChessProgress>();
  if (!progress.HasWon(chapterId)) throw Refusal{"Win it once first"};
  me.Take(Item(452201));
  progress.passed.insert(chapterId);
  msg::SCWarChessSkipChapter skipped{.rewards = me.Give(CommonMethod::ParseItemBase(Chapter().reward))};
  for (const int heroId : asked.heroIds) {
    const auto hero = Find(me.heroes, &msg::Hero::heroId, heroId);
    if (!hero) continue;
    // Level and experience are noted before `Learn` changes them, since the summary tells both the
    // old and the new level.
    const int gain = Chapter().skipChapterHeroXP, before = hero->warChessLevel, exp = hero->warChessExp;
    Learn(me, *hero, gain);
    skipped.heroSummaries.push_back(msg::WarChessHeroChapterSummary{heroId, before, hero->warChessLevel, exp, gain});
  }
  Leave();
  return skipped;
}

// Takes the game one step further and has to be called again and again. During the player's turn
// it does nothing until all their standing heroes have acted.
void WarChessGame::GoOn() {
  if (chapterId == 0 || round == 0) return;
  if (turn == foe) return Act();
  if (std::ranges::all_of(Standing(own), &Piece::hasActed)) BeginTurn(foe);
}

// Each walks up to the nearest hero, and strikes if that was far enough.
void WarChessGame::Act() {
  // One foe may need two calls: the first walks and returns, the next strikes. `next` is the foe
  // whose turn it is, and `hasWalked` tells which half is due. `heroes` cannot be empty here, as
  // `Judge` ends the game when the last one falls.
  const auto enemies = Standing(foe), heroes = Standing(own);
  if (next >= enemies.size()) return BeginTurn(own);
  Piece& piece = *enemies[next];
  const Piece& goal =
      *std::ranges::min(heroes, {}, [&](const Piece* hero) { return Distance(hero->cell, piece.cell); });
  const int skillId = HeroRow(piece.heroId).defaultSkillId, reach = ReachOf(skillId);
  // Sets the flag whether or not there is a way to go. A foe who stays where it is strikes in this
  // same call.
  if (!std::exchange(hasWalked, true)) {
    const auto way = WayTo(piece, HeroRow(piece.heroId).moveRange, goal.cell, reach);
    if (!way.empty()) {
      const int from = std::exchange(piece.cell, way.back());
      return server.Push(msg::SCWarChessMoveChess{from, piece.cell, way, News({from, piece.cell})});
    }
  }
  ++next;
  hasWalked = false;
  // Too far even after walking, so the next foe is tried within the same call. The index was
  // raised before, so this ends at the latest when the foes run out and the player's turn begins.
  if (Distance(piece.cell, goal.cell) > reach) return Act();
  server.Push(Strike(piece, goal.cell, plain, skillId));
  Judge();
}

// Over free cells, as near as its steps allow, and no nearer than it has to.
std::vector<int> WarChessGame::WayTo(const Piece& piece, int steps, int goal, int reach) {
  const int rows = Chapter().mapWidth;
  // Holds for each cell the one it was reached from. It also marks what was visited, so a cell
  // keeps its first and shortest way.
  std::map<int, int> from{{piece.cell, 0}};
  std::vector<int> edge{piece.cell}, reached{piece.cell};
  for (int step = 0; step < steps; ++step) {
    std::vector<int> further;
    for (const int cell : edge) {
      const int row = (cell - 1) % rows;
      // Steps over the left or right edge are given as 0, which `IsFree` refuses; without that
      // they would land in the neighbouring row. Above and below, the range check is enough.
      for (const int near : {cell - rows, row > 0 ? cell - 1 : 0, row + 1 < rows ? cell + 1 : 0, cell + rows}) {
        if (IsFree(near) && from.emplace(near, cell).second) further.push_back(near);
      }
    }
    std::ranges::copy(further, std::back_inserter(reached));
    edge = std::move(further);
  }
  // All cells within reach count the same, and the first of them wins, which took the fewest
  // steps. In a free row of 10, from cell 1 to a goal on 5 with reach 2, cell 3 is chosen although
  // 4 is nearer. The start is first of all, so whoever is in reach already stays.
  const int best =
      *std::ranges::min_element(reached, {}, [&](int cell) { return std::max(Distance(cell, goal), reach); });
  std::vector<int> way;
  // Follows the cells back from the end, putting each in front. The start isn't part of the way,
  // so staying gives an empty one.
  for (int cell = best; cell != piece.cell; cell = from[cell]) way.insert(way.begin(), cell);
  return way;
}

msg::SCWarChessGetFightHeroInfo WarChessGame::Describe(int64_t uid) const {
  const Piece* piece = Find(pieces, &Piece::uid, uid);
  if (!piece) return {.guid = uid};
  const TableWarChessHero& row = HeroRow(piece->heroId);
  msg::SCWarChessGetFightHeroInfo info{.guid = uid, .heroId = piece->heroId};
  const auto record = Find(PlayerOf(server).heroes, &msg::Hero::heroId, piece->heroId);
  const WarChessHeroPropGrowth growth =
      piece->type == UNIT_HERO && record
          ? TableWarChessBlo::GetHeroPropGrowth(piece->heroId, record->star, piece->level)
          : WarChessHeroPropGrowth{.HP_Growth = 4, .ATK_Growth = 4, .DEF_Growth = 4};  // an enemy has no stars
  // The order matters: the property ids are counted from 1 along this list. A base of 100 with a
  // growth of 4 makes 140 at level 10.
  const std::pair<double, double> values[] = {{row.atk, growth.ATK_Growth},     {row.hp, growth.HP_Growth},
                                              {row.def, growth.DEF_Growth},     {row.speed, growth.SPEED_Growth},
                                              {row.cri, growth.CRI_Growth},     {row.anticri, growth.ANTICRI_Growth},
                                              {row.dodge, growth.DODGE_Growth}, {row.hit, growth.HIT_Growth}};
  for (int property = 1; const auto& [base, perLevel] : values) {
    info.props.push_back(msg::PropValue{.propId = property++, .propValue = base + perLevel * piece->level});
  }
  return info;
}

msg::WarChessUnit WarChessGame::Unit(const Piece& piece) const {
  // Death is asked first, because a fallen piece may have acted before in the same turn.
  const int state = piece.isDead ? STATE_DEATH : piece.hasActed ? STATE_OVER : STATE_NONE;
  return {piece.uid, piece.type, piece.camp, state, piece.objectId, piece.cell};
}

// A move uses up all steps at once, however short it was, so what is left is either the full range
// or nothing.
msg::WarChessHeroData WarChessGame::Record(const Piece& piece) const {
  return {.unit = Unit(piece),
          .moveState = piece.hasMoved,
          .attackState = piece.hasActed,
          .leftStep = piece.hasMoved ? 0 : HeroRow(piece.heroId).moveRange,
          .skillState = piece.hasActed};
}

// Tells the present state of the given cells, as the client needs it after a change. A cell with
// nothing on it is sent too, with an empty list, and this is how the client learns that somebody
// went away. Despite the name, `heroDatas` gets foes as well.
msg::WarChessRefreshMap WarChessGame::News(const std::set<int>& cells) {
  msg::WarChessRefreshMap news;
  for (const int cell : cells) {
    msg::WarChessGrid told{.pos = cell};
    const bool isTaken = On(cell);  // who fell there before is of no interest then
    for (const Piece& piece : pieces) {
      if (piece.cell != cell || (piece.isDead && isTaken)) continue;
      told.unitData.push_back(Unit(piece));
      news.heroDatas.push_back(Record(piece));
    }
    if (chests.contains(cell)) {
      const msg::WarChessUnit chest{.unitId = 80'000 + cell,
                                    .unitType = UNIT_CHEST,
                                    .unitState = opened.contains(cell) ? 2 : 0,
                                    .objectId = chests[cell],
                                    .gridId = cell};
      told.unitData.push_back(chest);
      news.chestDatass.push_back(msg::WarChessChestData{chest});
    }
    news.grids.push_back(told);
  }
  return news;
}

// Covers only cells where somebody stands, so the fallen and untouched chests elsewhere are left
// out.
msg::WarChessRefreshMap WarChessGame::AllNews() {
  std::set<int> cells;
  for (const Piece& piece : pieces) {
    if (!piece.isDead) cells.insert(piece.cell);
  }
  return News(cells);
}
}
