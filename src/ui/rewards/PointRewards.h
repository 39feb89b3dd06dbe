#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/rewards/RewardMarks.h"

struct PointReward {
  int id = 0, need = 0;  // points
  RewardState state = RewardState::Locked;
  ItemList items = {};
  msg::ItemBase icon = {};  // in place of a chest
  void Look() const;        // shows the player what waits there
};

class PointRewardBox : public Component {
 public:
  void Show(const PointReward& reward);
  Callback<void()> onPress;

 private:
  void Press() { onPress(); }

  Ui<Button> box{this, "box", &PointRewardBox::Press};
  Ui<RewardMarks> marks{this, "marks"};
  Ui<Text> need{this, "need"};
  Maybe<CommonIcon> icon{this, "icon"};
};

// A bar that fills with points, and a chest at each goal. A press takes what is ready, else shows what waits there.
//   Ui<PointRewards> chests{this, "chests", &PassPage::Open};      // void Open(int id)
//   chests->Show(points, rewards);                                 // outline: chests @PointRewards
class PointRewards : public Component {
 public:
  void Show(int points, const std::vector<PointReward>& rewards);
  void RunTo(int from, int points);  // over a moment
  Event<int> onTake{this, "onTake"};
  Event<int>& MainEvent() { return onTake; }

 private:
  Routine Fill(int from, int points);
  void ShowPoints(float points);
  float PlaceOf(float points) const;  // along the bar, 0 to 1
  void Press(const PointReward& reward);

  Ui<Slider> slider{this, "slider"};
  Ui<Text> curPoints{this, "curPoints"};
  Cell<PointRewardBox> itemPrefab{this, "itemPrefab"};
  Setting<bool> evenly{this, "evenly"};  // each goal takes the same share of the bar
  std::vector<int> goals;
  Running filling;
};
