#pragma once
#include "base/Date.h"
#include "data/LoginDataOf.h"

namespace msg {
struct SCRequestNauticaladventure;
}

// As the server told it; times are on the player's own clock face.
struct RoadToStrongState {
  bool isActivityOpen = false, _isPlotOpen = false, _isDominateOpen = false;
  Date plotEndTime, dominateEndTime;
  int _curAdventChapt = 0;
};

// A timed activity of two halves: an adventure ("plot") and a sea challenge for teams ("dominate"). Each closes by
// itself when its time is over.
class RoadToStrongData : public LoginDataOf<RoadToStrongState> {
 public:
  void Listen() override;
  void SetData(const msg::SCRequestNauticaladventure& state);

  bool isDuringRoad2StrongActivity() const { return isActivityOpen && Lasts(activityEndTime()); }
  bool isPlotOpen() const { return _isPlotOpen && Lasts(plotEndTime); }
  bool isDominateOpen() const { return _isDominateOpen && Lasts(dominateEndTime); }
  Date activityEndTime() const { return std::max(plotEndTime, dominateEndTime); }

  int curAdventChapt() const { return std::max(_curAdventChapt, 1); }
  void SetCurAdventChapt(int chapter) { _curAdventChapt = chapter; }

 private:
  static bool Lasts(Date end);
};
