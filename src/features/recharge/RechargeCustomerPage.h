#pragma once
#include "ui/pages/QXPage.h"

// Leads those who pay a lot to a customer service of their own.
class RechargeCustomerPage : public QXPage {
 private:
  void OnClickGoto();
  Ui<Button> gotoBtn{this, "gotoBtn", &RechargeCustomerPage::OnClickGoto};
};
