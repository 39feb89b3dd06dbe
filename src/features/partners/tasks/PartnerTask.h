#pragma once
#include "engine/lists/ScrollView.h"
#include "features/partners/tasks/PartnerTaskItem.h"

// From which level on the partners find better things.
class PartnerRankRow : public Component {
 public:
  Ui<Text> rank{this, "rank"}, level{this, "level"};
};

// The tab with the tasks of the partners: a row of cards, and two windows that explain them. It asks for the tasks
// whenever it is shown.
class PartnerTask : public Component {
 public:
  void OnEnable() override;
  void ShowNoTask(bool isShown) { noTask.SetActive(isShown); }  // the player has no partners

 private:
  void SCTaskOpen();
  Routine BeginEffect();
  void RefreshList();
  void RefreshTaskDetail();
  void OpenDetail(int taskId);
  void OnScrollRectChange(Vec2 position);
  void OnClickRankQuestion();

  Ui<Text> level{this, "level"};
  Ui<Button> rankQuestion{this, "rankQuestion", &PartnerTask::OnClickRankQuestion};
  Ui<ScrollView> scroll{this, "scroll", &PartnerTask::OnScrollRectChange};
  Ui<Node> taskContent{this, "taskContent"}, effectContent{this, "effectContent"}, noTask{this, "noTask"};
  Ui<Node> leftRow{this, "leftRow"}, rightRow{this, "rightRow"};  // there is more on that side
  Cell<PartnerTaskItem> taskDemo{this, "taskDemo"};
  Ui<PartnerTaskDetail> taskDetail{this, "taskDetail"};
  Ui<Node> rankQuestionPage{this, "rankQuestionPage"};
  Cell<PartnerRankRow> rankRow{this, "rankRow"};
  std::vector<Handle<PartnerTaskItem>> effectList;  // the cards that fly in
};
