#include "network/transport/SocketTool.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "network/transport/PacketHelper.h"
#include "network/transport/WireLog.h"
#include "platform/QMPlugin.h"
#include "protocol/PBConvert.h"

using enum SocketState;

static constexpr size_t mostReceived = 4 << 20;  // bytes that may wait for the game; more stay on the line

SocketTool::SocketTool(std::string name, std::string address, int port, int sendTimeout)
    : name(std::move(name)), address(std::move(address)), port(port), sendTimeout(sendTimeout) {}

void SocketTool::Connect() {
  Clear();
  const bool direct = QMPlugin::IsSupportIpv4(address);
  const bool isAddress = Guarded(name, [&] {
    socket = std::make_unique<TcpSocket>(direct ? address : QMPlugin::GetIpv6(address), port, sendTimeout);
  });
  if (!isAddress) {
    state = CONNECT_ERROR;
    connJustComplete = true;
    return;
  }
  decCode = SpecialCodes::Configured();
  ResetActiveTime();
  state = CONNECTING;
  receiveThread = std::thread(&SocketTool::Run, this, &SocketTool::RunReceiver);
}

void SocketTool::Reconnect(const std::string& newAddress, int newPort) {
  address = newAddress;
  port = newPort;
  Connect();
}

void SocketTool::Close() {
  Log::Info("################# socket closed ##############");
  Clear();
}

void SocketTool::Clear() {
  state = CREATE;
  if (socket) socket->Shutdown();
  WakeSender();
  if (receiveThread.joinable()) receiveThread.join();  // it starts the sending one
  if (sendThread.joinable()) sendThread.join();
  socket.reset();
  receivePackage.clear();
  receivedBytes = 0;
  SetHeartBeatCallback(nullptr);
  connJustComplete = maySend = false;
  sentCount = static_cast<int64_t>(sendPackage.size());
  receivedCount = 0;
}

bool SocketTool::End(SocketState cause) {
  auto expected = WORKING;
  if (!state.compare_exchange_strong(expected, cause)) return false;
  socket->Shutdown();
  WakeSender();
  return true;
}

// Under the lock, so that it cannot fall asleep in between.
void SocketTool::WakeSender() {
  std::lock_guard guard(sendLock);
  wakeSender.notify_one();
}

void SocketTool::Run(void (SocketTool::*work)()) {
  if (!Guarded(name, [&] { (this->*work)(); })) End(ERROR);
}

void SocketTool::RunReceiver() {
  ConnectSocket();
  if (state == WORKING) Receive();
}

void SocketTool::ConnectSocket() {
  const bool connected = socket->Connect();
  ResetActiveTime();  // before anybody sees that the line stands, and asks how long it has been silent
  lastHeartBeatTime = TheClock().Real();
  auto expected = CONNECTING;
  if (!state.compare_exchange_strong(expected, connected ? WORKING : CONNECT_ERROR)) return;
  connJustComplete = true;
  if (connected) {
    sendThread = std::thread(&SocketTool::Run, this, &SocketTool::RunSender);
  } else {
    Log::Error("Socket connect Error");
  }
}

void SocketTool::Receive() {
  ByteBuffer buffer(BufferSize);
  while (state == WORKING) {
    if (buffer.GetRemainCapacity() == 0) {
      if (End(ERROR)) Log::Error("Socket Receive Buffer Full!!! {}", buffer.GetRemainCapacity());
      return;
    }
    const ptrdiff_t count = socket->Receive(buffer.Free(), buffer.GetRemainCapacity());
    if (count == 0 && End(SERVER_CLOSE)) Log::Info("Socket receive length 0,socket closed ");
    if (count < 0) End(ERROR);
    if (count <= 0) return;
    ResetActiveTime();
    buffer.AddWriteIndex(static_cast<size_t>(count));
    while (CutFrame(buffer)) {
    }
    buffer.RemoveReadedBytes();
    AwaitRoom();
  }
}

void SocketTool::AwaitRoom() {
  while (state == WORKING && receivedBytes > mostReceived) {
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    ResetActiveTime();  // it is not the server that keeps silent
  }
}

bool SocketTool::CutFrame(ByteBuffer& buffer) {
  const auto frame = PacketHelper::FirstFrame(buffer.Readable(), decCode);
  if (!frame) return false;
  auto message = PacketHelper::Bytes2ObjTcpSpecial(*frame);
  if (!message) {
    End(message.error() == PacketHelper::Fault::Cipher ? ERROR : PB_ERROR);
    return false;
  }
  {
    std::lock_guard guard(receiveLock);
    receivePackage.push_back({{frame->id, *std::move(message)}, frame->bytes.size()});
    receivedBytes += frame->bytes.size();
    ++receivedCount;
  }
  buffer.AddReadIndex(frame->bytes.size());
  return true;
}

std::optional<NetPacket> SocketTool::CheckReceivePacket() {
  std::lock_guard guard(receiveLock);
  if (receivePackage.empty()) return {};
  Received first = std::move(receivePackage.front());
  receivePackage.pop_front();
  receivedBytes -= first.size;
  WireLog::Show("<-", first.packet.message);
  return std::move(first.packet);
}

size_t SocketTool::WaitingCount() {
  std::lock_guard guard(receiveLock);
  return receivePackage.size();
}

void SocketTool::SendMessage(const Message& message) {
  WireLog::Show("->", message);
  Letter letter{message.Id(), PBConvert::toBytes(message)};
  std::lock_guard guard(sendLock);
  sendPackage.push_back(std::move(letter));
  ++sentCount;
  wakeSender.notify_one();
}

void SocketTool::SendFirst(const Message& message) {
  WireLog::Show("->", message);
  Letter letter{message.Id(), PBConvert::toBytes(message)};
  std::lock_guard guard(sendLock);
  sendPackage.push_front(std::move(letter));
  ++sentCount;
  wakeSender.notify_one();
}

void SocketTool::BeginSending() {
  maySend = true;
  WakeSender();
}

void SocketTool::RunSender() {
  using namespace std::chrono_literals;
  while (state == WORKING) {
    if (TheClock().Real() - lastHeartBeatTime >= heartBeatDetaTime) {
      lastHeartBeatTime = TheClock().Real();
      Beat();
    }
    while (const auto letter = TakeToSend())
      if (!Write(*letter)) return DropWaiting();
    std::unique_lock lock(sendLock);
    wakeSender.wait_for(lock, 10ms, [&] { return state != WORKING || (maySend && !sendPackage.empty()); });
  }
}

std::optional<SocketTool::Letter> SocketTool::TakeToSend() {
  std::lock_guard guard(sendLock);
  if (!maySend || sendPackage.empty() || state != WORKING) return {};
  Letter letter = std::move(sendPackage.front());
  sendPackage.pop_front();
  return letter;
}

bool SocketTool::Write(const Letter& letter) {
  const auto frame = PacketHelper::Obj2BytesTcpSpecial(decCode.Has(letter.id), letter.id, letter.body);
  if (!frame) {
    Log::Warning("Socket send error message {} cannot be encrypted", letter.id);
    End(ERROR);
    return false;
  }
  if (onSocketSend) onSocketSend(letter.id);  // before the reply can be here
  return socket->Send(*frame);                // of a failure the receiving thread says what it means
}

// What was on its way when the connection broke is lost with it; the player asks again.
void SocketTool::DropWaiting() {
  std::lock_guard guard(sendLock);
  sendPackage.clear();
}

void SocketTool::SetReceiveTimeOut(int milliseconds) {
  if (Connected()) socket->SetReceiveTimeOut(milliseconds);
}

void SocketTool::SetHeartBeatCallback(HeartBeat action) {
  std::lock_guard guard(heartBeatLock);
  onHeartBeatCallback = std::move(action);
}

void SocketTool::SetHeartBeatDeltaTime(double seconds) {
  heartBeatDetaTime = seconds;
  lastHeartBeatTime = TheClock().Real();
  Beat();
}

void SocketTool::Beat() {
  HeartBeat action;
  {
    std::lock_guard guard(heartBeatLock);
    action = onHeartBeatCallback;
  }
  if (action) action(*this);
}

void SocketTool::ResetActiveTime() { lastActiveTime = TheClock().Real(); }
double SocketTool::DeltaLastActiveTime() const { return TheClock().Real() - lastActiveTime; }
