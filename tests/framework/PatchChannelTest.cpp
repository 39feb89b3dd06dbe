/*
 * Checks how packages are framed and cut from a byte stream, and that a client refuses an unsigned
 * patch sent over a local connection.
 */
#include "base/Errors.h"
#include "base/Log.h"
#include "framework/threads/PatchChannel.h"
#include "kit/Play.h"

namespace {
struct PatchChannel : Play {};
}

TEST_F(PatchChannel, CutsWholeFramesOnly) {
  const std::string frame = Package{1, "patch"}.Frame();
  // Eight bytes of head, for type and length, and five of data.
  ASSERT_EQ(frame.size(), 13u);
  std::string received = frame + Package{2, ""}.Frame() + frame.substr(0, 12);
  const auto packages = Package::Cut(received);
  ASSERT_EQ(packages.size(), 2u);
  EXPECT_EQ(packages[0].data, "patch");
  EXPECT_EQ(packages[1].type, 2);
  // The incomplete third frame stays in the buffer to wait for its last byte.
  EXPECT_EQ(received.size(), 12u);
  // The size is given because the text contains zero bytes. An impossible length must throw, not
  // wait for more data.
  received = std::string("\1\0\0\0\xff\xff\xff\xff", 8);
  EXPECT_THROW(Package::Cut(received), OutOfRange);
}

TEST_F(PatchChannel, RefusesWhatNobodySigned) {
  std::vector<std::string> lines;
  const int observer = Log::AddObserver([&](Log::Kind, const std::string& line) { lines.push_back(line); });
  TCPListener listener;
  // Port 0 lets the system choose a free one, which Port() then tells.
  ASSERT_TRUE(listener.StartServer(0));
  TCPClient client;
  ASSERT_TRUE(client.StartClient("127.0.0.1", listener.Port()));
  EXPECT_TRUE(listener.SendMsg({1, std::string(3000, 'x')}));
  // The message travels over a socket, so the log line is awaited for up to 100 short rounds.
  EXPECT_TRUE(Until(
      [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return std::ranges::any_of(lines, [](const auto& line) { return line.contains("app not injected!"); });
      },
      100));
  Log::RemoveObserver(observer);
}
