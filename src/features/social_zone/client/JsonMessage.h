#pragma once
#include <string_view>

// What the social zone's web service offers, below its address. The records that it takes and gives are those of
// protocol/social_zone.h.
namespace JsonMessage {
struct Url {
  static constexpr std::string_view USER_LOGIN = "/user/login";
  static constexpr std::string_view USER_CHANGE_NAME = "/user/changeName";
  static constexpr std::string_view USER_CHANGE_SEX = "/user/changeSex";
  static constexpr std::string_view USER_CHANGE_HEAD_PIC = "/user/changeHeadPic";
  static constexpr std::string_view USER_CHANGE_CAREER = "/user/changeCareer";
  static constexpr std::string_view USER_INTRODUCE_TXT = "/user/introduceTxt";
  static constexpr std::string_view USER_INTRODUCE_TXT_EMPTY = "/user/introduceTxtEmpty";
  static constexpr std::string_view USER_INTRODUCE_VOICE = "/user/introduceVoice";
  static constexpr std::string_view USER_INTRODUCE_VOICE_REMOVE = "/user/introduceVoiceRemove";
  static constexpr std::string_view USER_BASIC_INFO = "/user/basicInfo";
  static constexpr std::string_view USER_USED_NAME = "/user/usedName";
  static constexpr std::string_view USER_PRE_UPLOAD_HEAD_IMAGE = "/user/preUploadHeadImage";
  static constexpr std::string_view USER_DONE_UPLOAD_HEAD_IMAGE = "/user/doneUploadHeadImage";
  static constexpr std::string_view USER_ADD_FRIEND = "/user/addFriend";
  static constexpr std::string_view USER_REMOVE_FRIEND = "/user/removeFriend";
  static constexpr std::string_view USER_MINIMAL_INFO = "/user/minimalInfo";
  static constexpr std::string_view RELATION_ADD_FOLLOW = "/relation/addFollow";
  static constexpr std::string_view RELATION_REMOVE_FOLLOW = "/relation/removeFollow";
  static constexpr std::string_view RELATION_GET = "/relation/get";
  static constexpr std::string_view RELATION_IS_FOLLOW = "/relation/isFollow";
  static constexpr std::string_view LOCATION_UPDATE = "/location/upsert";
  static constexpr std::string_view PERMISSION_UPDATE = "/permission/update";
  static constexpr std::string_view PERMISSION_GET = "/permission/get";
  static constexpr std::string_view PING_PING = "/ping/ping";
  static constexpr std::string_view GIFT_ADD = "/gift/add";
  static constexpr std::string_view FOOTPRINT_CAI = "/footprint/cai";
  static constexpr std::string_view FOOTPRINT_GET = "/footprint/get";
  static constexpr std::string_view MESSAGEBOARD_LEAVE_MESSAGE = "/messageboard/leaveMessage";
  static constexpr std::string_view MESSAGEBOARD_REPLY = "/messageboard/reply";
  static constexpr std::string_view MESSAGEBOARD_DELETE_MESSAGE = "/messageboard/deleteMessage";
  static constexpr std::string_view MESSAGEBOARD_DELETE_REPLY = "/messageboard/deleteReply";
  static constexpr std::string_view MESSAGEBOARD_MAIN_PAGE = "/messageboard/mainPage";
  static constexpr std::string_view MESSAGEBOARD_GET_LEAVE_MESSAGE = "/messageboard/getLeaveMessage";
  static constexpr std::string_view MESSAGEBOARD_GET_REPLIES = "/messageboard/getReplies";
  static constexpr std::string_view MESSAGEBOARD_HAS_NEW_MESSAGE = "/messageboard/hasNewMessages";
  static constexpr std::string_view MESSAGEBOARD_GET_ONE_LEAVE_MESSAGE = "/messageboard/getOneLeaveMessage";
  static constexpr std::string_view MESSAGEBOARD_GET_RECENTLY_MESSAGE_ID = "/messageboard/getRecentlyMessageIds";
  static constexpr std::string_view BLOG_SEND_BLOG = "/blog/sendBlog";
  static constexpr std::string_view BLOG_FORWARD_BLOG = "/blog/forwardBlog";
  static constexpr std::string_view BLOG_DELETE_BLOG = "/blog/deleteBlog";
  static constexpr std::string_view BLOG_ADD_ZAN = "/blog/addZan";
  static constexpr std::string_view BLOG_CANCEL_ZAN = "/blog/cancelZan";
  static constexpr std::string_view BLOG_REPLY = "/blog/reply";
  static constexpr std::string_view BLOG_DELETE_REPLY = "/blog/deleteReply";
  static constexpr std::string_view BLOG_LOAD_ZAN = "/blog/laodZan";
  static constexpr std::string_view BLOG_LOAD_REPLY = "/blog/loadReply";
  static constexpr std::string_view BLOG_GET_VIEW_BLOGS = "/blog/getViewBlogs";
  static constexpr std::string_view BLOG_GET_SEND_BLOGS = "/blog/getSendblogs";
  static constexpr std::string_view BLOG_GS_HOT_BLOG = "/blog/getGsHotBlog";
  static constexpr std::string_view BLOG_WORLD_HOT_BLOG = "/blog/getWorldHotBlog";
  static constexpr std::string_view BLOG_PRE_SEND_IMAGE = "/blog/preSendImage";
  static constexpr std::string_view BLOG_GET_ONE_BLOG = "/blog/getOneBlog";
  static constexpr std::string_view HISTORY_RECENTLY_SIZE = "/history/recentlySize";
  static constexpr std::string_view HISTORY_RECENTLY = "/history/recently";
  static constexpr std::string_view HISTORY_GETHISTORYS = "/history/getHistorys";
  static constexpr std::string_view FLOWER_SEND_FLOWER = "/flower/sendFlower";
  static constexpr std::string_view FLOWER_FLOWER_HISTORY = "/flower/flowerHistory";
  static constexpr std::string_view FLOWER_FLOWER_MESSAGE = "/flower/flowerMessage";
  static constexpr std::string_view Tessaly_NearPeson = "/location/nearUsers";
};
}
