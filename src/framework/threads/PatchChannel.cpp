#include "framework/threads/PatchChannel.h"

#ifndef NDEBUG
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "base/Errors.h"
#include "base/HandOver.h"
#include "base/Log.h"
#include "network/transport/TcpSocket.h"
#include "startup/patches/InjectFixManager.h"

namespace {
constexpr size_t headerSize = 8;
constexpr int32_t largestPatch = 64 << 20;

void Read(TcpSocket& socket) {
  std::string received;
  std::array<char, 4096> room;
  for (ptrdiff_t count; (count = socket.Receive(room.data(), room.size())) > 0;) {
    received.append(room.data(), count);
    for (auto& package : Package::Cut(received)) {
      HandOver::Add([package = std::move(package)] { InjectFixManager::LoadPatchBytes(package.type, package.data); });
    }
  }
}
}

std::string Package::Frame() const {
  const int32_t header[] = {type, static_cast<int32_t>(data.size())};
  return std::string(reinterpret_cast<const char*>(header), headerSize) + data;
}

std::vector<Package> Package::Cut(std::string& received) {
  std::vector<Package> packages;
  while (received.size() >= headerSize) {
    int32_t type, length;
    std::memcpy(&type, received.data(), sizeof type);
    std::memcpy(&length, received.data() + sizeof type, sizeof length);
    if (length < 0 || length > largestPatch) throw OutOfRange(fmt::format("a patch of {} bytes", length));
    if (received.size() - headerSize < static_cast<size_t>(length)) break;
    packages.push_back({type, received.substr(headerSize, length)});
    received.erase(0, headerSize + length);
  }
  return packages;
}

bool TCPClient::StartClient(const std::string& address, int port) {
  CloseTCPClient();
  constexpr int timeOut = 3000;
  const auto connect = [&] {
    socket = std::make_shared<TcpSocket>(address, port, timeOut);
    if (!socket->Connect()) throw InvalidOperation(fmt::format("{} does not answer", address));
  };
  if (!Guarded("the patch channel", connect)) return false;
  reader = std::jthread([socket = socket] { Guarded("the patch channel", [&] { Read(*socket); }); });
  return true;
}

void TCPClient::CloseTCPClient() {
  if (socket) socket->Shutdown();
  reader = {};
  socket.reset();
}

bool TCPListener::StartServer(int wantedPort) {
  CloseServer();
  listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(wantedPort));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  const int again = 1;
  setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &again, sizeof again);
  if (bind(listener, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0 || listen(listener, 1) != 0) {
    Log::Error("the patch channel: {}", std::strerror(errno));
    return false;
  }
  socklen_t size = sizeof address;
  getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
  port = ntohs(address.sin_port);
  Log::Info("<color=yellow> 服务器启动 </color>");
  return true;
}

bool TCPListener::SendMsg(const Package& package) {
  if (client < 0) client = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC);
  const std::string frame = package.Frame();
  const bool isSent = client >= 0 && send(client, frame.data(), frame.size(), MSG_NOSIGNAL) == std::ssize(frame);
  if (!isSent) Log::Error("没有客户端连接");
  return isSent;
}

void TCPListener::CloseServer() {
  for (int* handle : {&client, &listener}) {
    if (*handle >= 0) close(*handle);
    *handle = -1;
  }
}
#endif
