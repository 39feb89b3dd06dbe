#pragma once
#include "base/Date.h"
#include "protocol/activity.h"
#include "ui/pages/SubContentBase.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// What one activity shows in the welfare hub (docs/welfare.md). Each time that it is shown it asks for its data, which
// come as a detail with its steps; after a claim they come again.
//   class SingleRecharge : public ActivitySubContent {
//     Cell<ActivityAwardCell> step{this, "step"};
//     void Refresh(const msg::ActivityDetail& detail) override {
//       step.Show(detail.awards, [](ActivityAwardCell& row, const auto& each) { row.InitData(*each, SinglePay); });
//     }
//   };
// An outline may name `startDateTime`, `endDateTime` and `time` (what is left), which fill themselves, and `bgImage`.
class ActivitySubContent : public SubContentBase {
 public:
  // For those whose data are no detail: what they hear there by `On(...)` ends as the tab closes.
  virtual void Register() {}
  virtual void UnRegister() {}                            // for what does not end by itself
  virtual void InitParm(int /*arg01*/, int /*arg02*/) {}  // once, with what the hub was opened with
  virtual void Request();                                 // asks for what belongs to the activity's type
  virtual void Refresh(const msg::ActivityDetail&) {}
  virtual void SetTime(int64_t startTime, int64_t endTime, int64_t rewardEndTime);  // before each showing

  void OnShowTab() override;
  void ReShowTab() override { TakeMask(); }
  void CloseTab() override;
  void OnPageClose() override { CloseTab(); }

  int64_t ActivityId() const { return activityId; }
  int WelfareType() const { return welfareType; }
  static std::string LeftInWords(TimeSpan left);

 protected:
  void SetBgImage(int type);  // another activity's, for instance
  static std::string_view GetActivityBgName(int activityId);
  bool IsUnderWay() const;  // between its two times

  int64_t activityId = 0;
  int welfareType = msg::ActivityType::Default;
  Handle<Node> tabMask;                       // of the hub; hidden as soon as the tab is there
  Date _startTime, _endTime, _rewardEndTime;  // on the player's own clock face

  Maybe<TextureKit> bgImage{this, "bgImage"};
  Maybe<Text> startDateTime{this, "startDateTime"}, endDateTime{this, "endDateTime"};
  Maybe<TimeLeftLabel> time{this, "time"};

 private:
  void TakeMask();
  void Show(const msg::Ref<msg::ActivityDetail>& detail);
};
