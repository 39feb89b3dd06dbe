#pragma once
#include "engine/text/Text.h"
#include "protocol/carnival.h"

// One day of a carnival. It is locked until it has tasks.
class TabBtnItem : public Component {
 public:
  using Tasks = std::vector<msg::Ref<msg::CarnivalTask>>;
  enum State { Unselected, Selected, Locked };

  void Init(int day, std::string_view dayStr);
  void SetState(int state);
  void SetData(Tasks carnivalTasks);
  void UpdateTasksData(Tasks tasks) { curCarnivalTasks = std::move(tasks); }
  void RefershRedPoint(bool isShow);
  void TabBtnItemBtnClick();  // raises ACTIVITY_SERVECARNIVAL_TABITEM with its tasks and its day

  void OnClick(PointerEvent&) override { TabBtnItemBtnClick(); }
  static void Blank(Node& node);

  int curId = 0;
  std::optional<Tasks> curCarnivalTasks;
  Maybe<Node> unSelect{this, "unSelect"}, select{this, "select"}, lockSelect{this, "lockSelect"};

 private:
  Maybe<Text> unSelectLable{this, "unSelectLable"}, selectLable{this, "selectLable"};
  Maybe<Text> lockSelectLable{this, "lockSelectLable"};
  Maybe<Node> tabRedPoint{this, "tabRedPoint"};
};
extern template ClassInfo& ClassInfo::Of<TabBtnItem>();
