/*
 * Lists the online friends who can be invited to a rescue, sends the invitations, and posts a call
 * in union chat. DoOpen forgets who was asked and then fills the list, while a reopen only refills
 * it, so friends asked earlier stay marked. Single clicks from a row and the button for everybody
 * both go through Invite, which keeps the marks in asked.
 */
#include "features/prison/SeekHelp.h"

#include "base/Numbers.h"
#include "common/MiniMap.h"
#include "data/union/UnionData.h"
#include "features/chat/ChatMsgData.h"
#include "features/friends/FriendData.h"
#include "network/modules/ChatLinks.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<SeekHelp> seekHelpEntry{"PrisonPage/SeekHelp", SleepingPopUp};

static void SeekHelpTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void SeekHelp::DoOpen() {
  QXPage::DoOpen();
  asked.clear();
  GetFriendsList();
}

void SeekHelp::GetFriendsList() {
  friendsList.clear();
  for (const Contacter* known : FriendData::GetOnlineDoubleFriends()) friendsList.push_back(known->Friend);
  // Negating the level puts the highest first, and equal levels fall back to the lower id: (-60,
  // 5), (-60, 9), (-40, 1).
  SortBy(friendsList,
         [](const auto& person) { return std::pair(-int{person->playerLevel}, int64_t{person->playerId}); });
  noBodyTips.SetActive(friendsList.empty());
  scroll.Show(friendsList, [this](SeekHelpCell& row, const auto& person) {
    row.SetData(*person, asked.contains(person->playerId), [this](int64_t playerId) { Invite({playerId}); });
  });
}

void SeekHelp::Invite(std::vector<int64_t> friendIds) {
  // Must come before the next line, which moves the ids out of friendIds.
  asked.insert(friendIds.begin(), friendIds.end());
  Tell(msg::CSInviteRescue{.friendIds = std::move(friendIds)});
}

void SeekHelp::OnClickAllRequest() {
  std::vector<int64_t> online;
  for (const auto& person : friendsList) {
    if (person->onlineState) online.push_back(person->playerId);
  }
  // With nobody online there is no message, no tip and no cooldown.
  if (online.empty()) return;
  Invite(std::move(online));
  // Invite changes only the set, so the visible rows must be drawn again to show their marks.
  scroll.Refresh();
  SeekHelpTip("SeekHelp_AllRequest");
  cdBtn->StartCD();
}

// A link leads the others to where the player is now.
void SeekHelp::TradeUnionsYelling() {
  // A unionId of 0 means no union, so there is no channel to call in.
  if (Data<UnionData>().unionId == 0) return SeekHelpTip("NoneUnionName");
  const auto scene = SceneManager::Instance().currentScene;
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  if (!scene || !host) return;
  const Vec2 place = CommonMethod::ScenePosToMiniMapDisplayPos(scene->SceneID, host->Position());
  const std::string link = text::Format("{0}&{1},{2},{3},{4},{5}", std::to_underlying(ChatLinkType::Rescue),
                                        scene->SceneID, place.x, place.y, scene->LineID, host->GUID);
  ChatMsgData::SendText(ChatType::Chanel_Union, T("LinkItemForamt", link, "f43a3a", T("BountyHunt_SeekHelp_Union")),
                        ChatMsgData::Call);
  SeekHelpTip("SeekHelp_UnionYelling");
}
