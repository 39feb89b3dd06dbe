#include "kit/game/Online.h"

void Online::SetUp() {
  TheEngine().At(Step::HandOver).Add(settle);
  Connect();
}

void Online::TearDown() {
  for (const auto& action : atEnd) action();
  TheEngine().At(Step::HandOver).Remove(settle);
  Play::TearDown();
}

void Online::Connect() {
  auto& driver = NetworkDriver::Instance();
  driver.SetNetDataFull("127.0.0.1", server.Port(), 0, "");
  bool isDone = false;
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

void Settle(GameServer& server) {
  const auto controller = NetworkDriver::Instance().Controller();
  const SocketTool* line = controller ? controller->Tool() : nullptr;
  const auto isSettled = [&] {
    return !line->IsSending() || server.isStalled ||
           (server.IsServing() && line->SentCount() == server.FramesRead() &&
            line->ReceivedCount() == server.FramesWritten());
  };
  for (int i = 0; line && i < 60'000 && !isSettled(); ++i) server.Step(1);
}
