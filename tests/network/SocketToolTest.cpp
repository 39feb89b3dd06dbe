/*
 * Runs the socket tool against a real peer on the loopback address. The tool connects, receives
 * and beats beside the test's thread, so results are polled for with a generous limit instead of
 * being expected at once. Frames are built by hand, independently of the tool's own writer. A
 * connection is usable in steps: connect, accept, take the result, then let the sending begin.
 */
#include "network/transport/SocketTool.h"

#include <gtest/gtest.h>

#include "base/Clock.h"
#include "network/Peer.h"
#include "network/transport/BigEndian.h"
#include "protocol/scene.h"

namespace {
using namespace std::chrono_literals;
using enum SocketState;

// Of ids that no message has, so that any body will do.
std::string Frame(int id, std::string_view body) {
  std::string frame;
  // The length counts the body without the 8 bytes of the head; both numbers are big-endian.
  AppendBig(frame, static_cast<int32_t>(body.size()));
  AppendBig(frame, id);
  return frame.append(body);
}

template <class F>
bool Soon(F&& test) {
  for (int i = 0; i < 30'000; ++i) {
    if (test()) return true;
    std::this_thread::sleep_for(1ms);
  }
  return false;
}

class SocketToolTest : public testing::Test {
 protected:
  void Connect() {
    tool.Connect();
    // Blocks until the attempt has arrived, which works only because Connect() returns without
    // waiting for it.
    peer.Accept();
    ASSERT_TRUE(Soon([&] { return tool.TakeConnectResult(); }));
    tool.BeginSending();
  }
  int NextId() {
    std::optional<NetPacket> packet;
    // The assignment keeps the packet that ended the polling. If none comes, the id is -1.
    Soon([&] { return (packet = tool.CheckReceivePacket()).has_value(); });
    return packet ? packet->id : -1;
  }
  bool Ends(SocketState state) {
    return Soon([&] { return tool.State() == state; });
  }

  // Declared before the tool, which needs the port, and therefore destroyed after it.
  Peer peer;
  SocketTool tool{"test", "127.0.0.1", peer.port, 15'000};
};

TEST_F(SocketToolTest, CutsFramesHoweverTheyArrive) {
  Connect();
  peer.Write(Frame(1, "a") + Frame(2, "") + Frame(3, "ccc"));
  for (int id : {1, 2, 3}) EXPECT_EQ(NextId(), id);

  const std::string frame = Frame(4, "in two pieces");
  // The cuts fall inside the length (1 and 3), inside the id (7), right after the head (8) and one
  // byte into the body (9).
  for (size_t cut : {1, 3, 7, 8, 9}) {
    peer.Write(frame.substr(0, cut));
    // Gives the first piece time to arrive alone; otherwise both could be read as one.
    std::this_thread::sleep_for(5ms);
    EXPECT_FALSE(tool.CheckReceivePacket());
    peer.Write(frame.substr(cut));
    EXPECT_EQ(NextId(), 4);
  }
}

TEST_F(SocketToolTest, ReceivesWhatFitsItsBufferAndNoMore) {
  Connect();
  // With its head of 8 bytes this frame fills the buffer exactly. The next is one byte longer and
  // ends the connection with an error.
  peer.Write(Frame(1, std::string(SocketTool::BufferSize - 8, 'x')));
  EXPECT_EQ(NextId(), 1);
  peer.Write(Frame(2, std::string(SocketTool::BufferSize - 7, 'x')));
  EXPECT_TRUE(Ends(ERROR));
  EXPECT_FALSE(tool.CheckReceivePacket());
}

TEST_F(SocketToolTest, TellsHowAConnectionEnded) {
  Connect();
  peer.Write(Frame(9, "last words"));
  peer.Close();
  EXPECT_TRUE(Ends(SERVER_CLOSE));
  // What arrived before the close can still be fetched after it.
  EXPECT_EQ(NextId(), 9);

  Connect();
  peer.Reset();
  EXPECT_TRUE(Ends(ERROR));

  Connect();
  // As a signed number the length is -1. The size is passed because the text contains zero bytes.
  peer.Write(std::string("\xff\xff\xff\xff\0\0\0\1", 8));
  EXPECT_TRUE(Ends(PB_ERROR));
}

TEST_F(SocketToolTest, SendsInOrderAndTheLoginFirst) {
  // Queued before there is a connection. It must wait for BeginSending() and still come after the
  // message given to SendFirst().
  tool.SendMessage(msg::CSFront{.isFront = true});
  tool.Connect();
  peer.Accept();
  ASSERT_TRUE(Soon([&] { return tool.TakeConnectResult(); }));
  tool.SendFirst(msg::CSHeartBeat{.clientTime = 5});
  tool.BeginSending();
  tool.SendMessage(msg::CSFront{});
  const std::string all = Frame(2006, "\x08\x05") + Frame(2057, "\x08\x01") + Frame(2057, "");
  EXPECT_EQ(peer.Read(all.size()), all);
}

TEST_F(SocketToolTest, BeatsWhenItsTimeHasCome) {
  // From here the clock moves only when the test moves it. The beat is due between 19.9 and 20.1
  // seconds.
  TheClock().Drive(0);
  int beats = 0;
  Connect();
  tool.SetHeartBeatCallback([&](SocketTool& line) { line.SendMessage(msg::CSHeartBeat{.clientTime = ++beats}); });
  TheClock().Advance(19.9);
  std::this_thread::sleep_for(30ms);
  EXPECT_EQ(beats, 0);
  TheClock().Advance(0.2);
  EXPECT_EQ(peer.Read(10), Frame(2006, "\x08\x01"));
  tool.SetHeartBeatDeltaTime(10);
  // The clock has not moved since the first beat, so setting the interval is itself enough to
  // bring the next one.
  EXPECT_EQ(peer.Read(10), Frame(2006, "\x08\x02"));
  TheClock().Release();
}

TEST_F(SocketToolTest, ReportsAFailedConnectAndGivesUpAtOnceWhenClosed) {
  SocketTool nobody("test", "127.0.0.1", 1, 15'000);
  nobody.Connect();
  EXPECT_TRUE(Soon([&] { return nobody.TakeConnectResult(); }));
  EXPECT_EQ(nobody.State(), CONNECT_ERROR);

  // A peer whose waiting room is full never answers. A close that waited for the attempt would take minutes.
  Peer full(0);
  // The first tool takes the only place in the queue, so the second stays in its attempt, which
  // may last 300'000 ms, or five minutes.
  SocketTool first("test", "127.0.0.1", full.port, 15'000), second("test", "127.0.0.1", full.port, 300'000);
  first.Connect();
  EXPECT_TRUE(Soon([&] { return first.TakeConnectResult(); }));
  second.Connect();
  std::this_thread::sleep_for(20ms);
  EXPECT_EQ(second.State(), CONNECTING);
  const auto before = std::chrono::steady_clock::now();
  second.Close();
  EXPECT_LT(std::chrono::steady_clock::now() - before, 15s);

  // A host name in place of a numeric address fails inside Connect() itself, so the state is
  // checked without polling.
  SocketTool named("test", "example.org", 1, 1);
  named.Connect();
  EXPECT_EQ(named.State(), CONNECT_ERROR);
  EXPECT_TRUE(named.TakeConnectResult());
}
}
