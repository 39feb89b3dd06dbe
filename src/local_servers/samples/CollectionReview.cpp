#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "protocol/collection.h"
#include "queries/PokedexReviewDataBlo.h"

namespace sample::collection_review {
enum Kind { Hero = 1100, Ship = 1300 };

// What has been claimed in the collection of heroes and ships.
class Collection {
 public:
  explicit Collection(Player& me) : me(me) {
    if (!me.isNewcomer) goals = {1, 6};
  }
  auto Saved() { return std::tie(goals, chapters, step); }

  int Worth() const {
    int worth = 0;
    for (const int id : goals)
      worth += FieldOr(PokedexReviewDataBlo::GetIntimacyUnitById(id), &TableIntimacyUnit::activeNum, 0);
    for (const int id : chapters)
      worth += FieldOr(PokedexReviewDataBlo::GetIntimacyChapterById(id), &TableIntimacyChapter::chapterReward, 0);
    return worth;
  }
  void Strengthen(Gains& gains) const {
    const auto add = [&](const auto* row, auto values, auto shares) {
      if (row) gains.Add(row->*values), gains.Add(row->*shares);
    };
    for (const int id : goals)
      add(PokedexReviewDataBlo::GetIntimacyUnitById(id), &TableIntimacyUnit::addPropValue,
          &TableIntimacyUnit::addPropPercent);
    for (const int id : chapters)
      add(PokedexReviewDataBlo::GetIntimacyChapterById(id), &TableIntimacyChapter::addPropValue,
          &TableIntimacyChapter::addPropPercent);
    for (int reached = 1; reached <= step; ++reached)
      add(PokedexReviewDataBlo::GetIntimacyRewardById(reached), &TableIntimacyReward::property,
          &TableIntimacyReward::propertyPercent);
  }
  std::vector<int> WaitingOf(int type, int id) const {
    std::vector<int> rows;
    for (const auto* row : tableIntimacyUnitDao)
      if (row->unitType == type && row->unitId == id && !goals.contains(row->id) && IsReached(*row))
        rows.push_back(row->id);
    return rows;
  }
  std::vector<int> Claim(std::vector<int> rows) {
    if (rows.empty()) throw Refusal{"There is nothing to claim here."};
    goals.insert(rows.begin(), rows.end());
    return rows;
  }
  int ClaimOne(int rowId) {
    const auto* row = PokedexReviewDataBlo::GetIntimacyUnitById(rowId);
    if (!row || !IsReached(*row) || !goals.insert(rowId).second) throw Refusal{"There is nothing to claim here."};
    return rowId;
  }
  void Activate(int chapterId) {
    const auto* row = PokedexReviewDataBlo::GetIntimacyChapterById(chapterId);
    const auto owns = [this](Kind type) { return [this, type](int id) { return IsOwned(type, id); }; };
    if (!row || !std::ranges::all_of(Numbers(row->chapterHero, ";"), owns(Hero)) ||
        !std::ranges::all_of(Numbers(row->chapterShip, ";"), owns(Ship)))
      throw Refusal{"Somebody is still missing."};
    chapters.insert(chapterId);
  }
  int ClaimStep() {
    const auto* next = PokedexReviewDataBlo::GetIntimacyRewardById(step + 1);
    if (!next || next->activeNum > Worth()) throw Refusal{"Your collection has to grow first."};
    return ++step;
  }

  msg::SCGetCollectionInfo Info() const;
  msg::SCGetUnitRedPointState RedPoints() const;

 private:
  bool IsOwned(int type, int id) const {
    return type == Hero ? Find(me.heroes, &msg::Hero::heroId, id) != nullptr
                        : Find(me.ships, &msg::ShipInfo::shipId, id) != nullptr;
  }
  bool IsReached(const TableIntimacyUnit& row) const {
    using enum msg::CollectionRewardType;
    const auto ship = Find(me.ships, &msg::ShipInfo::shipId, row.unitId);
    if (row.unitType == Ship) return ship && ship->level >= row.target - 1;
    const auto hero = Find(me.heroes, &msg::Hero::heroId, row.unitId);
    if (!hero) return false;
    const int level = row.activeType == COLLECTION_STAR    ? hero->star
                      : row.activeType == COLLECTION_BREAK ? hero->breachLevel
                      : row.activeType == COLLECTION_LEVEL ? hero->level
                                                           : hero->promotionLevel;
    return level >= row.target;
  }
  std::vector<msg::Ref<msg::GetRewardRecord>> RecordsOf(int type, int id) const {
    std::map<int, msg::GetRewardRecord> records;
    for (const int goal : goals) {
      const auto* row = PokedexReviewDataBlo::GetIntimacyUnitById(goal);
      if (!row || row->unitType != type || row->unitId != id) continue;
      records[row->activeType].rewardType = row->activeType;
      records[row->activeType].hasGetIds.push_back(goal);
    }
    std::vector<msg::Ref<msg::GetRewardRecord>> all;
    for (const auto& [kind, record] : records) all.push_back(record);
    return all;
  }

  Player& me;
  std::set<int> goals, chapters;
  int step = 0;
};

msg::SCGetCollectionInfo Collection::Info() const {
  msg::SCGetCollectionInfo all{.collectionValue = Worth(), .currentRewardId = step};
  for (const auto* row : tableIntimacyChapterDao) {
    msg::CollectionChapterInfo chapter{.state = chapters.contains(row->chapterId), .id = row->chapterId};
    for (const int id : Numbers(row->chapterHero, ";"))
      chapter.heros.push_back(msg::CollectionHeroInfo{id, RecordsOf(Hero, id)});
    for (const int id : Numbers(row->chapterShip, ";"))
      chapter.ships.push_back(msg::CollectionShipInfo{id, RecordsOf(Ship, id)});
    all.infos.push_back(chapter);
  }
  return all;
}

msg::SCGetUnitRedPointState Collection::RedPoints() const {
  msg::SCGetUnitRedPointState all;
  for (const auto* row : tableIntimacyChapterDao) {
    msg::GetRedPointState chapter{.id = row->chapterId};
    for (const int id : Numbers(row->chapterHero, ";"))
      chapter.heroRedState.push_back(msg::HeroRedState{id, !WaitingOf(Hero, id).empty()});
    for (const int id : Numbers(row->chapterShip, ";"))
      chapter.shipRedState.push_back(msg::ShipRedState{id, !WaitingOf(Ship, id).empty()});
    all.allRedState.push_back(chapter);
  }
  return all;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& collection = server.Keep(Collection(me));
  me.strengthens.push_back([&](const msg::Hero&, Gains& gains) { collection.Strengthen(gains); });
  me.afterGrowth.push_back([&] { server.Push(collection.RedPoints()); });
  server.AtLogin([&] { server.Push(collection.RedPoints()); });
  server.Show([&](const msg::CSGetCollectionInfo&) { return collection.Info(); });
  server.Show([&](const msg::CSGetUnitRedPointState&) { return collection.RedPoints(); });
  server.Answer([&](const msg::CSGetUnitReward& asked) {
    auto rows = collection.Claim(collection.WaitingOf(asked.unitType, asked.unitId));
    me.SyncStrength();
    return msg::SCGetUnitReward{std::move(rows), collection.Worth()};
  });
  server.Answer([&](const msg::CSGetUnitSingleReward& asked) {
    const int row = collection.ClaimOne(asked.rewardId);
    me.SyncStrength();
    return msg::SCGetUnitSingleReward{row, collection.Worth()};
  });
  server.Answer([&](const msg::CSActivateChapter& asked) {
    collection.Activate(asked.chapterId);
    me.SyncStrength();
    return msg::SCActivateChapter{collection.Worth()};
  });
  server.Answer([&](const msg::CSGetCollectionReward&) {
    const int step = collection.ClaimStep();
    me.SyncStrength();
    return msg::SCGetCollectionReward{step};
  });
}};
}
