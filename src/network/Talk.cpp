/*
 * Passes the calls of features on to the driver. Hear registers with the session of that moment,
 * and does nothing without one.
 */
#include "network/Talk.h"

#include "network/NetworkDriver.h"

void Tell(const Message& message) { NetworkDriver::Instance().SendSocket(message); }

std::shared_ptr<const Outcome> talk::Ask(Message request, int replyId) {
  return NetworkDriver::Instance().SendSocketBlock(std::move(request), replyId);
}

void talk::Hear(Scope& scope, int id, Callback<void(const Message&)> handler) {
  const auto controller = NetworkDriver::Instance().Controller();
  if (!controller) return;
  controller->RegistMsgListener(id, handler);
  // Held weakly, as the scope may outlast the session and must not keep its controller alive.
  scope.Add([session = std::weak_ptr(controller), id, handler] {
    if (const auto alive = session.lock()) alive->UnregistMsgListener(id, handler);
  });
}
