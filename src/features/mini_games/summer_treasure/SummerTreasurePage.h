/*
 * Lays out the wheel page, the chances page, the popup with the other rewards and the history
 * page, along with the cells they repeat. Cells are filled from outside through Refresh or Setup,
 * while the wheel, chances and history pages remember a pool and read the rest from
 * SummerTreasureManager. Each Ui member is given its owner, a name and, for buttons, the method
 * that a click runs. The wheel page also has a spinning state that decides whether it may draw or
 * refresh.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/mini_games/summer_treasure/SummerTreasureManager.h"
#include "ui/icons/CommonIcon.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// A place on the wheel. The last one stands for all rewards that have no other.
class SummerTreasureWheelSlot : public Component {
 public:
  // Null makes the slot an empty one. The pointer is not kept, so it only has to live as long as
  // the call. With `isOthers` the slot shows its own node instead of a reward's icon.
  void Refresh(const SummerWheelItemDisplay* shown, bool isOthers);
  void SetHighlight(bool on) { selectedHighlight.SetActive(on); }
  int GetRewardId() const { return rewardId; }
  // The page sets this anew at each refresh. It does something only on the last slot, and only
  // while the pool still has rewards.
  Callback<void()> onOtherSlotClick;

 private:
  void OnClickSlot() { onOtherSlotClick(); }

  Ui<Button> button{this, "button", &SummerTreasureWheelSlot::OnClickSlot};
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> remainCountText{this, "remainCountText"};
  Ui<Node> depletedMask{this, "depletedMask"}, selectedHighlight{this, "selectedHighlight"};
  Ui<Node> otherRewardNode{this, "otherRewardNode"};
  // OnDrawResult compares this with the drawn reward to find where to stop; -1 stands for an empty
  // slot.
  int rewardId = -1;
};

// The dive: a light runs around the wheel and stops at what was found.
class SummerTreasurePage : public QXPage {
 public:
  // The chosen one can be pressed once more, and the light runs on.
  static constexpr auto Intended = "swallowed:itemIcon fight:drawOneBtn fight:drawTenBtn";
  void DoOpen() override;
  // A refresh switches off all highlights and shows the new counts, which would give the result
  // away in mid-spin. The callback of the reward popup makes up for it later.
  void DoReturn() override {
    if (!_isSpinning) RefreshAll();  // the light is on its way to what was found
  }
  void DoClose(bool immediately) override;

 private:
  using Pool = SummerTreasurePoolType;

  void ShowPool(Pool pool);
  void RefreshAll();
  void RefreshRewards();
  void RefreshTopRewards();
  // Stores the reply, picks the slot to stop at and either starts the light or goes straight to
  // the popup.
  void OnDrawResult(const msg::SCSummerRecruit& reply);
  // Takes the reply by value because the routine is still running after OnDrawResult has returned,
  // when a reference could point to nothing.
  Routine HighlightAnimation(int stop, msg::SCSummerRecruit drawn);
  void Light(int slot);
  void ShowRewardPopup(const msg::SCSummerRecruit& drawn);
  // Set when the light starts, and cleared by DoOpen and by the callback of the reward popup.
  void SetBusy(bool isBusy);
  void Draw(int times);

  void OnClickDrawOne() { Draw(1); }
  void OnClickDrawTen() { Draw(10); }
  void OnClickSwitchPool();
  void OnClickHistory();
  void OnClickProb();
  void OnClickHelp();
  void OnClickJumpOther();
  void OnClickOtherSlot();

  // The last slot is kept for the rewards without a place, which leaves seven for single rewards.
  // The code goes by Count(), not by this number.
  UiList<SummerTreasureWheelSlot> rewardSlots{this, "rewardSlots", 8};
  Ui<CommonIcon> topReward1Icon{this, "topReward1Icon"};
  Ui<CommonIconCreateTools> topReward2Root{this, "topReward2Root"};
  Ui<Text> poolName{this, "poolName"}, endTimeText{this, "endTimeText"};
  Ui<Text> normalPoolCostRemainText{this, "normalPoolCostRemainText"};
  Ui<Text> specialPoolCostRemainText{this, "specialPoolCostRemainText"};
  Ui<Text> rewardText{this, "rewardText"}, specialRewardText{this, "specialRewardText"};
  Ui<Text> switchPoolBtnText{this, "switchPoolBtnText"};
  Ui<TextureKit> drawOneIcon{this, "drawOneIcon"}, drawTenIcon{this, "drawTenIcon"};
  Ui<Text> drawOneCost{this, "drawOneCost"}, drawTenCost{this, "drawTenCost"};
  Ui<Button> drawOneBtn{this, "drawOneBtn", &SummerTreasurePage::OnClickDrawOne};
  Ui<Button> drawTenBtn{this, "drawTenBtn", &SummerTreasurePage::OnClickDrawTen};
  Ui<Button> switchPoolBtn{this, "switchPoolBtn", &SummerTreasurePage::OnClickSwitchPool};
  Ui<Button> historyBtn{this, "historyBtn", &SummerTreasurePage::OnClickHistory};
  Ui<Button> probBtn{this, "probBtn", &SummerTreasurePage::OnClickProb};
  Ui<Button> helpBtn{this, "helpBtn", &SummerTreasurePage::OnClickHelp};
  Ui<Button> jumpBtn{this, "jumpBtn", &SummerTreasurePage::OnClickJumpOther};
  Ui<Toggle> skipAnimToggle{this, "skipAnimToggle"};
  Ui<Node> clickBlockMask{this, "clickBlockMask"};

  // Opening and closing leave this alone; only ShowPool changes it.
  Pool _curPool = Pool::Normal;
  bool _isSpinning = false;
  // The running light, kept so that a new result or the closing of the page can stop it.
  Running spin;
};

// A reward with how many are left.
class SummerTreasureProbItem : public Component {
 public:
  // The count and the mark are separate arguments because the chances page takes them from the
  // server's reply, while the popup works them out from the display.
  void Refresh(const SummerWheelItemDisplay& display, int remain, bool isSoldOut);

 private:
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> itemNameText{this, "itemNameText"}, remainText{this, "remainText"};
  Ui<Node> soldOutFlag{this, "soldOutFlag"};
};

// One rarity with its total chance and a list of rewards that folds when the header is pressed.
class SummerTreasureProbRarityGroup : public Component {
 public:
  void Setup(const msg::SummerRarityProb& rarity, SummerTreasurePoolType pool);

 private:
  void OnClickHeader() { SetExpanded(!isExpanded); }
  void SetExpanded(bool on);

  Ui<Button> header{this, "header", &SummerTreasureProbRarityGroup::OnClickHeader};
  Ui<Text> rarityNameText{this, "rarityNameText"}, totalRateText{this, "totalRateText"};
  Ui<Node> itemRoot{this, "itemRoot"}, expandArrow{this, "expandArrow"}, collapseArrow{this, "collapseArrow"};
  Cell<SummerTreasureProbItem> item{this, "item"};
  // Turned round by each press of the header and set back to open by Setup.
  bool isExpanded = true;
};

// How likely each rarity is, and what belongs to it.
class SummerTreasureProbPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void BuildContent();
  void SwitchTab(SummerTreasurePoolType pool);
  void OnClickNormalTab() { SwitchTab(SummerTreasurePoolType::Normal); }
  void OnClickSpecialTab() { SwitchTab(SummerTreasurePoolType::Special); }
  void OnClickShowRemain();

  Ui<Text> titleText{this, "titleText"};
  Ui<Button> normalTab{this, "normalTab", &SummerTreasureProbPage::OnClickNormalTab};
  Ui<Button> specialTab{this, "specialTab", &SummerTreasureProbPage::OnClickSpecialTab};
  Ui<Button> showRemainBtn{this, "showRemainBtn", &SummerTreasureProbPage::OnClickShowRemain};
  Cell<SummerTreasureProbRarityGroup> rarity{this, "rarity"};
  // Decides which rarities of the stored reply BuildContent shows, and which pool the popup is
  // opened for.
  SummerTreasurePoolType _poolType = SummerTreasurePoolType::Normal;
};

// Lists the rewards it is given, each with what is left of it. It is opened from the last slot of
// the wheel and from the chances page, and asks neither the manager nor the server for anything.
class SummerTreasureOtherRewardPopup : public QXPage {
 public:
  using Parameter = std::vector<SummerWheelItemDisplay>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Cell<SummerTreasureProbItem> item{this, "item"};
};

// A past draw: when it was, and the rarity, icon and name of what came out.
class SummerTreasureHistoryItem : public Component {
 public:
  void Refresh(const msg::SummerRecruitRecordItem& record, SummerTreasurePoolType pool);

 private:
  Ui<Text> timeText{this, "timeText"}, rarityText{this, "rarityText"}, itemNameText{this, "itemNameText"};
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
};

// What the player has found before.
class SummerTreasureHistoryPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void RefreshList();

  Cell<SummerTreasureHistoryItem> content{this, "content"};
  Ui<Node> emptyTip{this, "emptyTip"};
  Ui<Text> totalTimesText{this, "totalTimesText"};
  // Read from the page's parameter at opening and then compared with the manager's
  // HistoryPoolType, so that only replies for this pool redraw the list.
  SummerTreasurePoolType _poolType = SummerTreasurePoolType::Normal;
};
