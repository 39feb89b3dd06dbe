#pragma once
#include "common/PageScene.h"
#include "features/mini_games/lucky_cards/SliderAndStars.h"
#include "protocol/lucky_draws.h"
#include "protocol/shop.h"
#include "tables/ItemStrings.h"
#include "ui/events/UIEventListener.h"
#include "ui/pages/QXPage.h"

class LuckyCardSceneController;

// A draw of cards: the player pays for so many, and turns them one by one on the dealer's table, which is loaded beside
// the scene. A round that was left goes on the next time.
class NewLuckyCardPage : public QXPage {
 public:
  static constexpr auto Intended = "looks:LUCKY_CARD";  // it says only that the cards are there
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnEntered(const msg::SCLuckyCardEnter& reply);
  void OnStarted(const msg::SCLuckyCardStart& reply);
  void OnPlayed(const msg::SCLuckyCardPlay& reply);
  void OnPreview(const msg::SCLuckyCardRewardsShow& reply);

  void OnTableReady();

  void ShowMain();
  void SetFlipTimes(int times);
  void ShowFlipping(int remaining, bool resumes);
  void ShowTurned(int index, const msg::LuckyCardInfo& card);
  void TurnCard(int index);

  void OnChooseFlipTimesPointerClick(UIEventListener& tap);
  void OnFlipCardPointerClick(UIEventListener& tap);
  void OnClickStart();
  void EndFlipCard();
  void OnClickRewardPreview() { Ask(msg::CSLuckyCardRewardsShow{}); }
  void OnClickHint();
  void OnClickStar(int which);

  Ui<Node> root{this, "root"}, mainUI{this, "mainUI"}, flipCardUI{this, "flipCardUI"};
  Ui<UIEventListener> chooseArea{this, "chooseArea"}, flipArea{this, "flipArea"};
  Ui<Text> flipTotalCost{this, "flipTotalCost"}, leftTimes{this, "leftTimes"};
  Ui<SliderAndStars> sliderAndStars{this, "sliderAndStars"};
  Ui<Node> descObject{this, "descObject"};
  Ui<Text> descText{this, "descText"};
  UiList<Button> stars{this, "stars", 3};
  Ui<Button> startBtn{this, "startBtn", &NewLuckyCardPage::OnClickStart};
  Ui<Button> endBtn{this, "endBtn", &NewLuckyCardPage::EndFlipCard};
  Ui<Button> previewBtn{this, "previewBtn", &NewLuckyCardPage::OnClickRewardPreview};
  Ui<Button> hintBtn{this, "hintBtn", &NewLuckyCardPage::OnClickHint};

  static constexpr int flipTimes = 5;  // offered at first
  int previousFlipTimes = -1, flipLeftTimes = -1, flipCardSingleCost = 1;
  int cardNum = 10, curCardIndex = -1;
  std::vector<msg::Ref<msg::LuckyCardInfo>> allCardsinfos;
  ItemList currentRewards;
  bool isPreviousFlipFinished = true;
  PageScene cardScene{"maps/03shinei/100_jianshenfang/100_xingyunfanpai_001"};
};
