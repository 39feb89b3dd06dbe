#pragma once
#include "engine/templates/Ui.h"
#include "ui/rewards/RewardState.h"

// How it stands with a reward: that it still waits, the button that takes it, or that it was taken. Nothing if missed.
//   Ui<RewardMarks> marks{this, "marks", &TaskRow::Claim};      marks = StepRewards(task.state);
// Its name is all that an outline has to say; lines below it are other looks.
class RewardMarks : public Component {
 public:
  void SetMain(RewardState state);
  Event<> onTake{this, "onTake"};
  Event<>& MainEvent() { return onTake; }

  void OnCreate() override;

 private:
  Maybe<Node> lockObj{this, "lockObj"}, canReceiveObj{this, "canReceiveObj"}, receivedObj{this, "receivedObj"};
};
extern template ClassInfo& ClassInfo::Of<RewardMarks>();
