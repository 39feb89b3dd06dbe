#pragma once
#include "features/social_zone/ZoneTest.h"
#include "kit/game/InGame.h"
#include "kit/game/TapAndRead.h"

// The sample player in the town, with the zone's service behind the client.
struct ZoneInTown : InGame {
  SocialZoneManager& zone = SocialZoneManager::Instance();

  void Settle() {
    const auto isQuiet = [] { return !NetworkDriver::Instance().IsSendingJsonHttp(); };
    do {
      Frames(1);
      ASSERT_TRUE(WaitUntil(*this, isQuiet));
      Frames(3);  // what has come may ask for more
    } while (!isQuiet());
  }
  void Tap(std::string_view path) {
    Press(path);
    Settle();
  }
  void Visit(int64_t userId) {
    zone.OpenTessaly(userId);
    Frames(4);
    Settle();
  }
};
