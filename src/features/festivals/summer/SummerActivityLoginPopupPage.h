#pragma once
#include "engine/text/RichText.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// Greets the player once a day while the summer event lasts.
class SummerActivityLoginPopupPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnClickGo();

  Ui<RichText> showIconText{this, "showIconText"};
  Ui<CommonIconCreateTools> itemIconList{this, "itemIconList"};
  Ui<Button> goBtn{this, "goBtn", &SummerActivityLoginPopupPage::OnClickGo};
};
