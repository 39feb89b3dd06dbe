#include "protocol/recruit.h"
#include "local_servers/state/Deeds.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/samples/Films.h"
#include "local_servers/state/Shop.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TablePromoteRecruit.h"
#include "tables/TableSuperiorRecruit.h"
#include "tables/TableURRecruitConfig.h"

namespace sample::recruit {
using enum msg::RecruitType;

constexpr int order = 214011, captainsOrder = 214012, admiralsOrder = 214013, pennant = 214014, firstRound = 214015,
              filmTicket = 214016, summons = 214017, contract = 214018;
constexpr double hours = 96;  // that everything on offer lasts
constexpr int usual[] = {114003, 111002, 111001, 111003}, fine[] = {112003, 114004, 112001, 112004, 112005};

namespace {
Things Heroes(const std::vector<int>& ids) {
  Things heroes;
  for (const int id : ids) heroes.push_back(msg::ItemBase{.id = id, .type = msg::ItemBaseType::HERO, .num = 1});
  return heroes;
}

// What is on offer. Whoever plays the whole game has recruited nobody yet.
class Offers {
 public:
  explicit Offers(bool isNewcomer) : isNewcomer(isNewcomer) {}

  msg::RecruitInfo Pool(int type) const {
    const std::map<int, int> tickets = {{ORIDINARY, order},
                                        {SUPERIORRECRUIT, admiralsOrder},
                                        {PROMOTERECRUIT, pennant},
                                        {NEWBIERECRUIT, firstRound},
                                        {VIDEORECRUIT, filmTicket}};
    const int ticket = tickets.contains(type) ? tickets.at(type) : captainsOrder;
    msg::RecruitInfo pool{
        .recruitType = type,
        .onceCost = {Item(ticket)},
        .tenCost = {Item(ticket, 10)},
        .rewardsShow = Heroes({114004, 114003, 112003, 112005, 112001, 112004, 111001, 111003, 111002}),
        .startTime = InHours(-24),
        .endTime = end};
    if (type == ADVANCED) pool.freeRewards = msg::AdditionalReward{1, Heroes({112003, 112005, 114004}), 0, Before(1)};
    if (type == SPECIALRECRUIT) AddCards(pool);
    if (type == OPTIONALRECRUIT) AddGroups(pool);
    if (type == SUPERIORRECRUIT)
      pool.superiorItem = msg::SuperiorRecruitItem{.activityId = 701, .endTime = end, .doTimes = Before(19)};
    if (type == PROMOTERECRUIT)
      pool.newPromoteItem = {
          msg::PromoteRecruitItem{
              .activityId = 801, .endTime = end, .doTimes = Before(12), .heroId = 112001, .isSelectHero = 1},
          msg::PromoteRecruitItem{.activityId = 801, .endTime = end, .heroId = 112005}};
    if (type == NEWBIERECRUIT)
      pool.newbieItem = msg::NewbieRecruitItem{.activityId = 901,
                                               .endTime = end,
                                               .doTimes = Before(4),
                                               .hasGets = std::vector<int>(isNewcomer ? 0 : 1, 112001)};
    if (type == VIDEORECRUIT)
      pool.videoItem = {Film(1001, {112001, 114003}, Before(46)), Film(1002, {112005, 112003}, Before(8))};
    return pool;
  }

 private:
  int Before(int times) const { return isNewcomer ? 0 : times; }

  void AddCards(msg::RecruitInfo& pool) const {
    const auto card = [&](int64_t id, const std::vector<int>& heroes, int progress, bool isOpen) {
      return msg::SpecialRecruitItem{.activityAwardId = id,
                                     .heroIds = heroes,
                                     .endTime = end,
                                     .description = "121",
                                     .upHeroIds = heroes,
                                     .herosShow = Heroes({heroes[0], heroes[1], 111001, 111002, 111003}),
                                     .openExchange = isOpen,
                                     .canGet = heroes,
                                     .progress = progress,
                                     .total = 10};
    };
    pool.specialRecruitEndTime = end;
    pool.itemList = {card(501, {114004, 112005}, Before(7), true), card(502, {112003, 112001}, Before(10), true),
                     card(503, {114003, 112004}, 0, false)};
  }

  void AddGroups(msg::RecruitInfo& pool) const {
    const auto group = [](int64_t id, std::vector<int> heroes, bool isChosen) {
      return msg::OptionalRecrtHeroGroup{
          .activityAwardId = id, .isSelectedGroup = isChosen, .heroIds = std::move(heroes)};
    };
    pool.optionItem = msg::OptionalRecruitItem{InHours(-24), end, 1, {}, 2, 3};
    pool.optionItem->groups = {group(601, {114003, 112003}, true), group(602, {112001, 112005}, false),
                               group(603, {114004, 112004}, false)};
  }

  msg::VideoRecruitItem Film(int64_t id, const std::vector<int>& heroes, int progress) const {
    return {.activityAwardId = id,
            .endTime = end,
            .herosShow = Heroes({heroes[0], heroes[1], 111001, 111002, 111003}),
            .heroIds = heroes,
            .progress = progress,
            .selectHeroId = heroes[0],
            .state = progress >= 40};
  }

  bool isNewcomer;
  int64_t end = InHours(hours);
};

struct Milestone {
  int times, kind;     // of RecruitReward
  std::string reward;  // as tables have it
};

template <class Rows>
std::vector<Milestone> MilestonesFrom(const Rows& rows) {
  std::vector<Milestone> all;
  for (const auto* row : rows) all.push_back({row->doTimes, row->rewardType, std::string(row->rewardParam)});
  return all;
}

// How far the player is with what a pool promises: recruit by recruit, and perhaps for one of several heroes.
struct Count {
  std::vector<Milestone> milestones{};
  int done = 0;

  const Milestone* At(int times) const { return Find(milestones, &Milestone::times, times); }
  // Ten recruits cost half if it was promised for one of them.
  bool IsDiscounted() const {
    return std::ranges::any_of(milestones, [this](const Milestone& each) {
      return each.kind == msg::RecruitReward::REWARD_DISCOUNT && each.times > done && each.times <= done + 10;
    });
  }
};

Count CountOf(const msg::RecruitInfo& pool, int64_t filmId = 0) {
  using enum msg::RecruitReward;
  if (pool.superiorItem) return {MilestonesFrom(tableSuperiorRecruitDao), pool.superiorItem->doTimes};
  if (const auto favourite = Find(pool.newPromoteItem, &msg::PromoteRecruitItem::isSelectHero, 1))
    return {MilestonesFrom(tablePromoteRecruitDao.GetByOneIndex(favourite->heroId)), favourite->doTimes};
  const auto film = Find(pool.videoItem, &msg::VideoRecruitItem::activityAwardId, filmId);
  if (!film) return {};
  return {{{40, REWARD_SSR, ""}, {100, REWARD_SPECIAL_SSR, fmt::to_string(+film->selectHeroId)}}, film->progress};
}

// The tavern as this player has left it.
class Tavern {
 public:
  explicit Tavern(GameServer& server) : me(PlayerOf(server)), pools(AllOf(Offers(me.isNewcomer))) {
    if (!me.isNewcomer) films = {msg::RecruitRecord{{111002, 112003, 111001}, InHours(-20)}};
  }

  msg::RecruitInfo& Pool(int type) {
    BeginAnew();
    const auto pool = Find(pools, &msg::RecruitInfo::recruitType, type);
    if (!pool) throw Refusal{"Nobody is for hire here."};
    SetPrice(*pool);
    return *pool;
  }

  std::vector<msg::Ref<msg::RecruitInfo>> Told(int type) {
    if (type != ALL) return {Pool(type)};
    BeginAnew();
    for (const auto& pool : pools) SetPrice(*pool);
    return {pools.begin(), std::prev(pools.end())};  // the films are asked for by themselves
  }

  static void SetPrice(msg::RecruitInfo& pool) {
    pool.tenCost = {Item(pool.onceCost[0]->id, CountOf(pool).IsDiscounted() ? 5 : 10)};
  }

  Things Draw(msg::RecruitInfo& pool, int count, const Count& before) {
    Things won;
    msg::RecruitRecord film{.time = Now()};
    for (int i = 1; i <= count; ++i) {
      const int hero = WhoComes(before.At(before.done + i));
      won.push_back(me.Give(*Heroes({hero})[0])[0]);
      film.ids.push_back(hero);
      if (!pool.newbieItem) continue;
      pool.newbieItem->hasGets.push_back(hero);
      record.push_back(msg::HadNewbieRecruitInfo{.heroId = hero, .recruitTime = Now()});
    }
    if (pool.recruitType == VIDEORECRUIT) films.push_back(film);
    const int gold = pool.recruitType == ORIDINARY ? 100 : 2000;  // which the tavern names
    won.push_back(Money(msg::ItemBaseType::COIN3, gold * count));
    me.Give(*won.back());
    return won;
  }

  auto Saved() { return std::tie(pools, record, drawn, films); }

  Player& me;
  std::vector<msg::Ref<msg::RecruitInfo>> pools;
  std::vector<msg::Ref<msg::HadNewbieRecruitInfo>> record;
  std::vector<msg::Ref<msg::RecruitRecord>> films;
  size_t drawn = 0;

 private:
  using Pools = std::vector<msg::Ref<msg::RecruitInfo>>;
  static Pools AllOf(const Offers& offers) {
    Pools all;
    for (const int type : {ADVANCED, ORIDINARY, SPECIALRECRUIT, OPTIONALRECRUIT, SUPERIORRECRUIT, PROMOTERECRUIT,
                           NEWBIERECRUIT, VIDEORECRUIT})
      all.push_back(offers.Pool(type));
    return all;
  }

  // Once the offers are over, the same people are on offer again, and nobody loses what they had reached with them.
  void BeginAnew() {
    if (pools[0]->endTime > Now()) return;
    const Pools before = std::exchange(pools, AllOf(Offers(true)));
    const auto goOn = [](auto& next, const auto& old, bool isDone) {
      if (isDone) return;
      const int64_t end = next.endTime;
      next = old;
      next.endTime = end;
    };
    for (size_t i = 0; i < std::min(pools.size(), before.size()); ++i) {
      auto &next = *pools[i], &old = *before[i];
      if (next.superiorItem) goOn(*next.superiorItem, *old.superiorItem, old.superiorItem->doTimes >= whole);
      if (next.freeRewards && old.freeRewards->canGetFreeReward < taken) next.freeRewards = old.freeRewards;
      const auto goOnWithEach = [&](auto& items, const auto& olds, auto done) {
        for (size_t k = 0; k < std::min(items.size(), olds.size()); ++k)
          goOn(*items[k], *olds[k], (*olds[k]).*done >= whole);
      };
      goOnWithEach(next.newPromoteItem, old.newPromoteItem, &msg::PromoteRecruitItem::doTimes);
      goOnWithEach(next.videoItem, old.videoItem, &msg::VideoRecruitItem::progress);
      for (size_t k = 0; k < std::min(next.itemList.size(), old.itemList.size()); ++k)
        next.itemList[k]->progress = +old.itemList[k]->progress;  // each hero can be had again
    }
    record.clear();
    films.clear();
  }

  // One in seven is a fine sailor, if nobody was promised.
  int WhoComes(const Milestone* promised) {
    using enum msg::RecruitReward;
    const size_t which = drawn++;
    if (promised && promised->kind == REWARD_SPECIAL_SSR) return text::ParseOr(promised->reward, fine[0]);
    const bool isFine = which % 7 == 3 || (promised && promised->kind == REWARD_SSR);
    return isFine ? fine[which / 7 % std::size(fine)] : usual[which % std::size(usual)];
  }

  static constexpr int whole = 100;  // recruits bring all that was promised
  static constexpr int taken = 2;    // the reward of one's own choice
};

msg::PromoteRecruitItem& ChosenFavourite(const msg::RecruitInfo& pool) {
  if (const auto item = Find(pool.newPromoteItem, &msg::PromoteRecruitItem::isSelectHero, 1)) return *item;
  throw Refusal{"Choose your favourite first."};
}

void CountOn(msg::RecruitInfo& pool, const msg::CSDoRecruit& asked, int count) {
  if (pool.superiorItem) pool.superiorItem->doTimes += count;
  if (pool.newbieItem) pool.newbieItem->doTimes.edit() += count;
  if (!pool.newPromoteItem.empty()) ChosenFavourite(pool).doTimes.edit() += count;
  if (pool.freeRewards && pool.freeRewards->canGetFreeReward == 0) {
    pool.freeRewards->recruitCount += count;
    pool.freeRewards->canGetFreeReward = pool.freeRewards->recruitCount >= 3;
  }
  if (const auto card = Find(pool.itemList, &msg::SpecialRecruitItem::activityAwardId, asked.specialRecruitGuid))
    card->progress = std::min(card->progress + count, int{card->total});
  if (const auto film = Find(pool.videoItem, &msg::VideoRecruitItem::activityAwardId, asked.specialRecruitGuid)) {
    film->progress.edit() += count;
    film->state = (film->progress >= 40) + (film->progress >= 100);
  }
  Tavern::SetPrice(pool);
}

msg::SCGetSuperiorRecruitReward Collect(Tavern& tavern, int type, int wanted) {
  auto& pool = tavern.Pool(type);
  const Count count = CountOf(pool);
  auto& received = type == SUPERIORRECRUIT ? pool.superiorItem->hasGets : ChosenFavourite(pool).hasGets;
  msg::SCGetSuperiorRecruitReward reply{.recruitInfo = pool};
  for (const auto& [times, kind, reward] : count.milestones) {
    if (kind != msg::RecruitReward::REWARD_ITEMBASE || times > count.done) continue;
    if ((wanted && times != wanted) || std::ranges::count(received, times) > 0) continue;
    received.push_back(times);
    for (const auto& thing : tavern.me.Give(CommonMethod::ParseItemBase(reward))) reply.rewards.push_back(thing);
  }
  if (reply.rewards.empty()) throw Refusal{"There is nothing to collect."};
  return reply;
}
}

static void StockTickets(std::map<int, Shop::Good>& goods) {
  using Config = TableConfig;  // it tells the client the same
  using enum msg::ItemBaseType;
  goods[Config::GeneralRecruitShopItemGoodIndex] = {Money(COIN1, Config::commonRecruitPrice), Item(order)};
  goods[Config::AdvanceRecruitShopItemGoodIndex] = {Money(DIAMOND, Config::higherRecruitPrice), Item(captainsOrder)};
  goods[Config::SuperiorRecruitShopItemGoodIndex] = {Money(DIAMOND, Config::SuperiorRecruitPrice), Item(admiralsOrder)};
  goods[Config::PromoteRecruitShopItemGoodIndex] = {Money(DIAMOND, Config::PromoteRecruitPrice), Item(pennant)};
  goods[Config::videoRecruitShopItemGoodIndex] = {Money(DIAMOND, Config::videoRecruitPrice), Item(filmTicket)};
  goods[Config::URRecruitShopItemGoodIndex] = {Money(DIAMOND, Config::URRecruitPrice), Item(summons)};
}

static void ServePools(GameServer& server, Tavern& tavern) {
  auto& me = PlayerOf(server);
  auto& films = server.Shared<FilmServer>();
  server.Answer([&](const msg::CSGetRecruitInfo& asked) {
    if (asked.recruitType == VIDEORECRUIT) films.Begin({112001, 114003, 112005, 112003});
    return msg::SCGetRecruitInfo{tavern.Told(asked.recruitType)};
  });
  server.Answer([&](const msg::CSDoRecruit& asked) {
    auto& pool = tavern.Pool(asked.recruitType);
    const bool isOne = asked.recruitMode == msg::RecruitMode::ONE;
    const Count before = CountOf(pool, asked.specialRecruitGuid);
    me.Take(isOne ? pool.onceCost : pool.tenCost);
    CountOn(pool, asked, isOne ? 1 : 10);
    server.Shared<Deeds>().Note(Deeds::Recruit, isOne ? 1 : 10);
    return msg::SCDoRecruit{tavern.Draw(pool, isOne ? 1 : 10, before), pool};
  });
  server.Show([&](const msg::CSGetNewbieRecruitRecord&) { return msg::SCGetNewbieRecruitRecord{tavern.record}; });
  server.Show([&](const msg::CSGetVideoRecruitRecord&) { return msg::SCGetVideoRecruitRecord{tavern.films}; });
}

static void ServeChoices(GameServer& server, Tavern& tavern) {
  server.Answer([&](const msg::CSResetOptionalRecruitHeroGroup&) {
    auto& pool = tavern.Pool(OPTIONALRECRUIT);
    if (pool.optionItem->resetLeftTimes < 1) throw Refusal{"Your choice stands."};
    --pool.optionItem->resetLeftTimes;
    pool.optionItem->hasSelected = 0;
    for (const auto& group : pool.optionItem->groups) group->isSelectedGroup = 0;
    return msg::SCResetOptionalRecruitHeroGroup{pool};
  });
  server.Answer([&](const msg::CSSelectOptionalRecruitHeroGroup& asked) {
    auto& pool = tavern.Pool(OPTIONALRECRUIT);
    const auto chosen =
        Find(pool.optionItem->groups, &msg::OptionalRecrtHeroGroup::activityAwardId, asked.activityAwardId);
    if (!chosen) throw Refusal{"There is no such group."};
    chosen->isSelectedGroup = pool.optionItem->hasSelected = 1;
    return msg::SCSelectOptionalRecruitHeroGroup{pool};
  });
  server.Answer([&](const msg::CSSwitchPromoteRecruitHero& asked) {
    auto& pool = tavern.Pool(PROMOTERECRUIT);
    for (const auto& item : pool.newPromoteItem) item->isSelectHero = item->heroId == asked.switchHeroId;
    Tavern::SetPrice(pool);
    return msg::SCSwitchPromoteRecruitHero{pool};
  });
  server.Answer([&](const msg::CSChangeSelectedHeroId& asked) {
    auto& pool = tavern.Pool(VIDEORECRUIT);
    if (const auto film = Find(pool.videoItem, &msg::VideoRecruitItem::activityAwardId, asked.activityAwardId))
      film->selectHeroId = asked.heroId;
    return msg::SCChangeSelectedHeroId{pool};
  });
}

static void ServeRewards(GameServer& server, Tavern& tavern) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetAdditionalReward& asked) {
    auto& pool = tavern.Pool(ADVANCED);
    if (!asked.choice || pool.freeRewards->canGetFreeReward != 1) throw Refusal{"The landlord shakes his head."};
    pool.freeRewards->canGetFreeReward = 2;
    return msg::SCGetAdditionalReward{me.Give(*asked.choice).front(), pool};
  });
  server.Answer([&](const msg::CSGetSpecialRecruitExchangeReward& asked) {
    auto& pool = tavern.Pool(SPECIALRECRUIT);
    const auto card = Find(pool.itemList, &msg::SpecialRecruitItem::activityAwardId, asked.activityAwardId);
    if (!card || card->progress < card->total || std::erase(card->canGet, asked.heroId) == 0)
      throw Refusal{"Fill the bar first."};
    card->progress = 0;
    return msg::SCGetSpecialRecruitExchangeReward{
        me.Give(msg::ItemBase{.id = asked.heroId, .type = msg::ItemBaseType::HERO, .num = 1}).front(), pool};
  });
  server.Answer([&](const msg::CSGetSuperiorRecruitReward& asked) { return Collect(tavern, asked.recruitType, 0); });
  server.Answer([&](const msg::CSGetSuperiorRecruitSingleReward& asked) {
    return Collect(tavern, asked.recruitType, asked.doTimes);
  });
  server.Answer([&](const msg::CSGetSuperiorRecruitAllReward& asked) { return Collect(tavern, asked.recruitType, 0); });
}

static SampleReplies entry{[](GameServer& server) {
  auto& tavern = server.Keep(Tavern(server));
  StockTickets(server.Shared<Shop>().goods);
  ServePools(server, tavern);
  ServeChoices(server, tavern);
  ServeRewards(server, tavern);
}};

// --- the legends

static SampleReplies legends{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& films = server.Shared<FilmServer>();
  auto& records = server.Keep("legends recruited", std::vector<msg::Ref<msg::URRecruitRecord>>());
  auto& pool =
      server.Keep(msg::URRecruitInfo{.activityId = 1101,
                                     .heroId = 114004,
                                     .allDoTimes = me.isNewcomer ? 0 : 24,
                                     .itemShow = {Item(contract, 10), Item(215005, 3), Item(215001, 5), Item(order, 2)},
                                     .heroShow = Heroes({112003, 114004, 112005}),
                                     .heroIds = {114004},
                                     .onceCost = {Item(summons)},
                                     .tenCost = {Item(summons, 10)}},
                  ForHours(100));
  server.WhenOver(pool, [] {});
  const auto told = [&] {
    msg::URRecruitInfo now = pool;
    now.endTime = server.EndOf(pool);
    return now;
  };
  server.Show([&, told](const msg::CSGetURRecruitInfo&) {
    films.Begin({114004});
    return msg::SCGetURRecruitInfo{told()};
  });
  server.Answer([&, told](const msg::CSDoURRecruit& asked) {
    const bool isOne = asked.recruitMode == msg::URRecruitMode::UR_ONE;
    me.Take(isOne ? pool.onceCost : pool.tenCost);
    const int first = pool.allDoTimes;
    pool.allDoTimes.edit() += isOne ? 1 : 10;
    server.Shared<Deeds>().Note(Deeds::Recruit, isOne ? 1 : 10);
    Things won;
    for (int i = first + 1; i <= pool.allDoTimes; ++i)
      won.push_back(i % 30 == 0 ? Item(contract, 10) : Item(i % 3 == 0 ? 215005 : 215001, 1 + i % 2));
    records.push_back(msg::URRecruitRecord{won, Now()});
    return msg::SCDoURRecruit{me.Give(won), told()};
  });
  server.Answer([&, told](const msg::CSGetURRecruitSingleReward& asked) {
    const auto* row = Find(tableURRecruitConfigDao, &TableURRecruitConfig::doTimes, asked.doTimes);
    if (!row || pool.allDoTimes < row->doTimes || std::ranges::count(pool.hasGets, row->doTimes) > 0)
      throw Refusal{"There is nothing to collect."};
    pool.hasGets.push_back(row->doTimes);
    return msg::SCGetURRecruitSingleReward{me.Give(CommonMethod::ParseItemBase(row->reward)), told()};
  });
  server.Show([&](const msg::CSGetURRecruitRecord&) { return msg::SCGetURRecruitRecord{records}; });
}};
}
