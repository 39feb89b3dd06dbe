#include "data/LoginData.h"
#include "network/modules/NetModuleManager.h"

// From the login on, every holder of the player's data hears what keeps it current. They forget only
// at the very end of the way back, when nobody is left to hear of it.
static const NetModule playerModuleEntry{NetModule::SyncHandler, &LoginData::BeginSession, &LoginData::StopListening};
