#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableScrollsSystem;

// One tab of the scrolls page.
class TabItem : public Component {
 public:
  using Clicked = Callback<void(int scrollId)>;

  void SetData(int id, const TableScrollsSystem& scrollItem, bool unlocked, int isGetReward, Clicked OnClickTab);
  void RefreshRed(int isGetReward);
  void RefreshState(int selectId);
  void OnClick();

  void OnClick(PointerEvent&) override { OnClick(); }
  static void Blank(Node& node);

  int scrollId = 0;
  bool isUnLock = false;

 private:
  void ShowIcon(bool isSelected);

  Maybe<Node> select{this, "select"}, UnSelectUnLock{this, "UnSelectUnLock"}, UnSelectLock{this, "UnSelectLock"};
  Maybe<GroupSpriteKit> icon{this, "icon"};
  Maybe<Text> scrollName{this, "scrollName"};
  Maybe<Node> red{this, "red"};
  Clicked clickTabEvent;
  std::string icons;  // "selected;unselected"
};
extern template ClassInfo& ClassInfo::Of<TabItem>();
