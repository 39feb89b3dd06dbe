#pragma once
#include "ui/pages/QXPage.h"

// What a chat group of one's own costs, and then how it is called.
class MessageBox_CreateChatGroup : public QXPage {
 public:
  static void CreateGroup();  // unless the player has too many groups already

  void DoOpen() override;

 private:
  void OnOKBtnClick();
  void OnBuyBtnClick();

  Ui<Text> CostText{this, "CostText"}, OwnText{this, "OwnText"};
  Ui<Button> BuyBtn{this, "BuyBtn", &MessageBox_CreateChatGroup::OnBuyBtnClick};
  Ui<Button> CancelBtn{this, "CancelBtn", &MessageBox_CreateChatGroup::Close};
  Ui<Button> OKBtn{this, "OKBtn", &MessageBox_CreateChatGroup::OnOKBtnClick};
};
