/*
 * Declares the entry's interface to the tab and the state that a press or a timer tick needs
 * later. ResetData comes first, then one SetData overload chosen by the argument's type; the empty
 * hint structs exist just for that choice. Type and TaskId then let the tab find, highlight or
 * scroll to the entry.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/tasks/TaskLogic.h"
#include "framework/time/PassiveTimer.h"
#include "protocol/Ref.h"

namespace msg {
struct DailyRecommendationInfo;
}

class ScrollView;

// Each asks an entry for one kind of hint.
struct ComingSoonHintInfo {};
struct DailyTaskPersonHintInfo {};
struct DailyTaskTeamHintInfo {};
struct UnionTaskGetTipInfo {};

// A task or a hint in a bar at the left edge. A press goes on with it.
class TownLeftBarTaskListItem : public Component {
 public:
  TownLeftBarTaskListItemType Type() const { return _itemType; }
  int TaskId() const { return _taskId; }  // -1: it shows none
  const TaskLocal* task() const;

  virtual void ResetData();
  virtual void SetData(const ComingSoonHintInfo&);
  virtual void SetData(const UnionTaskGetTipInfo&);
  virtual void SetData(const DailyTaskPersonHintInfo&);
  virtual void SetData(const DailyTaskTeamHintInfo&);
  virtual void SetData(const msg::Ref<msg::DailyRecommendationInfo>& info);
  virtual void SetData(const TaskLocal& shown);

  void SetHighlight(bool show) { mainTaskUIEffect.SetActive(show); }
  void SetGuideItemActive(bool show) { guideItem.SetActive(show); }
  void SetNewTaskNoticeActive(bool show);
  void OnTaskListItemClick();
  // Static, since it sizes the view around a whole list. A `most` below 1 counts as 1.
  static void FitView(ScrollView& view, std::span<const Handle<TownLeftBarTaskListItem>> shown, int most);

  void OnFrame() override;

 private:
  void SetTexts(TownLeftBarTaskListItemType type, const std::string& name, const std::string& description);
  // Writes the texts that change with time; needs _failTriggerTime to be set.
  void ShowTask(const TaskLocal& shown);
  void GoOnWithTask();
  static void GoToUnionTask();

  Ui<Text> taskNameLabel{this, "taskNameLabel"}, taskTargetDescLabel{this, "taskTargetDescLabel"};
  Ui<Text> remainingTimeLabel{this, "remainingTimeLabel"};
  Ui<Node> mainTaskIcon{this, "mainTaskIcon"}, sideTaskIcon{this, "sideTaskIcon"};
  Ui<Node> successMarker{this, "successMarker"}, failMarker{this, "failMarker"};
  Ui<Node> guideItem{this, "guideItem"}, mainTaskUIEffect{this, "mainTaskUIEffect"};
  Ui<Node> newTaskNoticeAnchor_Side{this, "newTaskNoticeAnchor_Side"};
  Needs<Button> press{this};
  void OnCreate() override;

  // Decides what a press does. SetTexts changes it together with the texts, so the two cannot
  // drift apart.
  TownLeftBarTaskListItemType _itemType{};
  int _taskId = -1;
  // Set only for a daily recommendation; ResetData empties it.
  msg::Ref<msg::DailyRecommendationInfo> _dailyRecommendationInfo;
  int64_t _failTriggerTime = 0;  // server time; 0: it cannot come too late
  PassiveTimer _passiveTimer{1};
  // Outlives ResetData, so a reused entry does not load the effect twice.
  bool _loadedNewTaskEffect = false;
};
extern template ClassInfo& ClassInfo::Of<TownLeftBarTaskListItem>();
