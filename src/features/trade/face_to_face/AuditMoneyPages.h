#pragma once
#include "engine/text/Text.h"
#include "protocol/face_to_face_trade.h"
#include "ui/pages/QXPage.h"

enum class MarketType { Invalid, TradeMarket, PlayerShop };

struct AuditMoneyPageParam {
  MarketType marketType = MarketType::TradeMarket;
};

// Money from sales to other players: what is still being audited, and what can be taken.
class AuditMoneyPage : public QXPage {
 public:
  using Parameter = AuditMoneyPageParam;
  void DoOpen() override;

 private:
  void AskForList();
  void DoRefresh() override;
  void OnGetBtn() { Run(Collect()); }
  void OnDetailBtn();
  Routine Collect();

  Ui<Text> AuditingMoney{this, "AuditingMoney"}, AuditedMoney{this, "AuditedMoney"}, HaveMoney{this, "HaveMoney"};
  Ui<Button> DetailBtn{this, "DetailBtn", &AuditMoneyPage::OnDetailBtn};
  Ui<Button> GetBtn{this, "GetBtn", &AuditMoneyPage::OnGetBtn};
  MarketType curType = MarketType::TradeMarket;
};

class AuditMoneyDetailItem : public Component {
 public:
  void Init(const msg::FaceToFaceDealing& data);

 private:
  Ui<Text> Price{this, "Price"}, StartTime{this, "StartTime"}, EndTime{this, "EndTime"};
};

// Each sale whose money is audited. The list has been asked for before.
class AuditMoneyDetailPage : public QXPage {
 public:
  using Parameter = AuditMoneyPageParam;
  static void Sample();
  void DoOpen() override;

 private:
  void ShowList();

  Cell<AuditMoneyDetailItem> item{this, "item"};
  Ui<Text> noMoney{this, "noMoney"}, textInfo1{this, "textInfo1"}, textInfo2{this, "textInfo2"};
};
