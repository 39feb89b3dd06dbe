/*
 * Builds a reply record with the head of its writer; only an `answered` above 0 also fills in whom
 * it answers.
 */
#include "local_servers/zone/ZoneThings.h"

#include "local_servers/state/Things.h"

msg::Reply sample::ReplyOf(const ZoneServer& zone, int64_t id, int64_t writer, int64_t answered,
                           const std::string& words) {
  msg::Reply reply{
      .replyId = id, .replyTime = Now(), .replierId = writer, .replierInfo = zone.HeadOf(writer), .content = words};
  if (answered > 0) {
    reply.beReplierId = answered;
    reply.beReplierInfo = zone.HeadOf(answered);
  }
  return reply;
}
