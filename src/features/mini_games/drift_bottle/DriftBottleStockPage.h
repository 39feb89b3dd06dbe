#pragma once
#include "features/mini_games/drift_bottle/DriftBottleBasePage.h"
#include "ui/icons/CommonIcon.h"
#include "ui/texts/TimeLeftLabel.h"
#include "ui/tweens/UGUITweens.h"

// A bottle and what is in it.
class DriftBottleStockItem : public Component {
 public:
  void Init(const msg::DriftBottleItem& data);
  void SetSelected(bool value) { selectSingal.SetActive(value), isSelected = value; }
  bool IsSelected() const { return isSelected; }
  Callback<void()> onClickAction;

 private:
  void OnItemClick() { onClickAction(); }

  Ui<Button> card{this, "card", &DriftBottleStockItem::OnItemClick};
  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Text> nameLabel{this, "nameLabel"};
  Ui<Node> rareDi{this, "rareDi"}, selectSingal{this, "selectSingal"};
  bool isSelected = false;
};

// What the sea has brought. The player catches three bottles; then a treasure box waits.
class DriftBottleStockPage : public DriftBottleBasePage {
 public:
  static constexpr auto Intended = "fight:allItems";  // what is given away for good is chosen anew
  void DoOpen0() override;

 private:
  void RefreshPage();
  void ShowStock(const msg::DriftBottleStock& stock);
  void OnItemSelect(DriftBottleStockItem& item);
  void UpdateSelectInfoLabel();
  int GetSelectNum() const;
  void OnSCDriftBottlePrey();
  void ShowCatch();
  void OnPreyButtonClick();
  void OnTreasureBoxButtonClick();
  void OnShareButtonClick();

  Ui<UGUITweenAlpha> hiding{this, "hiding"};
  Ui<Node> allItemTrans{this, "allItemTrans"}, preyItemTrans{this, "preyItemTrans"}, emptyPanel{this, "emptyPanel"};
  Cell<DriftBottleStockItem> allItems{this, "allItems"}, preyItems{this, "preyItems"};
  Ui<Text> selectInfoText{this, "selectInfoText"};
  Ui<Button> preyBtn{this, "preyBtn", &DriftBottleStockPage::OnPreyButtonClick};
  Ui<Button> treasureBoxBtn{this, "treasureBoxBtn", &DriftBottleStockPage::OnTreasureBoxButtonClick};
  Ui<TimeLeftLabel> treasureBoxTimeLabel{this, "treasureBoxTimeLabel"};
  Ui<Button> shareBtn{this, "shareBtn", &DriftBottleStockPage::OnShareButtonClick};
};

// The front page, with a way to each of the others.
class DriftBottleMainPage : public DriftBottleBasePage {
 public:
  static constexpr auto Intended = "closes claims";  // fresh bottles, and what shared ones have earned
  void DoOpen0() override;

 private:
  void OnSCGetActivityDriftBottleData();
  void OnDriftBottleStockClick();
  void OnResultButtonClick();
  void OnShareListClick();

  Ui<Button> stockButton{this, "stockButton", &DriftBottleMainPage::OnDriftBottleStockClick};
  Ui<Button> rewardBoxButton{this, "rewardBoxButton", &DriftBottleMainPage::OnResultButtonClick};
  Ui<Button> shareButton{this, "shareButton", &DriftBottleMainPage::OnShareListClick};
};
