/*
 * Checks that a component's routine can wait for a web request with co_await and goes on in a
 * later frame, once the answer is there. A file in the cache folder takes the place of a server.
 */
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/WebRequest.h"
#include "engine/nodes/Component.h"
#include "kit/Play.h"

namespace {
struct Loader : Component {
  // The address is taken by value because the routine outlives the caller's temporary text.
  Routine Load(std::string address) {
    const WebRequest request = WebRequest::Get(address);
    co_await request;
    loaded = request.Bytes();
  }
  std::string loaded;
};
struct WebInFramesTest : Play {};
}

TEST_F(WebInFramesTest, ARoutineWaitsForTheAnswer) {
  ASSERT_TRUE(WriteFile(ThePaths().cache + "/flag", "red"));
  auto& loader = MakeNode("loader").Add<Loader>();
  loader.Run(loader.Load(ThePaths().cache + "/flag"));
  // The answer arrives in real time but is noticed in frames, so each round sleeps a millisecond
  // and then plays one. The bound of 2000 rounds ends the test if no answer comes.
  for (int i = 0; i < 2000 && loader.loaded.empty(); ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    Frames(1);
  }
  EXPECT_EQ(loader.loaded, "red");
}
