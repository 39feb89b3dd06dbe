/*
 * Puts together a group's picture from the faces of its players, the master first. One player gets
 * the single head, and more are split over two rows.
 */
#include "features/chat/group_pages/GroupChatItemHead.h"

#include "features/chat/groups/ChatGroup.h"
#include "features/friends/FriendData.h"
#include "ui/pictures/ShowPicture.h"

static Class<GroupChatItemHead> groupChatItemHeadEntry{"GroupChatItemHead"};

static void ShowPlayer(TextureKit& head, int64_t playerId) {
  const Contacter* player = FriendData::GetContacter(playerId);
  ShowFace(head, player ? std::string_view(player->Friend->playerIcon) : "");
}

void GroupChatItemHead::Init(const ChatGroup& group) {
  // MemberPlayerIds must not hold the master, or that face would appear twice.
  std::vector<int64_t> players{group.MasterPlayerId};
  players.insert(players.end(), group.MemberPlayerIds.begin(), group.MemberPlayerIds.end());
  const bool isAlone = players.size() == 1;
  head1TK.SetActive(isAlone);
  Head234GO.SetActive(!isAlone);
  if (isAlone) return ShowPlayer(*head1TK, players[0]);
  // Three players stand as one above two. Two fill the upper row and leave the lower empty, and
  // four make two and two.
  const int above = players.size() == 3 ? 1 : 2;
  upperHeads.Show(players | std::views::take(above), &ShowPlayer);
  lowerHeads.Show(players | std::views::drop(above), &ShowPlayer);
}
