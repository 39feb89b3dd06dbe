#pragma once
#include "features/mini_games/lucky_cards/LuckyCardDetail.h"
#include "features/mini_games/lucky_cards/LuckyCardItem.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"

// A board of cards to find pairs on. Each turn takes a lucky card; the server deals, and tells after every second one
// whether the two belong together.
class LuckyCardPage : public QXPage {
 public:
  static constexpr auto Intended = "looks:LUCKY_CARD talk:back";  // it says that the cards are there; pairs are luck
  void DoOpen() override;
  void DoReopen() override { Ask(msg::CSGetLuckyCardInfo{}); }
  void DoClose(bool immediately) override;

 private:
  using Cards = std::vector<LuckyCardItem::Info>;
  void GetLuckyCardInfo(const msg::SCGetLuckyCardInfo& reply);
  void TurnLuckyCardCallBack(const msg::SCTurnLuckyCard& reply);
  void OnRedealt(const msg::SCRefreshLuckyCard& reply);
  void NotifyClosePage(bool isOpen);

  void SetLuckCards(const Cards& cards);
  void OnTurnLuckyCard(int index);
  Routine Turn(int index);
  Routine ShowGetRewards(ItemList rewards);
  Routine PlayBack();

  void OnClickRefreshBtn();
  Routine AskForRefresh();
  Routine Refresh(Cards cards);
  void OnShuffleLuckyCards();
  Routine PlayhuffleLuckyAni();
  Routine Shuffle(int rounds);

  void LuckyCardRewards() { OpenPage("LuckLookRewardPage"); }
  void OnClickExplainBtn();

  Ui<LuckyCardDetail> detailPanel{this, "detailPanel"};
  UiList<LuckyCardItem> listCardItems{this, "listCardItems", 12};
  Ui<Button> rewardsBtn{this, "rewardsBtn", &LuckyCardPage::LuckyCardRewards};
  Ui<Button> shuffleBtn{this, "shuffleBtn", &LuckyCardPage::OnShuffleLuckyCards};
  Ui<Button> refreshBtn{this, "refreshBtn", &LuckyCardPage::OnClickRefreshBtn};
  Ui<Button> explainBtn{this, "explainBtn", &LuckyCardPage::OnClickExplainBtn};

  int refreshCostNum = 0, refreshTimes = 0, maxRefreshTimes = 0;
  std::vector<int> cacheIndex;       // the cards of this attempt
  bool isReceiveAllRewards = false;  // the board is empty
  bool isBusy = false;               // with a result or a new deal
  Running shuffling;
};
