#pragma once
#include "features/union/market/HistoryCell.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/KeptChoice.h"
#include "ui/texts/TimeLeftLabel.h"

enum class SaleType { Shop = 1, Fight };

// Something that the union sells to whichever member bids most, and the bids so far. It asks the server again when the
// present phase of the sale is over.
class AuctionHourseRight : public Component {
 public:
  void InitPart(const msg::Ref<msg::UnionShopSaleInfo>& sale, SaleType type);
  void RefreshPart(const msg::SCShopSale& reply);

 private:
  using Bids = std::vector<msg::Ref<msg::UnionAuctionInfo>>;

  void OnEnable() override;
  void OnFrame() override;
  void ShowItem(const msg::Ref<msg::AuctionItem>& item, const Bids& bids);
  void RefrshHistory(const Bids& bids);
  void UpdateMoneyInfo();
  void SetBid(int64_t bid);
  void BidFor(int) {}  // the union decides what is on sale

  void StartTime();
  void EndPhase();
  Routine AskAgain(float seconds);

  void OnClickAuctionBtn() { Run(Bid()); }
  Routine Bid();
  void OnAddClick() { SetBid(m_curPriceCount + 1); }
  void OnSubClick() { SetBid(m_curPriceCount - 1); }
  void OnClickPad();

  Ui<Node> contentRoot{this, "contentRoot"}, notHave{this, "notHave"}, stateTable{this, "stateTable"};
  Ui<Text> stateText{this, "stateText"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> titleName{this, "titleName"}, context{this, "context"};
  Ui<Text> startPrice{this, "startPrice"}, curPrice{this, "curPrice"}, autionPersion{this, "autionPersion"};
  Ui<Text> minRange{this, "minRange"}, myPrice{this, "myPrice"}, haveMoney{this, "haveMoney"};
  Ui<Text> timeLable{this, "timeLable"};
  Ui<TimeLeftLabel> leftTime{this, "leftTime"};
  Ui<GroupSpriteKit> coinKit{this, "coinKit"};
  Ui<Button> addBtn{this, "addBtn", &AuctionHourseRight::OnAddClick};
  Ui<Button> subBtn{this, "subBtn", &AuctionHourseRight::OnSubClick};
  Ui<Button> padBtn{this, "padBtn", &AuctionHourseRight::OnClickPad};
  Ui<Button> auctionBtn{this, "auctionBtn", &AuctionHourseRight::OnClickAuctionBtn};
  Cell<HistoryCell> history{this, "history"};

  msg::Ref<msg::UnionShopSaleInfo> info;
  msg::Ref<msg::UnionAuctionInfo> infos;  // the highest bid, if there is one
  SaleType saleType = SaleType::Shop;
  int64_t rangeCount = 0, startPrices = 0, m_MaxPriceCount = 0, haveMoneyNum = -1;
  KeptChoice<int> itemId{this, &AuctionHourseRight::BidFor};  // the bid doesn't come back for another thing
  KeptCount<int64_t> m_curPriceCount{this, &AuctionHourseRight::SetBid};
  Running asking;
};
extern template ClassInfo& ClassInfo::Of<AuctionHourseRight>();
