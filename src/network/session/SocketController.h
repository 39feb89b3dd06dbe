#pragma once
#include "base/Callbacks.h"
#include "network/session/Questions.h"
#include "network/transport/SocketTool.h"
#include "protocol/system.h"

enum class SocketTimeoutLevel { Low, Normal };  // in battles; otherwise

// The game's side of the connection, and who handles which message.
// Handlers may close it or begin another connection while it ticks.
class SocketController {
 public:
  using Handler = Callback<void(const Message&)>;
  using SocketConnectCallback = Callback<void(int)>;  // 0 connected, 1 closed, 2 failed
  enum class Report { Nothing, Lost, Unreadable, ConnectFailed, ServerClosed };

  explicit SocketController(std::string name) : name(std::move(name)) {}
  const std::string& Name() const { return name; }

  void Connect(const std::string& ip, int port, SocketConnectCallback done);
  void Reconnect(SocketConnectCallback done);
  void Close();
  bool IsConnected() const { return socketTool && socketTool->Connected(); }
  const SocketTool* Tool() const { return socketTool.get(); }

  void Send(const Message& message);
  void SendFirst(const Message& message);  // before all that wait
  // Both hold the player back (Questions.h).
  std::shared_ptr<const Outcome> Send(Message message, int exceptMsgId);
  bool Send(Message message, const std::vector<int>& exceptMsgIds);
  bool ReSend();  // what was given up last
  void OnReceivePackageResponse(int id) { questions.StandIn(id); }
  void SetUnBlockAction(std::function<void()> unBlock, std::function<void(int id)> timeOutDeal);

  void RegistMsgListener(int id, Handler handler) { msgHandle[id].Add(std::move(handler)); }
  void UnregistMsgListener(int id, const Handler& handler);
  bool IsRegistedMsgListener(int id) const;

  Callbacks<const msg::ErrorMessage&> errorHandler;
  Callbacks<const msg::SystemMessage&> systemMsgHandler;
  Callbacks<int> onReceiveMessage;                          // the id of every message
  void AddSendMessageHandler(Callback<void(int)> handler);  // called on the sending thread
  void RemoveSendMessageHandler(const Callback<void(int)>& handler);

  void SetHeartBeatCallback(SocketTool::HeartBeat action);  // beats at once
  void SetSocketReceiveTimeOut(int milliseconds);
  void SetSocketTimeoutLevel(SocketTimeoutLevel level);
  double SocketTimeoutValue() const;   // seconds of silence that end it
  double SinceLastFatalError() const;  // seconds

  Report Tick();

 private:
  // Shared with the sending thread, which may outlast a call into this class.
  struct SendObservers {
    std::mutex lock;
    Callbacks<int> list;
  };

  void MakeTool();
  bool IsSilent() const;
  void OnConnected();
  void HandlePacket();
  void Handle(const NetPacket& packet);
  void HandleError(const msg::ErrorMessage& error);
  void CheckTimeout();
  Report ReportState();

  const std::string name;
  std::shared_ptr<SocketTool> socketTool;
  SocketState socketState = SocketState::NONE;
  SocketConnectCallback connCallback;
  SocketTimeoutLevel socketTimeoutLevel = SocketTimeoutLevel::Normal;
  std::string lastConnectIp;
  int lastConnectPort = 0;

  Questions questions;
  std::function<void(int)> onTimeoutDeal;

  std::optional<double> lastFataErrorMsgReceiveTime;
  std::unordered_map<int, Callbacks<const Message&>> msgHandle;
  std::shared_ptr<SendObservers> onSendMessage = std::make_shared<SendObservers>();
};
