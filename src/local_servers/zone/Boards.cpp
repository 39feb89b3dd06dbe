/*
 * Answers the message board requests of the zone from boards held in memory. A board comes into
 * being when it is first needed: BoardOf fills it with a few invented messages, and from then on
 * reading and writing work on that same list. Requests that name an owner go through BoardOf,
 * those that name a message through MessageOf, which searches all boards made so far. Messages and
 * replies draw their ids from one counter, so the order in which boards are filled decides the
 * numbers.
 */
#include "local_servers/state/Things.h"
#include "local_servers/zone/ZoneThings.h"

namespace sample::zone_boards {
using Messages = std::vector<msg::Ref<msg::BoardMessage>>;
constexpr size_t messagesInPage = 5, repliesInPage = 6;

struct Boards {
  std::map<int64_t, Messages> of;  // by owner, the latest message first
  std::set<int64_t> unread;        // of the player's own
  int64_t nextId = ownMessage;
};

// Uses up an id but puts the message on no board; the caller inserts it, at the front if it is the
// latest.
static msg::Ref<msg::BoardMessage> Write(const ZoneServer& zone, Boards& boards, int64_t owner, int64_t writer,
                                         const std::string& words, double hoursAgo = 0) {
  return msg::BoardMessage{.messageId = boards.nextId++,
                           .createTime = InHours(-hoursAgo),
                           .zoneOwnerId = owner,
                           .reviewerId = writer,
                           .reviewerUserInfo = zone.HeadOf(writer),
                           .content = words};
}

// Others have been there before anybody looks.
static Messages& BoardOf(const ZoneServer& zone, Boards& boards, int64_t owner) {
  const int64_t player = zone.Asker().userId;
  // Goes one level deep at most, since the inner call has the player as owner. It has to come
  // before anything else draws an id.
  if (owner != player) BoardOf(zone, boards, player);  // its first message has a fixed number
  // Only a new entry is filled, so a board whose messages have all been deleted stays empty.
  const auto [place, isNew] = boards.of.try_emplace(owner);
  Messages& board = place->second;
  if (!isNew) return board;
  const auto user = [](int which) { return Other(which).playerId; };
  if (owner == player && !zone.IsOfNewcomer()) {
    auto own = Write(zone, boards, owner, owner, "Welcome aboard! Leave a line before you go.", 90);
    own->replies = {ReplyOf(zone, boards.nextId++, user(2), owner, "A line. And a very small crab."),
                    ReplyOf(zone, boards.nextId++, user(6), 0, "Is the crab still there?")};
    board.push_back(own);
  }
  struct Told {
    int who;
    const char* words;
  };
  const Told told[] = {{8, "Who won the race on Sunday?"},
                       {1, "Your parrot owes me three biscuits."},
                       {4, "Nice curtains for a warship!"},
                       {3, "Back from the north. It is cold up there."},
                       {7, "Looking for a cook who can swim."},
                       {2, "Saw your flag off the cape. Why so fast?"},
                       {9, "Fair winds, captain!"}};
  // Multiplied before each use, so the messages are 38.5, 21.2, 11.6 hours old and so on down to
  // 1.1. Each goes to the front, which keeps the latest first.
  double hours = 70;
  for (const Told& each : told)
    board.insert(board.begin(), Write(zone, boards, owner, user(each.who), each.words, hours *= 0.55));
  // The two at the front are the latest; the messages above guarantee that there are two.
  if (owner == player) boards.unread.insert({board[0]->messageId, board[1]->messageId});
  return board;
}

// Works on a copy, because cutting the replies to their first page in the stored message would
// lose the rest. The size and the page count still tell of all replies.
static msg::BoardMessage Shown(const msg::BoardMessage& message) {
  msg::BoardMessage shown = message;
  shown.replaysSize = static_cast<int>(message.replies.size());
  shown.replyMaxPage = PageCount(message.replies.size(), repliesInPage);
  shown.replies = PageOf(message.replies, 1, repliesInPage);
  return shown;
}

static msg::SCBoardGetLeaveMessage PageOfBoard(const Messages& board, int page) {
  msg::SCBoardGetLeaveMessage reply{.maxPage = PageCount(board.size(), messagesInPage)};
  for (const auto& message : PageOf(board, page, messagesInPage)) reply.leaveMessages.push_back(Shown(*message));
  return reply;
}

// Makes the player's own board first, so that its messages are found even if nobody has opened it
// yet. The result is the stored message itself, and changes to its replies last.
static msg::BoardMessage& MessageOf(const ZoneServer& zone, Boards& boards, int64_t id) {
  BoardOf(zone, boards, zone.Asker().userId);
  for (const auto& [owner, board] : boards.of)
    for (const auto& message : board)
      if (message->messageId == id) return *message;
  throw Refusal{"That message is gone."};
}

static void ServeReading(ZoneServer& zone, Boards& boards) {
  zone.Answer("/messageboard/mainPage", [&](int64_t owner) {
    const auto& fame = zone.Shared<ZoneFame>().of[owner];
    return msg::SCBoardMainPage{fame.popularity, fame.gift, fame.glamour, PageOfBoard(BoardOf(zone, boards, owner), 1)};
  });
  zone.Answer("/messageboard/getLeaveMessage", [&](const msg::CSBoardGetLeaveMessage& asked) {
    return PageOfBoard(BoardOf(zone, boards, asked.userId), asked.page);
  });
  zone.Answer("/messageboard/getOneLeaveMessage", [&](int64_t id) { return Shown(MessageOf(zone, boards, id)); });
  zone.Answer("/messageboard/getReplies", [&](const msg::CSBoardGetReplies& asked) {
    const auto& all = MessageOf(zone, boards, asked.leaveMessageId).replies;
    return msg::SCBoardGetReplies{PageCount(all.size(), repliesInPage), PageOf(all, asked.page, repliesInPage)};
  });
  zone.Answer("/messageboard/hasNewMessages", [&] {
    // The unread ids are set only when the player's board is filled, so that has to happen before
    // the question.
    BoardOf(zone, boards, zone.Asker().userId);
    return !boards.unread.empty();
  });
  zone.Answer("/messageboard/getRecentlyMessageIds", [&] {
    // Asking empties the set: a second request gets no ids, and hasNewMessages says no from then
    // on.
    const auto seen = std::exchange(boards.unread, {});
    return std::vector(seen.begin(), seen.end());
  });
}

static void ServeWriting(ZoneServer& zone, Boards& boards) {
  zone.Answer("/messageboard/leaveMessage", [&](const msg::CSBaordLeaveMessage& asked) {
    auto& board = BoardOf(zone, boards, asked.beLeaveMessagerId);
    board.insert(board.begin(), Write(zone, boards, asked.beLeaveMessagerId, zone.Asker().userId, asked.content));
    return msg::SCBoardLeaveMessage{Shown(*board[0])};
  });
  zone.Answer("/messageboard/reply", [&](const msg::CSBoardReply& asked) {
    auto& all = MessageOf(zone, boards, asked.leaveMessageId).replies;
    all.insert(all.begin(), ReplyOf(zone, boards.nextId++, zone.Asker().userId, asked.beReviewer, asked.content));
    return msg::SCBoardReply{all[0]};
  });
  zone.Answer("/messageboard/deleteMessage", [&](int64_t id) {
    const msg::BoardMessage& message = MessageOf(zone, boards, id);
    const int64_t asker = zone.Asker().userId;
    // Either the writer or the owner of the board may delete: a guest removes their own line, the
    // owner any line on their board.
    if (message.reviewerId != asker && message.zoneOwnerId != asker) throw Refusal{"That is not your message."};
    // The owner is read from the message before the erasing, after which `message` must no longer
    // be used.
    std::erase_if(boards.of[message.zoneOwnerId], [id](const auto& each) { return each->messageId == id; });
  });
  zone.Answer("/messageboard/deleteReply", [&](const msg::CSBoardDeleteReply& asked) {
    std::erase_if(MessageOf(zone, boards, asked.leaveMessageId).replies,
                  [&](const auto& reply) { return reply->replyId == asked.replyID; });
  });
}

static const ZoneAnswers boardsEntry{[](ZoneServer& zone) {
  // Taken by reference, so that both groups of answers share the kept boards; with a copy the
  // answers would be left with a local that is gone.
  auto& boards = zone.Keep("boards", Boards());
  ServeReading(zone, boards);
  ServeWriting(zone, boards);
}};
}
