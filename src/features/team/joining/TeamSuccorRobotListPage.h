#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/team/joining/HeroHeadEx.h"
#include "ui/pages/QXPage.h"

// The hired hands who would fill the team for a daily task.
class TeamSuccorRobotListPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void OnRequestTaskSuccorRobot(const std::vector<msg::Ref<msg::TeamMember>>& offered);
  void OnRemoveTaskSuccorRobot(const msg::Ref<msg::TeamMember>& answered);
  void ShowRobots();

  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Node> emptyTip{this, "emptyTip"};
  std::vector<msg::Ref<msg::TeamMember>> succorRobotMembers;
};
