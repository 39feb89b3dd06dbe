#pragma once
#include <atomic>
#include <mutex>
#include <string>
#include <string_view>

// A blocking TCP socket. `Shutdown` may be called from any thread and ends what another one waits for.
class TcpSocket {
 public:
  TcpSocket(const std::string& address, int port, int sendTimeout);  // milliseconds; throws BadArgument
  ~TcpSocket();
  TcpSocket(const TcpSocket&) = delete;

  bool Connect();                              // waits no longer than the send time-out
  ptrdiff_t Receive(char* room, size_t size);  // 0 when the other side closed, negative when the line broke
  bool Send(std::string_view bytes);           // a failure ends the line, so the receiving side hears of it too
  void SetReceiveTimeOut(int milliseconds);
  void Shutdown();

 private:
  std::string address;  // a sockaddr as it goes to the system
  int handle;
  const int sendTimeout;
  std::atomic<bool> isShut = false;
  std::mutex sendLock;
  int sendFailure = 0;
};
