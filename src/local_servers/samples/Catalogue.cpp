/*
 * Keeps a collector's catalogue, whose rows are pages for heroes, ships, formations, suits and
 * belongings. A page is reached when the player owns or has grown what it names, and it counts
 * once it is activated, by request or, for newly joined crew, through Welcome. Activated pages add
 * to the value of their category, and that value opens bars that are claimed in order. Collector
 * holds both kinds of progress; the handlers change it and then call SyncStrength, because
 * Strengthen feeds activated pages and claimed bars into the heroes' gains.
 */
#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Belongings.h"
#include "local_servers/state/RedDots.h"
#include "protocol/collection.h"
#include "protocol/fashion.h"
#include "protocol/system.h"
#include "queries/TableQxDexActiveValueRewardBlo.h"
#include "queries/TableQXDexBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableQxDexNostalgiaReward.h"

namespace sample::catalogue {
enum Category {
  Overview = 0,
  Crew = 1,
  Ships = 3,
  Titles = 4,
  Suits = 5,
  Formations = 6,
  Outfits = 9,
  Figures = 11,
  Medals = 13
};
enum Measure { Have = 0, Level = 1, Stars = 2, Breaches = 4 };

// What a collector has activated, and how far each category's rewards have been claimed.
class Collector {
 public:
  explicit Collector(GameServer& server) : server(server), me(PlayerOf(server)) {}

  // The progress proper; the other two members are references bound at construction.
  auto Saved() { return std::tie(activated, claimed); }

  msg::SCGetAllUnitAchievementInfos Infos() const;
  std::vector<msg::Ref<msg::ActiveValueInfo>> Values() const;
  void Strengthen(const msg::Hero& hero, Gains& gains) const;
  // The row is entered only when it is reached, because the insert stands after that test. Its
  // false on a repeat keeps Reward3 from being given twice.
  void Activate(const TableQXDex& row) {
    if (!IsReached(row) || !activated.insert(row.ID).second) throw Refusal{"There is nothing to activate here."};
    me.Give(CommonMethod::ParseItemBase(row.Reward3));
  }
  // Reward3 is not given here, and since the rows count as activated from then on, Activate
  // refuses them. Calling this again changes nothing for rows already in the set.
  void Welcome() {  // whoever has joined the crew is entered without being asked
    for (const auto* row : TableQXDexBlo::GetAllVisible())
      if (row->Type == Crew && row->SubType == Have && IsReached(*row)) activated.insert(row->ID);
  }
  std::vector<int> ActivateAll();
  int ClaimValue(int type);
  bool IsComplete(int type) const;
  int HowManyWait() const;

 private:
  // Targets holds pairs, and the id is the second number of the first pair; 0 stands for an empty
  // cell.
  static int IdOf(const TableQXDex& row) {
    const auto targets = Cells<int, int>(row.Targets);
    return targets.empty() ? 0 : std::get<1>(targets.front());
  }
  std::vector<const TableQXDex*> Activated() const;
  bool IsReached(const TableQXDex& row) const;
  bool IsGrown(const TableQXDex& row) const;
  std::vector<int> GotOf(std::string_view tag) const;
  std::vector<int> PiecesOf(const TableQXDex& suit) const;
  int ValueOf(int type) const;
  int NextBar(int type) const;
  void Record(const TableQXDex& row, msg::SCGetAllUnitAchievementInfos& all) const;
  void RecordOwned(const TableQXDex& row, msg::SCGetAllUnitAchievementInfos& all) const;

  GameServer& server;
  Player& me;
  std::set<int> activated;
  std::map<int, int> claimed;  // how many bars, by category
};

std::vector<const TableQXDex*> Collector::Activated() const {
  std::vector<const TableQXDex*> rows;
  for (const int id : activated)
    if (const auto* row = TableQXDexBlo::GetData(id)) rows.push_back(row);
  return rows;
}

// The whole Targets cell is the key, so the rows for one hero's stars and levels come together if
// their cells are equal.
std::vector<int> Collector::GotOf(std::string_view tag) const {
  std::vector<int> ids;
  for (const auto* row : Activated())
    if (row->Targets == tag) ids.push_back(row->ID);
  return ids;
}

// Those that lie in a bag or are worn.
std::vector<int> Collector::PiecesOf(const TableQXDex& suit) const {
  std::vector<int> pieces;
  for (const auto& [kind, id] : Cells<int, int>(suit.Targets)) {
    const auto wears = [&](const auto& hero) { return Find(hero->equips, &msg::Item::itemId, id) != nullptr; };
    if (me.Count(Item(id)) > 0 || std::ranges::any_of(me.heroes, wears)) pieces.push_back(id);
  }
  return pieces;
}

bool Collector::IsReached(const TableQXDex& row) const {
  static const std::map<int, Belongings::Kind> belongings = {{Titles, Belongings::Title},
                                                             {Outfits, Belongings::Outfit},
                                                             {Figures, Belongings::Mask},
                                                             {Medals, Belongings::Medal}};
  // A suit needs each of its pieces: with 3 of 4 found the sizes differ.
  if (row.Type == Suits) return PiecesOf(row).size() == Cells<int, int>(row.Targets).size();
  const auto kind = belongings.find(row.Type);
  return kind == belongings.end() ? IsGrown(row) : server.Shared<Belongings>().Has(kind->second, IdOf(row));
}

bool Collector::IsGrown(const TableQXDex& row) const {
  const int id = IdOf(row);
  // For ships and formations a row asks either for the thing itself or for a level; with Param 30,
  // level 28 is too low and 30 enough.
  const auto reaches = [&](int level) { return row.SubType == Have || level >= row.Param; };
  if (row.Type == Ships) {
    const auto ship = Find(me.ships, &msg::ShipInfo::shipId, id);
    return ship && reaches(ship->level);
  }
  if (row.Type == Formations) {
    const auto layout = Find(server.Shared<msg::SCGetFormationInfo>().levels, &msg::FormationLevel::formationId, id);
    return layout && reaches(layout->level);
  }
  // Rows of another type, Overview among them, get no hero here and so are not reached.
  const auto hero = row.Type == Crew ? Find(me.heroes, &msg::Hero::heroId, id) : nullptr;
  return hero && (row.SubType == Have || (row.SubType == Level && hero->level >= row.Param) ||
                  (row.SubType == Stars && hero->star >= row.Param) ||
                  (row.SubType == Breaches && hero->breachLevel >= row.Param));
}

int Collector::ValueOf(int type) const {
  int value = 0;
  for (const auto* row : Activated())
    if (type == Overview || row->Type == type) value += row->Reward2;
  return value;
}

// Bars are claimed in order, so the count of claimed ones gives the next stage: none claimed asks
// for 1, two claimed for 3. After the last bar the answer is -1.
int Collector::NextBar(int type) const {
  const auto found = claimed.find(type);
  const auto* bar =
      TableQxDexActiveValueRewardBlo::GetValueRewardData(type, found == claimed.end() ? 1 : found->second + 1);
  return bar ? bar->barId : -1;
}

std::vector<msg::Ref<msg::ActiveValueInfo>> Collector::Values() const {
  std::vector<msg::Ref<msg::ActiveValueInfo>> all;
  for (const int type : {Overview, Crew, Ships, Titles, Suits, Formations, Outfits, Figures, Medals}) {
    all.push_back(msg::ActiveValueInfo{
        .type = type, .rewardId = NextBar(type), .activeValue = ValueOf(type), .totalProgress = 400});
  }
  return all;
}

// What all rows of one target share is told once.
void Collector::Record(const TableQXDex& row, msg::SCGetAllUnitAchievementInfos& all) const {
  // Infos calls this with the first visible row of a Targets cell, and GotOf adds the ids of the
  // other activated rows. A hero or ship that the player lacks is left out, while a formation not
  // yet learned is told with level 0.
  const std::string tag(row.Targets);
  const int id = IdOf(row);
  if (row.Type == Crew && Find(me.heroes, &msg::Hero::heroId, id))
    all.heroAchievements.push_back(msg::HeroAchievement{tag, msg::SingleHeroInfo{.heroId = id}, GotOf(tag)});
  if (const auto ship = Find(me.ships, &msg::ShipInfo::shipId, id); row.Type == Ships && ship)
    all.shipAchievements.push_back(msg::ShipAchievement{tag, id, ship->level, GotOf(tag)});
  const auto layout = Find(server.Shared<msg::SCGetFormationInfo>().levels, &msg::FormationLevel::formationId, id);
  if (row.Type == Formations)
    all.formationAchievements.push_back(msg::FormationAchievement{tag, id, layout ? +layout->level : 0, GotOf(tag)});
  if (row.Type == Suits)
    all.equipSuitAchievements.push_back(
        msg::EquipSuitAchievement{tag, PiecesOf(row), row.ID, activated.contains(row.ID)});
  if (IsReached(row)) RecordOwned(row, all);
}

void Collector::RecordOwned(const TableQXDex& row, msg::SCGetAllUnitAchievementInfos& all) const {
  const std::string tag(row.Targets);
  const int id = IdOf(row), state = activated.contains(row.ID);
  if (row.Type == Titles) all.titleAchievements.push_back(msg::TitleAchievement{tag, id, row.ID, state});
  if (row.Type == Outfits) all.fashionAchievements.push_back(msg::FashionAchievement{tag, id, row.ID, state});
  if (row.Type == Figures) all.personalityAchievement.push_back(msg::PersonalityAchievement{tag, id, row.ID, state});
  if (row.Type == Medals) all.medalAchievement.push_back(msg::MedalAchievement{tag, id, row.ID, state});
}

msg::SCGetAllUnitAchievementInfos Collector::Infos() const {
  msg::SCGetAllUnitAchievementInfos all{.activeInfos = Values()};
  std::map<int, int> rows, done;
  std::set<std::string_view> tags;
  for (const auto* row : TableQXDexBlo::GetAllVisible()) {
    ++rows[row->Type];
    done[row->Type] += activated.contains(row->ID);
    if (tags.insert(row->Targets).second) Record(*row, all);
  }
  // The counts must be finished before this loop reads them. An Overview row's id is the category
  // it sums up, so id 3 tells how many ship rows are done out of how many.
  for (const auto* row : TableQXDexBlo::GetAllVisible()) {
    if (row->Type == Overview)
      all.allTabActiveInfo.push_back(msg::AllTabActiveInfo{row->ID, done[IdOf(*row)], rows[IdOf(*row)]});
  }
  return all;
}

std::vector<int> Collector::ActivateAll() {
  std::vector<int> ids;
  for (const auto* row : TableQXDexBlo::GetAllVisible()) {
    // Activate throws on a row that is not reached or is already in, which would end the loop
    // halfway; hence the test first.
    if (activated.contains(row->ID) || !IsReached(*row)) continue;
    Activate(*row);
    ids.push_back(row->ID);
  }
  return ids;
}

int Collector::ClaimValue(int type) {
  // Each pass claims one bar, which moves NextBar on. With bars at 10, 30 and 60 and a value of
  // 40, two are claimed and the third's id is returned. After the last bar NextBar gives -1, which
  // must match no bar for the loop to end.
  while (const auto* bar = TableQxDexActiveValueRewardBlo::GetValueRewardData(NextBar(type))) {
    if (bar->activeNum > ValueOf(type)) break;
    ++claimed[type];
  }
  return NextBar(type);
}

bool Collector::IsComplete(int type) const {
  // Overview rows do not count themselves. For type Overview the rows of the other categories must
  // all be activated. A type without visible rows passes as complete, so the claim in
  // ServeKeepsakes also needs a reward row.
  return std::ranges::all_of(TableQXDexBlo::GetAllVisible(), [&](const auto* row) {
    return row->Type == Overview || (type != Overview && row->Type != type) || activated.contains(row->ID);
  });
}

int Collector::HowManyWait() const {
  return static_cast<int>(std::ranges::count_if(TableQXDexBlo::GetAllVisible(), [&](const auto* row) {
    // Finds the rows that ActivateAll would enter as things stand, so the dot goes down when they
    // are activated.
    return row->Type != Overview && !activated.contains(row->ID) && IsReached(*row);
  }));
}

// The steps of a ladder name what they add.
static void AddStep(const TableQxDexActiveValueReward& step, Gains& gains) {
  using enum msg::HeroPropEnum;
  constexpr std::pair<std::string_view, int> names[] = {{"Attack", atk}, {"Health", maxHp}, {"Defence", def}};
  for (const auto& [name, value] : Cells<std::string_view, int>(step.buff)) {
    for (const auto& [known, property] : names)
      if (name == known) gains.values[property] += value;
  }
}

void Collector::Strengthen(const msg::Hero& hero, Gains& gains) const {
  for (const auto* row : Activated()) {
    const auto isMeant = [&](const auto& target) { return std::get<1>(target) == hero.heroId; };
    // A row strengthens the whole crew if IsGlobalProp is 1, otherwise just the heroes among its
    // targets.
    if (row->IsGlobalProp != 1 && std::ranges::none_of(Cells<int, int>(row->Targets), isMeant)) continue;
    gains.Add(row->Reward1);
    gains.Add(row->Reward4);
  }
  for (const auto& [type, steps] : claimed) {
    // claimed holds a count, so 2 means stages 1 and 2, and both add to the gains of whichever
    // hero is asked about.
    for (int stage = 1; stage <= steps; ++stage)
      if (const auto* step = TableQxDexActiveValueRewardBlo::GetValueRewardData(type, stage)) AddStep(*step, gains);
  }
}

static void ServeTargets(GameServer& server, Collector& collector) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSGetAllUnitAchievementInfos&) { return collector.Infos(); });
  server.Answer([&](const msg::CSGetUnitAchievementReward& asked) {
    const auto* row = TableQXDexBlo::GetData(asked.id);
    if (!row) throw Refusal{"The catalogue has no such page."};
    collector.Activate(*row);
    me.SyncStrength();
    return msg::SCGetUnitAchievementReward{.id = asked.id};
  });
  server.Answer([&](const msg::CSGetAllUnitAchievementRewards&) {
    // The pages are activated before Values is called, so the values sent already include the new
    // ones.
    auto ids = collector.ActivateAll();
    me.SyncStrength();
    return msg::SCGetAllUnitAchievementRewards{std::move(ids), collector.Values()};
  });
  server.Answer([&](const msg::CSGetActiveValueReward& asked) {
    const int next = collector.ClaimValue(asked.dexType);
    me.SyncStrength();
    return msg::SCGetActiveValueReward{.currentRewardId = next};
  });
}

// For whoever has completed a category.
static void ServeKeepsakes(GameServer& server, const Collector& collector) {
  auto& taken = server.Keep("catalogue rewards", std::set<int>());
  const auto rowOf = [](int type) {
    return Find(tableQxDexNostalgiaRewardDao, &TableQxDexNostalgiaReward::Type, type);
  };
  // rowOf is copied, as it is a local of this function; taken is a reference to the kept set and
  // outlives it.
  server.Show([&, rowOf](const msg::CSGetQxdexNostalgiaInfo& asked) {
    enum { NotYet, Waits, Taken };
    const auto* row = rowOf(asked.dexType);
    const bool isComplete = collector.IsComplete(asked.dexType);
    return msg::SCGetQxdexNostalgiaInfo{.dexType = asked.dexType,
                                        .tableId = row ? row->ID : 0,
                                        .rewardState = taken.contains(asked.dexType) ? Taken
                                                       : isComplete                  ? Waits
                                                                                     : NotYet,
                                        .titleState = isComplete};
  });
  server.Answer([&, rowOf](const msg::CSGetQxdexNostalgiaReward& asked) {
    const auto* row = rowOf(asked.dexType);
    if (!row || !collector.IsComplete(asked.dexType)) throw Refusal{"Something is still missing."};
    // Completeness is tested first, so an early request does not mark the reward as taken.
    if (!taken.insert(asked.dexType).second) throw Refusal{"You have taken this already."};
    return msg::SCGetQxdexNostalgiaReward{PlayerOf(server).Give(CommonMethod::ParseItemBase(row->rewards))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& collector = server.Keep("catalogue", Collector(server));
  // Crew that is already there is entered now; the hook below catches those who join later.
  collector.Welcome();
  me.afterGrowth.push_back([&] { collector.Welcome(); });
  me.strengthens.push_back([&](const msg::Hero& hero, Gains& gains) { collector.Strengthen(hero, gains); });
  server.Shared<RedDots>().of[msg::RedPointType::QX_DEX_UNIT] = [&] { return collector.HowManyWait(); };
  ServeTargets(server, collector);
  ServeKeepsakes(server, collector);
  server.Reply(msg::SCGetAllActionPictorialInfo{});
}};
}
