/*
 * Declares one row in the lists of friends and enemies, which hands the chosen person back through
 * a callback. Choose is public so that the page can pick a row without a tap.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "protocol/home_land.h"
#include "ui/pictures/TextureKit.h"

// A friend, whose home the player may visit, or somebody whose home they may plunder.
class HomeLandFriendItem : public Component {
 public:
  using Person = msg::Ref<msg::RelatedPlayerInfo>;
  using OnChosen = Callback<void(HomeLandFriendItem&, const msg::RelatedPlayerInfo&)>;
  void SetItem(const Person& info, bool isFriend, OnChosen onClick);
  void Choose();
  void ShowChosen(bool isChosen);
  // The page reads this back on a choice, to show either the help state or a plunder number.
  bool IsFriend = false;

 private:
  void OnClickView();

  Ui<Button> card{this, "card", &HomeLandFriendItem::Choose};
  Ui<Text> heroName{this, "heroName"}, enermyValue{this, "enermyValue"}, server{this, "server"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Node> helpItem{this, "helpItem"}, noHelpItem{this, "noHelpItem"}, enemyItem{this, "enemyItem"};
  Ui<Node> select{this, "select"};
  Ui<Button> viewBtn{this, "viewBtn", &HomeLandFriendItem::OnClickView};
  Person heroInfo;
  OnChosen callback;
};
