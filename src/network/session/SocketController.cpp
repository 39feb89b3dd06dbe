#include "network/session/SocketController.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/routines/Errand.h"
#include "network/transport/PlayerWords.h"
#include "protocol/IsAbout.h"
#include "protocol/OpDefine.h"
#include "protocol/Replies.h"
#include "protocol/scene.h"

namespace {
constexpr int sendTimeout = 15'000;

// What `outcomes` holds. The press that has led to a request goes on with its reply.
struct Question : Outcome {
  explicit Question(Message request) : request(std::move(request)) {}
  Message request;
  std::shared_ptr<Errand> errand = Errand::Ask();
  double askedAt = TheClock().unscaledTime;
};
const Question& QuestionOf(const std::pair<const int, std::shared_ptr<Outcome>>& awaited) {
  return static_cast<const Question&>(*awaited.second);
}

// Of those whom the reply is for, the last one.
std::shared_ptr<Errand> ErrandOf(auto awaited, auto last, const Message& reply) {
  std::shared_ptr<Errand> errand, named;
  for (; awaited != last; ++awaited) {
    const Question& question = QuestionOf(*awaited);
    if (!question.errand) continue;
    errand = question.errand;
    if (IsAbout(reply, question.request)) named = errand;
  }
  if (named) errand = named;
  if (errand) errand->HearsOf();
  return errand;
}
double& AskedAt(const std::shared_ptr<Outcome>& outcome) { return static_cast<Question&>(*outcome).askedAt; }

bool Has(const std::vector<int>& ids, int id) { return std::ranges::find(ids, id) != ids.end(); }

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
  if (isBlock || !outcomes.empty()) LoseConnection();  // the old line brings nothing more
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
  if (isBlock || !outcomes.empty()) LoseConnection();  // nothing else would: a closed connection reports no more
}

// What was pressed rests until the reply, although nobody waits for it.
void SocketController::Send(const Message& message) {
  if (!socketTool) return;
  socketTool->SendMessage(message);
  const int replyId = Errand::Current() ? ReplyId(message.Id()) : 0;
  if (replyId != 0) outcomes.emplace(replyId, std::make_shared<Question>(message));
}

void SocketController::SendFirst(const Message& message) {
  if (socketTool) socketTool->SendFirst(message);
}

std::shared_ptr<const Outcome> SocketController::Send(Message message, int exceptMsgId) {
  Block(message, {exceptMsgId});
  return outcomes.emplace(exceptMsgId, std::make_shared<Question>(std::move(message)))->second;
}

bool SocketController::Send(Message message, const std::vector<int>&) {
  if (isBlock) return false;
  Block(std::move(message), {});
  return true;
}

void SocketController::Block(Message message, std::vector<int> replyIds) {
  if (socketTool) socketTool->SendMessage(message);
  lastPacket = std::move(message);
  exceptMsgIds = curExceptMsgIds = std::move(replyIds);
  blockTime = TheClock().unscaledTime;
  isBlock = true;
}

bool SocketController::ReSend() {
  if (!unanswered) return false;
  Block(std::exchange(unanswered, {}), std::exchange(unansweredIds, {}));
  for (const auto& [id, outcome] : outcomes)
    if (Has(exceptMsgIds, id)) AskedAt(outcome) = blockTime;
  curExceptMsgIds.clear();  // any message lets the player go on: that reply may never come
  return true;
}

void SocketController::UnBlock() {
  isBlock = false;
  exceptMsgIds.clear();
  curExceptMsgIds.clear();
  blockTime = 0;
  if (onUnBlock) onUnBlock();
}

void SocketController::OnReceivePackageResponse(int id) {
  EndOutcomes(id, {});
  CountResponse(id);
}

void SocketController::CountResponse(int id) {
  std::erase(curExceptMsgIds, id);
  if (isBlock && curExceptMsgIds.empty()) UnBlock();
}

// One reply serves all who await it, since a server may answer equal requests once. But a late one is no answer to what
// was asked since, where it names what it is about.
void SocketController::EndOutcomes(int replyId, const Message& reply) {
  auto [awaited, last] = outcomes.equal_range(replyId);
  const auto isMeant = [&](const auto& each) { return IsAbout(reply, QuestionOf(each).request); };
  const bool isNamed = std::any_of(awaited, last, isMeant);
  if (!isNamed && IsLate(reply)) return;
  while (awaited != last) {
    if (isNamed && !isMeant(*awaited)) {
      ++awaited;
      continue;
    }
    awaited->second->reply = reply;
    awaited->second->done = true;
    awaited = outcomes.erase(awaited);
  }
  if (Has(unansweredIds, replyId)) ForgetUnanswered();  // sent again, it would be carried out twice
}

// Whether it answers what nobody waits for any more.
bool SocketController::IsLate(const Message& reply) const {
  return std::ranges::any_of(givenUp, [&](const auto& each) {
    return IsAbout(reply, each.second) && ReplyId(each.second.Id()) == reply.Id();
  });
}

void SocketController::ForgetUnanswered() {
  unanswered = {};
  unansweredIds.clear();
}

void SocketController::LoseConnection() {
  for (const auto& [id, outcome] : outcomes) outcome->done = true;
  outcomes.clear();
  givenUp.clear();
  ForgetUnanswered();
  UnBlock();
}

void SocketController::SetUnBlockAction(std::function<void()> unBlock, std::function<void(int)> timeOutDeal) {
  onUnBlock = std::move(unBlock);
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
    LoseConnection();
    return Report::Lost;
  }
  OnConnected();
  HandlePacket();
  CheckBlockTimeout();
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
  const auto asked = outcomes.equal_range(packet.id);
  const Errand::Part part(ErrandOf(asked.first, asked.second, packet.message));
  EndOutcomes(packet.id, packet.message);
  const auto [waiting, end] = outcomes.equal_range(packet.id);
  const bool isToAnother = std::any_of(
      waiting, end, [this](const auto& each) { return QuestionOf(each).request.Object() == lastPacket.Object(); });
  // A heartbeat says that the server lives, not that it answers.
  const bool isAnswer = !isToAnother && (packet.id != msg::SCHeartBeat::Id || Has(curExceptMsgIds, packet.id));
  if (isAnswer) CountResponse(packet.id);
  const auto found = msgHandle.find(packet.id);
  if (found == msgHandle.end()) return;
  if (found->second.Count() == 0) return Log::Warning("socket message {} not has handler", packet.id);
  found->second.Guarded(packet.message.Name(), packet.message);
}

void SocketController::HandleError(const msg::ErrorMessage& error) {
  EndRefused(error.opcode);
  errorHandler.Guarded("a listener to error messages", error);
  if (error.type == 3) lastFataErrorMsgReceiveTime = TheClock().Real();
}

// It names the usual reply of what was asked, also where another one is awaited.
void SocketController::EndRefused(int replyId) {
  std::vector<int> awaited{replyId};
  for (const auto& each : outcomes)
    if (ReplyId(QuestionOf(each).request.Id()) == replyId && !Has(awaited, each.first)) awaited.push_back(each.first);
  for (const int id : awaited) {
    EndOutcomes(id, {});
    if (Has(curExceptMsgIds, id)) UnBlock();
  }
}

// Whoever awaits a reply goes on without it, unless the player is asked whether to try again.
void SocketController::CheckBlockTimeout() {
  constexpr double rememberedFor = 60;
  const double now = TheClock().unscaledTime, latest = now - blockTimeout;
  std::erase_if(givenUp, [=](const auto& each) { return each.first < now - rememberedFor; });
  std::erase_if(outcomes, [&](const auto& each) {
    const auto& [id, outcome] = each;
    if (AskedAt(outcome) > latest || Has(unansweredIds, id) || Has(exceptMsgIds, id)) return false;
    givenUp.emplace_back(now, QuestionOf(each).request);
    return outcome->done = true;
  });
  if (!isBlock || !IsConnected() || blockTime > latest) return;
  unanswered = lastPacket;
  unansweredIds = exceptMsgIds;
  UnBlock();
  if (!onTimeoutDeal) return;
  Log::Error("Request {} Timeout!!", lastPacket.Id());
  onTimeoutDeal(lastPacket.Id());
}

SocketController::Report SocketController::ReportState() {
  if (!socketTool) return Report::Nothing;
  const SocketState before = std::exchange(socketState, socketTool->State());
  const Report report = socketState == before ? Report::Nothing : ToReport(socketState);
  if (report != Report::Nothing) LoseConnection();
  if (report == Report::ServerClosed) Log::Warning("socket {} server closed", name);
  return report;
}
