#pragma once
#include "engine/widgets/Choices.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct TableStrongGuide;
struct TableStrongGuideTarget;

// A thing that the player can do about it.
class GuideTargetCell : public Component {
 public:
  void SetData(const TableStrongGuideTarget& row, Callback<void(int targetId)> clicked);

 private:
  void Click() { clickTargetItem(targetID); }

  Ui<Text> nameText{this, "nameText"}, textText{this, "textText"};
  Ui<Button> goBtn{this, "goBtn", &GuideTargetCell::Click};
  int targetID = 0;
  Callback<void(int)> clickTargetItem;
};

// A way to grow stronger. A press unfolds what can be done about it.
class StrongGuideCell : public Component {
 public:
  void SetData(const TableStrongGuide& row, Callback<void(int guideId)> pressed, Callback<void(int targetId)> followed);
  void Unfold(bool value);
  int strongGuideId = 0;

 private:
  void Press() { clicked(strongGuideId); }

  Ui<Button> header{this, "header", &StrongGuideCell::Press};
  Ui<Text> titleText{this, "titleText"};
  Ui<TextureKit> leftImage{this, "leftImage"}, rightImage{this, "rightImage"};
  Ui<Node> arrow{this, "arrow"}, arrowOpen{this, "arrowOpen"}, targetRoot{this, "targetRoot"};
  Cell<GuideTargetCell> targetItem{this, "targetItem"};
  Callback<void(int)> clicked, followTarget;
};

// Advises the player how to grow stronger, and leads to each feature that helps.
class StrongGuidePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  struct Place {
    int category = -1, unfolded = -1;  // -1: none
  };

  void ClickBtn(int typeId);  // 1 to 3; a second press closes the category
  void ShowCategory();
  void UnfoldChosen();
  void Refresh(int guideId);  // unfolds this one alone, or folds it
  void ClickTargetItem(int targetId);
  void OpenRanking() { OpenPage("FightPowerRankPage"); }

  Ui<Button> rankBtn{this, "rankBtn", &StrongGuidePage::OpenRanking};
  Choices<Button> tabs{this, "tabs", 3, &StrongGuidePage::ClickBtn, 1};
  Ui<Node> content{this, "content"};
  Cell<StrongGuideCell> StrongGuideItem{this, "StrongGuideItem"};
  Place place;
};
