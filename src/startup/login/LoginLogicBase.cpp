#include "startup/login/LoginLogicBase.h"

#include "network/NetworkDriver.h"

// A server knows nothing of a player whose line was lost, nor of a place in its queue. The logic that logs in again by
// itself begins only with the player's data.
void LoginLogicBase::LogInAgainOnNewLine() {
  const Handle<NetworkDriver> driver = NetworkDriver::Instance();
  const Callback<void(int)> listener(this, &LoginLogicBase::OnNewLine);
  driver->socketLoginCallback.Add(listener);
  Lasting().Add([=] {
    if (driver) driver->socketLoginCallback.Remove(listener);
  });
}

void LoginLogicBase::OnNewLine(int result) {
  if (result == 0) LogicManager().OnQueueFinish();
}
