#pragma once
#include "framework/core/Singleton_Plano.h"

// Speaks with the server about the mysterious sea, while the player is there.
class NetMysteriousSea : public Singleton_Plano<NetMysteriousSea> {
 public:
  void RegistHandler();
  void UnRegistHandler() { Lasting().End(); }

  static void SendCSMSeaPlayActionThing(int64_t targetGuid, int itemId);
  static void SendCSMSeaNewVisualGridId(int x, int y);  // the player uncovers it; who follows somebody does not
};
