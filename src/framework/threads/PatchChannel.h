#pragma once
#ifndef NDEBUG  // builds for players have no such door
#include <memory>
#include <string>
#include <thread>
#include <vector>

class TcpSocket;

// One push over the patch channel: type and length (32 bits each, little-endian), then the data.
struct Package {
  int type = 0;
  std::string data;

  std::string Frame() const;
  // Takes the whole ones off the front of what has come in. Throws for a length that cannot be.
  static std::vector<Package> Cut(std::string& received);
};

// Receives patches that a developer's machine pushes to the running client; the patch loader decides about them.
class TCPClient {
 public:
  static constexpr int usualPort = 7788;
  ~TCPClient() { CloseTCPClient(); }

  bool StartClient(const std::string& address = "127.0.0.1", int port = usualPort);
  void CloseTCPClient();

 private:
  std::shared_ptr<TcpSocket> socket;
  std::jthread reader;
};

// The other end: one connection, from this machine only.
class TCPListener {
 public:
  ~TCPListener() { CloseServer(); }
  bool StartServer(int port = TCPClient::usualPort);  // 0: any free one
  int Port() const { return port; }
  bool SendMsg(const Package& package);  // false while nobody is connected
  void CloseServer();

 private:
  int listener = -1, client = -1, port = 0;
};
#endif
