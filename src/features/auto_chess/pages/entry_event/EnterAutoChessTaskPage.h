#pragma once
#include "protocol/auto_chess.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/CommonTaskItem.h"

// How the event's tasks and its own reward stand.
inline constexpr RewardCodes EnterAutoChessRewards{.ready = 2, .taken = 3};

// What the event around auto-chess asks for, and the reward for all of it.
class EnterAutoChessTaskPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void Show(const msg::SCOpenEnterAutoChess& list);
  void ShowTasks();
  void ShowSlider(int state, int current);
  void OnClickTask(int taskId) { Ask(msg::CSGetEnterAutoChessTaskReward{.taskId = taskId}); }
  void OnTaskClaimed(const msg::SCGetEnterAutoChessTaskReward& claimed);
  void OnClickGetReward() { Ask(msg::CSGetEnterAutoChessSliderReward{}); }
  void OnSliderClaimed(const msg::SCGetEnterAutoChessSliderReward& claimed);

  Ui<TaskInfinityScrollView> tasks{this, "tasks"};
  Ui<Slider> slider{this, "slider"};
  Ui<Text> sliderText{this, "sliderText"};
  Ui<RewardMarks> sliderMarks{this, "sliderMarks", &EnterAutoChessTaskPage::OnClickGetReward};
  std::vector<msg::Ref<msg::AutoChessTask>> list;
  int sliderCurrent = 0;
};
