/*
 * Puts together the crews that a player fights and converts between power, level and might. The
 * table of shores ties each foe to a ground, to neighbours and to a captain; Band picks from it
 * around a leader, while BandOf and Beast are shortcuts for a leader by turn and for a lone
 * monster. Power grows in a straight line with the level, and might tells how far a fighter's
 * strength departs from that of its level.
 */
#include "local_servers/fights/Foes.h"

#include "tables/TableHero.h"

namespace sample {
namespace {
struct Shore {
  Ground ground;
  std::array<int, 5> people;
  int captain;
  std::array<int, 4> beasts{};  // which come alone
};
// BandOf uses Waters as an index into these rows, so their order must follow that enum and not
// Ground: WreckersCoast is 1 and finds Reef here, although Reef is 3 as a Ground.
constexpr Shore shores[] = {
    {Beach, {Brigand, Crab, 190021, 190022, 190023}, SeaWolf, {190011, 190016, 190074}},
    {Reef, {190031, 190032, 190033, 190034, 190035}, 190036, {190012, 190014, 190073}},
    {Ice, {190041, 190042, 190043, 190044, 190045}, 190046, {190013, 190077}},
    {Deck, {190051, 190052, 190053, 190054, 190055}, 190056, {190015, 190072, 190075}},
    {Grotto, {190065, 190061, 190063, 190062, 190064}, 190066, {190071, 190076}},
    {Rampart, {190081, 190082, 190083, 190084, 190085}, 190086},
};

// Whoever is in no row is at home on the beach, the first row.
const Shore& ShoreOf(int heroId) {
  const auto found = std::ranges::find_if(shores, [=](const Shore& shore) {
    return shore.captain == heroId || std::ranges::count(shore.people, heroId) > 0 ||
           std::ranges::count(shore.beasts, heroId) > 0;
  });
  return found == std::end(shores) ? shores[0] : *found;
}

std::string NameOf(int heroId) { return std::string(FieldOr(tableHeroDao.GetById(heroId), &TableHero::heroName, "")); }
}

int FoeNamed(std::string_view name) {
  const auto found = std::ranges::find_if(
      tableHeroDao, [=](const TableHero* row) { return row->heroName == name || row->heroPaint == name; });
  return found == tableHeroDao.end() ? Brigand : +(*found)->heroId;
}

constexpr int heroesOfCrew = 5, ofAnyCrew = 26'640, ofALevel = 593;
int PowerOfCrew(int level) { return ofAnyCrew + ofALevel * level; }
// Rounds down and stops at 1: a power of 42000 gives 15360 / 593, which is level 25.
int LevelOfCrew(int power) { return std::max((power - ofAnyCrew) / ofALevel, 1); }

// 1 means just as strong as the level says. A power of 44430 is worth level 30, so at level 25 the
// might is VigourAt(30) / VigourAt(25).
double MightOfCrew(double power, int level) {
  const double worth = std::max((power - ofAnyCrew) / ofALevel, 1.0);  // the level of who was just hired
  return VigourAt(worth) / VigourAt(level);
}
double MightOf(double power, int level) { return MightOfCrew(heroesOfCrew * power, level); }

// The sum is divided by five even for a smaller crew, so missing heroes lower it. Five heroes of
// level 46 with might 1 give 46 * 5 / 9, cut to 25, unless `level` is higher.
int LevelAgainst(const Side& own, int level) {
  double vigour = 0;
  for (const Fighter& fighter : own.waves[0]) vigour += VigourAt(fighter.level) * fighter.might / heroesOfCrew;
  return std::max(level, static_cast<int>(LevelWith(vigour) * 5 / 9));
}

Side Band(int leader, int level, int waves, int company) {
  const Shore& shore = ShoreOf(leader);
  const auto place = std::ranges::find(shore.people, leader) - shore.people.begin();
  const auto local = [&](size_t steps) {
    return Fighter{.heroId = shore.people[(place + steps) % shore.people.size()], .level = level};
  };
  // One to four steps around the ring of five, so a leader from among the people is not picked as
  // their own neighbour. For Crab and company 0 the first two are 190021 and 190022.
  const auto neighbour = [&](size_t which) { return local(1 + (company + which) % (shore.people.size() - 1)); };
  Side side{.name = NameOf(leader), .ground = shore.ground};
  for (int wave = 0; wave < waves; ++wave) {
    Fighter first{.heroId = wave == 0 ? leader : shore.captain, .level = level + 5};
    if (first.heroId == shore.captain) {
      first.toughness = 2.5;
      first.boss = first.heroId;
    }
    // With an even company the ring starts at the leader again, so wave 0 of Crab has a second,
    // ordinary Crab. Company 1 brings Brigand in that place.
    const Fighter last = company % 2 == 0 ? local(wave) : neighbour(wave + 2);
    side.waves.push_back({first, neighbour(wave), neighbour(wave + 1), last});
  }
  return side;
}

// Both numbers wrap around, so a caller may simply count on: the eighth band (7) is led by the
// third of the people.
Side BandOf(Waters waters, int which, int level, int waves) {
  const auto& people = shores[static_cast<unsigned>(waters) % std::size(shores)].people;
  return Band(people[static_cast<size_t>(which) % people.size()], level, waves);
}

Side Beast(int heroId, int level, int bossId) {
  constexpr int middle = 5;
  return {
      .name = NameOf(heroId),
      .waves =
          {{{.heroId = heroId, .level = level, .place = middle, .toughness = 10, .boss = bossId ? bossId : heroId}}},
      .ground = ShoreOf(heroId).ground};
}
}
