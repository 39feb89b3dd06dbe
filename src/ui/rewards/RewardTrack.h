#pragma once
#include "engine/lists/InfiniteList.h"
#include "ui/rewards/TrackLevelCell.h"

// A strip of levels with what each gives, as passes have it. It opens at the first that matters, and shows the next
// important one beside it until that comes into view.
//   Ui<RewardTrack> track{this, "track", &PassPage::Claim};      // void Claim(int level, int lane), or the level alone
//   track->Show(levels, currentLevel);                           // outline: track @RewardTrack
class RewardTrack : public Component {
 public:
  static constexpr bool Sleeps = true;  // after a talk it stands where the player has left it

  void Show(std::vector<TrackLevel> shown, int currentLevel);
  bool CanClaim() const;
  Event<int, int> onReceive{this, "onReceive"};
  Event<int, int>& MainEvent() { return onReceive; }

  void OnCreate() override;
  void OnDisable() override { isPlaced = false; }

 private:
  void Fill(TrackLevelCell& cell, const TrackLevel& level);
  void ShowNextImportant();
  int FirstOfInterest(int currentLevel) const;

  Ui<InfiniteList> scroll{this, "scroll"};
  Cell<TrackLevelCell> nextKeyReward{this, "nextKeyReward"};
  std::vector<TrackLevel> levels;
  int keyRewardIndex = -1;  // of the level beside the strip
  bool isPlaced = false;
};
