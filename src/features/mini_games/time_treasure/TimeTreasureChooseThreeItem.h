/*
 * A card that stands for one kind of treasure, with an open and a gray look. It opens the sign
 * page itself but leaves the use of a key to its owner.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/mini_games/time_treasure/TimeTreasureChooseThreeTips.h"
#include "protocol/activity.h"
#include "ui/pictures/TextureKit.h"

struct TableTimeLimitTreasureType;

// A kind of treasure: open for some days, or locked until its key is used.
class TimeTreasureChooseThreeItem : public Component {
 public:
  using Info = msg::Ref<msg::TimeLimitTreasureInfo>;
  // Null and any state other than 1 both count as locked. It is static so that the page can sort
  // by it before a card is filled.
  static bool IsOpen(const Info& treasure) { return treasure && treasure->state == 1; }

  void SetData(const TableTimeLimitTreasureType& kind, Info treasure);
  // Gets the kind's id when the key button is pressed; the page sets it to send the request.
  Callback<void(int kind)> onKey;

 private:
  void TimeTreasureTipsRewardShowBtnClick();
  void OpenBtnClick();
  void EnterTreasure();
  void UseKey() { onKey(treasureId); }

  Ui<TextureKit> iconBG{this, "iconBG"}, grayIconBG{this, "grayIconBG"};
  Ui<Text> titleText{this, "titleText"}, grayTitleText{this, "grayTitleText"}, endTimeText{this, "endTimeText"};
  Ui<Node> normal{this, "normal"}, gray{this, "gray"};
  Ui<Button> enterObj{this, "enterObj", &TimeTreasureChooseThreeItem::EnterTreasure};
  Ui<Button> openObj{this, "openObj", &TimeTreasureChooseThreeItem::OpenBtnClick};
  Ui<Button> keyBtn{this, "keyBtn", &TimeTreasureChooseThreeItem::UseKey};  // for those who have the key
  Ui<Button> previewBtn{this, "previewBtn", &TimeTreasureChooseThreeItem::TimeTreasureTipsRewardShowBtnClick};
  Ui<TimeTreasureChooseThreeTips> timeTreasureChooseThreeTips{this, "timeTreasureChooseThreeTips"};

  // Null while the server has told of none; EnterTreasure then does nothing.
  Info info;
  int treasureId = 0;
  std::string title;
};
