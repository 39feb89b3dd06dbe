#include "local_servers/GameServer.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "base/Clock.h"
#include "base/Errors.h"
#include "base/Log.h"
#include "network/transport/PacketHelper.h"
#include "protocol/Families.h"
#include "protocol/login.h"
#include "protocol/OpDefine.h"
#include "protocol/PBConvert.h"
#include "protocol/Replies.h"
#include "protocol/scene.h"
#include "protocol/system.h"

namespace {
// What a client gets to know of its player without asking, right after the login or the making of the role.
constexpr int playerState[] = {
    OpDefine::SCPlayerInfo,        OpDefine::SCGetCurrency,       OpDefine::SCKVInfo,
    OpDefine::SCLifeInfo,          OpDefine::SCPlayerPlotHistory, OpDefine::SCTaskChapterInfo,
    OpDefine::SCGetTaskList,       OpDefine::SCGetMyUnion,        OpDefine::SCTitleInfo,
    OpDefine::SCGetStatisticsInfo, OpDefine::SCGetFormationInfo,  OpDefine::SCGetAllShipInfo,
    OpDefine::SCGetReputationInfo,
};

}

GameServer::GameServer(int wantedPort) : listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0)) {
  const int yes = 1;
  setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(wantedPort));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  auto* any = reinterpret_cast<sockaddr*>(&address);
  if (bind(listener, any, size) != 0 || listen(listener, SOMAXCONN) != 0 || getsockname(listener, any, &size) != 0) {
    close(listener);
    throw InvalidOperation(fmt::format("port {}: {}", wantedPort, strerror(errno)));
  }
  port = ntohs(address.sin_port);

  Show([](const msg::CSHeartBeat& request) {
    return msg::SCHeartBeat{.serverTime = TheClock().UnixMilliseconds(), .clientTime = request.clientTime};
  });
  Answer([](const msg::CSPlayerLogin& request) {
    return msg::SCPlayerLogin{.sessionKey = std::string(16, 's'),
                              .playerId = request.usePlayerId ? request.usePlayerId : 1};
  });
}

GameServer::~GameServer() {
  for (const Client& client : clients) close(client.socket);
  close(listener);
}

void GameServer::Step(int wait) {
  std::vector<pollfd> sources{{listener, POLLIN, 0}};
  for (const Client& client : clients) sources.push_back({client.socket, POLLIN, 0});
  if (wait > 0) poll(sources.data(), sources.size(), wait);
  Accept();
  if (isStalled) return;
  std::erase_if(clients, [this](Client& client) {
    if (Read(client) && Write(client)) return false;
    close(client.socket);
    return true;
  });
}

void GameServer::Accept() {
  int client;
  while ((client = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK)) >= 0) {
    const int yes = 1;
    setsockopt(client, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    clients.push_back({client});
  }
}

bool GameServer::Read(Client& client) {
  char bytes[16384];
  ptrdiff_t count;
  while ((count = recv(client.socket, bytes, sizeof bytes, 0)) > 0) client.in.append(bytes, static_cast<size_t>(count));
  if (count == 0 || errno != EAGAIN) return false;
  if (client.isLeaving) return true;
  size_t done = 0;
  while (const auto frame = PacketHelper::FirstFrame(std::string_view(client.in).substr(done), specialCodes)) {
    const auto message = PacketHelper::Bytes2ObjTcpSpecial(*frame);
    if (!message) return false;
    done += frame->bytes.size();
    ++client.framesRead;
    Guarded(message->Name(), [&] { Handle(client, *message); });
  }
  client.in.erase(0, done);
  return true;
}

bool GameServer::Write(Client& client) {
  if (client.out.empty()) return true;
  const std::string_view piece = std::string_view(client.out).substr(0, pieceSize);
  const ptrdiff_t count = send(client.socket, piece.data(), piece.size(), MSG_NOSIGNAL);
  if (count < 0) return errno == EAGAIN;
  client.out.erase(0, static_cast<size_t>(count));
  return true;
}

void GameServer::Handle(Client& client, const Message& request) {
  if (!request) return;
  received.push_back(request);
  const Message reply = AnswerTo(request);
  if (reply) Send(client, reply);
  if (reply && answersTwice) Send(client, reply);
  for (const Message& message : std::exchange(afterReply, {})) Send(client, message);
  const auto* login = reply.As<msg::SCPlayerLogin>();
  if (login ? !login->isFirstCreated : reply.Id() == OpDefine::SCCreatePlayer) TellOfPlayer(client);
  const bool isBeat = request.Id() == msg::CSHeartBeat::Id;  // time alone changes something, too
  if (client.isInGame && (isBeat || !IsQuestion(request.Id()))) FollowUp();
}

void GameServer::FollowUp() {
  for (const auto& tell : followUps) Guarded("what a deed has changed", tell);
}

// As if the client had asked for each. The last ends its login, so the greetings come before that one.
void GameServer::TellOfPlayer(Client& client) {
  for (const int id : playerState) {
    if (id == *std::rbegin(playerState))
      for (const auto& greet : greetings) Guarded("a greeting is left out", greet);
    if (const Message state = AnswerTo(Message(*MessageClass::Find(id - 1)))) Send(client, state);
    for (const Message& message : std::exchange(afterReply, {})) Send(client, message);
  }
  client.isInGame = true;
}

void GameServer::TellToday(std::function<void()> tell) {
  AtLogin(tell);
  file.AtMidnight([this, tell] {
    if (IsInGame()) tell();
  });
}

Message GameServer::AnswerTo(const Message& request) {
  if (const auto other = instead ? instead(request) : std::nullopt) return *other;
  file.PassTime();
  const auto answer = answers.find(request.Id());
  if (answer == answers.end()) return ReplyTo(request);
  const bool isDeed = !IsQuestion(request.Id());
  if (isDeed) file.Note();
  NoteWhatIsTold();
  std::string refusal;
  try {
    return answer->second(request);
  } catch (const Refusal& refused) {
    refusal = refused.words;
  } catch (const std::exception& error) {
    Log::Error("no sample answers {}: {}", request.Name(), error.what());
    refusal = "The tables of this server do not fit.";
  }
  if (isDeed) file.TakeBack();
  TakeBackWhatWasTold();
  return Refuse(request, refusal);
}

void GameServer::Reply(const Message& reply) {
  Message& told = replies[reply.Id()];
  repliesBefore.emplace_back(reply.Id(), std::exchange(told, reply));
}

void GameServer::NoteWhatIsTold() {
  repliesBefore.clear();
  afterReplyBefore = afterReply.size();
  for (Client& client : clients) {
    client.outBefore = client.out.size();
    client.framesBefore = client.framesWritten;
  }
}

// A request that is refused has changed nothing, and the client hears of nothing but the refusal.
void GameServer::TakeBackWhatWasTold() {
  afterReply.resize(std::min(afterReply.size(), afterReplyBefore));
  for (const auto& [id, before] : repliesBefore | std::views::reverse) replies[id] = before;
  for (Client& client : clients) {
    client.out.resize(std::min(client.out.size(), client.outBefore));
    client.framesWritten = client.framesBefore;
  }
}

Message GameServer::Refuse(const Message& request, std::string words) {
  constexpr int asTip = 1;
  return msg::ErrorMessage{.opcode = ReplyId(request.Id()), .msg = std::move(words), .type = asTip};
}

bool GameServer::Knows(int requestId) const {
  return answers.contains(requestId) || replies.contains(ReplyId(requestId));
}

std::vector<std::shared_ptr<void>> GameServer::BeginAnew() {
  shared.clear();
  greetings.clear();
  followUps.clear();
  file.Close();
  return std::exchange(kept, {});
}

Message GameServer::ReplyTo(const Message& request) const {
  const int id = ReplyId(request.Id());
  if (const auto told = replies.find(id); told != replies.end()) return told->second;
  const MessageClass* type = MessageClass::Find(id);
  return type ? Message(*type) : Message();
}

void GameServer::Send(Client& client, const Message& message) {
  const bool isSpecial = specialCodes.Has(message.Id());
  client.out += PacketHelper::Obj2BytesTcpSpecial(isSpecial, message.Id(), PBConvert::toBytes(message)).value();
  ++client.framesWritten;
}

void GameServer::Push(const Message& message) {
  for (Client& client : clients)
    if (!client.isLeaving) Send(client, message);
}

void GameServer::PushBytes(std::string_view bytes) {
  for (Client& client : clients) client.out += bytes;
}

// Goes on listening until the client has left too: a socket with something unread would break the line instead.
void GameServer::Close() {
  for (Client& client : clients) {
    Write(client);
    shutdown(client.socket, SHUT_WR);
    client.isLeaving = true;
  }
}

void GameServer::Reset() {
  const linger atOnce{1, 0};
  for (const Client& client : clients) {
    setsockopt(client.socket, SOL_SOCKET, SO_LINGER, &atOnce, sizeof atOnce);
    close(client.socket);
  }
  clients.clear();
}
