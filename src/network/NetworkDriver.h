#pragma once
#include "engine/nodes/Component.h"
#include "network/http/JsonHttpManager.h"
#include "network/http/WWWHttpUtil.h"
#include "network/session/INetUI.h"
#include "network/session/SocketController.h"

// The one way to all servers. Features write `On(...)`, `Ask(...)` and `Tell(...)`, see Talk.h; this is what
// stands behind them. Moves on once a frame, before anything else of the game.
class NetworkDriver : public Component {
 public:
  static constexpr int Order = -30;
  static NetworkDriver& Instance();

  // --- the connection to the game server
  // Begins a new session: everything that was registered with the last one is gone.
  void SetNetDataFull(const std::string& ip, int port, int64_t playerId, const std::string& playerSession);
  void Reconnect();
  void Disconnect();
  void Reset();  // back to the login
  bool SocketIsConnected() const { return socketController && socketController->IsConnected(); }

  void SendSocket(const Message& message);
  // The player waits until the reply has come. None, and a tip, without a connection.
  std::shared_ptr<const Outcome> SendSocketBlock(Message message, int exceptMsgId);
  bool SendSocketBlock(Message message, const std::vector<int>& exceptMsgIds);
  bool ReSendSocketBlock();
  void OnReceiveExceptMsgIdsInSocketController(int id);  // for a screen that stands in for the reply

  // These last as long as the session, and do nothing without one.
  void RegistSocketHandler(int id, SocketController::Handler handler);
  void UnregisterSocketHandler(int id, const SocketController::Handler& handler);
  bool IsRegistedHandler(int id) const { return socketController && socketController->IsRegistedMsgListener(id); }
  const std::shared_ptr<SocketController>& Controller() const { return socketController; }

  void SetSocketTimeoutLevel(SocketTimeoutLevel level);
  void SetSocketReceiveTimeOut(int milliseconds);

  // These outlast the session.
  Callbacks<int> socketLoginCallback;  // 0 connected, 1 closed, 2 failed
  Callbacks<> socketCloseHandler, socketErrorHandler, socketConnectErrorHandler;
  Callbacks<int> socketRequestTimeoutHandler;  // the request's id
  Callback<void(bool paused)> onPause;

  // --- protobuf and JSON over HTTP
  void InitHttp(const std::string& url);  // the account server
  void SetServerUrl(const std::string& url);
  void SetHttpServer(const std::string& address, int serverId);
  void CloseHttp();
  bool SendHttp(Message message, HttpHandler handler) {
    return mainHttp && mainHttp->Send(std::move(message), handler);
  }
  void SendHttpInBackground(const Message& message, HttpHandler handler) { httpBackground.Send(message, handler); }
  bool HttpResendTimeOut();
  void SendJsonHttp(std::string url, std::string message, JsonHandler handler);
  // A command of the account server. With `silentServerError` a refusal shows no tip.
  void SendJsonHttp2(const std::string& path, std::string message, JsonHandler handler, bool silentServerError = false);
  bool IsSendingJsonHttp() const { return jsonHtttpController.IsSending(); }
  // For the server of `address`, else the account server.
  void SetJsonHttpHeader(const std::string& header, const std::string& value, const std::string& address = "");
  HTTPManager* MainHttp() { return mainHttp.get(); }
  Callback<void(const NetPacket&)> httpErrorPacketCallback;
  Callback<void()> httpTimeOutCallback, httpMsgFormatErrorCallback, httpTranslateErrorCallback;

  // --- what the player sees
  void InitNetDriverUIInterface(std::unique_ptr<INetUI> ui) { uiInterface = std::move(ui); }
  INetUI& Ui() { return *uiInterface; }
  void ShowNetReConnectBox(const std::string& text, bool isAutoRetry);
  bool shieldBoxOnce = false;  // the next reconnect box is not shown

  void OnCreate() override;
  void OnFrame() override;
  void OnPause(bool paused) override;
  void OnDestroy() override { Disconnect(); }

 private:
  void SendSocketLogin(int connRet);
  void TickHttp();
  void TickSocket();
  void OnTcpRequestTimeout(int id);

  std::shared_ptr<SocketController> socketController;
  std::string serverUrl;
  std::shared_ptr<HTTPManager> mainHttp;
  WWWHttpUtil httpBackground;
  JsonHttpManager jsonHtttpController;
  std::unique_ptr<INetUI> uiInterface = std::make_unique<INetUI>();
};
