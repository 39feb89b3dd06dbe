/*
 * Lets tests ask the local server as the sample player and move its clock by hours.
 */
#pragma once
#include "base/Clock.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"

// The sample player asks the local server.
struct SampleTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  // The result is empty when the request was refused, so tests can check it as a bool.
  template <class Request>
  auto Told(const Request& request) {
    const auto reply = Ask(request);
    Frames(2);
    return reply.Take();
  }
  sample::Player& Captain() { return sample::PlayerOf(server); }
  static void PassHours(double hours) {
    TheClock().Drive(TheClock().UnixMilliseconds() + static_cast<int64_t>(hours * 3'600'000));
  }
};
