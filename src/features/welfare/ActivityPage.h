#pragma once
#include "protocol/activity.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"

// An activity on a page of its own, with somebody who presents it and the time that is left. What was received is
// shown.
class ActivityPage : public QXPage {
 public:
  void DoOpen() override;

 protected:
  explicit ActivityPage(int activityType) : activityType(activityType) {}
  virtual void OnGetActivityDetail(const msg::ActivityDetail& detail) = 0;  // as it opens, and after each claim

 private:
  void GetActivityInfo(const msg::SCGetAllActivityInfo& reply);
  void Show(const msg::Ref<msg::ActivityDetail>& detail);

  Ui<TimeLeftLabel> time{this, "time"};
  Ui<UIModelKit> modelKit{this, "modelKit"};
  int activityType;
};
