#include "battle/replays/FightReplayManager.h"
#include "features/player/Events.h"
#include "framework/events/EventManager.h"
#include "network/modules/NetModuleManager.h"

namespace {
// Opens the record of the player's fights in the field, when their page asks for it.
class WildPvpManager : public Singleton_Plano<WildPvpManager> {
 public:
  void RegistHandler() {
    EventManager::AddEventListener(CommonEvent::ON_WildPvpInfo_Click, this, &WildPvpManager::Ask);
  }
  void UnRegistHandler() {
    EventManager::RemoveEventListener(CommonEvent::ON_WildPvpInfo_Click, this, &WildPvpManager::Ask);
  }

 private:
  void Ask() { FightReplayManager::Instance().RequestFieldPvpRecords(); }
};

const NetModule wildPvpModule{NetModule::WildPvp, [] { WildPvpManager::Instance().RegistHandler(); },
                              [] { WildPvpManager::Instance().UnRegistHandler(); }};
}
