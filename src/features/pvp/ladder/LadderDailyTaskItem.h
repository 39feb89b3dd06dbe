/*
 * Shows one daily task as a row whose reward button depends on a three-valued state. SetItem takes
 * the task's data together with the choice and delay of an entrance animation, RefreshItem the
 * same data without them. Another mode can replace the texts, the reward and the test for a
 * waiting reward through the virtual methods, but reads the private state only through IsDone.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

// The numbers begin at 1, so canReceive is 2 and received is 3, and a zero names no state.
enum class LadderDailyTaskState { notFinished = 1, canReceive, received };

// A daily task of the ladder. Other modes with such tasks say where their words and rewards stand.
class LadderDailyTaskItem : public Component {
 public:
  void SetItem(int state, int taskId, int64_t taskProgress, bool isNeedAnimation, float delay);
  void RefreshItem(int state, int taskId, int64_t taskProgress);  // the same task
  int TaskId() const { return taskId; }
  virtual bool CanReceive() const { return IsDone(); }

 protected:
  // False again once the state is received.
  bool IsDone() const { return state == LadderDailyTaskState::canReceive; }  // its reward waits
  virtual void UpdateTaskDesc(int taskId);
  virtual void UpdateTaskReward(int taskId);
  virtual void UpdateUITaskProgress(int taskId, int64_t taskProgress);
  virtual void UpdateUIBtnState();
  virtual void OnClickReceiveBtn();

  Ui<Text> taskName{this, "taskName"}, taskDescription{this, "taskDescription"}, taskProgress{this, "taskProgress"};
  Ui<CommonIcon> rewardIcon{this, "rewardIcon"};
  Ui<TextureKit> textureKit{this, "textureKit"};
  Ui<Button> receiveBtn{this, "receiveBtn", &LadderDailyTaskItem::OnClickReceiveBtn};

 private:
  void DoUITween(float delayTime);

  Ui<Node> cantReceive{this, "cantReceive"}, received{this, "received"};
  Ui<UGUITweenPosition> tweenPosition{this, "tweenPosition"};
  int taskId = 0;
  LadderDailyTaskState state = LadderDailyTaskState::notFinished;
};
