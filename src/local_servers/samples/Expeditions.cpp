#include "base/Cells.h"
#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/Skills.h"
#include "protocol/expedition.h"
#include "queries/TableExpeditionBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableExpeditionLevel.h"
#include "tables/TableExpeditionMission.h"
#include "tables/TableExpeditionMissionCondition.h"
#include "tables/TableHero.h"
#include "tables/TableNewExpeditionCondition.h"
#include "tables/TableNewExpeditionExCondition.h"
#include "tables/TableNewExpeditionMission.h"

// Two offices that send crews away. Both keep their missions in the newer one's records.
namespace sample::expeditions {
using enum msg::NewExpeditionState;
using Mission = msg::Ref<msg::NewExpeditionMission>;
using Guids = std::vector<int64_t>;
constexpr int level = 4, offers = 5;

// What a condition asks of heroes. The two offices number these kinds differently.
enum class Virtue { None, Stars, Level, Gender, Group, Kind, Quality };
constexpr Virtue newerVirtues[] = {Virtue::None,   Virtue::Stars, Virtue::None, Virtue::Level,
                                   Virtue::Gender, Virtue::Group, Virtue::None, Virtue::Quality};
constexpr Virtue olderVirtues[] = {Virtue::None,  Virtue::None,  Virtue::Quality, Virtue::Kind,
                                   Virtue::Group, Virtue::Level, Virtue::Stars};

static bool Has(const msg::Hero& hero, Virtue virtue, int wanted) {
  const auto& row = Needed(tableHeroDao.GetById(hero.heroId));
  switch (virtue) {
    case Virtue::Stars: return hero.star >= wanted;
    case Virtue::Level: return hero.level >= wanted;
    case Virtue::Gender: return row.gender == wanted;
    case Virtue::Group: return row.heroGroupId == wanted;
    case Virtue::Kind: return row.heroType == wanted;
    case Virtue::Quality: return row.quality == wanted;
    default: return true;
  }
}

using Sailors = std::vector<const msg::Hero*>;
static bool HasEnough(const Sailors& crew, int count, const Virtue* virtue, int wanted) {
  const auto has = [&](const msg::Hero* hero) { return Has(*hero, virtue ? *virtue : Virtue::None, wanted); };
  return std::ranges::count_if(crew, has) >= count;
}

static bool IsMet(int conditionId, const Sailors& crew) {
  if (const auto* row = tableNewExpeditionConditionDao.GetById(conditionId))
    return HasEnough(crew, row->conditionNumber, At(newerVirtues, row->conditionType), row->requireConParam);
  const auto* several = tableNewExpeditionExConditionDao.GetById(conditionId);
  return !several || std::ranges::all_of(Numbers(several->condList), [&](int id) { return IsMet(id, crew); });
}

// The others only add to how well a crew suits.
static bool IsRequired(int conditionId) {
  const auto* row = tableNewExpeditionConditionDao.GetById(conditionId);
  return !row || row->requirement == 1;
}

static bool IsMetOfOlder(int conditionId, const Sailors& crew) {
  const auto* row = tableExpeditionMissionConditionDao.GetById(conditionId);
  return row && HasEnough(crew, row->param0, At(olderVirtues, row->conditionType), row->param1);
}

struct Office {
  Player* me;
  int firstMission, missionCount;
  int (*minutesOf)(int missionId);
  int64_t nextGuid = 1;
  std::vector<Mission> taken{}, dealt{};
  int refreshes = 0, accepted = 0;  // today
  int deals = 0;

  auto Saved() { return std::tie(nextGuid, taken, dealt, refreshes, accepted, deals); }
  void BeginTheDay() {
    refreshes = accepted = 0;
    std::erase_if(taken, [](const auto& mission) { return mission->state == REWERD || mission->state == DROPED; });
    Deal();
  }

  void Deal() {
    dealt.clear();
    for (int i = 0; i < offers; ++i) {
      const int id = firstMission + (deals * offers + i) % missionCount;
      dealt.push_back(msg::NewExpeditionMission{
          .missionId = id, .missionGuid = nextGuid++, .state = CANACCEPT, .rewards = Rewards(id, 2)});
      SetConditions(*dealt.back());
    }
    ++deals;
  }
  // The newer missions name theirs. The older ones ask for company last, where more than one hero goes.
  static void SetConditions(msg::NewExpeditionMission& mission) {
    const int id = mission.missionId;
    if (const auto* row = tableExpeditionMissionDao.GetById(id)) {
      mission.conditionIds = {6, 2 + id % 4, 1};
      const auto* grade = tableExpeditionLevelDao.GetById(row->missionLevel);
      mission.conditionIds.resize(std::clamp(FieldOr(grade, &TableExpeditionLevel::conditionNum, 1), 1, 3));
    }
    if (const auto* row = tableNewExpeditionMissionDao.GetById(id)) {
      constexpr int power = 0;
      mission.expeditionConditions = {msg::NewExpeditionCondition{.id = power}};
      for (const auto condition : text::Split(row->conditions, ","))
        mission.expeditionConditions.push_back(msg::NewExpeditionCondition{.id = text::ParseOr(condition, power)});
    }
  }
  void Refresh() {
    if (const int paid = refreshes++ - TableConfig::expeditionFreeRefreshCount; paid >= 0)
      me->Take(CommonMethod::ParseItemBaseOne(Needed(TableExpeditionBlo::GetExpeditionRefreshCost(paid + 1)).cost));
    Deal();
  }
  const std::vector<Mission>& List(int tab) {
    for (const auto& mission : taken)
      if (mission->state == DOING && mission->endTime <= Now()) mission->state = FINISH;
    for (auto& offer : dealt)
      if (const auto own = ::Find(taken, &msg::NewExpeditionMission::missionGuid, int64_t{offer->missionGuid}))
        offer = own;
    return tab == 0 ? taken : dealt;
  }
  Mission Look(int64_t guid, int state) const {
    return ::Find(state == CANACCEPT ? dealt : taken, &msg::NewExpeditionMission::missionGuid, guid,
                  &msg::NewExpeditionMission::state, state);
  }
  Mission Find(int64_t guid, int state) const {
    const auto mission = Look(guid, state);
    if (!mission) throw Refusal{"It is too late for that"};
    return mission;
  }
  void Start(int64_t guid, const Guids& crew) {
    const auto mission = Find(guid, CANACCEPT);
    mission->state = DOING;
    mission->heroGuids = crew;
    mission->endTime = Now() + int64_t{minutesOf(mission->missionId)} * 60'000;
    mission->expeditionConditions = Met(*mission, crew);
    mission->matchValue = Suited(crew);
    taken.push_back(mission);
    ++accepted;
  }
  // The older office also has a fixed pay, and whoever went has learnt something.
  Things Collect(int64_t guid) {
    const auto mission = Find(guid, FINISH);
    mission->state = REWERD;
    Things pay = mission->rewards;
    if (const auto* row = tableExpeditionMissionDao.GetById(mission->missionId)) {
      std::ranges::copy(CommonMethod::ParseItemBase(row->fixedReward), std::back_inserter(pay));
      pay.push_back(msg::ItemBase{.type = msg::ItemBaseType::HEROEXP, .num = row->addHeroExp});
      for (const auto& hero : me->heroes)
        if (std::ranges::count(mission->heroGuids, hero->guid) > 0) Teach(*me, *hero, row->addHeroExp);
    }
    return me->Give(pay);
  }
  int UnderWay() const {
    return static_cast<int>(std::ranges::count_if(taken, [](const auto& mission) { return mission->state == DOING; }));
  }
  int IsAway(int64_t hero) const {
    return std::ranges::any_of(taken, [&](const auto& mission) {
      return mission->state == DOING && std::ranges::count(mission->heroGuids, hero) > 0;
    });
  }
  static int Suited(const Guids& crew) { return 20 + 20 * static_cast<int>(crew.size()); }
  Sailors SailorsOf(const Guids& guids) const {
    Sailors heroes;
    for (const int64_t guid : guids) heroes.push_back(&me->HeroOf(guid));
    return heroes;
  }
  std::vector<msg::Ref<msg::NewExpeditionCondition>> Met(const msg::NewExpeditionMission& mission,
                                                         const Guids& crew) const {
    std::vector<msg::Ref<msg::NewExpeditionCondition>> answers;
    for (const auto& condition : mission.expeditionConditions) {
      const bool isOk = IsMet(condition->id, SailorsOf(crew));
      answers.push_back(msg::NewExpeditionCondition{.id = condition->id, .isOk = isOk, .matchValue = isOk ? 15 : 0});
    }
    return answers;
  }
};

// It begins with one crew back and two on their way.
static void BeginWork(Office& open) {
  open.Deal();
  if (open.me->isNewcomer) return;
  for (const auto& [which, hero, minutesLeft] : {std::tuple{3, 113004, 0}, {0, 113003, 25}, {2, 112005, 70}}) {
    open.Start(open.dealt[which]->missionGuid, {HeroGuid(hero)});
    open.taken.back()->endTime = Now() + minutesLeft * 60'000;
  }
}

static Office& Open(GameServer& server, const char* name, Office office) {
  Office& open = server.Keep(name, std::move(office));
  if (open.dealt.empty()) BeginWork(open);
  for (const auto& mission : open.taken) mission->endTime = server.PutRight(mission->endTime);
  server.EachDay([&] { open.BeginTheDay(); });
  return open;
}

static int OlderState(int state) {
  using enum msg::ExpeditionState;
  constexpr std::array<int, 6> states{0,
                                      msg::ExpeditionState::CANACCEPT,
                                      msg::ExpeditionState::DOING,
                                      CANGETREWARD,
                                      msg::ExpeditionState::FINISH,
                                      msg::ExpeditionState::DROPED};
  return states[state];
}

static std::vector<msg::Ref<msg::ExpeditionMission>> Older(const std::vector<Mission>& missions) {
  std::vector<msg::Ref<msg::ExpeditionMission>> older;
  for (const auto& mission : missions)
    older.push_back(msg::ExpeditionMission{.missionId = mission->missionId,
                                           .missionGuid = mission->missionGuid,
                                           .state = OlderState(mission->state),
                                           .endTime = mission->endTime,
                                           .conditionIds = mission->conditionIds,
                                           .heroGuids = mission->heroGuids,
                                           .rewards = mission->rewards});
  return older;
}

static void ServeNewer(GameServer& server, Office& office) {
  server.Shared<Attempts>().left[msg::DailyActivityModuleType::EXPEDITION_TYPE] = [&] {
    return std::max(2 - office.accepted, 0);
  };
  server.Answer([&](const msg::CSGetNewExpeditionInfo& asked) {
    const auto& missions = office.List(asked.infoType);
    return msg::SCGetNewExpeditionInfo{missions, level, office.refreshes, office.accepted, office.UnderWay()};
  });
  server.Answer([&](const msg::CSRefreshNewExpeditionMission&) {
    office.Refresh();
    return msg::SCRefreshNewExpeditionMission{office.dealt, office.refreshes};
  });
  server.Show([&](const msg::CSGetNewExpeditionHeros&) {
    msg::SCGetNewExpeditionHeros reply;
    for (const auto& hero : office.me->heroes)
      reply.heros.push_back(msg::NewExpeditionHero{hero->heroId, hero->guid, office.IsAway(hero->guid)});
    return reply;
  });
  server.Show([&](const msg::CSGetNewMissionConditions& asked) {
    const auto mission = office.Find(asked.missionGuid, CANACCEPT);
    return msg::SCGetNewMissionConditions{office.Met(*mission, asked.heroGuids), Office::Suited(asked.heroGuids)};
  });
  server.Answer([&](const msg::CSStartNewExpeditionMission& asked) {
    for (const auto& condition : office.Met(*office.Find(asked.missionGuid, CANACCEPT), asked.heroGuids))
      if (!condition->isOk && IsRequired(condition->id)) throw Refusal{"They ask for another crew."};
    office.Start(asked.missionGuid, asked.heroGuids);
    server.Shared<Deeds>().Note(Deeds::SendExpedition);
  });
  server.Answer([&](const msg::CSGetNewExpeditionRewards& asked) {
    return msg::SCGetNewExpeditionRewards{office.Collect(asked.missionGuid)};
  });
  server.Answer(
      [&](const msg::CSDropNewMissionConditions& asked) { office.Find(asked.missionGuid, DOING)->state = DROPED; });
}

static Guids FreeHeroesFor(const Office& office, int missionId) {
  const auto* mission = tableExpeditionMissionDao.GetById(missionId);
  const auto* grade = mission ? tableExpeditionLevelDao.GetById(mission->missionLevel) : nullptr;
  const int places = FieldOr(grade, &TableExpeditionLevel::heroNum, 1);
  Guids free;
  for (const auto& hero : office.me->heroes)
    if (std::ssize(free) < places && !office.IsAway(hero->guid)) free.push_back(hero->guid);
  return free;
}

static void ServeOlderOffers(GameServer& server, Office& office) {
  server.Answer([&](const msg::CSGetExpeditionInfo& asked) {
    const auto& missions = office.List(asked.infoType);
    return msg::SCGetExpeditionInfo{.missions = Older(missions),
                                    .level = level,
                                    .refreshCount = office.refreshes,
                                    .todayAcceptNum = office.accepted,
                                    .doingMissionNum = office.UnderWay()};
  });
  server.Answer([&](const msg::CSRefreshExpeditionMission&) {
    office.Refresh();
    return msg::SCRefreshExpeditionMission{Older(office.dealt), office.refreshes};
  });
  server.Show([&](const msg::CSGetExpeditionHeros&) {
    msg::SCGetExpeditionHeros reply;
    for (const auto& hero : office.me->heroes)
      reply.heros.push_back(msg::ExpeditionHero{hero->heroId, hero->guid, office.IsAway(hero->guid)});
    return reply;
  });
  server.Show([&](const msg::CSGetMissionConditions& asked) {
    msg::SCGetMissionConditions reply;
    for (const int id : office.Find(asked.missionGuid, CANACCEPT)->conditionIds)
      reply.expeditionConditions.push_back(
          msg::ExpeditionCondition{id, IsMetOfOlder(id, office.SailorsOf(asked.heroGuids))});
    return reply;
  });
}

static void ServeOlderCrews(GameServer& server, Office& office) {
  server.Answer([&](const msg::CSFastSendHero& asked) {
    return msg::SCFastSendHero{.heroGuids =
                                   FreeHeroesFor(office, office.Find(asked.missionGuid, CANACCEPT)->missionId)};
  });
  server.Answer([&](const msg::CSStartExpeditionMission& asked) {
    office.Start(asked.missionGuid, asked.heroGuids);
    server.Shared<Deeds>().Note(Deeds::SendExpedition);
  });
  server.Answer([&](const msg::CSGetExpeditionRewards& asked) {
    return msg::SCGetExpeditionRewards{office.Collect(asked.missionGuid)};
  });
  server.Answer(
      [&](const msg::CSDropMissionConditions& asked) { office.Find(asked.missionGuid, DOING)->state = DROPED; });
}

static SampleReplies entry{[](GameServer& server) {
  constexpr int64_t firstOfOlder = 1'000'001;  // no mission of the one office has the number of one of the other
  Player* me = &PlayerOf(server);
  Office& newer = Open(server, "expeditions", {me, 201, 7, [](int id) {
                                                 return FieldOr(tableNewExpeditionMissionDao.GetById(id),
                                                                &TableNewExpeditionMission::missionTime, 30);
                                               }});
  Office& older =
      Open(server, "older expeditions",
           {me, 101, 6,
            [](int id) { return FieldOr(tableExpeditionMissionDao.GetById(id), &TableExpeditionMission::minute, 30); },
            firstOfOlder});
  older.nextGuid = std::max(older.nextGuid, firstOfOlder);
  ServeNewer(server, newer);
  ServeOlderOffers(server, older);
  ServeOlderCrews(server, older);
  constexpr int tailWind = 260001, itsGood = 123;
  server.Shared<Shop>().goods[itsGood] = {Money(msg::ItemBaseType::DIAMOND, 10), Item(tailWind)};
  server.Answer([&, me](const msg::CSFastFinish& asked) {
    constexpr int perItem = 600'000;
    const auto mission = (older.Look(asked.missionGuid, DOING) ? older : newer).Find(asked.missionGuid, DOING);
    me->Take(Item(tailWind, asked.costNum));
    mission->endTime = mission->endTime - int64_t{asked.costNum} * perItem;
  });
}};
}
