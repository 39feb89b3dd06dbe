#pragma once
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "protocol/scene.h"

class SocketController;

// For developers: asks the game server for a heartbeat once a second and shows where the time went.
class QxHeartBeatTick : public Component {
 public:
  Setting<bool> isOpen{this, "isOpen"};
  Setting<float> interval{this, "interval", 1.f};
  Ui<Text> tt{this, "tt"};

  void OnFrame() override;

 private:
  void OnSCHeartBeat(const msg::SCHeartBeat& beat);

  enum Part { Send, Server, Handler, Total, Parts };
  Scope listening;
  const SocketController* heard = nullptr;  // the session that it listens to
  std::deque<std::array<int64_t, Parts>> latest;
  std::shared_ptr<std::atomic<int64_t>> sendTime = std::make_shared<std::atomic<int64_t>>(0);
  float deltaTime = 0;
  bool wait = false;
};
