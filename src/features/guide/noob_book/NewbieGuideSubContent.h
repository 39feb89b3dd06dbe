#pragma once
#include "protocol/guide.h"
#include "ui/pages/HearingTab.h"
#include "ui/rewards/CommonTaskItem.h"

// What the beginners' book shows for one group of tasks. What is pressed goes to the book.
class NewbieGuideSubContent : public HearingTab {
 public:
  void OnCreate() override;
  virtual void SetParam(const msg::SCNewbieGuide& told, int group);
  virtual void RefreshData() { ShowTasks(m_param.info); }

 protected:
  using Tasks = std::vector<msg::Ref<msg::NewbieGuideInfo>>;

  void Keep(const msg::SCNewbieGuide& told, int group);
  void ShowTasks(const Tasks& infos) { tasks->SetMain(ToItems(infos)); }

  msg::SCNewbieGuide m_param;
  int m_type = -1;                                     // a NewbieGuideGroup
  Maybe<Button> receiveButton{this, "receiveButton"};  // takes all that the group has to give

 private:
  std::vector<CommonTaskItemData> ToItems(const Tasks& infos) const;

  Ui<Text> endDays{this, "endDays"};
  Maybe<TaskInfinityScrollView> tasks{this, "tasks"};
};

// A sign-in for each of the first seven days.
class NGSevenDaily : public NewbieGuideSubContent {};

// Tasks in stages: those of the stage that the player is in, and what passing it brings.
class NGFeedbackAndGuide : public NewbieGuideSubContent {
 public:
  void SetParam(const msg::SCNewbieGuide& told, int group) override;
  void RefreshData() override;

 private:
  bool IsFinished() const;

  Ui<TextureKit> stageImage{this, "stageImage"};
  Ui<CommonIconCreateTools> iconScroll{this, "iconScroll"};
  Ui<Text> subName{this, "subName"}, stageName{this, "stageName"}, completeTask{this, "completeTask"};
  Ui<Node> stageObject{this, "stageObject"}, stageFinish{this, "stageFinish"};
};
