/*
 * Keeps the state of a page where drawn cards add luck towards a last box. The server's answers
 * set isFinalAwardGot and luckNumCache, and ShowBox derives rewardState from the two, so that
 * state is not to be set by hand elsewhere. What the buttons do depends on this state and on the
 * player's stock of items.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/festivals/blessing/pages/BlessPage.h"
#include "protocol/common.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

class CommonEffect;
namespace msg {
struct SCBlessLottery;
struct SCBlessLotteryInfo;
struct SCGetBlessFinalReward;
}

// Cards of the blessing tree, drawn singly or by ten. Each fills the luck, which leads to a last box.
class SpringFestivalBlessingPrizePage : public BlessPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  // CanGet means that the luck is full and the box not yet taken; once it is taken, Getted holds
  // whatever the luck.
  enum class RewardState { CannotGet, CanGet, Getted };

  void RefreshItemCost();
  void SCBlessLotteryInfo(const msg::SCBlessLotteryInfo& info);
  void SCBlessLottery(const msg::SCBlessLottery& drawn);
  void SCGetBlessFinalReward(const msg::SCGetBlessFinalReward& reward);
  // With showEffect the bar climbs to the new luck, without it the bar jumps there.
  void RefreshPageInfo(int luck, bool showEffect);
  Routine ShowLuck(bool showEffect);
  void ShowBox();
  Routine TurnCards(std::vector<msg::Ref<msg::ItemBase>> rewards);

  // The buttons call members without arguments, so the number of cards is fixed here.
  void DrawOne() { OnClickCard(1); }
  void DrawTen() { OnClickCard(10); }
  void OnClickCard(int numWantBuy);
  void ShowMaxRewardBox();
  void ShowPreviewItems();
  void OnClickCloseButton();
  void OnClickReturnButton();
  void OnClickQuestionButton();

  Ui<TextureKit> icon{this, "icon"}, boxIcon{this, "boxIcon"};
  Ui<Text> costNum{this, "costNum"}, luckyValue{this, "luckyValue"};
  Ui<Slider> slider{this, "slider"};
  Ui<UGUITweenRotation> boxCanGetTween{this, "boxCanGetTween"};
  Ui<Node> sliderEffectRoot{this, "sliderEffectRoot"}, boxEffectRoot{this, "boxEffectRoot"};
  Ui<Button> oneBtn{this, "oneBtn", &SpringFestivalBlessingPrizePage::DrawOne};
  Ui<Button> tenBtn{this, "tenBtn", &SpringFestivalBlessingPrizePage::DrawTen};
  Ui<Button> boxBtn{this, "boxBtn", &SpringFestivalBlessingPrizePage::ShowMaxRewardBox};
  Ui<Button> previewBtn{this, "previewBtn", &SpringFestivalBlessingPrizePage::ShowPreviewItems};
  Ui<Button> returnBtn{this, "returnBtn", &SpringFestivalBlessingPrizePage::OnClickReturnButton};
  Ui<Button> questionBtn{this, "questionBtn", &SpringFestivalBlessingPrizePage::OnClickQuestionButton};
  Ui<Button> closeBtn{this, "closeBtn", &SpringFestivalBlessingPrizePage::OnClickCloseButton};
  Ui<Node> drawMask{this, "drawMask"};  // while the tree deals
  Setting<float> waitCardTime{this, "waitCardTime", 1.f};

  msg::ItemBase item, itemShopCost;  // what a card is, and what one costs
  // The first is the newest luck, the second the one last shown, by which ShowLuck tells whether
  // the bar was full before.
  int luckNumCache = 0, lastCacheLucky = 0;
  // isOneFlag remembers the last click until TurnCards opens the reward page.
  bool isFinalAwardGot = false, isOneFlag = true;
  RewardState rewardState = RewardState::CannotGet;
  // Held while the box glows; empty means that no glow is on.
  std::shared_ptr<CommonEffect> boxEffect;
  // luck moves the bar and dealing waits for the tree; each is stopped before its next run.
  Running luck, dealing;
};
