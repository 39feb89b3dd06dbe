/*
 * Lists the lucky draws of one player, the friend on tab 0 and the player's own on the other.
 * Choosing a tab sets tempId and asks the server, and the reply fills the rows. A row hands its
 * guid back through a callback when it is liked; the server's answer to that makes the page ask
 * for the whole list again, so the rows are not changed locally.
 */
#include "features/friends/gifts/FriendLuckPage.h"

#include "base/Text.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/friends/FriendData.h"
#include "queries/TableHeroBlo.h"

static PageClass<FriendLuckPage> friendLuckPageEntry{"FriendLuckPage", PopUp};
static Class<LikeItem> likeItemEntry{"LikeItem"};

void LikeItem::SetData(const msg::FortuneInfo& info, Callback<void(int64_t)> liked) {
  guidId = info.guid;
  like = std::move(liked);
  const bool isOwn = info.playerId == Me().playerId, isLiked = info.state == 1;
  const Contacter* owner = FriendData::GetContacter(info.playerId);
  // An owner who is neither the player nor a known contact gets an empty name.
  luckText = T("Friend_Luck",
               isOwn   ? Me().playerName
               : owner ? std::string(owner->Friend->playerName)
                       : "",
               TableHeroBlo::GetHeroName(info.heroId));
  // A draw of the player's own shows neither button nor icon; another's shows the button until it
  // is liked, and the icon afterwards.
  likeBtn.SetActive(!isOwn && !isLiked);
  likeIcon.SetActive(!isOwn && isLiked);
  likeParent.SetActive(!info.names.empty());
  likeNames = ChatMarkup::OfName(text::Join(info.names, ", "));
}

void LikeItem::OnClickLike() { like(guidId); }

FriendLuckPageParams FriendLuckPage::Sample() {
  const auto friends = FriendData::GetDoubleFriends();
  return {friends.empty() ? 0 : int64_t(friends.front()->Friend->playerId)};
}

void FriendLuckPage::DoOpen() {
  QXPage::DoOpen();
  On(&FriendLuckPage::SCGetFortuneInfo);
  On([this](const msg::SCThumbsUpOneRecord&) { AskForLuck(); });
  tabArray[0].SetQuiet(true);
  // Called directly, because this is what sets tempId and sends the first request.
  OnClickTab(0);
}

void FriendLuckPage::OnClickTab(int btnId) {
  tempId = btnId == 0 ? Param<FriendLuckPageParams>().friendId : Me().playerId;
  AskForLuck();
}

void FriendLuckPage::AskForLuck() { Ask(msg::CSGetFortuneInfo{.playerId = tempId}); }

void FriendLuckPage::SCGetFortuneInfo(const msg::SCGetFortuneInfo& reply) {
  emptyText.SetActive(reply.infos.empty());
  likeItem.Show(reply.infos, [this](LikeItem& row, const auto& info) {
    row.SetData(*info, [this](int64_t guid) { Ask(msg::CSThumbsUpOneRecord{.playerId = tempId, .guid = guid}); });
  });
}
