#include "network/stats/QxHeartBeatTick.h"

#include "base/Clock.h"
#include "framework/time/ServerTimerTool.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"

static const Class<QxHeartBeatTick> qxHeartBeatTickEntry{"QxHeartBeatTick"};

void QxHeartBeatTick::OnFrame() {
  const auto session = isOpen ? NetworkDriver::Instance().Controller() : nullptr;
  if (std::exchange(heard, session.get()) != session.get()) {
    listening.End();
    wait = false;
  }
  if (!session) return;
  if (listening.IsEmpty()) {
    HearWithin(listening, *this, &QxHeartBeatTick::OnSCHeartBeat);
    const Callback<void(int)> sent = [time = sendTime](int id) {
      if (id == msg::CSHeartBeat::Id) *time = ServerTimerTool::ClientUtcJavaTime();
    };
    session->AddSendMessageHandler(sent);
    listening.Add([session, sent] { session->RemoveSendMessageHandler(sent); });
  }
  deltaTime += TheClock().delta;
  if (deltaTime < interval || wait) return;
  deltaTime -= interval;
  wait = true;
  Tell(msg::CSHeartBeat{.clientTime = ServerTimerTool::ClientUtcJavaTime()});
}

void QxHeartBeatTick::OnSCHeartBeat(const msg::SCHeartBeat& beat) {
  wait = false;
  const int64_t now = ServerTimerTool::ClientUtcJavaTime(), sent = *sendTime;
  latest.push_back({sent - beat.clientTime, now - sent, 0, now - beat.clientTime});
  if (latest.size() > 60) latest.pop_front();
  std::array<int64_t, Parts> average{};
  for (const auto& parts : latest)
    for (int i = 0; i < Parts; ++i) average[i] += parts[i];
  for (auto& part : average) part /= std::ssize(latest);
  tt = fmt::format("[{:03}][send={:03}.server={:03}.handler={:03}.total={:03}]", now - sent, average[Send],
                   average[Server], average[Handler], average[Total]);
}
