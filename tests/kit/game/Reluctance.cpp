/*
 * Makes a function that answers in the server's stead, with a count for each request id.
 */
#include "kit/game/Reluctance.h"

#include "base/Log.h"
#include "protocol/OpDefine.h"
#include "protocol/Replies.h"

bool KeepsTheSession(const Message& request) {
  return ReplyId(request.Id()) == 0 || request.Id() == OpDefine::CSHeartBeat;
}

std::function<std::optional<Message>(const Message&)> Reluctance() {
  return [times = std::map<int, int>()](const Message& request) mutable -> std::optional<Message> {
    // What keeps the session counts as 2, past both the refusal and the silence, and so is left
    // alone from the start.
    const int before = KeepsTheSession(request) ? 2 : times[request.Id()]++;
    if (before > 1) return std::nullopt;
    Log::Info("The server {} {}", before == 0 ? "refuses" : "does not answer", request.Name());
    return before == 0 ? GameServer::Refuse(request, "Not now.") : Message();
  };
}
