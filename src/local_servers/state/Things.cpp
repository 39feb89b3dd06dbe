/*
 * Makes the sample things that the local servers hand out, namely items, rewards, heroes and other
 * players, and works out how strong a hero is. A number or a table id decides nearly everything,
 * so the same request gives the same answer. For strength, Gains gathers flat values and shares
 * from all sources, Strengths joins them with the hero's growth, and Worth turns the result into
 * the points of Power and ScoreOf. Hero dresses its heroes through Stack, and OtherWithCrew builds
 * on Other, Hero and Properties.
 */
#include "local_servers/state/Things.h"

#include "base/Cells.h"
#include "base/Clock.h"
#include "base/Numbers.h"
#include "features/bag/medicine/Medicines.h"
#include "features/formations/soul_cards/SoulCards.h"
#include "local_servers/fights/Foes.h"
#include "protocol/bag.h"
#include "protocol/equipment.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroBreachBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableHeroStarGrowthBlo.h"
#include "queries/TableNewRoleTrainBlo.h"
#include "tables/TableEquipment.h"
#include "tables/TableEquipRefineMaster.h"
#include "tables/TableGem.h"
#include "tables/TableHero.h"
#include "tables/TableHeroSoulCard.h"
#include "tables/TableItem.h"
#include "tables/TableSkill.h"
#include "tables/TableURHeroIntensify.h"

namespace sample {
using enum msg::ItemBaseType;
using enum msg::HeroPropEnum;

namespace {
// Other counts the player ids up from here, and WhichOther counts them back, so both have to use
// the same start.
constexpr int64_t firstOtherId = 2001;

template <class Value, size_t Size>
const Value& InTurn(const Value (&values)[Size], int which) {
  // The cast keeps the index in range for negative numbers too: -1 in an array of four gives 3.
  return values[static_cast<unsigned>(which) % Size];
}

// An id with a row in the equipment table counts as equipment, and whatever else as an ordinary
// item.
int TypeOfItem(int itemId) { return tableEquipmentDao.GetById(itemId) ? EQUIPMENT : ITEM; }
}

msg::ItemBase Item(int itemId, int count) { return {.id = itemId, .type = TypeOfItem(itemId), .num = count}; }
msg::ItemBase Money(int type, int amount) { return {.type = type, .num = amount}; }

Things Rewards(int which, int count) {
  constexpr int items[] = {214011, 215001, 310001, 211001, 215005, 212001, 720001, 310002, 211002, 214008, 212010};
  const msg::ItemBase money[] = {Money(COIN2, 8000), Money(DIAMOND, 50), Money(COIN3, 300)};
  Things rewards;
  // The first reward is money and the others are items, one to five of each. Rewards(1, 3) gives
  // 50 DIAMOND, five of 310001 and three of 211001.
  for (int i = 0; i < count; ++i)
    rewards.push_back(i == 0 ? InTurn(money, which) : Item(InTurn(items, which * 2 + i - 1), 1 + (which + i * 3) % 5));
  return rewards;
}

int64_t Now() { return TheClock().UnixMilliseconds(); }
int64_t LastSeen(int hours) {
  constexpr int64_t hour = 3'600'000, day = 24 * hour;
  // Counted back from the last midnight in UTC, so the answer stays the same for a whole day.
  // LastSeen(3) is 21:00 of the day before.
  return Now() / day * day - hours * hour;
}
int64_t InHours(double hours) { return Now() + static_cast<int64_t>(hours * 3'600'000); }

msg::Item Stack(int itemId, int count, int64_t guid) {
  msg::Item stack{.itemId = itemId, .itemType = TypeOfItem(itemId), .itemGuid = guid, .itemNumber = count};
  const auto* thing = tableItemDao.GetById(itemId);
  // The cell holds hours, which may be a fraction. An item whose cell is empty gets no end at all.
  if (thing && !thing->expiredTime.empty()) stack.expiredTime = InHours(text::ParseOr(thing->expiredTime, 0.));
  if (const TableEquipment* row = tableEquipmentDao.GetById(itemId)) {
    using enum msg::HoleState;
    // One grade for ten levels, and at least 1. A piece for level 45 has grade 4, so at position 1
    // it gives 24 atk and a cri of 0.04.
    const int grade = std::max(row->useLevel / 10, 1);
    stack.bind = row->bindType == 1;
    const msg::PropValue bonuses[] = {{atk, 6}, {def, 3}, {speed, 2}, {maxHp, 40}};
    msg::PropValue bonus = InTurn(bonuses, row->equipPosition - 1);
    bonus.propValue *= grade;
    stack.equip = msg::Equipment{.mainProps = {bonus},
                                 .staticProps = {msg::PropValue{cri, 0.01 * grade}},
                                 .holes = {msg::Hole{grade > 1 ? USEROPEN : SYSOPEN, 1}, msg::Hole{NOTOPEN, 2}},
                                 .identify = 1,
                                 .equipLevel = row->useLevel,
                                 .upgradeLevel = row->isUREquip};
    if (grade > 1) stack.equip->randProps = {msg::PropValue{dodge, 0.03}, msg::PropValue{maxHp, 60}};
    if (grade > 3) stack.equip->holes.push_back(msg::Hole{NOTOPEN, 4});
    if (grade > 3) stack.equip->rareProps = {msg::PropValue{cridamage, 0.08, true}};
    // The score sums up the properties, so it has to wait until the random and the rare ones are
    // in.
    stack.equip->score = ScoreOf(stack);
  }
  return stack;
}

msg::Hero Hero(int heroId, int level) {
  const TableHero* row = tableHeroDao.GetById(heroId);
  // Skill ids follow from the hero's: hero 500 has 5001, 5002 and 5003. The first two are put on,
  // as "5001,0,0,5002,0", and the third is known but not in use.
  const int strike = heroId * 10 + 1, storm = strike + 1, steady = strike + 2;  // their own skills are free
  msg::Hero hero{.guid = HeroGuid(heroId),
                 .heroId = heroId,
                 .level = level,
                 .star = row ? row->defaultStar : 1,
                 .intimacyLevel = 2,
                 .intimacyExp = 30,
                 .skills = {msg::Skill{.id = strike, .level = 1}, msg::Skill{.id = storm, .level = 1},
                            msg::Skill{.id = steady, .level = 1}},
                 .skillPoint = level / 4,
                 .onSkillIds = fmt::format("{},0,0,{},0", strike, storm),
                 .inlaySoulCards = {soulCardHoles, msg::SoulCardInfo{}},
                 .warChessLevel = 1,
                 .urPhase = 1};
  for (const int itemId : {410001, 420001}) {
    // An item id has to stay below a million here, or the guids of two heroes' pieces could meet.
    hero.equips.push_back(Stack(itemId, 1, hero.guid * 1'000'000 + itemId));
    hero.equips.back()->bind = true;
  }
  // The first level is full in all three kinds, so AddTraining also grants what such a level adds.
  for (const int kind : {1, 2, 3})
    hero.newTrainInfos.push_back(msg::HeroNewTrainInfo{.trainType = kind,
                                                       .strengthenLevelProgress = {5, kind, 0, 0, 0},
                                                       .spurtTrainLevel = 1,
                                                       .spurtLevelProgress = 2});
  return hero;
}

void Gains::Add(std::string_view tableCell) {
  for (const auto& [property, value] : Cells<int, double>(tableCell)) {
    // The test relies on the numbers of the enum, where whatever is not above speed can have a
    // share. An atk of 0.05 is five percent, an atk of 5 is five points, and a cri of 0.05 goes
    // into the values.
    const bool isShare = property <= speed && std::abs(value) < 1;  // of others it would be a chance
    (isShare ? shares : values)[property] += value;
  }
}

static void AddPiece(const msg::Equipment& piece, Gains& gains) {
  // These go into the values as they stand, however small. A gem's cell goes through Add instead
  // and can bring shares too.
  for (const auto* props : {&piece.mainProps, &piece.staticProps, &piece.randProps, &piece.rareProps})
    for (const auto& prop : *props) gains.values[prop->propId] += prop->propValue;
  for (const auto& hole : piece.holes) gains.Add(FieldOr(tableGemDao.GetById(hole->gemId), &TableGem::addProp, ""));
}

// Four pieces that have all been refined so far make each other better.
static double MasteryOf(const msg::Hero& hero) {
  constexpr size_t places = 4;
  if (hero.equips.size() < places) return 0;
  int refined = std::numeric_limits<int>::max(), quality = refined;  // the lowest of all four
  for (const auto& worn : hero.equips) {
    // The weakest piece decides: refined to 5, 7, 4 and 9, the four count as 4. A piece without
    // equipment data counts as 0, and so does the quality of one without a row.
    refined = std::min(refined, worn->equip ? +worn->equip->refineLevel : 0);
    quality = std::min(quality, FieldOr(tableEquipmentDao.GetById(worn->itemId), &TableEquipment::equipQuality, 0));
  }
  double mastery = 0;
  // The rows are not added up. Of those within reach, the highest bonus counts.
  for (const TableEquipRefineMaster* row : tableEquipRefineMasterDao.GetByOneIndex(quality))
    if (row->refineLevel <= refined) mastery = std::max(mastery, row->fourSuitProp);
  return mastery;
}

// What awakening, the steps between a legend's stars, equipment, soul cards, skills and medicines have added.
static void AddOwn(const msg::Hero& hero, Gains& gains) {
  if (hero.awakeLevel > 0)
    gains.Add(FieldOr(HeroAwakeBlo::GetHeroAwakeOpenByOneIndex(hero.heroId), &TableHeroAwakeOpen::propInstro, ""));
  // Level 1 is the opening above, so the steps start at 2. A hero at 3 gets the opening and the
  // steps 2 and 3.
  for (int level = 2; level <= hero.awakeLevel; ++level)
    gains.Add(FieldOr(HeroAwakeBlo::GetHeroAwakeOnLevel(hero.heroId, level), &TableHeroAwake::propNum, ""));
  for (const TableURHeroIntensify* step : tableURHeroIntensifyDao) {
    // Pairs compare by star first and then by phase. At star 5 and phase 2, the steps (4, 3) and
    // (5, 1) count, but (5, 2) does not yet.
    if (step->heroId == hero.heroId && std::pair(step->star, step->phase) < std::pair(hero.star, hero.urPhase))
      gains.Add(step->propNum);
  }
  // Equipment is gathered apart, because the mastery raises it alone and not what awakening has
  // already put into `gains`.
  Gains pieces;
  for (const auto& worn : hero.equips)
    if (worn->equip) AddPiece(*worn->equip, pieces);
  const double mastery = 1 + MasteryOf(hero);
  for (const auto& [property, value] : pieces.values) gains.values[property] += mastery * value;
  for (const auto& [property, value] : pieces.shares) gains.shares[property] += mastery * value;
  for (const auto& card : hero.inlaySoulCards) {
    if (const auto* row = tableHeroSoulCardDao.GetById(card->soulCardId))
      gains.values[row->propType] += card->propValue;
  }
  if (const auto quality = SoulCards::MasterQuality(hero.inlaySoulCards)) gains.Add(SoulCards::MasterBonus(*quality));
  constexpr double ofASkillLevel = 0.01;
  for (const auto& skill : hero.skills) {
    const bool isFree = FieldOr(tableSkillDao.GetById(skill->id), &TableSkill::skillStep, 1) == 1;
    // The first level of a free skill adds nothing: at level 4 it gives 0.03, while another skill
    // gives 0.04. An unknown skill passes for a free one.
    for (const int property : {atk, maxHp}) gains.shares[property] += ofASkillLevel * (skill->level - isFree);
  }
  for (const auto& taken : hero.foreverItemInfos)
    for (const auto& [property, percent] : Cells<int, double>(medicines::AddedBy(taken->itemId)))
      gains.shares[property] += percent / 100 * taken->num;
}

// Puts points, speed and chances on one scale: a chance of 0.05 is worth 50, as much as 5 of
// speed.
static double Worth(int property, double value) {
  switch (property) {
    case hp: return 0;  // counted as the most of it
    case maxHp: return 0.8 * value;
    case atk:
    case def: return 8 * value;
    case speed: return 10 * value;
    default: return 1000 * value;  // a chance
  }
}

double ScoreOf(const msg::Item& equipment) {
  Gains gains;
  AddPiece(*equipment.equip, gains);
  double score = 0;
  // Shares from gems are left out, as they mean nothing without a hero. Without gems, a level 45
  // piece for position 1 scores 192 + 40 + 30 + 48 + 80 = 390.
  for (const auto& [property, value] : gains.values) score += Worth(property, value);
  return score;
}

// What each exercise adds, and each level that is full in all three kinds. The kinds have the numbers of their
// properties.
static void AddTraining(const msg::Hero& hero, Gains& gains) {
  constexpr int full = 5, strengthening = 0, spring = 1;
  std::map<int, int> fullKinds;  // by level
  for (const auto& info : hero.newTrainInfos) {
    const auto add = [&](int page, int level, int exercises) {
      // Levels count from 1 and rows from 0. Where there is no row, the exercises add nothing.
      const auto* row = At(TableNewRoleTrainBlo::GetHeroTrainsByTypes(info->trainType, page), level - 1);
      gains.values[info->trainType] += exercises * FieldOr(row, &TableNewHeroTrain::addProp, 0);
      gains.shares[info->trainType] += exercises * FieldOr(row, &TableNewHeroTrain::addPropPercent, 0);
    };
    for (int level = 0; const int exercises : info->strengthenLevelProgress) {
      add(strengthening, ++level, exercises);
      fullKinds[level] += exercises >= full;
    }
    // To be at a spring level means that those below it are full. At level 3 with a progress of 2,
    // levels 1 and 2 count five exercises each and level 3 counts two.
    for (int level = 1; level < info->spurtTrainLevel; ++level) add(spring, level, full);
    add(spring, info->spurtTrainLevel, info->spurtLevelProgress);
  }
  for (const TableNewPerfectTrain* row : tableNewPerfectTrainDao) {
    // A level that no kind has reached is not in the map yet. The lookup makes it 0, and the row
    // is passed over.
    if (fullKinds[row->trainLevel] < 3) continue;
    gains.Add(row->addProp);
    gains.Add(row->addPropPercent);
  }
}

// As much as the client's pages foretell. So shares are of what the hero has with all stars: the next one adds nothing
// to them.
static std::vector<msg::Ref<msg::PropValue>> Strengths(const msg::Hero& hero, Gains gains, double morale) {
  const int quality = FieldOr(tableHeroDao.GetById(hero.heroId), &TableHero::quality, 1);
  auto growth = TableHeroStarGrowthBlo::GetGrowth(hero.heroId, quality, hero.star);
  auto full = TableHeroStarGrowthBlo::GetGrowth(hero.heroId, quality, TableHeroBlo::GetMaxStarLevel(hero.heroId));
  const double factor = FieldOr(TableHeroLevelBlo::GetTableHeroLevel(hero.level), &TableHeroLevel::factor, 1);
  // `gains` is this function's own copy, so the caller's stays as it was. Properties relies on
  // that when it passes the same one on to Power.
  AddOwn(hero, gains);
  AddTraining(hero, gains);
  std::vector<msg::Ref<msg::PropValue>> strengths;
  for (const auto& [property, perGrade] : {std::pair{atk, 24}, {def, 12}, {maxHp, 150}, {speed, 0}}) {
    constexpr double usualSpeed = 140;
    const double level = factor * morale, start = property == speed ? usualSpeed : 0;
    // Morale scales growth and the shares of it, but not flat gains or the usual speed. With a
    // growth of 10, a full growth of 12, a level of 5 and a share of 0.1, this is 50 + 6, before
    // the flat gains. The max keeps a share from counting less than the present growth.
    const double value = start + growth[property] * level +
                         gains.shares[property] * (start + std::max(growth[property], full[property]) * level) +
                         gains.values[property] + hero.promotionLevel * perGrade +
                         TableHeroBreachBlo::GetBreachValue(hero.heroId, hero.breachLevel, property);
    strengths.push_back(msg::PropValue{property, std::floor(value)});
    // The health at the start is the full health.
    if (property == maxHp) strengths.push_back(msg::PropValue{hp, std::floor(value)});
  }
  const TableHero* row = tableHeroDao.GetById(hero.heroId);
  const auto own = [&](double TableHero::* luck) { return FieldOr(row, luck, 0); };
  for (const auto& [property, value] : {std::pair{cri, own(&TableHero::cri)},
                                        {anticri, own(&TableHero::anticri)},
                                        {dodge, own(&TableHero::dodge)},
                                        {hit, own(&TableHero::hit)},
                                        {cridamage, 0.},
                                        {anticridamage, 0.},
                                        {block, 0.},
                                        {antiblock, 0.}}) {
    const double broken = TableHeroBreachBlo::GetBreachValue(hero.heroId, hero.breachLevel, property);
    // Chances are not rounded down, which would make nearly all of them 0, and neither level nor
    // shares touch them.
    strengths.push_back(msg::PropValue{property, value + broken + gains.values[property]});
  }
  return strengths;
}

// Whatever makes somebody stronger raises it.
int Power(const msg::Hero& hero, const Gains& beside) {
  double power = 0;
  for (const auto& strength : Strengths(hero, beside, 1)) power += Worth(strength->propId, strength->propValue);
  return ToInt<int>(power);
}

msg::HeroBasePropInfo Properties(const msg::Hero& hero, const Gains& beside, double morale) {
  msg::HeroBasePropInfo properties{hero.guid, Strengths(hero, beside, morale)};
  // Power reckons with a morale of 1, so the number shown stays the same while the strengths above
  // change with the morale. It is added last and does not count itself.
  properties.propertys.push_back(msg::PropValue{fightPower, double(Power(hero, beside))});
  return properties;
}

msg::PlayerFormation Formation(const std::vector<msg::Ref<msg::Hero>>& heroes) {
  constexpr int positions[] = {2, 4, 5, 6, 8};
  msg::PlayerFormation formation{.formationId = 1};
  // Five heroes at most find a position, in the order given, and the rest are left out.
  for (size_t i = 0; i < std::min(heroes.size(), std::size(positions)); ++i) {
    formation.formationItems.push_back(
        msg::FormationItem{.heroGuid = heroes[i]->guid, .heroId = heroes[i]->heroId, .battlePos = positions[i]});
  }
  return formation;
}

// Whoever has come far has broken through again and again, and has more stars.
static int BreaksAt(int level) { return std::clamp((level - 20) / 9, 0, 4); }

msg::PlayerDisplayInformation Other(int which) {
  constexpr const char* names[] = {
      "Red Coral", "Marlin", "Barnacle Bo", "Gull",      "Salty Meg",  "Old Anchor", "Tern",    "Brine",
      "Kestrel",   "Pearl",  "Squall",      "Halyard",   "Nimble Ned", "Cormorant",  "Misty",   "Tar Tom",
      "Lantern",   "Ebb",    "Capstan",     "Sandy",     "Whistler",   "Doubloon",   "Reef",    "Little Wren",
      "Wick",      "Oakum",  "Taper",       "Bilge",     "Ember",      "Splint",     "Beacon",  "Knot",
      "Glim",      "Caulk",  "Flicker",     "Tarpaulin", "Thole",      "Gaff",       "Bobstay", "Marl"};
  constexpr const char* unions[] = {"The Salt Kings", "Storm Petrels", "Driftwood", "Harbour Lights"};
  constexpr const char* smallUnions[] = {"Lanterns", "The Third Plank"};
  // One entry for each result of BreaksAt, which runs from 0 to 4: level 28 gives 0, level 29
  // gives 1 and level 56 gives 4. A wider range there needs more entries here.
  constexpr int ofBreaks[] = {0, 3'500, 14'500, 32'500, 52'000};  // what they are worth to a crew
  // The captain is the same one that OtherWithCrew takes as its first hero. Levels fall from 60 to
  // 10: number 10 has level 47, and from number 38 on it stays at 10.
  const int captain = InTurn(crew, which + 1), level = std::max(60 - which * 4 / 3, 10);
  return {.playerId = firstOtherId + which,
          .serverId = ownServer,
          .level = level,
          .nickName = InTurn(names, which),
          .gender = 1 + which % 2,
          .icon = fmt::format("hero_{}", captain),
          .unionName = which < 24 ? InTurn(unions, which) : InTurn(smallUnions, which),
          .fightPower = PowerOfCrew(level) + ofBreaks[BreaksAt(level)] - which,
          .lastLoginTime = LastSeen(which),
          .modelId = captain,
          .unionId = 4 - which % 4};
}

msg::PlayerInformation OtherWithCrew(int which) {
  msg::PlayerInformation other{.disPlay = Other(which), .formationLev = 1};
  for (int i = 1; i <= 5; ++i) {
    msg::Hero hero = Hero(InTurn(crew, which + i), other.disPlay->level);
    hero.breachLevel = BreaksAt(other.disPlay->level);
    // Stars and breaks have to be set before Properties reads them. Number 10 has level 47, thus
    // three breaks and at least five stars.
    hero.star = std::max(+hero.star, hero.breachLevel + 2);
    other.heroes.push_back(hero);
    other.baseProps.push_back(Properties(*other.heroes.back()));
  }
  other.formation = Formation(other.heroes);
  return other;
}

// Player 2006 is number 5. An id from elsewhere ends at 0 or 999, and it is clamped while it still
// has 64 bits, so the cast loses nothing.
int WhichOther(int64_t playerId) { return static_cast<int>(std::clamp<int64_t>(playerId - firstOtherId, 0, 999)); }
}
