/*
 * Declares the pages around an anniversary stage and the cell that shows one bonus. Buttons are
 * bound to private methods where they are declared, and the bonus page hands each cell a callback,
 * so that a tap travels from the cell to the page, which then marks the chosen cell.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/festivals/anniversary/YearActivityNetManager.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/rewards/CommonTaskItem.h"

// The anniversary's tasks.
class AnniversaryCommPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void OnRefresh();

  // Filled as a whole by OnRefresh; single items are not updated.
  Ui<TaskInfinityScrollView> tasks{this, "tasks"};
};

class AnniversaryProCell : public Component {
 public:
  void OnInit(const msg::YearBuff& buff);
  void ChangeState(bool isSelected) { select_img.SetActive(isSelected); }
  // Set by AnniversaryProPage::DoOpen with the cell's index bound in, so the cell need not know
  // its place in the list.
  Callback<void()> clicked;

 private:
  void Click() { clicked(); }

  Ui<Button> m_button{this, "m_button", &AnniversaryProCell::Click};
  Ui<GroupSpriteKit> m_image{this, "m_image"};
  Ui<Text> type_text{this, "type_text"}, count_text{this, "count_text"};
  Ui<Node> select_img{this, "select_img"};
};

// At some stages the player takes one of several bonuses along.
class AnniversaryProPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void SelectButtonClick(int index);
  void ConfirmButtonClick();

  Cell<AnniversaryProCell> cells{this, "cells"};
  Ui<Button> confirm_button{this, "confirm_button", &AnniversaryProPage::ConfirmButtonClick};
  // Written by SelectButtonClick and read by ConfirmButtonClick, as an index into buffList rather
  // than a buffId.
  KeptChoice<int> select_index{this, &AnniversaryProPage::SelectButtonClick};
};

// A stage is done: the player sees what it gave.
class AnniversaryHintPage : public QXPage {
 public:
  static void Sample();

 private:
  void ConfirmButtonClick();

  Ui<Button> confirm_Button{this, "confirm_Button", &AnniversaryHintPage::ConfirmButtonClick};
};

// What a stage gives and costs.
class AnniversaryRewardPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void FightButtonClick();

  Ui<Text> fight_count_text{this, "fight_count_text"};
  Ui<CommonIconCreateTools> reward_list{this, "reward_list"};
  Ui<Button> fight_button{this, "fight_button", &AnniversaryRewardPage::FightButtonClick};
};
