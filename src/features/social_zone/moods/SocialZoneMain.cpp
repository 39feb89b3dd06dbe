/*
 * Fills the zone tab with the moods of the visited player, and in the own zone with those of
 * friends as well. OnSelected splits by whose zone it is and starts the list anew, unless the
 * player returns from the detail of a mood. AskForPage picks the request that fits, and the
 * answers come back as events that are checked against the zone and the chosen kind before
 * AddPage. The manager holds who is visited, while curShowType counts only in the own zone.
 */
#include "features/social_zone/moods/SocialZoneMain.h"

#include "base/Parse.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/social_zone/board/SocialZoneMessage.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "features/social_zone/SocialZoneManager.h"

static Class<SocialZoneMain> socialZoneMainEntry{"SocialZoneMain"};

using namespace CommonEvent;

static SocialZoneManager& Zone() { return SocialZoneManager::Instance(); }

void SocialZoneMain::OnCreate() {
  SocialZoneBlogTab::OnCreate();
  On(ON_TESSALY_RECV_BLOG_GET_VIEW_BLOGS, &SocialZoneMain::OnViewBlogs);
  On(ON_TESSALY_RECV_BLOG_GET_SEND_BLOGS, &SocialZoneMain::OnSendBlogs);
  On(ON_TESSALY_RECV_RELATION_UPDATE, &SocialZoneMain::OnRelation);
  On(ON_TESSALY_RECV_HISTORY_RECENTLY_SIZE, &SocialZoneMain::OnHistoryRecentlySize);
  On(ON_TESSALY_RECV_BLOG_SEND_BLOG, &SocialZoneMain::OnPublished);
  On(ON_TESSALY_RECV_BLOG_FORWARD_BLOG, &SocialZoneMain::OnForwarded);
  On(ON_TESSALY_RECV_BLOG_DELETE_BLOG, &SocialZoneMain::DeleteBlog);
  On(ON_FRIEND_NETWORK_DELETE_CONTACTER, &SocialZoneMain::OnFriendsChanged);
  On(Add_Friend_Suc, &SocialZoneMain::OnFriendsChanged);
}

// The top bar isn't among the widgets of this tab, so its buttons get their handlers here and not
// through Ui members.
void SocialZoneMain::OnJoin() {
  SocialZoneTop& top = Top();
  top.topMyButton->onClick.Add({this, &SocialZoneMain::OnClickMy});
  top.topFriendButton->onClick.Add({this, &SocialZoneMain::OnClickFriend});
  top.topPublishMoodButton->onClick.Add({this, &SocialZoneMain::OnClickPublish});
  top.topMoreButton->onClick.Add({this, &SocialZoneMain::OnClickMore});
  top.topFollowButton->onClick.Add({this, &SocialZoneMain::OnClickFollow});
  top.topMessageButton->onClick.Add({this, &SocialZoneMain::OnClickMessage});
  top.topAddFollowButton->onClick.Add({this, &SocialZoneMain::OnClickAddFollow});
  top.topMyZoneButton->onClick.Add({this, &SocialZoneMain::OnClickMyZone});
}

// Has to come before OnSelected, which turns on only the items that fit the zone and hides none of
// the others.
void SocialZoneMain::OnShow() { ZonePage().HideAllTopItems(); }

void SocialZoneMain::OnSelected() {
  // Stays hidden until OnHistoryRecentlySize reports more than 0, and only the own zone asks for
  // that number.
  historyRecentlyButton.SetActive(false);
  if (Zone().IsVisitingSelf()) {
    ShowOwnZone();
  } else {
    ShowOtherZone();
  }
}

void SocialZoneMain::ShowOwnZone() {
  SocialZoneTop& top = Top();
  for (const auto* button : {&top.topFriendButton, &top.topMyButton, &top.topPublishMoodButton, &top.topMoreButton})
    button->SetActive(true);
  // Whoever leads here may name the kind of list as text. Text that can't be parsed leaves the
  // kind as it was.
  if (lastChangeMsg.param.Is<std::string>())
    curShowType = text::Parse<ShowType>(lastChangeMsg.param.Get<std::string>()).value_or(curShowType);
  // On the way back from a mood's detail the list stays as the player left it. Any other way in
  // goes through Choose, which sets the marks and loads from the start.
  if (lastChangeMsg.oriType != SocialZoneTabType::BlogDetail) Choose(curShowType);
  Zone().SendHistoryRecentlySize();
}

void SocialZoneMain::ShowOtherZone() {
  SocialZoneTop& top = Top();
  top.topAddFollowButton.SetActive(true);
  top.topAddFriendButton.SetActive(true);
  top.topMyZoneButton.SetActive(true);
  // Friendship is known here at once, whereas following is asked from the service below and
  // arrives in OnRelation.
  SetIsUserFriend(FriendData::IsFriend(Zone().curVisitUserId));
  if (lastChangeMsg.oriType == SocialZoneTabType::BlogDetail) return;
  Zone().SendRelationIsFollow(Zone().curVisitUserId);
  BeginAnew();
}

void SocialZoneMain::AskForPage(int page) {
  // The own moods and the zone of somebody else share one request, since both are what the visited
  // user has sent. Only the list of friends needs the other one.
  const bool showsFriends = Zone().IsVisitingSelf() && curShowType == ShowType::Friend;
  if (showsFriends) {
    Zone().SendBlogGetViewBlogs(Zone().curVisitUserId, page);
  } else {
    Zone().SendBlogGetSendBlogs(Zone().curVisitUserId, page);
  }
}

void SocialZoneMain::Choose(ShowType type) {
  curShowType = type;
  Top().topMySelectedImage.SetActive(type == ShowType::My);
  Top().topFriendSelectedImage.SetActive(type == ShowType::Friend);
  BeginAnew();
}

void SocialZoneMain::SetIsUserFollowed(bool value) {
  isUserFollowed = value;
  Top().topAddFollowText = T(value ? "TESSALY_REMOVE_FOLLOW" : "TESSALY_ADD_FOLLOW");
}
void SocialZoneMain::SetIsUserFriend(bool value) {
  Top().topAddFriendText = T(value ? "TESSALY_REMOVE_FRIEND" : "TESSALY_ADD_FRIEND");
}

void SocialZoneMain::OnClickPublish() { OpenPage("SocialZonePublishMoodPage"); }
void SocialZoneMain::OnClickMore() { Top().topMorePanel->SetActive(!Top().topMorePanel->Active()); }
void SocialZoneMain::OnClickFollow() { LeadTo({SocialZoneTabType::Follow}); }
void SocialZoneMain::OnClickMessage() {
  LeadTo({.type = SocialZoneTabType::Message, .param = SocialZoneMessage::ShowType::Get});
}
void SocialZoneMain::OnClickHistoryRecently() {
  LeadTo({.type = SocialZoneTabType::Message, .param = SocialZoneMessage::ShowType::Recent});
}
void SocialZoneMain::OnClickAddFollow() {
  const int64_t owner = Zone().curVisitUserId;
  // The flag isn't turned here. It changes in OnRelation when the service reports the relation, so
  // the label follows what was reported and not the press.
  if (isUserFollowed) {
    Zone().SendFollowRemove(owner);
  } else {
    Zone().SendFollowAdd(owner);
  }
}
void SocialZoneMain::OnClickMyZone() { Zone().OpenTessaly(SocialZoneManager::GetCurrentPlayerId()); }

// What was asked for before the player chose the other kind comes too late.
void SocialZoneMain::OnViewBlogs(const msg::Ref<msg::SCRecvBlogs>& page) {
  if (Zone().IsVisitingSelf() && curShowType == ShowType::Friend) AddPage(page);
}
void SocialZoneMain::OnSendBlogs(const msg::Ref<msg::SCRecvBlogs>& page) {
  // In the zone of somebody else curShowType isn't asked, because it may still say Friend from the
  // own zone and the page would be dropped.
  if (!Zone().IsVisitingSelf() || curShowType == ShowType::My) AddPage(page);
}

void SocialZoneMain::OnRelation(int64_t userId, bool isFollowed) {
  if (userId == Zone().curVisitUserId) SetIsUserFollowed(isFollowed);
}
void SocialZoneMain::OnFriendsChanged(int64_t userId) {
  // The id in the event only tells whom it concerns. Added and removed friends both come here, so
  // the state is read anew from FriendData.
  if (userId == Zone().curVisitUserId) SetIsUserFriend(FriendData::IsFriend(userId));
}

void SocialZoneMain::OnHistoryRecentlySize(int size) {
  historyRecentlyButton.SetActive(size > 0);
  historyRecentlyCountText = T("TESSALY_HAS_RECENTLY_HISTORY", size);
}

void SocialZoneMain::OnPublished(const msg::Ref<msg::Blog>& mood) {
  if (!mood || !Zone().IsVisitingSelf()) return;
  // The new mood goes to the top without the list being loaded again, whichever kind is chosen.
  InsertBlog(0, mood);
  Tip(T("TESSALY_PUBLISH_SUCCESS"));
}

void SocialZoneMain::OnForwarded(const msg::Ref<msg::Blog>& mood, int64_t forwardedId) {
  if (!Zone().IsVisitingSelf()) return;
  // The source is the mood that isn't a forward itself but has the same content as the new one.
  const auto isSource = [&](const msg::Blog& each) {
    return !each.isFromforward && each.blogContentId == mood->blogContentId;
  };
  // Both are looked up before OnPublished inserts the new mood. Say B is a forward of A and the
  // player forwards B: B is found by forwardedId and A as the source, and each count rises by 1.
  // If A itself is forwarded, both lookups give A, and the comparison below keeps it from being
  // counted twice. A mood that isn't in the list is passed over.
  const auto forwarded = moods.At(moods.IndexOf(forwardedId)), source = moods.At(moods.IndexWhere(isSource));
  if (forwarded) ++forwarded->beForwardCount;
  if (source && source != forwarded) ++source->beForwardCount;
  OnPublished(mood);
}
