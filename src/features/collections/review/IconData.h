#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/collections/review/ReviewUnit.h"
#include "ui/pictures/GroupSpriteKit.h"

// A goal of a hero or a ship, in the row of its kind.
class IconData : public Component {
 public:
  void Set(const ReviewGoal& goal, bool isFirst);
  void RefreshSelectState(const TableIntimacyIcon* chosen) { select->SetActive(chosen == goal.icon); }
  void SetEffect();  // it has just been claimed
  const TableIntimacyUnit& Unit() const { return *goal.unit; }
  Callback<void(const TableIntimacyIcon*)> choose;

 private:
  void Choose() { choose(goal.icon); }

  Ui<Button> card{this, "card", &IconData::Choose};
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> numText{this, "numText"};
  Ui<Node> active{this, "active"}, select{this, "select"}, red{this, "red"}, unlockEff{this, "unlockEff"};
  Ui<Node> connector{this, "connector"};  // to the goal before it
  ReviewGoal goal{};
  bool isFirst = false;
};

// All goals of one kind.
class ReviewGoalRow : public Component {
 public:
  void Show(int kind, const std::vector<ReviewGoal>& goals);
  std::span<const Handle<IconData>> Icons() const { return icons.Shown(); }

 private:
  Ui<Text> kindName{this, "kindName"};
  Cell<IconData> icons{this, "icons"};
};
