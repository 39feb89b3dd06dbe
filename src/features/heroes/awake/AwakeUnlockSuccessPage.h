#pragma once
#include "features/heroes/awake/AwakePageParams.h"
#include "ui/pages/QXPage.h"

// Celebrates an awakening. Only at its end is the server asked to make the hero anew.
class AwakeUnlockSuccessPage : public QXPage {
 public:
  using Parameter = AwakeUnlockSuccessPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine Celebrate();
  Routine Finish();

  Ui<Text> text{this, "text"};
  Ui<Node> bgAndText{this, "bgAndText"}, effectParent{this, "effectParent"};
  int64_t heroGuid = 0;
};
