#include "local_servers/state/Home.h"

#include "base/Find.h"
#include "base/Numbers.h"
#include "features/home_land/assignment/HomeSkillBuffs.h"
#include "local_servers/state/World.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample {
using enum msg::HomeBuildingType;

namespace {
constexpr int64_t second = 1000;
constexpr int64_t hour = 3600;
constexpr double energyForAnHour = 5;

struct Start {
  int gridId, buildingType, level;
  bool isOpen = true;
};
constexpr Start start[] = {{1, HomeLobby, 3},  {2, WarHouse, 2},           {3, WareHouse, 2}, {4, Dorm, 2},
                           {5, 0, 0, false},   {6, OriginalCreamHouse, 2}, {7, Tavern, 1},    {8, AdvanceCreamHouse, 1},
                           {9, GemFactory, 1}, {10, RefineryFactory, 3},   {11, 0, 0},        {12, 0, 0, false},
                           {13, 0, 0, false}};

std::vector<msg::Ref<msg::HomeBuildingGridArea>> Plots(int levelsLess) {
  std::vector<msg::Ref<msg::HomeBuildingGridArea>> plots;
  for (const auto& [gridId, type, level, isOpen] : start) {
    plots.push_back(msg::HomeBuildingGridArea{.id = gridId,
                                              .gridAreaState = isOpen,
                                              .buildingType = type,
                                              .buildingLevel = type ? std::max(level - levelsLess, 1) : 0});
  }
  return plots;
}

std::vector<msg::Ref<msg::HomeLandGridDressInfo>> Dresses(std::initializer_list<int> placed) {
  std::vector<msg::Ref<msg::HomeLandGridDressInfo>> dresses;
  for (const auto* row : tableHomeLandDressGridDao) dresses.push_back(msg::HomeLandGridDressInfo{row->dressGridId});
  for (const int dressId : placed) {
    const auto* row = TableHomeLandBlo::GetDressInfo(dressId);
    const auto plot = row ? Find(dresses, &msg::HomeLandGridDressInfo::dressGridId, row->dressGridId) : nullptr;
    if (plot) plot->dressId = dressId;
  }
  return dresses;
}

// What happened before anybody looks.
std::vector<msg::Ref<msg::HomeLandLogInfo>> EarlierLog() {
  using enum msg::HomeLogType;
  const auto entry = [](int type, double hoursAgo, int id, int value) {
    const auto other = Other(type + 4);
    return msg::HomeLandLogInfo{.logType = type,
                                .serverId = ownServer,
                                .playerId = other.playerId,
                                .time = InHours(-hoursAgo),
                                .operationName = other.nickName,
                                .operationId = id,
                                .operationValue = value};
  };
  return {entry(DefendRob, 0.3, 1, 320),
          entry(ProduceComplete, 1, GemFactory, 4),
          entry(AttackRob, 2, 1, 640),
          entry(AttackRob, 9, 0, 0),
          entry(DefendRob, 20, 0, 0),
          entry(FriendHelpProduce, 28, 0, 0),
          entry(ProduceComplete, 30, RefineryFactory, 2),
          entry(FriendHireHero, 50, crew[1], 400)};
}
}

msg::SCEnterHomeLand StartingHome() {
  msg::SCEnterHomeLand own;
  own.gridAreas = Plots(0);
  own.prosperity = 860;
  own.warValue = 1200;
  own.leftWantTimes = 2;
  own.canFightTimes = 5;
  own.monthCardTime = InHours(24 * 20);
  own.taskInfo = NewcomersTask(1);
  own.gridDressInfos = Dresses({201, 401, 501});
  for (const int dressId : {201, 301, 302, 401, 501}) own.dressInfos.push_back(msg::HomeLandDressInfo{dressId});
  own.npcInfos = {msg::HomeLandNpcInfo{160401, 0}, msg::HomeLandNpcInfo{160402, InHours(3)}};
  const auto place = [&](int which, double energy, int gridId) {
    own.heroInfos.push_back(msg::HomeLandHeroInfo{crew[which], energy, gridId});
  };
  place(0, 82, 0);
  place(1, 64, 0);
  place(2, 71, 0);
  place(3, 35, 4);
  place(4, 58, 6);
  place(5, 12, 0);
  own.rentHeroInfos = {msg::HomeLandRentHeroInfo{.heroId = 114002,
                                                 .energy = 90,
                                                 .playerId = Other(2).playerId,
                                                 .expireTime = InHours(20),
                                                 .level = 42,
                                                 .star = 5,
                                                 .breach = 2}};
  return own;
}

// The home that everybody begins with has all that these tasks ask for.
msg::Ref<msg::HomeLandNewUserTaskInfo> NewcomersTask(int id) {
  const auto* row = TableHomeLandBlo::GetHomeNewUserTask(id);
  if (!row) return nullptr;
  constexpr int canGet = 1;
  return msg::HomeLandNewUserTaskInfo{.taskId = id,
                                      .taskState = canGet,
                                      .curProcess = std::max<int>(row->targetTwo, 1),
                                      .resources = CommonMethod::ParseItemBase(row->targetThree)};
}

Home::Home(GameServer& server) : own(StartingHome()), server(&server), livedUntil(Now()) {
  const auto& aboard = PlayerOf(server).heroes;
  std::erase_if(own.heroInfos, [&](const auto& hero) { return !Find(aboard, &msg::Hero::heroId, int{hero->heroId}); });
  if (!PlayerOf(server).isNewcomer) log = EarlierLog();
}

void Home::Note(msg::HomeLandLogInfo event) {
  constexpr size_t most = 40;
  event.time = Now();
  log.emplace(log.begin(), std::move(event));
  log.resize(std::min(log.size(), most));
}

int64_t Home::Cream() const { return PlayerOf(*server).Count(Money(msg::ItemBaseType::HOMELAND_CREAM, 0)); }

msg::HomeBuildingGridArea& Home::PlotOf(int gridId) {
  const auto plot = Find(own.gridAreas, &msg::HomeBuildingGridArea::id, gridId);
  if (!plot) throw Refusal{"There is no such plot."};
  return *plot;
}

msg::HomeLandHeroInfo& Home::HeroOf(int heroId) {
  if (const auto known = Find(own.heroInfos, &msg::HomeLandHeroInfo::heroId, heroId)) return *known;
  const auto& heroes = PlayerOf(*server).heroes;
  if (!Find(heroes, &msg::Hero::heroId, heroId)) throw Refusal{"This hero is not yours."};
  const double energy = TableHomeLandBlo::GetHeroMaxEnergyByHeroId(heroId);
  return *own.heroInfos.emplace_back(msg::HomeLandHeroInfo{.heroId = heroId, .energy = energy});
}

int Home::LevelOf(int buildingType) const {
  int level = 0;
  for (const auto& plot : own.gridAreas) {
    if (plot->buildingType == buildingType) level = std::max<int>(level, plot->buildingLevel);
  }
  return level;
}

msg::HomeLandBuildingProduceState& Home::ProductionOf(int gridId) {
  const auto known = Find(own.produceInfos, &msg::HomeLandBuildingProduceState::id, gridId);
  return known ? *known : *own.produceInfos.emplace_back(msg::HomeLandBuildingProduceState{.id = gridId});
}

void Home::Tell(const msg::HomeBuildingGridArea& plot) {
  server->Push(msg::SCPushHomeLandGridArea{
      .playerId = PlayerOf(*server).info.playerId, .gridAreas = {plot}, .prosperity = own.prosperity});
}
void Home::TellHeroes() { server->Push(msg::SCHomeLandUpdateHeroInfo{own.heroInfos, own.rentHeroInfos}); }

void Home::Begin(msg::HomeBuildingGridArea& plot, double seconds) {
  plot.unlockTime = Now() + static_cast<int64_t>(seconds * second);
  WorldOf(*server).Later(seconds + 0.05, [this] { FinishWhatIsDue(); });
}

void Home::FinishWhatIsDue() {
  for (const auto& plot : own.gridAreas) {
    if (plot->unlockTime <= 0) continue;
    if (plot->unlockTime > Now()) {  // also of those that were begun during an earlier visit
      const double left = static_cast<double>(plot->unlockTime - Now()) / second;
      WorldOf(*server).Later(left + 0.05, [this] { FinishWhatIsDue(); });
      continue;
    }
    plot->unlockTime = 0;
    if (plot->gridAreaState == 0) {
      plot->gridAreaState = 1;
    } else {
      const auto* row = TableHomeLandBlo::GetHomeBuildingByLevel(plot->buildingType, ++plot->buildingLevel);
      own.prosperity += FieldOr(row, &TableHomeBuildingLev::upgradeProsperity, 0);
    }
    Tell(*plot);
  }
}

void Home::PassTime() {
  const int64_t since = std::exchange(livedUntil, Now());
  std::erase_if(own.rentHeroInfos, [](const auto& hero) { return hero->expireTime <= Now(); });
  const double hours = static_cast<double>(std::max<int64_t>(livedUntil - since, 0)) / (hour * second);
  int64_t room = -Cream();
  for (const auto& plot : own.gridAreas) {
    churned += Churn(*plot, hours);
    room += TableHomeLandBlo::GetCreamBuidlingMaxStorage(plot->buildingLevel, plot->buildingType);
    if (plot->buildingType != Dorm) continue;
    for (const auto& hero : own.heroInfos) {
      const double most = TableHomeLandBlo::GetHeroMaxEnergyByHeroId(hero->heroId);
      if (hero->gridId == plot->id) hero->energy = std::clamp(hero->energy + hours * RegainedInAnHour(*plot), 0., most);
    }
  }
  churned = std::min(churned, static_cast<double>(std::max<int64_t>(room, 0)));
  const int whole = ToInt<int>(churned);
  churned -= whole;
  if (whole > 0) PlayerOf(*server).Give(Money(msg::ItemBaseType::HOMELAND_CREAM, whole));
}

void Home::LiveOn() {
  PassTime();
  TellHeroes();
  WorldOf(*server).Later(60, [this] { LiveOn(); });
}

template <class F>
void Home::EachWorker(int gridId, F visit) {
  for (const auto& worker : own.heroInfos) {
    const auto hero = Find(PlayerOf(*server).heroes, &msg::Hero::heroId, int{worker->heroId});
    if (hero && worker->gridId == gridId)
      visit(worker->energy, HomeSkillBuffs::Cream(hero->heroId, hero->level, hero->star));
  }
  for (const auto& rented : own.rentHeroInfos) {
    if (rented->gridId == gridId)
      visit(rented->energy, HomeSkillBuffs::Cream(rented->heroId, rented->level, rented->star));
  }
}

// Until all are tired, or the day's work is done.
double Home::Churn(const msg::HomeBuildingGridArea& house, double hours) {
  const double speed = CreamInAnHour(house);
  if (speed == 0) return 0;
  double most = 0;
  EachWorker(house.id, [&](const double& energy, double) { most = std::max(most, energy / energyForAnHour); });
  hours = std::min({hours, HoursLeft(house), most});
  EachWorker(house.id, [&](double& energy, double) { energy = std::max(energy - hours * energyForAnHour, 0.); });
  churnedToday[house.id] += hours;
  return speed * hours;
}

double Home::CreamInAnHour(const msg::HomeBuildingGridArea& house) {
  const bool isGrand = house.buildingType == AdvanceCreamHouse;
  if (!isGrand && house.buildingType != OriginalCreamHouse) return 0;
  double share = 0;  // nothing without anybody who is awake
  EachWorker(house.id, [&](double energy, double skill) {
    if (energy > 0) share = std::max(share, 1.) + skill;
  });
  if (HoursLeft(house) <= 0 || (isGrand && own.monthCardTime < Now())) return 0;
  return share * (60 + 30 * house.buildingLevel) * (isGrand ? 2 : 1);
}

double Home::HoursLeft(const msg::HomeBuildingGridArea& house) {
  const bool isGrand = house.buildingType == AdvanceCreamHouse;
  const double seconds =
      isGrand ? TableConfig::homelandAdvanceCreamFactoryAllTime : TableConfig::homelandOriginalCreamFactoryAllTime;
  return std::max(seconds / hour - churnedToday[house.id], 0.);
}

msg::SCHomeLandCreamHouseInfo Home::CreamHouse(int gridId) {
  PassTime();
  const auto& house = PlotOf(gridId);
  int64_t lyingHere = Cream();  // what the houses before it don't hold
  for (const auto& plot : own.gridAreas) {
    if (plot->id == gridId) break;
    lyingHere -= TableHomeLandBlo::GetCreamBuidlingMaxStorage(plot->buildingLevel, plot->buildingType);
  }
  const int limit = TableHomeLandBlo::GetCreamBuidlingMaxStorage(house.buildingLevel, house.buildingType);
  return {.id = gridId,
          .productSpeed = static_cast<int>(std::lround(CreamInAnHour(house))),
          .todayLeftTime = static_cast<int64_t>(HoursLeft(house) * hour),
          .storage = static_cast<int>(std::clamp<int64_t>(lyingHere, 0, limit)),
          .storageLimit = limit,
          .energyConsumeSpeed = static_cast<int>(energyForAnHour)};
}

int64_t Home::EndOfShift() {
  constexpr int64_t shift = 2 * hour * second;
  return (Now() / shift + 1) * shift;
}

msg::SCEnterHomeLand Home::Of(const msg::PlayerDisplayInformation& other) const {
  const int which = WhichOther(other.playerId);
  msg::SCEnterHomeLand home{.gridAreas = Plots(which % 2),
                            .prosperity = 400 + 60 * which,
                            .warValue = 900 + 50 * which,
                            .playerInfo = other,
                            .monthCardTime = EndOfShift() + 24 * hour * second,
                            .gridDressInfos = Dresses(which % 2 ? std::initializer_list{202, 302, 402, 502}
                                                                : std::initializer_list{101, 203, 301, 501})};
  home.produceInfos = {msg::HomeLandBuildingProduceState{.id = 10, .endTime = EndOfShift(), .formulaId = 701}};
  return home;
}
}
