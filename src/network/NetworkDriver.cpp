/*
 * Puts the game socket, the main HTTP channel, a background one and a JSON one behind a single
 * component, and turns their results into boxes on the screen and callbacks. Requests go out
 * through the send methods; results are picked up in OnFrame, which ticks the main channel, the
 * socket and the JSON channel in that order. SetNetDataFull must come before socket traffic and
 * InitHttp before main HTTP traffic; until then such sends are dropped or report failure. Socket
 * handlers live in the controller and go with it, while the driver's own callbacks stay.
 */
#include "network/NetworkDriver.h"

#include "base/Log.h"
#include "framework/config/ConfigureTool.h"
#include "framework/language/LanguageTool.h"
#include "network/transport/AES.h"
#include "network/transport/DataSign.h"
#include "network/transport/PacketHelper.h"

namespace {
constexpr int connectionLost = 1023;  // the text that says so
constexpr double lastWords = 0.5;     // seconds in which a fatal message explains why the server closed

Handle<NetworkDriver> instance;
}

NetworkDriver& NetworkDriver::Instance() {
  if (!instance) {
    Node& node = MakeNode("NetworkDriver");
    node.Survive();
    instance = node.Add<NetworkDriver>();
  }
  return *instance;
}

void NetworkDriver::OnCreate() {
  instance = this;
  PacketHelper::SetSigString(ConfigureTool::GetData("Sig"));
  AES::sKey = ConfigureTool::GetData("CipherKey");
  DataSign::privateKey = ConfigureTool::GetData("SignSalt");
}

void NetworkDriver::SetNetDataFull(const std::string& ip, int port, int64_t playerId,
                                   const std::string& playerSession) {
  // Id and session are in place before Connect, so they already hold when the connect callback
  // runs.
  PacketHelper::SetPlayerId(playerId);
  PacketHelper::SetSession(playerSession);
  // Closed outright, not just replaced: TickSocket or a caller of Controller() may still hold a
  // share that keeps the old controller alive.
  Disconnect();
  socketController = std::make_shared<SocketController>("socketMain");
  socketController->SetUnBlockAction([this] { Ui().ClearNetWaitBox(); }, [this](int id) { OnTcpRequestTimeout(id); });
  socketController->Connect(ip, port, {this, &NetworkDriver::SendSocketLogin});
  Ui().ShowSocketConnectWaitBox();
}

// Keeps the same controller, and with it the handlers registered there, whereas SetNetDataFull
// replaces both.
void NetworkDriver::Reconnect() {
  if (!socketController) return;
  Ui().ShowSocketConnectWaitBox();
  socketController->Reconnect({this, &NetworkDriver::SendSocketLogin});
}

// Runs for a failed connect too, so the box goes away in either case and the hearers must look at
// `connRet`.
void NetworkDriver::SendSocketLogin(int connRet) {
  Ui().ClearSocketConnectWaitBox();
  Log::Info("ConnectCallback() ret = {}", connRet);
  socketLoginCallback(connRet);
}

// The closed controller is kept, so that Reconnect can use it again; only Reset lets go of it.
void NetworkDriver::Disconnect() {
  if (socketController) socketController->Close();
}

void NetworkDriver::Reset() {
  Disconnect();
  socketController.reset();
  CloseHttp();
  httpBackground.Reset();
  PacketHelper::Reset();
}

void NetworkDriver::SendSocket(const Message& message) {
  if (socketController) socketController->Send(message);
}

// A null outcome counts as done in `Reply`, so nobody who awaits one hangs when there is no
// connection.
std::shared_ptr<const Outcome> NetworkDriver::SendSocketBlock(Message message, int exceptMsgId) {
  if (!SocketIsConnected()) {
    Ui().ShowNetErrorMessage(LanguageTool::GetTextNoUpdate(connectionLost));
    return nullptr;
  }
  auto outcome = socketController->Send(std::move(message), exceptMsgId);
  Ui().ShowNetWaitBox();
  return outcome;
}

bool NetworkDriver::SendSocketBlock(Message message, const std::vector<int>& exceptMsgIds) {
  if (!SocketIsConnected()) {
    Ui().ShowNetErrorMessage(LanguageTool::GetTextNoUpdate(connectionLost));
    return false;
  }
  const bool sent = socketController->Send(std::move(message), exceptMsgIds);
  // Only a request that went out raises the box, as it is the controller's unblock action that
  // clears it.
  if (sent) Ui().ShowNetWaitBox();
  return sent;
}

bool NetworkDriver::ReSendSocketBlock() {
  const bool sent = socketController && socketController->ReSend();
  if (sent) Ui().ShowNetWaitBox();
  return sent;
}

void NetworkDriver::OnReceiveExceptMsgIdsInSocketController(int id) {
  if (socketController) socketController->OnReceivePackageResponse(id);
}

void NetworkDriver::RegistSocketHandler(int id, SocketController::Handler handler) {
  if (socketController) socketController->RegistMsgListener(id, std::move(handler));
}

void NetworkDriver::UnregisterSocketHandler(int id, const SocketController::Handler& handler) {
  if (socketController) socketController->UnregistMsgListener(id, handler);
}

void NetworkDriver::SetSocketTimeoutLevel(SocketTimeoutLevel level) {
  if (socketController) socketController->SetSocketTimeoutLevel(level);
}

void NetworkDriver::SetSocketReceiveTimeOut(int milliseconds) {
  if (socketController) socketController->SetSocketReceiveTimeOut(milliseconds);
}

void NetworkDriver::ShowNetReConnectBox(const std::string& text, bool isAutoRetry) {
  // The exchange reads the flag and clears it in one step, so it swallows a single box: with it
  // set, a lost line shows nothing, and a failed connect after that shows the box again.
  if (!std::exchange(shieldBoxOnce, false)) Ui().ShowNetReConnectBox(text, isAutoRetry);
}

void NetworkDriver::OnFrame() {
  TickHttp();
  TickSocket();
  jsonHtttpController.Tick();
}

void NetworkDriver::InitHttp(const std::string& url) {
  CloseHttp();
  serverUrl = url;
  mainHttp = std::make_shared<HTTPManager>(url, "main");
  httpBackground.SetServerAddress(url);
}

void NetworkDriver::CloseHttp() {
  // Asks IsAwaited, not IsSending: an answer that has arrived but was not yet taken by Tick still
  // has its box up.
  if (mainHttp && mainHttp->IsAwaited()) Ui().ClearNetWaitBox();
  mainHttp.reset();
}

// Moves the main channel alone. `serverUrl` stays, so SendJsonHttp2 goes on asking the address
// given to InitHttp.
void NetworkDriver::SetServerUrl(const std::string& url) {
  if (mainHttp) mainHttp->SetServerUrl(url);
}

void NetworkDriver::SetHttpServer(const std::string& address, int serverId) {
  SetServerUrl(address);
  httpBackground.SetServerAddress(address);
  PacketHelper::SetServerId(serverId);
}

bool NetworkDriver::HttpResendTimeOut() {
  const bool sent = mainHttp && mainHttp->ResendTimeOut();
  // HTTPManager::Send shows the box itself but its ResendTimeOut does not, so it is done here.
  if (sent) Ui().ShowNetWaitBox();
  return sent;
}

void NetworkDriver::SendJsonHttp(std::string url, std::string message, JsonHandler handler) {
  // Worked out before `url` is moved from below.
  const bool isLogin = url.ends_with("/user/login");  // of the social zone: it carries the account's key
  jsonHtttpController.Send(
      {.url = std::move(url), .message = std::move(message), .recvHandler = std::move(handler), .isSecret = isLogin});
}

void NetworkDriver::SendJsonHttp2(const std::string& path, std::string message, JsonHandler handler,
                                  bool silentServerError) {
  // Compared with the whole path, so "register" is secret and "user/register" would not be. The
  // slash is added below, so paths come without one.
  static const std::set<std::string> withPassword{"loginCheckByName", "register", "bindAccount", "quickPlay"};
  jsonHtttpController.Send({.url = serverUrl + "/" + path,
                            .message = std::move(message),
                            .recvHandler = std::move(handler),
                            .silentServerError = silentServerError,
                            .isSecret = withPassword.contains(path)});
}

void NetworkDriver::SetJsonHttpHeader(const std::string& header, const std::string& value, const std::string& address) {
  jsonHtttpController.SetHeader(address.empty() ? serverUrl : address, header, value);
}

void NetworkDriver::TickHttp() {
  using enum HTTPManager::NET_RESULT_TYPE;
  const auto http = mainHttp;  // a handler may turn to another server
  if (!http) return;
  const HTTPManager::Result result = http->Tick();
  switch (result.type) {
    case NET_NOTHING: break;
    case NET_SUCCESS:
      // The request's own handler has already run within Tick; this callback comes on top of it.
      if (result.errorPacket) httpErrorPacketCallback(*result.errorPacket);
      break;
    // Here the request's handler has heard nothing yet: the request can still be repeated with
    // HttpResendTimeOut.
    case NET_ERROR_TIMEOUT: httpTimeOutCallback(); break;
    case NET_ERROR_MSGFORMAT: httpMsgFormatErrorCallback(); break;
    case NET_ERROR_TRANSLATE: httpTranslateErrorCallback(); break;
  }
}

// A lost line or a failed connect offers to reconnect, while unreadable data or a close by the
// server leads to a fatal message. The handlers are told in all four cases, even when
// shieldBoxOnce hides the box.
void NetworkDriver::TickSocket() {
  using enum SocketController::Report;
  const auto controller = socketController;  // a handler may begin a new session
  if (!controller) return;
  switch (controller->Tick()) {
    case Nothing: break;
    case Lost:
      ShowNetReConnectBox("", true);
      socketCloseHandler();
      break;
    case ConnectFailed:
      ShowNetReConnectBox("", true);
      socketConnectErrorHandler();
      break;
    case Unreadable:
      Ui().ShowFataErrorMessage(LanguageTool::GetTextNoUpdate(connectionLost));
      socketErrorHandler();
      break;
    case ServerClosed:
      socketCloseHandler();
      // A fatal message 0.2 seconds ago has already given the reason, so nothing is shown; after 2
      // seconds the general text appears. It asks the local `controller`, since the handler just
      // called may have replaced the member.
      if (controller->SinceLastFatalError() > lastWords)
        Ui().ShowFataErrorMessage(LanguageTool::GetTextNoUpdate(connectionLost));
      break;
  }
}

void NetworkDriver::OnTcpRequestTimeout(int id) {
  Ui().ShowNetTimeoutBoxTcp("");
  socketRequestTimeoutHandler(id);
}

void NetworkDriver::OnPause(bool paused) {
  Log::Info("pause {}", paused ? "True" : "False");
  if (socketController) onPause(paused);
}
