#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/collection.h"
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
  explicit Collector(GameServer& server) : server(server), me(PlayerOf(server)) {
    for (const auto* row : TableQXDexBlo::GetAllVisible()) {
      if (row->Type == Crew && row->SubType == Have && IsReached(*row)) activated.insert(row->ID);
    }
  }

  auto Saved() { return std::tie(activated, claimed); }

  msg::SCGetAllUnitAchievementInfos Infos() const;
  std::vector<msg::Ref<msg::ActiveValueInfo>> Values() const;
  void Activate(const TableQXDex& row) {
    if (!IsReached(row) || !activated.insert(row.ID).second) throw Refusal{"There is nothing to activate here."};
    me.Give(CommonMethod::ParseItemBase(row.Reward3));
  }
  std::vector<int> ActivateAll();
  int ClaimValue(int type);

 private:
  static int IdOf(const TableQXDex& row) {
    const auto targets = Cells<int, int>(row.Targets);
    return targets.empty() ? 0 : std::get<1>(targets.front());
  }
  bool IsReached(const TableQXDex& row) const;
  std::vector<int> GotOf(std::string_view tag) const;
  std::vector<int> PiecesOf(const TableQXDex& suit) const;
  int ValueOf(int type) const;
  int NextBar(int type) const;

  GameServer& server;
  Player& me;
  std::set<int> activated;
  std::map<int, int> claimed;  // how many bars, by category
};

std::vector<int> Collector::GotOf(std::string_view tag) const {
  std::vector<int> ids;
  for (const int id : activated)
    if (Needed(TableQXDexBlo::GetData(id)).Targets == tag) ids.push_back(id);
  return ids;
}

std::vector<int> Collector::PiecesOf(const TableQXDex& suit) const {
  constexpr int missing = 440003;
  std::vector<int> pieces;
  for (const auto& [kind, id] : Cells<int, int>(suit.Targets))
    if (id != missing) pieces.push_back(id);
  return pieces;
}

bool Collector::IsReached(const TableQXDex& row) const {
  const int id = IdOf(row);
  switch (row.Type) {
    case Crew: {
      const auto hero = Find(me.heroes, &msg::Hero::heroId, id);
      if (!hero) return false;
      return row.SubType == Have || (row.SubType == Level && hero->level >= row.Param) ||
             (row.SubType == Stars && hero->star >= row.Param) ||
             (row.SubType == Breaches && hero->breachLevel >= row.Param);
    }
    case Ships: {
      const auto ship = Find(me.ships, &msg::ShipInfo::shipId, id);
      return ship && (row.SubType == Have || ship->level >= row.Param);
    }
    case Formations: {
      const auto layout = Find(server.Shared<msg::SCGetFormationInfo>().levels, &msg::FormationLevel::formationId, id);
      return layout && (row.SubType == Have || layout->level >= row.Param);
    }
    case Suits: return PiecesOf(row).size() == Cells<int, int>(row.Targets).size();
    case Titles: return id % 2 == 1;
    case Outfits: return id == 1120012 || id == 1110012 || id == 1130022;
    case Figures: return id == 1120013;
    case Medals: return id == 1;
    default: return false;
  }
}

int Collector::ValueOf(int type) const {
  int value = 0;
  for (const int id : activated) {
    const auto* row = &Needed(TableQXDexBlo::GetData(id));
    if (type == Overview || row->Type == type) value += row->Reward2;
  }
  return value;
}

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

msg::SCGetAllUnitAchievementInfos Collector::Infos() const {
  msg::SCGetAllUnitAchievementInfos all{.activeInfos = Values()};
  std::map<int, int> rows, done;
  std::set<std::string_view> tags;
  for (const auto* row : TableQXDexBlo::GetAllVisible()) {
    const std::string tag(row->Targets);
    const int id = IdOf(*row), state = activated.contains(row->ID);
    ++rows[row->Type];
    done[row->Type] += state;
    if (!tags.insert(row->Targets).second) continue;
    if (row->Type == Crew && Find(me.heroes, &msg::Hero::heroId, id))
      all.heroAchievements.push_back(msg::HeroAchievement{tag, msg::SingleHeroInfo{.heroId = id}, GotOf(tag)});
    if (const auto ship = Find(me.ships, &msg::ShipInfo::shipId, id); row->Type == Ships && ship)
      all.shipAchievements.push_back(msg::ShipAchievement{tag, id, ship->level, GotOf(tag)});
    if (row->Type == Formations) all.formationAchievements.push_back(msg::FormationAchievement{tag, id, 1, GotOf(tag)});
    if (row->Type == Suits)
      all.equipSuitAchievements.push_back(
          msg::EquipSuitAchievement{tag, PiecesOf(*row), row->ID, state, row->ID == 1502});
    if (!IsReached(*row)) continue;
    if (row->Type == Titles) all.titleAchievements.push_back(msg::TitleAchievement{tag, id, row->ID, state});
    if (row->Type == Outfits) all.fashionAchievements.push_back(msg::FashionAchievement{tag, id, row->ID, state});
    if (row->Type == Figures)
      all.personalityAchievement.push_back(msg::PersonalityAchievement{tag, id, row->ID, state});
    if (row->Type == Medals) all.medalAchievement.push_back(msg::MedalAchievement{tag, id, row->ID, state});
  }
  for (const auto* row : TableQXDexBlo::GetAllVisible()) {
    if (row->Type == Overview)
      all.allTabActiveInfo.push_back(msg::AllTabActiveInfo{row->ID, done[IdOf(*row)], rows[IdOf(*row)]});
  }
  return all;
}

std::vector<int> Collector::ActivateAll() {
  std::vector<int> ids;
  for (const auto* row : TableQXDexBlo::GetAllVisible()) {
    if (activated.contains(row->ID) || !IsReached(*row)) continue;
    Activate(*row);
    ids.push_back(row->ID);
  }
  return ids;
}

int Collector::ClaimValue(int type) {
  while (const auto* bar = TableQxDexActiveValueRewardBlo::GetValueRewardData(NextBar(type))) {
    if (bar->activeNum > ValueOf(type)) break;
    ++claimed[type];
  }
  return NextBar(type);
}

static SampleReplies entry{[](GameServer& server) {
  auto& collector = server.Keep("catalogue", Collector(server));
  server.AtLogin(
      [&] { server.Push(msg::SCRedPoingList{{msg::RedPointInfo{.type = msg::RedPointType::QX_DEX_UNIT, .num = 1}}}); });
  server.Answer([&](const msg::CSGetAllUnitAchievementInfos&) { return collector.Infos(); });
  server.Answer([&](const msg::CSGetUnitAchievementReward& asked) {
    const auto* row = TableQXDexBlo::GetData(asked.id);
    if (!row) throw Refusal{"The catalogue has no such page."};
    collector.Activate(*row);
    return msg::SCGetUnitAchievementReward{.id = asked.id};
  });
  server.Answer([&](const msg::CSGetAllUnitAchievementRewards&) {
    auto ids = collector.ActivateAll();
    return msg::SCGetAllUnitAchievementRewards{std::move(ids), collector.Values()};
  });
  server.Answer([&](const msg::CSGetActiveValueReward& asked) {
    return msg::SCGetActiveValueReward{.currentRewardId = collector.ClaimValue(asked.dexType)};
  });

  auto& taken = server.Keep("catalogue rewards", std::set<int>());
  server.Answer([&](const msg::CSGetQxdexNostalgiaInfo& asked) {
    const auto* row = Find(tableQxDexNostalgiaRewardDao, &TableQxDexNostalgiaReward::Type, int{asked.dexType});
    return msg::SCGetQxdexNostalgiaInfo{.dexType = asked.dexType,
                                        .tableId = row ? row->ID : 0,
                                        .rewardState = taken.contains(asked.dexType) ? 2 : 1,
                                        .titleState = 1,
                                        .endTime = InHours(75)};
  });
  server.Answer([&](const msg::CSGetQxdexNostalgiaReward& asked) {
    const auto* row = Find(tableQxDexNostalgiaRewardDao, &TableQxDexNostalgiaReward::Type, int{asked.dexType});
    if (!row || !taken.insert(asked.dexType).second) throw Refusal{"You have taken this already."};
    return msg::SCGetQxdexNostalgiaReward{PlayerOf(server).Give(CommonMethod::ParseItemBase(row->rewards))};
  });
}};
}
