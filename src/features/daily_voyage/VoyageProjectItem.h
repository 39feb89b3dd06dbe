#pragma once
#include "features/daily_voyage/ActiveInfo.h"
#include "ui/icons/CommonIconCreateTools.h"

// An activity of the day: what is left of it, what it pays, and the way there.
class VoyageProjectItem : public Component {
 public:
  void SetItem(const ActiveInfo& info);
  static void OpenPage(int moduleType);  // goes to the activity

 private:
  void GoToActivity();

  Ui<TextureKit> background{this, "background"};
  Ui<GroupSpriteKit> titleSpriteKit{this, "titleSpriteKit"};
  Ui<Text> titleText{this, "titleText"};
  Ui<CommonIconCreateTools> iconLayout{this, "iconLayout"};
  Ui<Button> button{this, "button", &VoyageProjectItem::GoToActivity};
  Ui<Node> done{this, "done"};
  // Only on the first tab.
  Maybe<Text> totalTimes{this, "totalTimes"}, leftTimes{this, "leftTimes"};
  Maybe<Text> activeVal{this, "activeVal"}, maxActive{this, "maxActive"};
  Maybe<Node> timeLimited{this, "timeLimited"}, timeRemain{this, "timeRemain"};

  int moduleType = 0;
  bool canBePlayed = false;
};
