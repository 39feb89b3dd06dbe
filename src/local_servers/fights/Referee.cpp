/*
 * Plays a fight between two camps by its rules and writes down what happens. Step moves it on: it
 * closes the open turn, then begins the next unit's turn or a new round, and Judge looks for a
 * winner after each of these. A turn of a camp that is not on auto stays open until Cast, EndTurn
 * or another Step. Tell puts each message into the records for a replay and into the news for the
 * client. All chance comes from dice seeded at the start, so the order of the rolls is part of the
 * outcome.
 */
#include "local_servers/fights/Referee.h"

#include "base/Find.h"

namespace sample {
namespace {
using Unit = Referee::Unit;
using Prop = msg::HeroPropEnum;
// The client sends these numbers in its requests and gets them back in OperateSkill, so they must
// keep their values.
enum SkillClass { Plain, Special, Ultimate };

msg::OperateHero Named(const Unit& unit) { return {.camp = unit.hero.camp, .uid = unit.hero.uid}; }
int Line(const Unit* unit) { return (unit->hero.fpId - 1) / 3; }
int File(const Unit* unit) { return (unit->hero.fpId - 1) % 3; }
bool IsSummon(const Unit& unit) { return unit.hero.parentUnit != 0; }
bool MissesTurn(const Unit& unit) { return unit.Has(Stunned) || unit.Has(Frozen); }
bool IsOutOfSight(const Unit* unit) { return unit->Has(Buried) || unit->Has(Hidden); }
// BeginRound counts these down. A stun lasts two rounds because its target may already have had
// its turn in this one; with one round it would wear off before it cost anything.
int RoundsOf(Buff id) { return id == Risen ? 1 : id == Stunned || id == Frozen ? 2 : 3; }
int Price(const Unit& unit) { return specialCost + (unit.Has(Swept) ? extraCost : 0); }
double Strength(const Unit& unit) {
  return VigourAt(unit.hero.level) * unit.might * (unit.Has(Emboldened) || unit.Has(Raging) ? 1.3 : 1);
}

// Reports what has really changed, not what was asked for: healing 90 at 30 of 100 points gives a
// deltaValue of 70. The counts of damage and healing rely on this.
template <class Number>
msg::FightPropertyExport Change(Unit& unit, int prop, Number& value, double delta, double most) {
  const double before = value;
  value = static_cast<Number>(std::clamp(before + std::round(delta), 0.0, most));
  return {.target = Named(unit), .propId = prop, .deltaValue = value - before, .newValue = double(value)};
}
auto ChangeHp(Unit& unit, double delta) { return Change(unit, Prop::hp, unit.hero.hp, delta, unit.hero.maxHp); }
auto ChangePoints(Unit& unit, int delta) { return Change(unit, Prop::ap, unit.hero.ap, delta, unit.hero.maxAp); }
auto ChangeAnger(Unit& unit, int delta) { return Change(unit, Prop::anger, unit.hero.anger, delta, ultimateCost); }

// Goes from the oldest buff to the newest and asks `goes` once for each, which PutOn relies on to
// drop just one. The shield's points live outside the buff and have to go with it.
void TakeOff(Unit& unit, auto goes, std::vector<msg::Ref<msg::FightBuffExport>>& told) {
  std::erase_if(unit.buffs, [&](const Unit::Effect& buff) {
    if (!goes(buff)) return false;
    if (buff.id == Shielded) unit.shield = 0;
    told.push_back(msg::FightBuffExport{.target = Named(unit), .offBuff = {msg::FightHeroBuff{buff.uid, buff.id}}});
    return true;
  });
}
}

Referee::Referee(Side left, Side right, uint32_t seed)
    : sides{std::move(left), std::move(right)}, seed(seed), dice(seed) {
  for (int camp : {0, 1}) {
    // The right camp plays by itself from the start, and so does a left one without a player.
    autoStates[camp] = sides[camp].playerId == 0 || camp == 1;
    for (int wave = 0; wave < std::ssize(sides[camp].waves); ++wave) {
      for (const Fighter& fighter : sides[camp].waves[wave]) Enlist(fighter, camp, wave);
    }
  }
}

// The fallen keep their places too, so one who is woken does not land on somebody else.
bool Referee::IsFree(int camp, int wave, int place) const {
  return std::ranges::none_of(
      units, [=](const Unit& unit) { return unit.hero.camp == camp && unit.wave == wave && unit.hero.fpId == place; });
}

// A crew without places of its own fills 2, 4, 6 and 8 first. 0 means that all twelve are taken.
int Referee::FreePlace(int camp, int wave) const {
  constexpr std::array places{2, 4, 6, 8, 1, 3, 7, 9, 5, 11, 10, 12};
  const auto found = std::ranges::find_if(places, [=, this](int place) { return IsFree(camp, wave, place); });
  return found == places.end() ? 0 : *found;
}

Unit& Referee::Enlist(const Fighter& fighter, int camp, int wave) {
  constexpr int seasoned = 40, finestEquipment = 26;
  // Toughness adds to the health alone, while might raises health, strength and speed.
  const double health = 5 * VigourAt(fighter.level) * fighter.toughness * fighter.might;
  msg::FightHero hero{.uid = fighter.guid ? fighter.guid : nextUid++,
                      .heroId = fighter.heroId,
                      .camp = camp,
                      .fpId = fighter.place ? fighter.place : FreePlace(camp, wave),
                      .anger = fighter.anger,
                      .maxAnger = ultimateCost,
                      .ap = fighter.points ? *fighter.points : Roll(2),
                      .maxAp = 6,
                      .hp = health * fighter.wholeness,
                      .maxHp = health,
                      .isBoss = fighter.boss,
                      .level = fighter.level,
                      .fashionId = fighter.fashion,
                      .sourceMaxHp = health};
  if (fighter.level >= seasoned) hero.equipMasterId = finestEquipment;
  const Style style = StyleOf(fighter.heroId);
  // `index` tells two specials of one unit apart. Use works out the same index when it reports a
  // cast, so both have to agree.
  const auto learn = [&](int skillClass, const Move& move, int index = 0) {
    const int id = move.skillId;
    hero.skill.push_back(msg::FightHeroSkill{skillClass, index, id, id, -1});
    hero.allSkillInfo.push_back(msg::FightHeroSkillData{.id = id, .level = 1});
  };
  learn(Plain, style.plain);
  learn(Special, style.special);
  if (style.HasSecond()) learn(Special, style.second, 1);
  learn(Ultimate, tidalWrath);
  // Rolled once when the unit is enlisted and kept for the whole fight, so only deaths, summons
  // and new waves change the order of turns.
  const int speed = static_cast<int>(LevelWith(VigourAt(fighter.level) * fighter.might)) + Roll(40);
  return units.emplace_back(Unit{.hero = hero, .style = style, .wave = wave, .speed = speed, .might = fighter.might});
}

// Only the present wave of a camp counts; later ones are enlisted from the start but are left out
// until BeginRound moves on to them.
std::vector<Unit*> Referee::Standing(int camp) {
  std::vector<Unit*> found;
  for (Unit& unit : units) {
    if (unit.hero.camp == camp && unit.wave == waves[camp] && unit.IsAlive()) found.push_back(&unit);
  }
  return found;
}

// `waiting` may still hold units that fell during this turn, since Step clears them out only
// later.
msg::Sequential Referee::Order() const {
  msg::Sequential order;
  if (acting) order.seq.push_back(Named(*acting));
  for (const Unit* unit : waiting) {
    if (unit->IsAlive()) order.seq.push_back(Named(*unit));
  }
  return order;
}

msg::FightRoom Referee::Room() const {
  msg::FightRoom room{.roomUid = Uid(),
                      .mapId = sides[1].ground,
                      .randomSeed = seed,
                      .seq = Order(),
                      .roundNum = round,
                      .maxRoundNum = maxRounds,
                      .leftWaveNum = waves[0],
                      .rightWaveNum = waves[1]};
  for (int camp : {0, 1}) {
    // A camp without a player gets a made-up negative id, -1 on the left and -2 on the right, so
    // that the two differ.
    const int64_t pid = sides[camp].playerId ? sides[camp].playerId : -1 - camp;
    for (int wave = 0; wave < std::ssize(sides[camp].waves); ++wave) {
      msg::FightRole role{.pid = pid, .nickName = sides[camp].name, .camp = camp, .isAuto = autoStates[camp]};
      role.styleId = sides[camp].playerId ? 1 : 2;
      bool hasBoss = false;
      for (const Unit& unit : units) {
        // A summoned unit that has fallen is left out, while other fallen ones stay, as they may
        // rise again.
        const bool isGone = IsSummon(unit) && !unit.IsAlive();
        if (unit.hero.camp != camp || unit.wave != wave || isGone) continue;
        role.heros.push_back(unit.hero);
        role.level = std::max(role.level, unit.hero.level);
        hasBoss |= unit.hero.isBoss > 0;
      }
      (camp ? room.rightRole : room.leftRole)
          .push_back(msg::FightSide{.captainPid = pid, .camp = camp, .roles = {role}, .hasAnimation = hasBoss});
    }
  }
  return room;
}

// `place` names the one field of the record that this type of message fills. The index is the
// record's position, so records must only be added at the end.
template <class M>
void Referee::Tell(const M& message, msg::Ref<M> msg::ReplayData::* place) {
  msg::ReplayData record{.index = static_cast<int>(records.size())};
  record.*place = message;
  records.push_back(record);
  news.push_back(message);
}

void Referee::Step() {
  // FinishTurn may decide the fight, which is why the winner is looked at right after it. Once
  // there is one, further steps do nothing.
  if (acting) FinishTurn();
  if (winner) return;
  std::erase_if(waiting, [](const Unit* unit) { return !unit->IsAlive(); });
  // A camp whose present wave is gone ends the round early, so that its next wave comes up at
  // once. It also means that BeginTurn finds somebody standing on both sides.
  if (waiting.empty() || Standing(0).empty() || Standing(1).empty()) return BeginRound();
  Unit& next = *waiting.front();
  waiting.pop_front();
  BeginTurn(next);
}

void Referee::BeginRound() {
  msg::RoundExport told{.roundNum = ++round};
  waiting.clear();
  for (int camp : {0, 1}) {
    // There is a next wave here, because Judge would otherwise have ended the fight. It must come
    // up before the loop below collects who takes part.
    if (Standing(camp).empty()) ++waves[camp];
    if (Flag& flag = flags[camp]; flag.rounds > 0 && --flag.rounds == 0) {
      told.buffExports.push_back(
          msg::FightBuffExport{.offBuff = {msg::FightHeroBuff{flag.uid, Dread}}, .sourceId = camp});
    }
    for (Unit* unit : Standing(camp)) {
      waiting.push_back(unit);
      for (auto& buff : unit->buffs) {
        // Counted down before the burn but removed after it, so a fire of three rounds burns three
        // times, the last time with the counter at 0.
        --buff.rounds;
        if (buff.id != Burning) continue;
        // A twentieth of the full health, but a fire does not kill: with 30 of 1000 points left it
        // takes 29 and not 50.
        auto burn = ChangeHp(*unit, -std::min(unit->hero.maxHp / 20, unit->hero.hp - 1));
        burn.external = "0&7";
        burn.sourceType = 1, burn.sourceId = buff.id, burn.sourceUid = buff.uid;
        told.propertyExports.push_back(burn);
      }
      TakeOff(*unit, [](const auto& buff) { return buff.rounds <= 0; }, told.buffExports);
    }
  }
  // Fastest first. Units of equal speed stay in the order they were collected, left camp first,
  // which keeps a fight repeatable.
  std::ranges::stable_sort(waiting, std::greater(), &Unit::speed);
  Tell(msg::SCNextRoundExport{told, waves[0], waves[1]}, &msg::ReplayData::scNextRoundExport);
  Judge();
}

void Referee::BeginTurn(Unit& unit) {
  acting = &unit;
  combo = 0;
  msg::SCNextActionReady ready{.seqInfo = Order(), .roundNum = round};
  // The anger stops at 100, so from 0 it goes 30, 60, 90, 100 and the final skill is ready in the
  // fourth turn.
  msg::SkillCellExport before{.target = Named(unit), .propertyExports = {ChangePoints(unit, 1), ChangeAnger(unit, 30)}};
  TakeOff(unit, [](const auto& buff) { return buff.id == Buried; }, before.buffExports);
  ready.actionBeforeExport = before;
  // The plain attack comes by itself at the start of the turn; a player chooses only what follows
  // it.
  if (!MissesTurn(unit)) ready.skillExport = UseOnNearest(unit, unit.style.plain, Plain);
  Tell(ready, &msg::ReplayData::scNextActionReady);

  const int camp = unit.hero.camp;
  // The attack may have felled the last foe. Casting on would leave Targets with an empty list,
  // whose front() it reads.
  if (MissesTurn(unit) || IsSummon(unit) || Standing(1 - camp).empty()) return FinishTurn();
  if (!autoStates[camp]) return;
  Cast(unit.hero.uid, Affordable(unit, Ultimate) ? Ultimate : Special);
  // If the cast has already ended the turn, `acting` is empty and this does nothing.
  EndTurn(unit.hero.uid);
}

// Null means that the skill cannot be used now. This also holds for Plain, so a client cannot ask
// for a second plain attack. With two specials they take turns: an even count of tricks picks the
// first, an odd one the second.
const Move* Referee::Affordable(const Unit& unit, int skillClass) const {
  if (unit.Has(Choking)) return nullptr;
  if (skillClass == Ultimate) return unit.hero.anger >= ultimateCost ? &tidalWrath : nullptr;
  const Move& special = unit.style.HasSecond() && unit.tricks % 2 == 1 ? unit.style.second : unit.style.special;
  const bool hasRoom = special.aim != Move::Summon || FreePlace(unit.hero.camp, unit.wave) != 0;
  return skillClass == Special && unit.hero.ap >= Price(unit) && hasRoom ? &special : nullptr;
}

// A request for a unit whose turn it is not, or for a skill it cannot pay, is dropped without a
// word.
void Referee::Cast(int64_t uid, int skillClass) {
  const Move* move = acting && acting->hero.uid == uid ? Affordable(*acting, skillClass) : nullptr;
  if (!move) return;
  Tell(
      msg::SCFightUnitAction{
          .skillExport = UseOnNearest(*acting, *move, skillClass), .seqInfo = Order(), .roundNum = round},
      &msg::ReplayData::scFightUnitAction);
  if (Standing(1 - acting->hero.camp).empty()) FinishTurn();
}

void Referee::EndTurn(int64_t uid) {
  if (acting && acting->hero.uid == uid) FinishTurn();
}

// Needs an open turn. `acting` and `afterTurn` are emptied as they are told, so neither can be
// told twice.
void Referee::FinishTurn() {
  Tell(msg::SCFightUnitActionDone{.doneHero = Named(*std::exchange(acting, nullptr)),
                                  .roundNum = round,
                                  .actionAfterExport = std::exchange(afterTurn, {})},
       &msg::ReplayData::scFightUnitActionDone);
  Judge();
}

// The right camp is looked at first, so the left one would win if both were gone. With two waves,
// losing wave 0 does not count yet, as 0 + 1 is less than 2. When the rounds run out, the right
// camp wins.
void Referee::Judge() {
  for (int camp : {1, 0}) {
    if (Standing(camp).empty() && waves[camp] + 1 >= std::ssize(sides[camp].waves)) return EndFight(1 - camp);
  }
  if (round > maxRounds) EndFight(1);
}

void Referee::GiveUp() {
  if (acting) FinishTurn();
  // Closing the turn may have decided the fight already, and that result stands.
  if (!winner) EndFight(1);
}

void Referee::EndFight(int winningCamp) {
  winner = winningCamp;
  msg::SCFightResult result{.winCamp = *winner, .fightUid = Uid(), .endRound = round};
  for (const Unit& unit : units) {
    if (IsSummon(unit)) continue;
    result.damageInfos.push_back(
        msg::HeroDamageInfo{unit.hero.uid, unit.hero.heroId, unit.damage, unit.treat, round, unit.hero.level});
  }
  Tell(result, &msg::ReplayData::scFightResult);
}

void Referee::SetAuto(int camp, int state) {
  autoStates[camp] = state;
  // The unit that was waiting for orders gives up the rest of its turn. From the next turn on,
  // BeginTurn casts for this camp.
  if (state && acting && acting->hero.camp == camp) FinishTurn();
}

// It cannot go on for ever, because Judge ends the fight once the rounds exceed maxRounds. A turn
// still open is closed by the first Step.
void Referee::FightToTheEnd() {
  autoStates = {1, 1};
  while (!winner) Step();
}

// The client is not told of each buff that goes, so whoever calls this has to send it a new room.
// The shield is cleared by hand because TakeOff is not used.
void Referee::ForgetBuffs() {
  if (acting) FinishTurn();
  for (Unit& unit : units) {
    unit.buffs.clear();
    unit.shield = 0;
  }
}

// The main target comes first.
std::vector<Unit*> Referee::Targets(const Unit& unit, const Move& move) {
  if (move.aim == Move::Summon) return {};
  // Relies on the order of Aim: everything from WeakestFriend on is for the own camp, everything
  // before it for the foes.
  auto found = Standing(move.aim >= Move::WeakestFriend ? unit.hero.camp : 1 - unit.hero.camp);
  if (move.aim == Move::Self) std::erase_if(found, [&](const Unit* each) { return each != &unit; });
  if (move.aim == Move::WeakestFriend) {
    // One who can be woken goes before the wounded. Only without such a unit does the skill heal
    // whoever has the smallest share of their health.
    if (Unit* fallen = move.buff == Risen ? Fallen(unit.hero.camp) : nullptr) return {fallen};
    return {std::ranges::min(found, {}, [](const Unit* each) { return each->hero.hp / each->hero.maxHp; })};
  }
  // Hidden units are spared only while somebody else can be seen. If all are out of sight they can
  // all be hit, so the list does not run empty.
  if (move.aim < Move::WeakestFriend && !std::ranges::all_of(found, IsOutOfSight)) std::erase_if(found, IsOutOfSight);
  // The nearest line goes first and the nearest file within it; files differ by 2 at most, less
  // than a line's 3. From file 1, a foe at place 2 scores 0, at place 1 it scores 1, and at place
  // 4 it scores 4.
  std::ranges::stable_sort(found, {}, [&](const Unit* each) { return Line(each) * 3 + abs(File(each) - File(&unit)); });
  const Unit* main = found.front();
  std::erase_if(found, [&](const Unit* each) {
    return (move.aim == Move::Foe && each != main) || (move.aim == Move::FoesLine && Line(each) != Line(main)) ||
           (move.aim == Move::FoesFile && File(each) != File(main));
  });
  return found;
}

// Each unit can be woken only once, and summoned ones not at all.
Unit* Referee::Fallen(int camp) {
  return Find(units, [&](const Unit& unit) {
    return unit.hero.camp == camp && unit.wave == waves[camp] && !unit.IsAlive() && !unit.hasRisen && !IsSummon(unit);
  });
}

msg::SkillExport Referee::UseOnNearest(Unit& unit, const Move& move, int skillClass) {
  return Use(unit, move, skillClass, Targets(unit, move));
}

// Lets a unit act outside the order of turns on targets named by the caller; uids that are not
// found are passed over. Turn and price are not checked, and Judge is not asked. The move is a
// copy, so `vigour` does not change the unit's style.
void Referee::Strike(int64_t uid, int skillClass, const std::vector<int64_t>& targets, double vigour) {
  std::vector<Unit*> reached;
  for (const int64_t id : targets) {
    if (Unit* unit = Find(units, [=](const Unit& each) { return each.hero.uid == id; })) reached.push_back(unit);
  }
  Unit* striker = Find(units, [=](const Unit& each) { return each.hero.uid == uid; });
  if (!striker) return;
  Move move = skillClass == Plain ? striker->style.plain : striker->style.special;
  move.power *= vigour;
  auto used = Use(*striker, move, skillClass, reached);
  // BeginTurn gives this point in an ordinary turn, and it is not called here.
  if (skillClass == Plain) used.skillCost.push_back(ChangePoints(*striker, 1));
  Tell(msg::SCFightUnitAction{.skillExport = used, .roundNum = round}, &msg::ReplayData::scFightUnitAction);
  Tell(msg::SCFightUnitActionDone{.doneHero = Named(*striker), .roundNum = round},
       &msg::ReplayData::scFightUnitActionDone);
}

msg::SkillExport Referee::Use(Unit& unit, const Move& move, int skillClass, const std::vector<Unit*>& targets) {
  const int index = skillClass == Special && move.skillId == unit.style.second.skillId;
  msg::SkillExport used{.roundNum = round,
                        .unit = Named(unit),
                        .skill = msg::OperateSkill{skillClass, index, move.skillId},
                        .mainTarget = Named(targets.empty() ? unit : *targets.front())};
  // Counts the specials used so far, by which Affordable switches between the first and the
  // second.
  unit.tricks += skillClass == Special;
  if (skillClass == Special) used.skillCost.push_back(ChangePoints(unit, -Price(unit)));
  if (skillClass == Ultimate) used.skillCost.push_back(ChangeAnger(unit, -ultimateCost));
  if (move.aim == Move::Summon) used.cellExports.push_back(Summon(unit));
  // Stands before the loop because the flag hangs over the whole camp and is hoisted once, not for
  // each target.
  if (move.buff == Dread) HoistFlag(1 - unit.hero.camp);
  for (Unit* target : targets) {
    msg::SkillCellExport cell{.target = Named(*target)};
    const double courage = flags[unit.hero.camp].rounds > 0 ? 0.8 : 1;
    // The last factor is a spread around 100 percent. Strength 1000 with power 0.5 under a black
    // flag and a roll of 10 gives 1000 * 0.5 * 0.8 * 100 / 100 = 400.
    const double amount = Strength(unit) * move.power * courage * (90 + Roll(21)) / 100;
    if (target->hero.camp != unit.hero.camp) {
      Harm(unit, *target, amount, cell);
    } else if (!target->IsAlive()) {
      Wake(unit, *target, amount, cell);
    } else if (amount > 0) {
      unit.treat += cell.propertyExports.emplace_back(ChangeHp(*target, amount))->deltaValue;
    }
    if (!target->IsAlive()) used.killUnits.push_back(Named(*target));
    // Relies on the order of Buff: Risen and Dread come last and are left to Wake and HoistFlag.
    // The fallen get no buff.
    if (target->IsAlive() && move.buff && move.buff < Risen) PutOn(unit, *target, move.buff, cell);
    used.cellExports.push_back(cell);
  }
  used.comboCounter = combo;
  return used;
}

void Referee::Harm(Unit& caster, Unit& target, double amount, msg::SkillCellExport& cell) {
  const bool isCritical = Roll(6) == 0;
  if (isCritical) amount *= 1.5;
  if (target.Has(Covered)) amount *= 0.7;
  if (target.shield > 0) {
    // The delta is negative, so adding it leaves what gets through: 150 against a shield of 100
    // becomes 50.
    amount += cell.propertyExports.emplace_back(Change(target, Prop::shield, target.shield, -amount, 1e9))->deltaValue;
  }
  // The shield loses a rounded number, which can be a little more than the blow; without the max
  // that remainder would heal.
  auto wound = ChangeHp(target, -std::max(amount, 0.0));
  wound.external = isCritical ? "0&2" : "0&0";
  cell.propertyExports.push_back(wound);
  // Counts only health really lost, so neither what the shield took nor a blow beyond the last
  // point is included.
  caster.damage -= wound.deltaValue;
  ++combo;
  const auto goes = [&](const auto& buff) { return !target.IsAlive() || (buff.id == Shielded && target.shield <= 0); };
  TakeOff(target, goes, cell.buffExports);
}

// Somebody who cannot be swept back does not get the buff either. Fires add up to three; with any
// other buff the new one replaces the old.
void Referee::PutOn(const Unit& caster, Unit& target, Buff id, msg::SkillCellExport& cell) {
  const int64_t uid = nextUid++;
  if (id == Swept && !SweepBack(target, uid, cell)) return;
  constexpr int hottest = 3;
  const auto has = std::ranges::count(target.buffs, id, &Unit::Effect::id);
  bool makesRoom = has >= (id == Burning ? hottest : 1);  // the oldest goes
  TakeOff(target, [&](const auto& buff) { return buff.id == id && std::exchange(makesRoom, false); }, cell.buffExports);

  target.buffs.push_back({id, uid, RoundsOf(id)});
  cell.buffExports.push_back(msg::FightBuffExport{
      .target = Named(target), .onBuff = {msg::FightHeroBuff{uid, id}}, .sourceHero = Named(caster)});
  // Must come after TakeOff, which sets the shield to 0 when it removes an earlier one.
  if (id == Shielded) target.shield = std::round(Strength(caster) * 0.8);
  const double argument = id == Shielded ? target.shield : id == Swept ? extraCost : 0;
  if (argument == 0) return;
  cell.buffExports.push_back(msg::FightBuffExport{.target = Named(target),
                                                  .external = fmt::to_string(argument),
                                                  .sourceType = 1,
                                                  .sourceId = id,
                                                  .sourceUid = uid});
}

// Here and below the client shows the change as the buff's doing.
void Referee::Wake(Unit& caster, Unit& fallen, double health, msg::SkillCellExport& cell) {
  fallen.hasRisen = true;
  auto rise = ChangeHp(fallen, health);
  caster.treat += rise.deltaValue;
  // Must come before the next line, which takes the uid of the buff that was just added at the
  // back.
  PutOn(caster, fallen, Risen, cell);
  rise.sourceType = 1, rise.sourceId = Risen, rise.sourceUid = fallen.buffs.back().uid;
  cell.propertyExports.push_back(rise);
}

// A unit at place 2 goes to 5 if that is free. From 7, 8 and 9 there is no way back, although
// summoned units may stand further behind.
bool Referee::SweepBack(Unit& target, int64_t buffUid, msg::SkillCellExport& cell) {
  constexpr int aLine = 3, lastPlace = 9;
  const int behind = target.hero.fpId + aLine;
  if (behind > lastPlace || !IsFree(target.hero.camp, target.wave, behind)) return false;
  target.hero.fpId = behind;
  cell.posChangeExports.push_back(msg::FightPosChangeExport{
      .target = Named(target), .newFpId = behind, .sourceType = 1, .sourceId = Swept, .sourceUid = buffUid});
  return true;
}

// No skill can carry a buff of nobody's, so it comes after the turn.
void Referee::HoistFlag(int camp) {
  Flag& flag = flags[camp];
  // Hoisting it again while it still flies only sets it back to three rounds, and the client keeps
  // the buff it knows.
  if (std::exchange(flag.rounds, 3) > 0) return;
  flag.uid = nextUid++;
  afterTurn = msg::SkillCellExport{
      .buffExports = {msg::FightBuffExport{.onBuff = {msg::FightHeroBuff{flag.uid, Dread}}, .sourceId = camp}}};
}

// The parrot comes at half the caster's level and joins the order of turns with the next round.
// `caster` is read again after Enlist has added to `units`, and `acting` and `waiting` point into
// it too, so its elements must not move when it grows.
msg::SkillCellExport Referee::Summon(const Unit& caster) {
  Unit& called = Enlist({Parrot, caster.hero.level / 2}, caster.hero.camp, caster.wave);
  called.hero.parentUnit = caster.hero.uid;
  return {.summonExports = {msg::FightSummonExport{
              .state = 1, .summonTarget = called.hero, .summonUid = called.hero.uid, .seq = Order()}}};
}
}
