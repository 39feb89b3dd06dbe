#pragma once
#include "local_servers/PlayerFile.h"
#include "local_servers/SampleThings.h"
#include "protocol/activity.h"

class GameServer;

namespace sample {
// One step of an activity, ready to be claimed once `done` has reached `target`.
msg::ActivityAward Step(int64_t id, int target, int done, std::string description, int which = 0);

// What is on in the welfare hub. Features enter their own; steps are claimed and paid out by themselves:
//   server.Shared<Activities>().Open(msg::ActivityType::SinglePay, {Step(1, 100, 100, "Pay 100 at once")});
struct Activities {
  explicit Activities(GameServer& server);
  void Open(int type, std::vector<msg::Ref<msg::ActivityAward>> steps = {}, int family = msg::SortType::WELFARE_CENTER);
  void Reach(int type, int done);  // its steps get on
  int Today() const;               // of their seven days

  std::map<int, std::vector<msg::Ref<msg::ActivityConfigInfo>>> families;  // by SortType
  std::map<int, msg::Ref<msg::ActivityDetail>> details;                    // by ActivityType
  std::map<int, std::function<void()>> toldToo;                            // what comes before the detail of one
  int64_t end = InHours(7 * 24);
  int began;

  static constexpr Span span = ForHours(7 * 24);
  auto Saved() { return std::tie(details, end, began); }
};
}
