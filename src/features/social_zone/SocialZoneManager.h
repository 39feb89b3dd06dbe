#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// Speaks with the social zone's web service.
class SocialZoneManager : public Singleton_Plano<SocialZoneManager> {
 public:
  std::string socialServerUrl;  // the game's login tells it

  void Init() { NOT_BUILT("the social zone"); }
  void Update() { NOT_BUILT("the social zone's requests"); }
  void OpenTessaly(int64_t /*playerId*/) { NOT_BUILT("a player's space"); }
  void Reset() { socialServerUrl.clear(); }
};
