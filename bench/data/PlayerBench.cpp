/*
 * Measures how the player's data takes in a login with 400 fully grown heroes, how it takes in
 * later changes to one hero, and how fast a hero is found by guid. The tables are filled with
 * made-up rows first, and the heroes are built from the same numbers, so that their ids refer to
 * rows that exist. Both happen once, on the first call of LoginReply, and the benchmarks share the
 * result. Each one starts from a fresh Role, so none depends on what an earlier one stored.
 */
#include <benchmark/benchmark.h>

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroSkillBlo.h"
#include "tables/TableHeroBreach.h"

namespace {
constexpr int heroes = 400, skillsEach = 12, kindsOfEquipment = 500;

// `count` rows, each with the numbers that `cells` gives for it by the names of their columns.
void Fill(RowTable& table, int count, const std::function<std::map<std::string_view, int>(int row)>& cells) {
  // The rows start on the sixth line, after five empty ones.
  std::string text = "\n\n\n\n\n";
  for (int row = 0; row < count; ++row) {
    const auto named = cells(row);
    std::vector<std::string> line;
    for (const TableColumn& column : table.Shape().columns) {
      // Grows the line to the column's place, so the columns have to come in rising order of
      // position for back() to be the right cell. Columns at 0 and 3 give four cells, and the two
      // between stay empty, as does a column that was given no number.
      line.resize(column.position + 1);
      if (named.contains(column.name)) line.back() = fmt::to_string(named.at(column.name));
    }
    text += fmt::format("{}\n", fmt::join(line, "\t"));
  }
  if (const auto loaded = table.Load(text); !loaded) throw std::runtime_error(loaded.error());
}

void FillTables() {
  using Cells = std::map<std::string_view, int>;
  Fill(tableHeroDao, heroes, [](int i) { return Cells{{"heroId", i + 1}, {"isHero", 1}}; });
  // Twelve skills in a row belong to one hero: row 13 becomes skill 14 of hero 2, with type 2.
  Fill(tableSkillDao, heroes * skillsEach, [](int i) {
    return Cells{{"skillId", i + 1},
                 {"heroId", i / skillsEach + 1},
                 {"skillType", i % 3 + 1},
                 {"maxLevel", 30},
                 {"effectSkillId", i}};
  });
  Fill(tableSkillLevelupCostDao, 30, [](int i) { return Cells{{"skillLevel", i + 1}}; });
  Fill(tableSkillLevelupUnlockDao, 30, [](int i) { return Cells{{"skillLevel", i + 1}, {"maxLevel", 30}}; });
  Fill(tableHeroLevelDao, 150, [](int i) { return Cells{{"id", i + 1}, {"level", i + 1}, {"exp", 100 * i}}; });
  Fill(tableIntimacyLevelDao, 30, [](int i) { return Cells{{"Level", i + 1}}; });
  // Ten rows for each hero, with levels from 0 to 9: row 25 is level 5 of hero 3.
  Fill(tableHeroBreachDao, heroes * 10, [](int i) { return Cells{{"HeroId", i / 10 + 1}, {"BreachLevel", i % 10}}; });
  Fill(tableEquipmentDao, kindsOfEquipment, [](int i) { return Cells{{"equipId", i + 1}}; });
  Fill(tableEquipUpgradeDao, kindsOfEquipment, [](int i) { return Cells{{"equipId", i + 1}}; });
}

// Distinct for each index and too large for 32 bits: index 200 gives 7,001,583,800. The product is
// still an int, which holds it up to an index of about 271,000.
int64_t GuidOf(int index) { return 7'000'000'000 + index * 7919; }

// Fully grown: all skills learnt, five in slots, four pieces of equipment.
msg::Hero Grown(int index) {
  // The first skill that FillTables gives this hero: index 1 is hero 2, whose skills are 13 to 24.
  const int skill = index * skillsEach + 1;
  msg::Hero hero{.guid = GuidOf(index),
                 .heroId = index + 1,
                 .level = 100,
                 .star = 5,
                 .breachLevel = 6,
                 .intimacyLevel = 15,
                 .onSkillIds = fmt::format("{},{},{},{},0", skill, skill + 3, skill + 6, skill + 1),
                 .skillEatBookInfo = "215001,3"};
  for (int i = 0; i < skillsEach; ++i) hero.skills.push_back(msg::Skill{.id = skill + i, .level = 20});
  for (int i = 0; i < 4; ++i) {
    const PropValues two{msg::PropValue{1, 100}, msg::PropValue{2, 900}};
    // Wraps round to stay within the ids of the equipment table, 1 to 500: index 124 ends with
    // kind 500 and index 125 starts at 1 again.
    hero.equips.push_back(
        msg::Item{.itemId = (index * 4 + i) % kindsOfEquipment + 1,
                  .equip = msg::Equipment{.mainProps = two, .randProps = two, .holes = {msg::Hole{}, msg::Hole{}}}});
  }
  for (int kind = 1; kind <= 3; ++kind) hero.newTrainInfos.push_back(msg::HeroNewTrainInfo{kind, std::vector(10, 100)});
  return hero;
}

const msg::SCPlayerInfo& LoginReply() {
  // A static is initialized only once, so the tables are loaded a single time and always before
  // the reply is handed out.
  static const msg::SCPlayerInfo reply = [] {
    FillTables();
    msg::SCPlayerInfo info;
    for (int i = 0; i < heroes; ++i) info.heros.push_back(Grown(i));
    return info;
  }();
  return reply;
}

void LogIn() {
  const auto& reply = LoginReply();
  Role().Init();
  Root().InitPlayerData(reply);
}

void StoreLoginOf400Heroes(benchmark::State& state) {
  const auto& reply = LoginReply();
  for (auto _ : state) {
    state.PauseTiming();
    // Not timed; without it the second pass would store the heroes over those of the first.
    Role().Init();
    state.ResumeTiming();
    Root().InitPlayerData(reply);
  }
}

void PushWholeHero(benchmark::State& state) {
  LogIn();
  // This guid came with the login, so the push concerns a hero that is already stored.
  const std::vector<msg::Ref<msg::Hero>> push{Grown(heroes / 2)};
  for (auto _ : state) Role().SetData(push);
}

void PushHeroValues(benchmark::State& state) {
  LogIn();
  const std::vector<msg::Ref<msg::HeroPropertyInfo>> push{
      msg::HeroPropertyInfo{GuidOf(heroes / 2),
                            {msg::HeroPropertyKeyValue{msg::HeroProperty::HERO_LEVEL, 101},
                             msg::HeroPropertyKeyValue{msg::HeroProperty::HERO_EXP, 5}}}};
  for (auto _ : state) Role().SetData(push);
}

void HeroByGuid(benchmark::State& state) {
  LogIn();
  int index = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(Role().GetHeroDataByGuid(GuidOf(index))->level);
    // 151 and 400 share no factor, so the walk 0, 151, 302, 53 and so on meets each hero once
    // before it repeats.
    index = (index + 151) % heroes;
  }
}

BENCHMARK(StoreLoginOf400Heroes);
BENCHMARK(PushWholeHero);
BENCHMARK(PushHeroValues);
BENCHMARK(HeroByGuid);
}
