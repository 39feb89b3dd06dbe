#pragma once
#include "engine/text/RichText.h"
#include "features/festivals/summer/SummerActivityFlipCard.h"
#include "features/festivals/summer/SummerFlips.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// Cards that lie face down. The player has some turns a day, and each pays; a board whose cards are all turned pays
// more and makes room for the next.
class SummerActivityFlipPage : public QXPage {
 public:
  using Parameter = msg::Ref<msg::SCSummerActivityInfo>;  // as the server has told it to the page before
  static Parameter Sample();
  void DoOpen() override;
  void DoReopen() override { InitFromMainPage(); }

 private:
  void InitFromMainPage();
  void OnSCSummerActivityInfo(const msg::SCSummerActivityInfo& info);

  void RefreshCards();
  void RefreshRightPanel();
  void RefreshLeftTimes();

  void OnCardClicked(int position);
  Routine Flip(int position);
  Routine PlayAllCardsFlipBack();
  bool IsAnyCardTurning() const;

  void OnClickLuckyDetail();
  void OnClickExplain();

  Cell<SummerActivityFlipCard> cardPrefab{this, "cardPrefab"};
  Ui<RichText> descText{this, "descText"}, totalDescText{this, "totalDescText"};
  Ui<Text> roundText{this, "roundText"}, leftTimesText{this, "leftTimesText"};
  Ui<CommonIconCreateTools> luckyRewardIcons{this, "luckyRewardIcons"};
  Ui<Button> luckyDetailBtn{this, "luckyDetailBtn", &SummerActivityFlipPage::OnClickLuckyDetail};
  Ui<Button> explainBtn{this, "explainBtn", &SummerActivityFlipPage::OnClickExplain};

  SummerFlips flips;
  bool isBusy = false;  // from a press until its card, its rewards and the next board have been shown
};
