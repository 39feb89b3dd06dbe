#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

// What a level gives in one of its lanes: to everybody, or to those who have paid for that.
struct TrackLane {
  ItemList items = {};
  RewardState state = RewardState::Locked;
  bool isShut = false;  // until something is bought; a press on what is ready leads there

  bool IsReady() const { return state == RewardState::Ready && !items.empty(); }
};

struct TrackLevel {
  int level = 0;
  std::string title = {};
  std::vector<TrackLane> lanes = {};
  bool isImportant = false;  // worth a look before it is in view
  float reached = 0;         // how much of the way from the level before is done

  int ReadyLane() const;  // the first with something to take, if it were open; -1: none
  bool CanClaim() const;  // something, without buying first
};

class TrackLaneView : public Component {
 public:
  void Show(const TrackLane& lane);

 private:
  Ui<CommonIconCreateTools> icons{this, "icons"};
  Ui<RewardMarks> marks{this, "marks"};
};

// One level of a `RewardTrack`.
class TrackLevelCell : public Component {
 public:
  void Show(const TrackLevel& shown);
  Callback<void(int level, int lane)> onReceive;

 private:
  void OnClickReceive() { onReceive(level, lane); }

  Ui<Text> levelText{this, "levelText"};
  Ui<Button> receiveBtn{this, "receiveBtn", &TrackLevelCell::OnClickReceive};
  Ui<Button> unlockBtn{this, "unlockBtn", &TrackLevelCell::OnClickReceive};
  UiList<TrackLaneView> lanes{this, "lanes", 3};
  Maybe<Slider> way{this, "way"};
  int level = 0, lane = 0;
};
