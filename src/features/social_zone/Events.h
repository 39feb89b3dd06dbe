/*
 * Names the events of the social zone, each with a number and the types of what it carries.
 * Senders and listeners share these constants, so the types in the angle brackets are the contract
 * between them. No number is used twice here, but there are gaps, such as 300005 and 300012, so a
 * number doesn't follow from its place in the list.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

struct Node;
struct SocialZoneCommentClickMsg;
class SocialZoneInputField;
struct SocialZoneTabChangeMsg;
class Texture;
namespace msg {
/* Declared ahead because the events merely name these types; code that reads the contents of a
   message needs its full definition. */
struct Blog;
struct BoardMessage;
struct CSFlowerSendFlower;
struct FlowerHistory;
struct HeadUserInfo;
struct HistoryMessage;
struct Permission;
struct Reply;
struct SCBasicInfo;
struct SCBlogLoadReply;
struct SCBoardGetLeaveMessage;
struct SCBoardGetReplies;
struct SCBoardLeaveMessage;
struct SCBoardMainPage;
struct SCBoardReply;
struct SCGetHistorys;
struct SCNearPerson;
struct SCRecvBlogs;
struct SCRelationGet;
struct SimpleUserInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<SocialZoneTabChangeMsg> ON_TESSALY_TAB_CHANGE{300001};
/* Carries a plain pointer: a listener that stores it must make sure the field still exists when it
   is used later. */
inline constexpr GameEvent<SocialZoneInputField*> ON_TESSALY_INPUT_SELECT{300002};
inline constexpr GameEvent<SocialZoneCommentClickMsg> ON_TESSALY_COMMENT_CLICK{300003};
/* Carries nothing, so a listener learns that more is wanted but not by which list. */
inline constexpr GameEvent<> ON_TESSALY_LIST_LOAD_MORE_CLICK{300004};
inline constexpr GameEvent<int64_t> ON_TESSALY_MOOD_COMMENT_BUTTON_CLICK{300006};
inline constexpr GameEvent<msg::Ref<msg::SCBasicInfo>> ON_TESSALY_RECV_BASIC_INFO{300007};
inline constexpr GameEvent<std::string> ON_TESSALY_RECV_INTRODUCE_TEXT{300008};
inline constexpr GameEvent<std::string, int> ON_TESSALY_RECV_INTRODUCE_VOICE{300009};
inline constexpr GameEvent<int64_t, bool> ON_TESSALY_RECV_RELATION_UPDATE{300010};
inline constexpr GameEvent<msg::Ref<msg::SCRelationGet>> ON_TESSALY_RECV_RELATION_GET{300011};
inline constexpr GameEvent<int> ON_TESSALY_RECV_GIFT_ADD{300013};
inline constexpr GameEvent<msg::Ref<msg::Permission>> ON_TESSALY_RECV_PERMISSION_GET{300014};
inline constexpr GameEvent<bool> ON_TESSALY_RECV_FOOT_PRINT_CAI{300015};
/* Carries a whole list, while ON_TESSALY_MINIMAL_INFO carries a single entry of the same type. */
inline constexpr GameEvent<std::vector<msg::Ref<msg::HeadUserInfo>>> ON_TESSALY_RECV_FOOT_PRINT_GET{300016};
inline constexpr GameEvent<msg::Ref<msg::SCBoardLeaveMessage>> ON_TESSALY_RECV_BOARD_LEAVE_MESSAGE{300017};
/* The number follows the message here, but ON_TESSALY_RECV_BLOG_REPLY has it in front, so the two
   need handlers of different shape. */
inline constexpr GameEvent<msg::Ref<msg::SCBoardReply>, int64_t> ON_TESSALY_RECV_BOARD_REPLY{300018};
inline constexpr GameEvent<int64_t> ON_TESSALY_RECV_BOARD_DELETE_MESSAGE{300019};
/* Two numbers of one type: the compiler won't notice if a sender or listener swaps them. The same
   goes for ON_TESSALY_RECV_BLOG_DELETE_REPLY. */
inline constexpr GameEvent<int64_t, int64_t> ON_TESSALY_RECV_BOARD_DELETE_REPLY{300020};
inline constexpr GameEvent<msg::Ref<msg::SCBoardMainPage>> ON_TESSALY_RECV_BOARD_MAIN_PAGE{300021};
inline constexpr GameEvent<msg::Ref<msg::SCBoardGetLeaveMessage>> ON_TESSALY_RECV_BOARD_GET_LEAVE_MESSAGE{300022};
inline constexpr GameEvent<msg::Ref<msg::SCBoardGetReplies>, int64_t> ON_TESSALY_RECV_BOARD_GET_REPLIES{300023};
inline constexpr GameEvent<bool> ON_TESSALY_RECV_BOARD_HAS_NEW_MESSAGE{300024};
inline constexpr GameEvent<msg::Ref<msg::BoardMessage>> ON_TESSALY_RECV_BOARD_GET_ONE_MESSAGE{300025};
/* A std::set holds each id once and in rising order, whatever order they came in. */
inline constexpr GameEvent<std::set<int64_t>> ON_TESSALY_RECV_BOARDGET_RECENTLY_MESSAGE_ID{300026};
inline constexpr GameEvent<std::string> ON_TESSALY_RECV_USER_PRE_UPLOAD_HEAD_IMAGE{300027};
inline constexpr GameEvent<bool> ON_TESSALY_RECV_USER_DONE_UPLOAD_HEAD_IMAGE{300028};
inline constexpr GameEvent<int> ON_TESSALY_RECV_HISTORY_RECENTLY_SIZE{300029};
inline constexpr GameEvent<std::vector<msg::Ref<msg::HistoryMessage>>> ON_TESSALY_RECV_HISTORY_RECENTLY{300030};
inline constexpr GameEvent<msg::Ref<msg::SCGetHistorys>> ON_TESSALY_RECV_HISTORY_GET_HISTORYS{300031};
inline constexpr GameEvent<std::string> ON_TESSALY_RECV_LOCATION_UPDATE{300033};
inline constexpr GameEvent<msg::Ref<msg::Blog>> ON_TESSALY_RECV_BLOG_SEND_BLOG{300034};
inline constexpr GameEvent<msg::Ref<msg::Blog>, int64_t> ON_TESSALY_RECV_BLOG_FORWARD_BLOG{300035};
/* This event and the next two carry one number of the same type, so a handler tied to the wrong
   one still compiles. */
inline constexpr GameEvent<int64_t> ON_TESSALY_RECV_BLOG_DELETE_BLOG{300036};
inline constexpr GameEvent<int64_t> ON_TESSALY_RECV_BLOG_ADD_ZAN{300037};
inline constexpr GameEvent<int64_t> ON_TESSALY_RECV_BLOG_CANCEL_ZAN{300038};
inline constexpr GameEvent<int64_t, msg::Ref<msg::Reply>> ON_TESSALY_RECV_BLOG_REPLY{300039};
inline constexpr GameEvent<int64_t, int64_t> ON_TESSALY_RECV_BLOG_DELETE_REPLY{300040};
inline constexpr GameEvent<int64_t, std::vector<msg::Ref<msg::SimpleUserInfo>>> ON_TESSALY_RECV_BLOG_LOAD_ZAN{300041};
inline constexpr GameEvent<int64_t, msg::Ref<msg::SCBlogLoadReply>> ON_TESSALY_RECV_BLOG_LOAD_REPLY{300042};
/* Four events in a row share this payload type; which list the blogs belong to is told by the
   event alone. */
inline constexpr GameEvent<msg::Ref<msg::SCRecvBlogs>> ON_TESSALY_RECV_BLOG_GET_VIEW_BLOGS{300043};
inline constexpr GameEvent<msg::Ref<msg::SCRecvBlogs>> ON_TESSALY_RECV_BLOG_GET_SEND_BLOGS{300044};
inline constexpr GameEvent<msg::Ref<msg::SCRecvBlogs>> ON_TESSALY_RECV_BLOG_GS_HOT_BLOG{300045};
inline constexpr GameEvent<msg::Ref<msg::SCRecvBlogs>> ON_TESSALY_RECV_BLOG_WORLD_HOT_BLOG{300046};
inline constexpr GameEvent<std::vector<std::string>> ON_TESSALY_RECV_BLOG_PRE_SEND_IMAGES{300047};
inline constexpr GameEvent<msg::Ref<msg::Blog>> ON_TESSALY_RECV_BLOG_GET_ONE_BLOG{300048};
/* The node is a plain pointer and isn't kept alive by the event, so it shouldn't be stored without
   a check. */
inline constexpr GameEvent<std::vector<std::string>, Node*> ON_TESSALY_CLICK_PLAYER_NAME{300049};
inline constexpr GameEvent<msg::Ref<msg::CSFlowerSendFlower>> ON_TESSALY_FLOWER_SEND_FLOWER{300050};
inline constexpr GameEvent<std::vector<msg::Ref<msg::FlowerHistory>>> ON_TESSALY_FLOWER_HISTORY{300051};
inline constexpr GameEvent<msg::Ref<msg::HeadUserInfo>> ON_TESSALY_MINIMAL_INFO{300053};
/* Ownership is shared: a listener that keeps its copy keeps the texture alive, but can't change it
   through this pointer. */
inline constexpr GameEvent<std::shared_ptr<const Texture>> ON_LOOK_IMAGE_DELETE{300054};
inline constexpr GameEvent<std::vector<msg::Ref<msg::SCNearPerson>>> ON_TESSALY_NearPerson{300055};
}
