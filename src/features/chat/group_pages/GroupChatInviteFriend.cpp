/*
 * Lists the online friends who are not in the group yet and sends the ticked ones as one request.
 * Init takes the group and forgets old ticks, and Refresh builds the rows from the current data.
 * Refresh runs again when a member is added or a friend comes online, so ticks are kept by player
 * and not by row.
 */
#include "features/chat/group_pages/GroupChatInviteFriend.h"

#include "data/player/PlayerData.h"
#include "features/chat/Events.h"
#include "features/chat/group_pages/GroupChatTabType.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/rows/GroupContacterItem.h"

static Class<GroupChatInviteFriend> groupChatInviteFriendEntry{"GroupChatInviteFriend"};

void GroupChatInviteFriend::RegistHandler() {
  On(CommonEvent::ON_ADD_GROUP_CHAT_MEMBER, &GroupChatInviteFriend::Refresh);
  On(CommonEvent::ON_FRIEND_ONLINE, &GroupChatInviteFriend::Refresh);
}

void GroupChatInviteFriend::Init() {
  // Without parameters the group from before stays, but the ticks are cleared in both cases.
  if (!Params().empty()) groupId = Params().front().Get<int64_t>();
  ticked.clear();
}

void GroupChatInviteFriend::Refresh() {
  const ChatGroup* group = ChatGroupData::GetChatGroupData().GetChatGroup(groupId);
  std::vector<int64_t> players;
  for (const Contacter* each : FriendData::GetOnlineDoubleFriends()) players.push_back(each->Friend->playerId);
  // An unknown group removes everybody, which brings up emptyText. Otherwise members and the
  // player are taken out.
  std::erase_if(players,
                [&](int64_t playerId) { return !group || group->Contains(playerId) || playerId == Me().playerId; });
  // Forgets ticks of players who have left the list, so the request cannot name somebody who has
  // no row. With 5 and 8 ticked and 8 gone, 5 remains.
  std::erase_if(ticked, [&](int64_t playerId) { return std::ranges::count(players, playerId) == 0; });
  emptyText.SetActive(players.empty());
  friends.Show(players, [this](GroupContacterItem& row, int64_t playerId) {
    const Contacter* contacter = FriendData::GetContacter(playerId);
    if (!contacter) return;
    const auto& groups = contacter->Friend->group;
    // A friend in several groups is shown under the first, and one in none asks for the name of
    // -1.
    const int first = groups.empty() ? -1 : std::to_underlying(groups.front());
    row.Init(*contacter, FriendData::GetFriendData().groups.GetGroupName(first));
    row.ShowCheck(ticked.contains(playerId), [this, playerId](bool isOn) {
      if (isOn) {
        ticked.insert(playerId);
      } else {
        ticked.erase(playerId);
      }
    });
  });
}

void GroupChatInviteFriend::OnInviteFriendBtnClick() {
  if (ticked.empty()) return Tip(T("ChooseNeedInviteFriend"));
  ChatGroupData::CSInviteJoinChatGroupRequest(groupId, {ticked.begin(), ticked.end()});
  ShowSettings();
}

void GroupChatInviteFriend::ShowSettings() {
  EventManager::TriggerEvent(CommonEvent::ON_POPUP_GROUP_CHAT_TAB, GroupChatTabType::Set, groupId);
}
