#pragma once
#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

#include "network/transport/ByteBuffer.h"
#include "network/transport/NetPacket.h"
#include "network/transport/SocketState.h"
#include "network/transport/SpecialCodes.h"
#include "network/transport/TcpSocket.h"

// The connection to the game server. One thread connects and then receives, another one sends and keeps the
// heartbeat; both hand messages over through queues. Main thread only, unless an operation says otherwise.
class SocketTool {
 public:
  static constexpr int RECEIVE_TIME_OUT_DEFAULT = 65'000;
  static constexpr double heartBeatDefaultDeltaTime = 20;
  static constexpr size_t BufferSize = 262'144;  // a larger frame cannot be received

  // Both are called on the sending thread; the heartbeat also on the main one.
  using HeartBeat = std::function<void(SocketTool&)>;
  using SendObserver = std::function<void(int id)>;

  SocketTool(std::string name, std::string address, int port, int sendTimeout);
  ~SocketTool() { Clear(); }

  const std::string& Name() const { return name; }
  SocketState State() const { return state; }
  bool Connected() const { return state == SocketState::WORKING; }

  // Drops what an earlier connection did not hand over. The attempt fails at once where the address is no numeric one.
  void Connect();
  void Reconnect(const std::string& newAddress, int newPort);
  void Close();

  // True once after each attempt to connect, whatever its end.
  bool TakeConnectResult() { return connJustComplete.exchange(false); }
  // Messages wait until then, so that the login can go before those that the last connection left.
  void BeginSending();
  bool IsSending() const { return Connected() && maySend; }

  // Any thread. The message is written down within the call, so it may be changed afterwards.
  void SendMessage(const Message& message);
  void SendFirst(const Message& message);  // before all that wait
  std::optional<NetPacket> CheckReceivePacket();
  size_t WaitingCount();  // received, but not taken yet

  // Messages of this connection, those that still wait to be sent too. The other end can tell whether all arrived.
  int64_t SentCount() const { return sentCount; }
  int64_t ReceivedCount() const { return receivedCount; }

  void SetReceiveTimeOut(int milliseconds);
  void SetHeartBeatCallback(HeartBeat action);
  void SetHeartBeatDeltaTime(double seconds);                                               // beats at once
  void SetSendMessageAction(SendObserver observer) { onSocketSend = std::move(observer); }  // before connecting

  void ResetActiveTime();
  double DeltaLastActiveTime() const;  // seconds since the server was last heard

 private:
  struct Letter {
    int id;
    std::string body;
  };

  void Clear();

  void Run(void (SocketTool::*work)());  // on a thread of its own; what fails there ends the connection
  void RunReceiver();
  void ConnectSocket();
  void Receive();
  void AwaitRoom();
  bool CutFrame(ByteBuffer& buffer);

  void RunSender();
  void WakeSender();
  void Beat();
  std::optional<Letter> TakeToSend();
  bool Write(const Letter& letter);
  void DropWaiting();

  bool End(SocketState cause);  // false when the connection had ended before

  const std::string name;
  std::string address;
  int port;
  const int sendTimeout;
  std::unique_ptr<TcpSocket> socket;
  SpecialCodes decCode;

  std::atomic<SocketState> state = SocketState::CREATE;
  std::atomic<bool> connJustComplete = false, maySend = false;
  std::atomic<double> lastActiveTime = 0, lastHeartBeatTime = 0, heartBeatDetaTime = heartBeatDefaultDeltaTime;

  std::atomic<int64_t> sentCount = 0, receivedCount = 0;

  SendObserver onSocketSend;
  std::mutex heartBeatLock;
  HeartBeat onHeartBeatCallback;

  std::mutex sendLock, receiveLock;
  std::condition_variable wakeSender;
  std::deque<Letter> sendPackage;
  struct Received {
    NetPacket packet;
    size_t size = 0;  // of its frame
  };
  std::deque<Received> receivePackage;
  std::atomic<size_t> receivedBytes = 0;  // of all that wait

  std::thread receiveThread, sendThread;
};
