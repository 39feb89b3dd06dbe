/*
 * Switches between the tabs of the friend page and shows the player's own state in the head. Each
 * change of tab, whether by toggle, by event or on opening, goes through ClickFriendTab, which
 * keeps head, toggle and content in step.
 */
#include "features/friends/tabs/FriendTab.h"

#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "ui/red_points/RedPointComponent.h"

static Class<FriendTab> friendTabEntry{"FriendTab"};

void FriendTab::RegistHandler() {
  On(CommonEvent::ON_FRIEND_EDIT_GROUP_TAB_SHOW, &FriendTab::PopupEditGroupWindow);
  On(CommonEvent::ON_FRIEND_NETWORK_MODIFY_SETTING, &FriendTab::RefreshStateInfo);
  On(CommonEvent::ON_FRIEND_NETWORK_GET_RECENT_CONTACTERS, &FriendTab::RefreshStateInfo);
  PinRedPoint(FriendTabOffBtns[AddFriend].node, msg::RedPointType::FRIEND_APPLY);
}

void FriendTab::Refresh() {
  RefreshStateInfo();
  // Parameters name someone to show, and RecentContact is the tab that takes them; without any,
  // the current tab is shown again.
  if (Params().empty()) {
    ClickFriendTab(tabs.Current());
  } else {
    ClickFriendTab(RecentContact, Params());
  }
}

// Goes back to the first tab, so the next opening without parameters starts at RecentContact.
void FriendTab::Release() { tabs.Reset(); }

void FriendTab::ClickFriendTab(int tab, std::vector<Any> params) {
  head.SetActive(tab != EditGroup);
  // There are three toggles for four tabs: EditGroup, index 3, has none, so the toggle last set
  // stays on.
  if (tab < FriendTabOffBtns.Count()) FriendTabOffBtns[tab].SetQuiet(true);
  tabs.Show(tab, *FriendTabParent, std::move(params));
}

void FriendTab::OnStateSettingBtnClick() { OpenPage("MessageBox_OnlineState"); }

void FriendTab::RefreshStateInfo() {
  // Any state other than online shows as busy.
  const bool isOnline = FriendData::GetFriendData().SelfState() == msg::ContacterState::CONTACT_STATE_ONLINE;
  onlineIcon.SetActive(isOnline);
  busyIcon.SetActive(!isOnline);
  OnlineText = T(isOnline ? "Friend_StateOnline" : "Friend_StateOffline");
}
