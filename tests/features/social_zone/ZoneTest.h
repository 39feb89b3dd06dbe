#pragma once
#include <thread>

#include "features/social_zone/SocialZoneManager.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/zone/ZoneServer.h"

// The web answers in real time.
template <class Test>
bool WaitUntil(Test& test, const std::function<bool()>& isDone) {
  for (int i = 0; i < 20'000 && !isDone(); ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    test.Frames(1, 0.001);
  }
  return isDone();
}

// A test with a zone server behind the client, which has not been asked anything yet.
struct ZoneTest : Paged {
  ZoneServer service;
  SocialZoneManager& zone = SocialZoneManager::Instance();

  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenTables();
    GivenPlayer({.level = 40});
    zone.socialServerUrl = service.Address();
    zone.Init();
    atEnd.push_back([this] { zone.Reset(); });
  }
  void Settle() {
    EXPECT_TRUE(WaitUntil(*this, [] { return !NetworkDriver::Instance().IsSendingJsonHttp(); }));
  }
};
