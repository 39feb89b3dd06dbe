#pragma once
#include "features/welfare/WelfareHub.h"

// The welfare hub on a page of its own.
class ActivityWelfarePage : public QXPage {
 public:
  using Parameter = ActivityWelfareParam;
  static Parameter Sample() { return {.welfareType = msg::SortType::WELFARE_CENTER}; }

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Ui<WelfareHub> hub{this, "hub"};
};
