#pragma once
#include "base/Callbacks.h"
#include "base/Scope.h"
#include "engine/nodes/Component.h"
#include "protocol/login.h"
#include "protocol/scene.h"

class MessageBoxWindow;

// What the client says on its own behalf to keep a session alive: the heartbeat, which also sets the server's clock,
// the notice when the player leaves and comes back, and the login after a lost connection.
class NetworkLogicController : public Component {
 public:
  static NetworkLogicController& Instance();  // beside the network driver

  void InitNetworkDriver();  // once, at the start

  // From the first scene on: logs in again by itself after each reconnect.
  void InitializeReconnectLogic();
  void UnInitializeReconnectLogic() { reconnecting.End(); }
  bool isReconnectLogicInitialized() const { return !reconnecting.IsEmpty(); }
  Callbacks<> onSocketReconnect;  // logged in again

  void InitializeHeartBeatLogic();  // right after each login

  // Run while an answer is due without which the player would look at a loading screen for ever.
  static Routine OfferNewLine();

  // Milliseconds without a word from the server.
  static constexpr int patienceInQueue = 300'000, patienceInGame = 65'000;

  void OnDestroy() override { UnInitializeReconnectLogic(); }

 private:
  void OnPauseCallback(bool paused);
  void OnSocketConnectCallback(int ret);
  void LogInAgain();
  void OnSCPlayerLogin(const msg::SCPlayerLogin& reply);
  void OnSCServerFull(const msg::SCServerFull& reply);
  void LeaveQueue();
  void OnSCHeartBeat(const msg::SCHeartBeat& beat);
  void HttpTimeOut();

  Scope reconnecting;
  Running loginPatience;
  Handle<MessageBoxWindow> queueBox;
  std::optional<int> placeInQueue;
  // When the last heartbeat that has no answer yet left, or -1. Also written on the sending thread.
  std::shared_ptr<std::atomic<int64_t>> lastHeatBeatRequestTime = std::make_shared<std::atomic<int64_t>>(-1);
};
