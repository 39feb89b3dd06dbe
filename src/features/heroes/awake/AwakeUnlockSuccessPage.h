#pragma once
#include "features/heroes/awake/AwakePageParams.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// Celebrates an awakening, until a press or for some seconds. Only at its end is the server asked to make the hero
// anew.
class AwakeUnlockSuccessPage : public QXPage {
 public:
  using Parameter = AwakeUnlockSuccessPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ClosePage();
  Routine Celebrate();
  Routine Finish();

  Ui<Button> pageBtn{this, "pageBtn", &AwakeUnlockSuccessPage::ClosePage};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> text{this, "text"};
  Ui<Node> bgAndText{this, "bgAndText"}, effectParent{this, "effectParent"};
  int64_t heroGuid = 0;
  bool isEnding = false;
};
