/*
 * Plays the server with blocking calls on a loopback socket, so that a test decides which bytes
 * arrive and how the connection ends. Accept() comes before any Read() or Write(), and drops the
 * client before it.
 */
#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <gtest/gtest.h>

// The other end of a connection, byte for byte.
class Peer {
 public:
  explicit Peer(int backlog = 1) : listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The port is left at zero, so the system picks a free one, which getsockname() then tells.
    EXPECT_EQ(bind(listener, reinterpret_cast<sockaddr*>(&address), size), 0);
    EXPECT_EQ(listen(listener, backlog), 0);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
  }
  ~Peer() {
    Close();
    close(listener);
  }

  void Accept() {
    Close();
    client = accept(listener, nullptr, nullptr);
    // After ten silent seconds Read() returns what it has, instead of hanging.
    const timeval patience{10, 0};
    setsockopt(client, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
  }
  void Close() {
    if (client >= 0) close(client);
    client = -1;
  }
  void Reset() {
    // Lingering for zero seconds makes close() send a reset in place of an orderly end.
    const linger now{1, 0};
    setsockopt(client, SOL_SOCKET, SO_LINGER, &now, sizeof now);
    Close();
  }

  void Write(std::string_view bytes) {
    while (!bytes.empty()) {
      // Without the flag, writing to a closed connection would end the test program by a signal.
      const auto count = send(client, bytes.data(), bytes.size(), MSG_NOSIGNAL);
      if (count <= 0) return;
      bytes.remove_prefix(static_cast<size_t>(count));
    }
  }
  std::string Read(size_t size) {
    std::string bytes(size, '\0');
    size_t done = 0;
    while (done < size) {
      const auto count = recv(client, bytes.data() + done, size - done, 0);
      if (count <= 0) break;
      done += static_cast<size_t>(count);
    }
    bytes.resize(done);
    return bytes;
  }

  int port = 0;

 private:
  int listener, client = -1;
};
