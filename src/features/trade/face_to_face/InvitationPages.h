#pragma once
#include "engine/text/Text.h"
#include "protocol/face_to_face_trade.h"
#include "ui/pages/QXPage.h"

struct F2FTradeParam {
  int64_t targetID = 0;
};

// Whether the player would buy from the other or sell to them.
class FaceToFaceTradePurposePage : public QXPage {
 public:
  using Parameter = F2FTradeParam;

 private:
  void OnBuyBtn() { Invite(msg::DealingType::Buy); }
  void OnSellBtn() { Invite(msg::DealingType::Sell); }
  void Invite(msg::DealingType type);

  Ui<Button> BuyBtn{this, "BuyBtn", &FaceToFaceTradePurposePage::OnBuyBtn};
  Ui<Button> SellBtn{this, "SellBtn", &FaceToFaceTradePurposePage::OnSellBtn};
};

// Another player would trade. Its parameter is their name.
class FaceToFaceTradeInvitedPage : public QXPage {
 public:
  static std::string Sample() { return "Bellamy"; }
  void DoOpen() override;
  void DoReopen() override { ShowWho(); }  // the next one asks already, and is the one to be answered

 private:
  void ShowWho();
  void OnAcceptBtn();
  void OnRefuseBtn();

  Ui<Text> Title{this, "Title"}, Content{this, "Content"};
  Ui<Button> AcceptBtn{this, "AcceptBtn", &FaceToFaceTradeInvitedPage::OnAcceptBtn};
  Ui<Button> RefuseBtn{this, "RefuseBtn", &FaceToFaceTradeInvitedPage::OnRefuseBtn};
};
