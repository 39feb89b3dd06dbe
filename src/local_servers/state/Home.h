#pragma once
#include "local_servers/SampleReplies.h"
#include "protocol/home_land.h"

namespace sample {
msg::SCEnterHomeLand StartingHome();                           // what the player begins with
msg::Ref<msg::HomeLandNewUserTaskInfo> NewcomersTask(int id);  // done already; none after the last

// Where the player has lent friends a hand today, by friend and plot.
struct HelpAtHomes {
  static constexpr Span span = ForToday;
  std::set<std::pair<int64_t, int>> given;
};

// The home land of the sample player, as the server keeps it: whatever a client is told that enters it. Several files
// answer for it. Whoever changes a plot by hand calls `Tell`.
//   auto& home = server.Shared<Home>();
struct Home {
  explicit Home(GameServer& server);

  auto Saved() { return std::tie(own, livedUntil, churnedToday, churned, log); }
  msg::SCEnterHomeLand own;                         // its plots, heroes, production, decorations, prosperity ...
  int64_t Cream() const;                            // what the player has of it
  std::vector<msg::Ref<msg::HomeLandLogInfo>> log;  // the latest first
  void Note(msg::HomeLandLogInfo event);            // it has just happened

  // Cream is churned where somebody works, who tires, and those who sleep regain their strength: also while nobody
  // looks.
  void PassTime();
  void LiveOn();  // and the client is told every minute, as long as it is there
  void BeginTheDay() { churnedToday.clear(); }
  msg::SCHomeLandCreamHouseInfo CreamHouse(int gridId);
  static int RegainedInAnHour(const msg::HomeBuildingGridArea& dormitory) { return 4 + dormitory.buildingLevel; }

  // The request is refused where there is none.
  msg::HomeBuildingGridArea& PlotOf(int gridId);
  msg::HomeLandHeroInfo& HeroOf(int heroId);
  int LevelOf(int buildingType) const;                          // of the highest; 0: none
  msg::HomeLandBuildingProduceState& ProductionOf(int gridId);  // made where there is none

  void Tell(const msg::HomeBuildingGridArea& plot);             // the client is to know it
  void TellHeroes();                                            // likewise, all of them
  void Begin(msg::HomeBuildingGridArea& plot, double seconds);  // an opening, a building or the next level
  void FinishWhatIsDue();

  msg::SCEnterHomeLand Of(const msg::PlayerDisplayInformation& other) const;  // another player's
  static int64_t EndOfShift();                                                // there, as for everybody

 private:
  template <class F>
  void EachWorker(int gridId, F visit);  // gets their energy, and what their skills add to the cream
  double Churn(const msg::HomeBuildingGridArea& house, double hours);
  double CreamInAnHour(const msg::HomeBuildingGridArea& house);
  double HoursLeft(const msg::HomeBuildingGridArea& house);

  GameServer* server;
  int64_t livedUntil;
  std::map<int, double> churnedToday{};  // the hours, by plot
  double churned = 0;                    // what is not yet enough to be counted
};
}
