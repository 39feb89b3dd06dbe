#include "network/session/SocketController.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/routines/Errand.h"
#include "network/transport/PlayerWords.h"
#include "protocol/OpDefine.h"

namespace {
constexpr int sendTimeout = 15'000;

SocketController::Report ToReport(SocketState state) {
  using enum SocketController::Report;
  switch (state) {
    case SocketState::ERROR: return Lost;
    case SocketState::PB_ERROR: return Unreadable;
    case SocketState::CONNECT_ERROR: return ConnectFailed;
    case SocketState::SERVER_CLOSE: return ServerClosed;
    default: return Nothing;
  }
}

int ConnectResult(SocketState state) {
  switch (state) {
    case SocketState::WORKING: return 0;
    case SocketState::ERROR:
    case SocketState::CONNECT_ERROR: return 2;
    default: return 1;
  }
}
}

void SocketController::MakeTool() {
  socketTool = std::make_shared<SocketTool>(name, lastConnectIp, lastConnectPort, sendTimeout);
  socketTool->SetSendMessageAction([observers = onSendMessage](int id) {
    std::lock_guard guard(observers->lock);
    observers->list.Guarded("a listener to sent messages", id);
  });
}

void SocketController::Connect(const std::string& ip, int port, SocketConnectCallback done) {
  lastConnectIp = ip;
  lastConnectPort = port;
  MakeTool();
  connCallback = std::move(done);
  socketState = SocketState::CREATE;
  socketTool->Connect();
}

void SocketController::Reconnect(SocketConnectCallback done) {
  if (questions.AreOpen()) questions.LoseLine();  // the old line brings nothing more
  connCallback = std::move(done);
  socketState = SocketState::CREATE;
  if (!socketTool) MakeTool();
  socketTool->Connect();
  Log::Info("Reconnect!!!!");
}

void SocketController::Close() {
  if (socketTool) socketTool->Close();
  socketTool.reset();
  socketState = SocketState::NONE;
  errorHandler.Clear();
  systemMsgHandler.Clear();
  connCallback = nullptr;
  socketTimeoutLevel = SocketTimeoutLevel::Normal;
  lastFataErrorMsgReceiveTime.reset();
  lastConnectPort = 0;
  lastConnectIp.clear();
  if (questions.AreOpen()) questions.LoseLine();  // nothing else would: a closed connection reports no more
}

void SocketController::Send(const Message& message) {
  if (!socketTool) return;
  socketTool->SendMessage(message);
  questions.Note(message);
}

void SocketController::SendFirst(const Message& message) {
  if (socketTool) socketTool->SendFirst(message);
}

std::shared_ptr<const Outcome> SocketController::Send(Message message, int exceptMsgId) {
  if (socketTool) socketTool->SendMessage(message);
  return questions.Ask(std::move(message), exceptMsgId);
}

bool SocketController::Send(Message message, const std::vector<int>&) {
  if (!questions.Hold(message)) return false;
  if (socketTool) socketTool->SendMessage(message);
  return true;
}

bool SocketController::ReSend() {
  const Message request = questions.TryAgain();
  if (request && socketTool) socketTool->SendMessage(request);
  return bool(request);
}

void SocketController::SetUnBlockAction(std::function<void()> unBlock, std::function<void(int)> timeOutDeal) {
  questions.onGoOn = std::move(unBlock);
  onTimeoutDeal = std::move(timeOutDeal);
}

void SocketController::UnregistMsgListener(int id, const Handler& handler) {
  const auto found = msgHandle.find(id);
  if (found != msgHandle.end()) {
    found->second.Remove(handler);
  } else {
    Log::Warning("[EventManager] Opcode:{} not have Regist Handler But call UnRegist", id);
  }
}

bool SocketController::IsRegistedMsgListener(int id) const {
  const auto found = msgHandle.find(id);
  return found != msgHandle.end() && found->second.Count() > 0;
}

void SocketController::AddSendMessageHandler(Callback<void(int)> handler) {
  std::lock_guard guard(onSendMessage->lock);
  onSendMessage->list.Add(std::move(handler));
}

void SocketController::RemoveSendMessageHandler(const Callback<void(int)>& handler) {
  std::lock_guard guard(onSendMessage->lock);
  onSendMessage->list.Remove(handler);
}

void SocketController::SetHeartBeatCallback(SocketTool::HeartBeat action) {
  if (!socketTool) return;
  socketTool->SetHeartBeatCallback(action);
  action(*socketTool);
}

void SocketController::SetSocketReceiveTimeOut(int milliseconds) {
  if (socketTool) socketTool->SetReceiveTimeOut(milliseconds);
}

void SocketController::SetSocketTimeoutLevel(SocketTimeoutLevel level) {
  socketTimeoutLevel = level;
  if (!socketTool) return;
  socketTool->SetHeartBeatDeltaTime(level == SocketTimeoutLevel::Normal ? 20 : 10);
  socketTool->ResetActiveTime();
}

double SocketController::SocketTimeoutValue() const {
  return socketTimeoutLevel == SocketTimeoutLevel::Normal ? 65'000 : 15;
}

double SocketController::SinceLastFatalError() const {
  return lastFataErrorMsgReceiveTime ? TheClock().Real() - *lastFataErrorMsgReceiveTime : HUGE_VAL;
}

SocketController::Report SocketController::Tick() {
  if (!socketTool) return Report::Nothing;
  if (IsSilent()) {
    socketTool->Close();
    socketTool.reset();
    socketState = SocketState::CLOSE;
    questions.LoseLine();
    return Report::Lost;
  }
  OnConnected();
  HandlePacket();
  CheckTimeout();
  return ReportState();
}

// Connecting has a limit of its own, and its end must be told to whoever waits for it.
bool SocketController::IsSilent() const {
  return IsConnected() && socketTool->DeltaLastActiveTime() > SocketTimeoutValue();
}

void SocketController::OnConnected() {
  const auto tool = socketTool;
  if (!tool->TakeConnectResult()) return;
  Guarded("after connecting", [&] { connCallback(ConnectResult(tool->State())); });
  tool->BeginSending();
}

// What arrives meanwhile waits for the next frame: a flood would never let this one end.
void SocketController::HandlePacket() {
  for (size_t left = socketTool ? socketTool->WaitingCount() : 0; left > 0 && socketTool; --left) {
    const auto tool = socketTool;
    const auto packet = tool->CheckReceivePacket();
    if (!packet) return;
    Handle(*packet);
  }
}

void SocketController::Handle(const NetPacket& packet) {
  PlayerWords::Clean(packet.message);
  onReceiveMessage.Guarded("a listener to received messages", packet.id);
  if (const auto* error = packet.message.As<msg::ErrorMessage>()) HandleError(*error);
  if (packet.id == OpDefine::SystemMessage) {
    if (const auto* message = packet.message.As<msg::SystemMessage>())
      systemMsgHandler.Guarded("a listener to system messages", *message);
    return;
  }
  const Errand::Part part(questions.ErrandOf(packet.id, packet.message));
  questions.Answer(packet.id, packet.message);
  const auto found = msgHandle.find(packet.id);
  if (found == msgHandle.end()) return;
  if (found->second.Count() == 0) return Log::Warning("socket message {} not has handler", packet.id);
  found->second.Guarded(packet.message.Name(), packet.message);
}

void SocketController::HandleError(const msg::ErrorMessage& error) {
  questions.Refuse(error.opcode);
  errorHandler.Guarded("a listener to error messages", error);
  if (error.type == 3) lastFataErrorMsgReceiveTime = TheClock().Real();
}

void SocketController::CheckTimeout() {
  const Message unanswered = questions.GiveUp(IsConnected());
  if (!unanswered || !onTimeoutDeal) return;
  Log::Error("Request {} Timeout!!", unanswered.Id());
  onTimeoutDeal(unanswered.Id());
}

SocketController::Report SocketController::ReportState() {
  if (!socketTool) return Report::Nothing;
  const SocketState before = std::exchange(socketState, socketTool->State());
  const Report report = socketState == before ? Report::Nothing : ToReport(socketState);
  if (report != Report::Nothing) questions.LoseLine();
  if (report == Report::ServerClosed) Log::Warning("socket {} server closed", name);
  return report;
}
