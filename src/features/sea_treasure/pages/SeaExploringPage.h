#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// The mission that is under way, and what it has brought home once it is over.
class SeaExploringPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  void OnFrame() override;

 private:
  void OnClickConfirm();

  Ui<Text> remainTime{this, "remainTime"};
  Ui<Node> areBack{this, "areBack"}, mayBring{this, "mayBring"};
  Cell<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Button> confirmBtn{this, "confirmBtn", &SeaExploringPage::OnClickConfirm};
};
