#pragma once
#include "engine/widgets/Choices.h"
#include "features/partners/PartnerBottom.h"
#include "features/partners/PartnerInfoPage.h"
#include "features/partners/tasks/PartnerTask.h"
#include "ui/pages/QXPage.h"

// The player's partners: who they are, what they do together, and how well they know each other.
class PartnerPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  enum Tab { info, task };
  void OnClickTab(int tabId);
  void RefreshPage();
  void OnClickExplainPage();

  Choices<Toggle> tabArray{this, "tabArray", 2, &PartnerPage::OnClickTab};
  Ui<Button> explainBtn{this, "explainBtn", &PartnerPage::OnClickExplainPage};
  Ui<PartnerInfoPage> infoPage{this, "infoPage"};
  Ui<PartnerTask> partnerTask{this, "partnerTask"};
  Ui<PartnerBottom> bottom{this, "bottom"};
  int btnId = info;
};
