#pragma once
#include "features/festivals/blessing/pages/SpringFestivalBlessingTaskItem.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCBlessGetTaskReward;
}

// The tasks of the blessing festival: what can be taken first, what was taken last.
class SpringFestivalBlessingTaskPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void SCRefresh();
  void SCBlessGetTaskReward(const msg::SCBlessGetTaskReward& reward);
  void OnClickCloseButton();

  Cell<SpringFestivalBlessingTaskItem> firstItem{this, "firstItem"};
  Ui<Button> closeBtn{this, "closeBtn", &SpringFestivalBlessingTaskPage::OnClickCloseButton};
};
