#include "features/friends/FriendPage.h"

#include "ui/red_points/RedPointComponent.h"

static PageClass<FriendPage> friendPageEntry{"UIFriendPage", {.sleeps = true}};

void FriendPage::DoOpen() {
  QXPage::DoOpen();
  using enum msg::RedPointType;
  for (int i = 0; const int type : {FRIENT_MESSAGE, NEW_MAIL, GROUP_MESSAGE})
    PinRedPoint(FriendTabBtns[i++].node, type);
  ShowWanted();
}

// Somebody to chat with is wanted once: the page may come back later, when the player is elsewhere. Who asks for
// nothing in particular finds it as it is.
void FriendPage::ShowWanted() {
  if (Params().IsNone()) return ShowFriendTab(static_cast<FriendPageType>(tabs.Current()));
  const auto wanted = Params().GetOr(FriendPageParam{});
  if (wanted.playerId < 0) return ShowFriendTab(wanted.friendPageType);
  SetParams({});
  ShowFriendTab(FriendPageType::Friend, {wanted});
}

void FriendPage::ShowFriendTab(FriendPageType type, std::vector<Any> params) {
  const int index = std::to_underlying(type);
  if (index < 0 || index >= FriendTabBtns.Count()) return;
  FriendTabBtns[index].SetQuiet(true);
  tabs.Show(index, *FriendTabParent, std::move(params));
}

void FriendPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  tabs.Reset();
}
