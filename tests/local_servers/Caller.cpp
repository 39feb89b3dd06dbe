/*
 * Connects to a game server on this machine and exchanges packets with it. Ask steps the server
 * itself and empties the socket in turn, until the server's own frame counts show that nothing is
 * outstanding.
 */
#include "Caller.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "network/transport/PacketHelper.h"
#include "protocol/PBConvert.h"

Caller::Caller(GameServer& server) : server(server), socket(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(server.Port()));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  EXPECT_EQ(connect(socket, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
  // Lets the server take the connection before the first request.
  server.Step(1000);
}

Caller::~Caller() { close(socket); }

std::vector<Message> Caller::Ask(const Message& request) {
  const auto bytes = PacketHelper::Obj2BytesTcpSpecial(false, request.Id(), PBConvert::toBytes(request)).value();
  EXPECT_EQ(send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL), std::ssize(bytes));
  ++asked;
  std::vector<Message> all;
  std::string in;
  // Goes on until the server has read what was asked and all the frames it wrote have arrived
  // here. If it stops serving, what has come so far is returned.
  while (server.IsServing() && (server.FramesRead() < asked || told < server.FramesWritten())) {
    // Waits only while a request is still on its way; afterwards the answers need just a look.
    server.Step(server.FramesRead() < asked ? 1000 : 0);
    char piece[65536];
    for (ptrdiff_t count; (count = recv(socket, piece, sizeof piece, MSG_DONTWAIT)) > 0;)
      in.append(piece, static_cast<size_t>(count));
    size_t done = 0;
    // One read may end inside a frame: of two and a half, two are taken and the half stays in the
    // buffer for the next round. A frame that cannot be decoded still counts as told, or the loop
    // would not end.
    while (const auto frame = PacketHelper::FirstFrame(std::string_view(in).substr(done), {})) {
      if (auto message = PacketHelper::Bytes2ObjTcpSpecial(*frame)) all.push_back(*message);
      done += frame->bytes.size();
      ++told;
    }
    in.erase(0, done);
  }
  return all;
}
