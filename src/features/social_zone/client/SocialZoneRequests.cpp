#include <nlohmann/json.hpp>

#include "features/social_zone/client/JsonMessage.h"
#include "features/social_zone/client/ZoneReply.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "framework/events/EventManager.h"
#include "network/http/JsonHttpManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

// What the social zone's service is asked, one operation for each of its addresses.

using namespace CommonEvent;
using Url = JsonMessage::Url;

namespace {
std::string Number(int64_t number) { return fmt::to_string(number); }
std::string Record(const Message& record) { return MessageText::ToJson(record); }
std::string Words(const std::string& words) { return nlohmann::json{{"data", words}}.dump(); }

constexpr auto Nothing = [](const JsonReply&) {};

// The event carries what the sender knew; what was answered does not matter.
template <class... Known>
JsonHandler Raise(GameEvent<Known...> event, std::type_identity_t<Known>... known) {
  return [=](const JsonReply& reply) {
    if (reply.success) EventManager::TriggerEvent(event, known...);
  };
}

// The event carries the answer, and behind it what the sender knew.
template <class T, class... Known>
JsonHandler Hand(GameEvent<T, Known...> event, std::type_identity_t<Known>... known) {
  return [=](const JsonReply& reply) {
    const auto data = reply.success ? ZoneReply::Read<T>(reply) : std::nullopt;
    if (data) EventManager::TriggerEvent(event, *data, known...);
  };
}

// The same behind the id of the mood.
template <class T>
JsonHandler HandFor(int64_t blogId, GameEvent<int64_t, T> event) {
  return [=](const JsonReply& reply) {
    const auto data = reply.success ? ZoneReply::Read<T>(reply) : std::nullopt;
    if (data) EventManager::TriggerEvent(event, blogId, *data);
  };
}

// An empty one after a failure, so that whoever waits knows.
template <class T>
JsonHandler HandAnyway(GameEvent<T> event) {
  return [=](const JsonReply& reply) {
    const auto data = reply.success ? ZoneReply::Read<T>(reply) : std::nullopt;
    EventManager::TriggerEvent(event, data.value_or(T()));
  };
}

// None where it is gone, whether the service refuses or has nothing to tell.
template <class T>
JsonHandler HandOne(GameEvent<msg::Ref<T>> event, int64_t T::* id) {
  return [=](const JsonReply& reply) {
    const auto found = reply.success ? ZoneReply::Read<msg::Ref<T>>(reply) : std::nullopt;
    EventManager::TriggerEvent(event, found && (**found).*id != 0 ? *found : msg::Ref<T>());
  };
}

// An empty one after a refusal, but nothing where no answer came.
template <class T>
JsonHandler HandEvenRefused(GameEvent<T> event) {
  return [=](const JsonReply& reply) {
    const auto data = reply.success || reply.refused ? ZoneReply::Read<T>(reply) : std::nullopt;
    if (data) EventManager::TriggerEvent(event, *data);
  };
}

JsonHandler TipAnd(const char* key, JsonHandler then) {
  return [=](const JsonReply& reply) {
    if (reply.success) Tip(T(key));
    then(reply);
  };
}
}

// --- the profile
void SocialZoneManager::SendBasicInfo(int64_t userId) {
  SendJsonHttp(Url::USER_BASIC_INFO, Number(userId), Hand(ON_TESSALY_RECV_BASIC_INFO));
}
void SocialZoneManager::SendUsedName(int64_t userId) {
  SendJsonHttp(Url::USER_USED_NAME, Number(userId), Hand(ON_TESSALY_RECV_BASIC_INFO));
}
void SocialZoneManager::SendMinimalInfo(int64_t userId) {
  SendJsonHttp(Url::USER_MINIMAL_INFO, Number(userId), Hand(ON_TESSALY_MINIMAL_INFO));
}
void SocialZoneManager::SendChangeName(const std::string& name) {
  SendJsonHttp(Url::USER_CHANGE_NAME, Words(name), Nothing);
}
void SocialZoneManager::SendChangeSex(int sex) { SendJsonHttp(Url::USER_CHANGE_SEX, Number(sex), Nothing); }
void SocialZoneManager::SendChangeCareer(int career) { SendJsonHttp(Url::USER_CHANGE_CAREER, Number(career), Nothing); }
void SocialZoneManager::SendChangeHeadPic(int headPic) {
  SendJsonHttp(Url::USER_CHANGE_HEAD_PIC, Number(headPic), Nothing);
}
void SocialZoneManager::SendIntroduceText(const std::string& text) {
  const auto done = Raise(ON_TESSALY_RECV_INTRODUCE_TEXT, text);
  if (text.empty()) return SendJsonHttp(Url::USER_INTRODUCE_TXT_EMPTY, "", done);
  SendJsonHttp(Url::USER_INTRODUCE_TXT, Words(text), done);
}
void SocialZoneManager::SendIntoduceVoice(const std::string& voiceId, int time) {
  SendJsonHttp(Url::USER_INTRODUCE_VOICE, Record(msg::CSIntroduceVoice{voiceId, time}),
               Raise(ON_TESSALY_RECV_INTRODUCE_VOICE, voiceId, time));
}
void SocialZoneManager::SendInroduceVoiceRemove() {
  SendJsonHttp(Url::USER_INTRODUCE_VOICE_REMOVE, "", Raise(ON_TESSALY_RECV_INTRODUCE_VOICE, std::string(), 0));
}
void SocialZoneManager::SendPreUploadHeadImage() {
  SendJsonHttp(Url::USER_PRE_UPLOAD_HEAD_IMAGE, "", Hand(ON_TESSALY_RECV_USER_PRE_UPLOAD_HEAD_IMAGE));
}
void SocialZoneManager::SendDoneUploadHeadImage() {
  SendJsonHttp(Url::USER_DONE_UPLOAD_HEAD_IMAGE, "", [](const JsonReply& reply) {
    EventManager::TriggerEvent(ON_TESSALY_RECV_USER_DONE_UPLOAD_HEAD_IMAGE, reply.success);
  });
}
void SocialZoneManager::SendPermissionGet() {
  SendJsonHttp(Url::PERMISSION_GET, "", Hand(ON_TESSALY_RECV_PERMISSION_GET));
}
void SocialZoneManager::SendPermissionUpdate(const msg::Permission& permission) {
  SendJsonHttp(Url::PERMISSION_UPDATE, Record(permission), Nothing);
}
void SocialZoneManager::SendLocationUpdate(const std::string& city, float longtitude, float latitude) {
  SendJsonHttp(Url::LOCATION_UPDATE, Record(msg::CSLocationUpdate{city, {longtitude, latitude}}),
               Raise(ON_TESSALY_RECV_LOCATION_UPDATE, city));
}
void SocialZoneManager::SendPing() { SendJsonHttp(Url::PING_PING, "", Nothing); }

// --- other players
void SocialZoneManager::SendFollowAdd(int64_t userId) {
  SendJsonHttp(Url::RELATION_ADD_FOLLOW, Number(userId),
               TipAnd("TESSALY_FOLLOW_SUCCESS", Raise(ON_TESSALY_RECV_RELATION_UPDATE, userId, true)));
}
void SocialZoneManager::SendFollowRemove(int64_t userId) {
  SendJsonHttp(Url::RELATION_REMOVE_FOLLOW, Number(userId),
               TipAnd("TESSALY_REMOVE_FOLLOW_SUCCESS", Raise(ON_TESSALY_RECV_RELATION_UPDATE, userId, false)));
}
void SocialZoneManager::SendRelationIsFollow(int64_t userId) {
  SendJsonHttp(Url::RELATION_IS_FOLLOW, Number(userId), HandFor(userId, ON_TESSALY_RECV_RELATION_UPDATE));
}
void SocialZoneManager::SendRelationGet(int page) {
  SendJsonHttp(Url::RELATION_GET, Number(page), Hand(ON_TESSALY_RECV_RELATION_GET));
}
void SocialZoneManager::SendAddFriend(int64_t userId) { SendJsonHttp(Url::USER_ADD_FRIEND, Number(userId), Nothing); }
void SocialZoneManager::SendRemoveFriend(int64_t userId) {
  SendJsonHttp(Url::USER_REMOVE_FRIEND, Number(userId), Nothing);
}
void SocialZoneManager::SendGetNearPerson(Corner leftDown, Corner leftUp, Corner rightDown, Corner rightUp) {
  const auto pair = [](Corner corner) { return std::vector{corner.longitude, corner.latitude}; };
  SendJsonHttp(
      Url::Tessaly_NearPeson,
      Record(msg::CSNearPerson{
          .leftUp = pair(leftUp), .leftDown = pair(leftDown), .rightUp = pair(rightUp), .rightDown = pair(rightDown)}),
      Hand(ON_TESSALY_NearPerson));
}

// --- the board
void SocialZoneManager::SendBoardMainPage(int64_t userId) {
  SendJsonHttp(Url::MESSAGEBOARD_MAIN_PAGE, Number(userId), Hand(ON_TESSALY_RECV_BOARD_MAIN_PAGE));
}
void SocialZoneManager::SendBoardGetLeaveMessage(int64_t userId, int page) {
  SendJsonHttp(Url::MESSAGEBOARD_GET_LEAVE_MESSAGE, Record(msg::CSBoardGetLeaveMessage{userId, page}),
               Hand(ON_TESSALY_RECV_BOARD_GET_LEAVE_MESSAGE));
}
void SocialZoneManager::SendBoardGetReplies(int64_t leaveMessageId, int page) {
  SendJsonHttp(Url::MESSAGEBOARD_GET_REPLIES, Record(msg::CSBoardGetReplies{leaveMessageId, page}),
               Hand(ON_TESSALY_RECV_BOARD_GET_REPLIES, leaveMessageId));
}
void SocialZoneManager::SendBoardLeaveMessage(int64_t beLeaveUserId, const std::string& content) {
  SendJsonHttp(Url::MESSAGEBOARD_LEAVE_MESSAGE, Record(msg::CSBaordLeaveMessage{beLeaveUserId, content}),
               Hand(ON_TESSALY_RECV_BOARD_LEAVE_MESSAGE));
}
void SocialZoneManager::SendBoardReply(int64_t leaveMessageId, int64_t beReviewer, const std::string& content) {
  SendJsonHttp(Url::MESSAGEBOARD_REPLY, Record(msg::CSBoardReply{leaveMessageId, beReviewer, content}),
               Hand(ON_TESSALY_RECV_BOARD_REPLY, leaveMessageId));
}
void SocialZoneManager::SendBoardDeleteMessage(int64_t messageId) {
  SendJsonHttp(Url::MESSAGEBOARD_DELETE_MESSAGE, Number(messageId),
               Raise(ON_TESSALY_RECV_BOARD_DELETE_MESSAGE, messageId));
}
void SocialZoneManager::SendBoardDeleteReply(int64_t messageId, int64_t replyId) {
  SendJsonHttp(Url::MESSAGEBOARD_DELETE_REPLY, Record(msg::CSBoardDeleteReply{messageId, replyId}),
               Raise(ON_TESSALY_RECV_BOARD_DELETE_REPLY, messageId, replyId));
}
void SocialZoneManager::SendBoardHasNewMessage() {
  SendJsonHttp(Url::MESSAGEBOARD_HAS_NEW_MESSAGE, "", Hand(ON_TESSALY_RECV_BOARD_HAS_NEW_MESSAGE));
}
void SocialZoneManager::SendBoardGetOneLeaveMessage(int64_t messageId) {
  SendJsonHttp(Url::MESSAGEBOARD_GET_ONE_LEAVE_MESSAGE, Number(messageId),
               HandOne(ON_TESSALY_RECV_BOARD_GET_ONE_MESSAGE, &msg::BoardMessage::messageId));
}
void SocialZoneManager::SendBoardGetRecentlyMessageId() {
  SendJsonHttp(Url::MESSAGEBOARD_GET_RECENTLY_MESSAGE_ID, "", [](const JsonReply& reply) {
    const auto ids = reply.success ? ZoneReply::Read<std::vector<int64_t>>(reply) : std::nullopt;
    if (ids)
      EventManager::TriggerEvent(ON_TESSALY_RECV_BOARDGET_RECENTLY_MESSAGE_ID, std::set(ids->begin(), ids->end()));
  });
}

// --- moods
void SocialZoneManager::SendBlog(const std::string& content, bool containsImage) {
  SendJsonHttp(Url::BLOG_SEND_BLOG, Record(msg::CSBlogSendBlog{content, containsImage}),
               HandAnyway(ON_TESSALY_RECV_BLOG_SEND_BLOG));
}
void SocialZoneManager::SendForwardBlog(int64_t blogId, const std::string& content) {
  SendJsonHttp(Url::BLOG_FORWARD_BLOG, Record(msg::CSBlogForwardBlog{blogId, content}),
               Hand(ON_TESSALY_RECV_BLOG_FORWARD_BLOG, blogId));
}
void SocialZoneManager::SendDeleteBlog(int64_t blogId) {
  SendJsonHttp(Url::BLOG_DELETE_BLOG, Number(blogId), Raise(ON_TESSALY_RECV_BLOG_DELETE_BLOG, blogId));
}
void SocialZoneManager::SendBlogAddZan(int64_t blogId) {
  SendJsonHttp(Url::BLOG_ADD_ZAN, Number(blogId), Raise(ON_TESSALY_RECV_BLOG_ADD_ZAN, blogId));
}
void SocialZoneManager::SendBlogCancelZan(int64_t blogId) {
  SendJsonHttp(Url::BLOG_CANCEL_ZAN, Number(blogId), Raise(ON_TESSALY_RECV_BLOG_CANCEL_ZAN, blogId));
}
void SocialZoneManager::SendBlogReply(int64_t blogId, int64_t beReplierId, const std::string& content) {
  SendJsonHttp(Url::BLOG_REPLY, Record(msg::CSBlogReply{blogId, beReplierId, content}),
               HandFor(blogId, ON_TESSALY_RECV_BLOG_REPLY));
}
void SocialZoneManager::SendBlogDeleteReply(int64_t blogId, int64_t replyId) {
  SendJsonHttp(Url::BLOG_DELETE_REPLY, Record(msg::CSBlogDeleteReply{blogId, replyId}),
               Raise(ON_TESSALY_RECV_BLOG_DELETE_REPLY, blogId, replyId));
}
void SocialZoneManager::SendBlogLoadZan(int64_t blogId) {
  SendJsonHttp(Url::BLOG_LOAD_ZAN, Number(blogId), HandFor(blogId, ON_TESSALY_RECV_BLOG_LOAD_ZAN));
}
void SocialZoneManager::SendBlogLoadReply(int64_t blogId, int page) {
  SendJsonHttp(Url::BLOG_LOAD_REPLY, Record(msg::CSBlogLoadReply{blogId, page}),
               HandFor(blogId, ON_TESSALY_RECV_BLOG_LOAD_REPLY));
}
void SocialZoneManager::SendBlogGetViewBlogs(int64_t userId, int page) {
  SendJsonHttp(Url::BLOG_GET_VIEW_BLOGS, Record(msg::CSGetViewBlogs{userId, page}),
               Hand(ON_TESSALY_RECV_BLOG_GET_VIEW_BLOGS));
}
void SocialZoneManager::SendBlogGetSendBlogs(int64_t userId, int page) {
  SendJsonHttp(Url::BLOG_GET_SEND_BLOGS, Record(msg::CSGetSendBlogs{userId, page}),
               Hand(ON_TESSALY_RECV_BLOG_GET_SEND_BLOGS));
}
void SocialZoneManager::SendGsHotBlogs(int page) {
  SendJsonHttp(Url::BLOG_GS_HOT_BLOG, Number(page), Hand(ON_TESSALY_RECV_BLOG_GS_HOT_BLOG));
}
void SocialZoneManager::SendWorldHotBlogs(int page) {
  SendJsonHttp(Url::BLOG_WORLD_HOT_BLOG, Number(page), Hand(ON_TESSALY_RECV_BLOG_WORLD_HOT_BLOG));
}
void SocialZoneManager::SendBlogPreSendImages(int count) {
  SendJsonHttp(Url::BLOG_PRE_SEND_IMAGE, Number(count), HandAnyway(ON_TESSALY_RECV_BLOG_PRE_SEND_IMAGES));
}
void SocialZoneManager::SendBlogGetOneBlog(int64_t blogId) {
  SendJsonHttp(Url::BLOG_GET_ONE_BLOG, Number(blogId), HandOne(ON_TESSALY_RECV_BLOG_GET_ONE_BLOG, &msg::Blog::blogId));
}

// --- visits, flowers and gifts
void SocialZoneManager::SendFootPrintCai(int64_t userId, const std::string& name) {
  SendJsonHttp(Url::FOOTPRINT_CAI, Number(userId), [name](const JsonReply& reply) {
    const auto found = reply.success ? ZoneReply::Read<msg::Ref<msg::SCFootPrint>>(reply) : std::nullopt;
    if (!found) return;
    EventManager::TriggerEvent(ON_TESSALY_RECV_FOOT_PRINT_CAI, (*found)->hasGift);
    Tip(T("TESSALY_CAI_SUCCESS", name, 1));
  });
}
void SocialZoneManager::SendFootPrintGet(int64_t userId, int page) {
  SendJsonHttp(Url::FOOTPRINT_GET, Record(msg::CSFootPrint{userId, page}), HandAnyway(ON_TESSALY_RECV_FOOT_PRINT_GET));
}
void SocialZoneManager::SendHistoryRecentlySize() {
  SendJsonHttp(Url::HISTORY_RECENTLY_SIZE, "", Hand(ON_TESSALY_RECV_HISTORY_RECENTLY_SIZE));
}
void SocialZoneManager::SendHistoryRecently() {
  SendJsonHttp(Url::HISTORY_RECENTLY, "", HandEvenRefused(ON_TESSALY_RECV_HISTORY_RECENTLY));
}
void SocialZoneManager::SendHistoryGetHistorys(int page) {
  SendJsonHttp(Url::HISTORY_GETHISTORYS, Number(page), HandEvenRefused(ON_TESSALY_RECV_HISTORY_GET_HISTORYS));
}
void SocialZoneManager::SendFlowerSendFlower(int64_t userId, int itemId, int count) {
  const msg::Ref<msg::CSFlowerSendFlower> sent = msg::CSFlowerSendFlower{userId, itemId, count};
  SendJsonHttp(Url::FLOWER_SEND_FLOWER, Record(*sent), Raise(ON_TESSALY_FLOWER_SEND_FLOWER, sent));
}
void SocialZoneManager::SendFlowerInfoGet(int64_t userId, int page) {
  SendJsonHttp(
      Url::FLOWER_FLOWER_HISTORY, Record(msg::CSFlowerFlowerHistory{userId, page}), [](const JsonReply& reply) {
        const auto all = reply.success ? ZoneReply::Read<msg::Ref<msg::SCFlowerFlowerHistory>>(reply) : std::nullopt;
        if (all) EventManager::TriggerEvent(ON_TESSALY_FLOWER_HISTORY, (*all)->flowerHistories);
      });
}
void SocialZoneManager::SendFlowerMessage() { SendJsonHttp(Url::FLOWER_FLOWER_MESSAGE, "", Nothing); }
void SocialZoneManager::SendGiftAdd(int num) {
  SendJsonHttp(Url::GIFT_ADD, Number(num), TipAnd("TESSALY_PUT_PRESENT_SUCCESS", Raise(ON_TESSALY_RECV_GIFT_ADD, num)));
}
