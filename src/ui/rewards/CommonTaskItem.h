#pragma once
#include "engine/lists/InfinityScrollView.h"
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

// A task of an event, as its page hands it to a `TaskInfinityScrollView`.
struct CommonTaskItemData {
  int taskId = 0;  // 0: nothing to take
  int state = 0;   // one of `StepRewards`
  int progress = 0, target = 0;
  std::string desc{}, title{};
  ItemList rewards{};
  int jumpId = 0;         // where "Go" leads; 0: nowhere
  bool isClosed = false;  // and nobody gets there today
  int extraValue = 0;     // the page's own
  std::string_view picture{};
  std::string points{};  // what else it is good for
};

// A list that keeps what it shows.
template <class Record>
class DataInfinityScrollView : public NormalInfinityScrollView {
 public:
  const std::vector<Record>& Data() const { return data; }
  void SetUpWithData(std::vector<Record> records) {
    data = std::move(records);
    Setup(static_cast<int>(data.size()));
  }
  void SetMain(std::vector<Record> records) { SetUpWithData(std::move(records)); }

 private:
  std::vector<Record> data;
};

// One task: its progress, what it gives, and a button to take that or to go there. The page hears what is pressed:
//   On(CommonEvent::COMMON_TASK_GET_REWARD, &SummerPage::Claim);  // void Claim(int taskId)
//   On(CommonEvent::COMMON_TASK_JUMP, &SummerPage::GoTo);         // void GoTo(int jumpId)
class CommonTaskItem : public InfinityBaseItem {
 public:
  void Reload(InfinityScrollView& view, int index) override;
  void RefreshUI(const CommonTaskItemData& data);

 private:
  void OnClickReceive();
  void OnClickJump();

  Maybe<Text> titleText{this, "titleText"}, descText{this, "descText"}, progressText{this, "progressText"};
  Maybe<Text> points{this, "points"};
  Maybe<TextureKit> picture{this, "picture"};
  Maybe<Slider> progressSlider{this, "progressSlider"};
  Maybe<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Ui<RewardMarks> marks{this, "marks", &CommonTaskItem::OnClickReceive};
  Ui<Button> jumpObj{this, "jumpObj", &CommonTaskItem::OnClickJump};
  int taskId = 0, jumpId = 0;
};

//   Ui<TaskInfinityScrollView> tasks{this, "tasks"};      tasks = std::move(records);
// Outline: `tasks  _ @CommonTaskItem`
class TaskInfinityScrollView : public DataInfinityScrollView<CommonTaskItemData> {
 public:
  TaskInfinityScrollView() { RowsAre<CommonTaskItem>(); }
};
