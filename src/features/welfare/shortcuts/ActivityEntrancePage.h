/*
 * The page owns the activity list and the connection that feeds it, while the cards hold no more
 * than what they were last given. A press travels from the card's button through its stored
 * callback back to the page, which decides where to go.
 */
#pragma once
#include "features/welfare/shortcuts/ActivityEntranceData.h"
#include "features/welfare/shortcuts/ActivityEntranceNet.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/tweens/UGUITweens.h"

// An activity that is on. Without one the card is hidden.
class ActivityEntranceCardItem : public Component {
 public:
  void RefreshUI(const ActivityData& activity, Callback<void()> pressed);

 private:
  // Relies on RefreshUI having stored a callback, which it does even for an empty card.
  void Enter() { callBack(); }

  Ui<Button> card{this, "card", &ActivityEntranceCardItem::Enter};
  Ui<GroupSpriteKit> IconSpriteKit{this, "IconSpriteKit"};
  Ui<Text> NameText{this, "NameText"}, TimeText{this, "TimeText"};
  Ui<RedPointComponent> redPoint{this, "redPoint"};
  Callback<void()> callBack;
};

// All activities that have no button of their own in the town, some cards at a time.
class ActivityEntrancePage : public QXPage {
 public:
  void DoOpen() override;
  // Listening lasts from DoOpen to DoClose, so a return needs just a new question; the answer
  // keeps the current page where it still exists.
  void DoReturn() override { pageNet.SendCSActivityAssemble(); }
  void DoClose(bool immediately) override;

 private:
  void OnSCActivityAssemble(const msg::SCActivityAssemble& reply);
  void NextPage() { Turn(1); }
  void PreviousPage() { Turn(-1); }
  void Turn(int by);
  void RefreshCardItem();
  void OnClickCardBtn(const ActivityData& activity);

  Maybe<TextureKit> BG_1{this, "BG_1"};
  UiList<ActivityEntranceCardItem> _cardItems{this, "CardItemParent", 4};
  Ui<UGUITweenAlpha> tweenAlpha{this, "tweenAlpha"};
  Ui<Button> leftArrow{this, "leftArrow", &ActivityEntrancePage::PreviousPage};
  Ui<Button> rightArrow{this, "rightArrow", &ActivityEntrancePage::NextPage};
  Ui<Node> leftRedPoint{this, "leftRedPoint"}, rightRedPoint{this, "rightRedPoint"};

  // The size 1 merely serves until DoOpen counts the cards.
  ActivityEntranceData pageData{1};
  ActivityEntranceNet pageNet{{this, &ActivityEntrancePage::OnSCActivityAssemble}};
  // Counted from 0, and brought back into range whenever an answer arrives.
  int curPage = 0;
};
