#pragma once
#include "features/tasks/pages/book/TaskListItemBase.h"
#include "ui/progress/ProgressBar.h"

// The task of the main story, with how far its chapter has come.
class UIMainTaskListItem : public TaskListItemBase {
 public:
  void SetData(const TaskLocal& task) override;
  void ShowComingSoon();  // the story goes on another time

 private:
  void ShowChapter();
  void ShowDescription();
  static std::optional<ItemList> RewardsOfRaid(const TaskLocal& task);

  Ui<Text> chapterDescLabel{this, "chapterDescLabel"}, chapterProgressLabel{this, "chapterProgressLabel"};
  Ui<ProgressBar> chapterProgressBar{this, "chapterProgressBar"};
  Ui<CommonIcon> chapterReward{this, "chapterReward"};
};
