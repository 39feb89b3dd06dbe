#include "network/transport/TcpSocket.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "base/Errors.h"

namespace {
template <class T>
std::string Bytes(const T& value) {
  return {reinterpret_cast<const char*>(&value), sizeof value};
}

std::string ToSocketAddress(const std::string& text, int port) {
  const auto netPort = htons(static_cast<uint16_t>(port));
  sockaddr_in v4{};
  v4.sin_family = AF_INET;
  v4.sin_port = netPort;
  if (inet_pton(AF_INET, text.c_str(), &v4.sin_addr) == 1) return Bytes(v4);
  sockaddr_in6 v6{};
  v6.sin6_family = AF_INET6;
  v6.sin6_port = netPort;
  if (inet_pton(AF_INET6, text.c_str(), &v6.sin6_addr) == 1) return Bytes(v6);
  throw BadArgument(fmt::format("'{}' is no numeric address", text));
}

const sockaddr* AsAddress(const std::string& bytes) { return reinterpret_cast<const sockaddr*>(bytes.data()); }

template <class T>
void SetOption(int handle, int level, int option, const T& value) {
  setsockopt(handle, level, option, &value, sizeof value);
}

void SetTimeOut(int handle, int option, int milliseconds) {
  SetOption(handle, SOL_SOCKET, option, timeval{milliseconds / 1000, milliseconds % 1000 * 1000});
}

// Nothing else would notice a dead line outside battles for hours: what is sent is then never acknowledged.
constexpr int unacknowledgedLimit = 30'000;
}

TcpSocket::TcpSocket(const std::string& text, int port, int sendTimeout)
    : address(ToSocketAddress(text, port)),
      handle(socket(AsAddress(address)->sa_family, SOCK_STREAM | SOCK_CLOEXEC, 0)),
      sendTimeout(sendTimeout) {
  SetTimeOut(handle, SO_SNDTIMEO, sendTimeout);
  SetOption(handle, IPPROTO_TCP, TCP_NODELAY, 1);
  SetOption(handle, IPPROTO_TCP, TCP_USER_TIMEOUT, unacknowledgedLimit);
}

TcpSocket::~TcpSocket() { close(handle); }

// A blocking connect could not be called off.
bool TcpSocket::Connect() {
  constexpr int slice = 50;
  const int flags = fcntl(handle, F_GETFL);
  fcntl(handle, F_SETFL, flags | O_NONBLOCK);
  int error = connect(handle, AsAddress(address), static_cast<socklen_t>(address.size())) == 0 ? 0 : errno;
  if (error == EINPROGRESS) {
    pollfd writable{handle, POLLOUT, 0};
    for (int waited = 0; poll(&writable, 1, slice) <= 0; waited += slice)
      if (isShut || waited >= sendTimeout) return false;
    socklen_t size = sizeof error;
    getsockopt(handle, SOL_SOCKET, SO_ERROR, &error, &size);
  }
  fcntl(handle, F_SETFL, flags);
  return error == 0;
}

ptrdiff_t TcpSocket::Receive(char* room, size_t size) {
  ptrdiff_t count;
  do count = recv(handle, room, size, 0);
  while (count < 0 && errno == EINTR);
  if (count < 0) return errno == EPIPE ? 0 : -1;  // sent to somebody who had closed already
  if (count > 0) return count;
  // The system tells only one side why a line broke; to the other it looks like a proper end.
  std::lock_guard guard(sendLock);
  return sendFailure == 0 || sendFailure == EPIPE ? 0 : -1;
}

bool TcpSocket::Send(std::string_view bytes) {
  std::lock_guard guard(sendLock);
  while (!bytes.empty()) {
    const ptrdiff_t count = send(handle, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (count < 0 && errno != EINTR) {
      sendFailure = errno;
      Shutdown();
      return false;
    }
    if (count > 0) bytes.remove_prefix(static_cast<size_t>(count));
  }
  return true;
}

void TcpSocket::SetReceiveTimeOut(int milliseconds) { SetTimeOut(handle, SO_RCVTIMEO, milliseconds); }
void TcpSocket::Shutdown() {
  isShut = true;
  shutdown(handle, SHUT_RDWR);
}
