#pragma once
#include "base/Callback.h"
#include "features/social_zone/page/SocialZoneTabChangeMsg.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/social_zone.h"

class Node;
struct JsonReply;

namespace msg {
struct SCSocialFriendSendFlowerNotice;
}

// Speaks with the social zone's web service, where each player has a zone with moods, a board and visitors; and knows
// whose zone is shown. Pages ask by a `Send...` and hear the answer as the event of that name:
//   On(CommonEvent::ON_TESSALY_RECV_BLOG_GET_SEND_BLOGS, &MoodList::Add);  // void Add(const
//   msg::Ref<msg::SCRecvBlogs>&) SocialZoneManager::Instance().SendBlogGetSendBlogs(userId, 1);
// Nothing is raised where a request fails: the player has seen why. It logs in before the first request.
class SocialZoneManager : public Singleton_Plano<SocialZoneManager> {
 public:
  std::string socialServerUrl;                 // the game's login tells it
  std::string MapHttpPath;                     // of the tiles of the map of players
  static inline bool InputPageIsOpen = false;  // a page on which the player writes: it gets the emojis
  bool IsSocialZoneOpenning = false;           // its page is there
  bool isShowingHot = false;
  SocialZoneTabType curType = SocialZoneTabType::Zone;

  void Init();   // in the world
  void Reset();  // on the way out of it
  void Update();

  // --- whose zone is shown
  int64_t curVisitUserId = 0;
  msg::Ref<msg::SCBasicInfo> curVisitBaiscInfo;  // as the page last heard it
  bool IsVisitingSelf() const { return curVisitUserId == GetCurrentPlayerId(); }
  static int64_t GetCurrentPlayerId();

  // --- pages
  void OpenTessaly(int64_t userId);  // somebody's zone
  void OpenPlayerMenu(const msg::Ref<msg::HeadUserInfo>& userInfo);
  void OpenPlayerMenuByUserId(int64_t userId) { SendMinimalInfo(userId); }
  static void OpenLookImage(const std::vector<std::string>& srcUrls, int index);
  void OpenBlogDetail(int64_t blogId) { SendBlogGetOneBlog(blogId); }
  void OpenBoardDetail(int64_t messageId) { SendBoardGetOneLeaveMessage(messageId); }

  // After a question.
  void DeleteBlog(int64_t blogId);
  void DeleteBoard(int64_t messageId);
  void DeleteBlogReply(int64_t blogId, int64_t replyId);
  void DeleteBoardReply(int64_t messageId, int64_t replyId);

  // --- the profile
  void SendLogin();
  void SendBasicInfo(int64_t userId);
  void SendUsedName(int64_t userId);
  void SendMinimalInfo(int64_t userId);
  void SendChangeName(const std::string& name);
  void SendChangeSex(int sex);
  void SendChangeCareer(int career);
  void SendChangeHeadPic(int headPic);
  void SendIntroduceText(const std::string& text);
  void SendIntoduceVoice(const std::string& voiceId, int time);
  void SendInroduceVoiceRemove();
  void SendPreUploadHeadImage();
  void SendDoneUploadHeadImage();
  void SendPermissionGet();
  void SendPermissionUpdate(const msg::Permission& permission);
  void SendLocationUpdate(const std::string& city, float longtitude, float latitude);
  void SendPing();

  // --- other players
  void SendFollowAdd(int64_t userId);
  void SendFollowRemove(int64_t userId);
  void SendRelationIsFollow(int64_t userId);
  void SendRelationGet(int page);  // pages count from 1
  void SendAddFriend(int64_t userId);
  void SendRemoveFriend(int64_t userId);
  void OnRemoveFriendSuccess(int64_t friendId);
  struct Corner {
    double longitude = 0, latitude = 0;
  };
  void SendGetNearPerson(Corner leftDown, Corner leftUp, Corner rightDown, Corner rightUp);

  // --- the board
  void SendBoardMainPage(int64_t userId);
  void SendBoardGetLeaveMessage(int64_t userId, int page);
  void SendBoardGetReplies(int64_t leaveMessageId, int page);
  void SendBoardLeaveMessage(int64_t beLeaveUserId, const std::string& content);
  void SendBoardReply(int64_t leaveMessageId, int64_t beReviewer, const std::string& content);
  void SendBoardDeleteMessage(int64_t messageId);
  void SendBoardDeleteReply(int64_t messageId, int64_t replyId);
  void SendBoardHasNewMessage();
  void SendBoardGetOneLeaveMessage(int64_t messageId);
  void SendBoardGetRecentlyMessageId();

  // --- moods
  void SendBlog(const std::string& content, bool containsImage);
  void SendForwardBlog(int64_t blogId, const std::string& content);
  void SendDeleteBlog(int64_t blogId);
  void SendBlogAddZan(int64_t blogId);
  void SendBlogCancelZan(int64_t blogId);
  void SendBlogReply(int64_t blogId, int64_t beReplierId, const std::string& content);
  void SendBlogDeleteReply(int64_t blogId, int64_t replyId);
  void SendBlogLoadZan(int64_t blogId);
  void SendBlogLoadReply(int64_t blogId, int page);
  void SendBlogGetViewBlogs(int64_t userId, int page);
  void SendBlogGetSendBlogs(int64_t userId, int page);
  void SendGsHotBlogs(int page);
  void SendWorldHotBlogs(int page);
  void SendBlogPreSendImages(int count);
  void SendBlogGetOneBlog(int64_t blogId);

  // --- visits, flowers and gifts
  void SendFootPrintCai(int64_t userId, const std::string& name);
  void SendFootPrintGet(int64_t userId, int page);
  void SendHistoryRecentlySize();
  void SendHistoryRecently();
  void SendHistoryGetHistorys(int page);
  void SendFlowerSendFlower(int64_t userId, int itemId, int count);
  void SendFlowerInfoGet(int64_t userId, int page);
  void SendFlowerMessage();
  void SendGiftAdd(int num);

 private:
  void OnTessalyTabChange(const SocialZoneTabChangeMsg& message);
  void OpenDetail(SocialZoneTabType detail, Any shown);
  void OnRecvGetOneBlog(const msg::Ref<msg::Blog>& blog);
  void OnRecvGetOneMessage(const msg::Ref<msg::BoardMessage>& message);
  void OnClickPlayerName(const std::vector<std::string>& args, Node* clickTransform);
  void OnSocialFriendSendFlowerNotice(const msg::SCSocialFriendSendFlowerNotice&) {}

  void SendJsonHttp(std::string_view path, std::string body, Callback<void(const JsonReply&)> handler);
  void OnLogin(const JsonReply& reply);
  void SetHeader(const std::string& header, const std::string& value) const;

  SocialZoneTabChangeMsg lastMsg;
  double lastSendTime = 0;  // real time
  bool logined = false, isLoggingIn = false, isInit = false;
  int stay = 0;  // in the world: answers to an earlier one are nobody's
};
