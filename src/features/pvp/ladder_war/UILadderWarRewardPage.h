/*
 * Declares a page that splits the rewards of a ladder war over two toggles and two scroll views.
 * OnTabClick gets the chosen RewardType, and SetRewardItems works from the server's answer.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCLadderWarRewardRequest;
}

class UII_LadderWarRewardListItem : public Component {
 public:
  Ui<Text> Title{this, "Title"};
  Ui<CommonIconCreateTools> items{this, "items"};
};

class UII_LadderWarTitleRewardListItem : public Component {
 public:
  Ui<Text> title{this, "title"};
  Ui<GroupSpriteKit> titleSprite{this, "titleSprite"};
};

// What the places of the ladder war are worth: things on one tab, titles on the other.
class UILadderWarRewardPage : public QXPage {
 public:
  // The two toggles of selects report to OnTabClick as a RewardType, so a further value here needs
  // a higher count there too.
  enum class RewardType { Item, Title };
  void DoOpen() override;

 private:
  void OnTabClick(RewardType type);
  void SetRewardItems(const msg::SCLadderWarRewardRequest& data);

  Ui<Text> title{this, "title"}, describeText{this, "describeText"};
  Choices<Toggle> selects{this, "selects", 2, &UILadderWarRewardPage::OnTabClick};
  Ui<UGUIScrollView> scrollView{this, "scrollView"}, titleScrollView{this, "titleScrollView"};
};
