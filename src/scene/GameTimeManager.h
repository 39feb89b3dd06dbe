#pragma once
#include "framework/core/Singleton_Plano.h"

namespace msg {
struct SCSyncTime;
}

// Sets the clock by the server's, once in each scene.
class GameTimeManager : public Singleton_Plano<GameTimeManager> {
 public:
  void Register();
  void UnRegister() { Lasting().End(); }

  void SendSyncTime();
  void Reset() { syncTryTime = 0; }
  int SyncTryTime() const { return syncTryTime; }
  bool IsFirstSyncTime() const { return syncTryTime == 0; }

 private:
  void ReceiveSCSyncTime(const msg::SCSyncTime& time);

  int syncTryTime = 0;
};
