/*
 * Ties a test's frames to a real connection with its own server. `SetUp` hooks `settle` into each
 * frame and connects; `Settle` then holds the frame until background work is done and both ends
 * have counted the same frames.
 */
#include "kit/game/Online.h"

#include "base/BackgroundJobs.h"
#include "base/HandOver.h"
#include "engine/device/WebRequest.h"

void Online::SetUp() {
  TheEngine().At(Step::HandOver).Add(settle);
  Connect();
}

void Online::TearDown() {
  // Runs before the base class clears up, while `settle` still works for any frames the actions
  // need.
  for (const auto& action : atEnd) action();
  TheEngine().At(Step::HandOver).Remove(settle);
  Play::TearDown();
}

void Online::Connect() {
  auto& driver = NetworkDriver::Instance();
  driver.SetNetDataFull("127.0.0.1", server.Port(), 0, "");
  bool isDone = false;
  // Kept under a name so that it can be removed again; it refers to a local variable and must not
  // outlive this function.
  const Callback<void(int)> done = [&](int) { isDone = true; };
  driver.socketLoginCallback.Add(done);
  const auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(1);
  while (!isDone && std::chrono::steady_clock::now() < limit) Frames(1, 0);
  driver.socketLoginCallback.Remove(done);
  server.Step(1000);  // lets the client in
  ASSERT_TRUE(isDone && driver.SocketIsConnected());
}

void Online::Push(const Message& message) {
  server.Push(message);
  Frames(1);
}

static bool AreThreadsAtWork(int unanswered) {
  const auto& controller = NetworkDriver::Instance().Controller();
  const bool isConnecting = controller && controller->Tool() && controller->Tool()->State() == SocketState::CONNECTING;
  return isConnecting || WebRequest::UnderWay() > unanswered || BackgroundJobs::UnderWay() > 0 || !HandOver::IsEmpty();
}

// Whatever works in real time (servers, other threads) has done its part afterwards, so that every run of a test brings
// the same frames, however busy the machine is. Requests that nobody answers are awaited once.
void Settle(GameServer& server) {
  static int unanswered = 0;
  // With one request that nobody answers, the first wait runs out and the allowance becomes 1;
  // later frames pass at once, but a second request is awaited again. When requests end, the
  // allowance shrinks with them.
  unanswered = std::min<int>(unanswered, WebRequest::UnderWay());
  constexpr int patience = 20'000;  // some five seconds
  int waits = 0;
  for (; waits < patience && AreThreadsAtWork(unanswered); ++waits) {
    HandOver::Run();
    std::this_thread::sleep_for(std::chrono::microseconds(200));
  }
  if (waits == patience) unanswered = WebRequest::UnderWay();
  const auto controller = NetworkDriver::Instance().Controller();
  const SocketTool* line = controller ? controller->Tool() : nullptr;
  if (!line) return;
  // Sent must equal read in both directions. A line that does not send, or a stalled server,
  // counts as settled, since waiting would bring nothing.
  const auto isSettled = [&] {
    return !line->IsSending() || server.isStalled ||
           (server.IsServing() && line->SentCount() == server.FramesRead() &&
            line->ReceivedCount() == server.FramesWritten());
  };
  for (int i = 0; i < 60'000 && !isSettled(); ++i) server.Step(1);
}
