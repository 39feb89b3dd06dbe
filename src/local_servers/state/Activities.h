#pragma once
#include <functional>

#include "local_servers/memory/PlayerFile.h"
#include "local_servers/state/Things.h"
#include "protocol/activity.h"

class GameServer;

namespace sample {
// One step of an activity, ready to be claimed once `done` has reached `target`.
msg::ActivityAward Step(int64_t id, int target, int done, std::string description, int which = 0);

// What is on in the welfare hub this week. Features enter their own, and tell each time how far the player is; steps
// are claimed and paid out by themselves:
//   server.Shared<Activities>().Open(msg::ActivityType::DiamondCost, [&] { return Steps{Step(1, 100, Spent(), "...")};
//   });
using Steps = std::vector<msg::Ref<msg::ActivityAward>>;
class Activities {
 public:
  static constexpr int days = 7;
  static constexpr Span span = ForDays(days);
  explicit Activities(GameServer& server);

  void Open(int type, std::function<Steps()> tell = {}, int family = msg::SortType::WELFARE_CENTER);
  void Reach(int type, int done);  // for what is reached once, like the largest payment
  Things Claim(int type, int64_t stepId);

  msg::ActivityDetail& DetailOf(int type);
  int Waiting(int type);  // steps to be claimed
  std::vector<msg::Ref<msg::ActivityConfigInfo>> Of(int family) const;

  int Today() const;     // 1 on the first
  int FirstDay() const;  // as `Deeds` count them
  int64_t Began() const;
  int64_t End() const;

  std::map<int, std::string> params;  // what some tell besides their steps

  auto Saved() { return std::tie(details); }

 private:
  struct Offer {
    int family;
    std::function<Steps()> tell;
  };
  GameServer* server;
  int daysBefore;                                          // that the sample player has seen already
  std::map<int, Offer> offers;                             // by ActivityType
  std::map<int, msg::Ref<msg::ActivityDetail>> details{};  // as they were told last, with what was claimed
};
}
