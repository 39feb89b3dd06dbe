#include "features/friends/FriendPage.h"

#include "features/chat/GameInterface.h"
#include "features/town/buttons/TownAction.h"
#include "ui/red_points/RedPointComponent.h"

static PageClass<FriendPage> friendPageEntry{"UIFriendPage", {.sleeps = true}};

// Where something is new.
static void OpenFriends() {
  using enum msg::RedPointType;
  if (GameInterface::IsRedPointExist(NEW_MAIL)) {
    return OpenPage("UIFriendPage", FriendPageParam{.friendPageType = FriendPageType::Email});
  }
  const bool isWritten =
      GameInterface::IsRedPointExist(FRIENT_MESSAGE) || GameInterface::IsRedPointExist(SYSTEM_MESSAGE);
  if (isWritten || !GameInterface::IsRedPointExist(GROUP_MESSAGE)) return OpenPage("UIFriendPage");
  OpenPage("UIFriendPage", FriendPageParam{.friendPageType = FriendPageType::GroupChat});
}
static const TownAction friendsAction{"Social", {}, [] { OpenFriends(); }};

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
