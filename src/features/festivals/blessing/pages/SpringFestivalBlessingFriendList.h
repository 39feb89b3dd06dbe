#pragma once
#include "engine/widgets/Toggle.h"
#include "features/festivals/blessing/pages/SpringFestivalBlessingFriendItem.h"

// Whom the player may invite to their blessing tree, on a panel that slides in from the left.
class SpringFestivalBlessingFriendList : public Component {
 public:
  Callback<void()> onVisit;

  void Open();  // with what the server told last, and out of view
  void InviteSuccess(const msg::SCBlessInvite& invited);

 private:
  using People = std::vector<ItemViewData>;
  void OnCreate() override;
  void InitFriendList();
  void RefreshFriendList();
  void OnClickFriendButton();
  Routine PlayStamp();
  static void Sort(People& people);  // who has invited the player comes first

  UiList<Toggle> tabs{this, "tabs", 3};  // by FriendTabBarType
  Ui<UGUITweenPosition> friendListRoot{this, "friendListRoot"};
  Ui<Button> friendBtn{this, "friendBtn", &SpringFestivalBlessingFriendList::OnClickFriendButton};
  Cell<SpringFestivalBlessingFriendItem> firstItem{this, "firstItem"};
  Ui<Node> nobody{this, "nobody"};

  bool frientListVisible = false;
  FriendTabBarType friendTabBarType{};
  std::array<People, 3> people;
};
