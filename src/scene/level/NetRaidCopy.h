#pragma once
#include "base/Callback.h"
#include "framework/core/Singleton_Plano.h"

// Speaks with the server about the run map that the player enters or is in.
class NetRaidCopy : public Singleton_Plano<NetRaidCopy> {
 public:
  void RegistHandler();
  void UnRegistHandler() { Lasting().End(); }

  static void SendCSMainStoryRaidEnterFight(int emenyGroupId, Callback<void()> onRefused = {});
  static void SendCSOpenRunMapRaidBox(int boxId);
  static void SendCSEscortSuccess();
};
