#include "data/LoginData.h"
#include "network/modules/NetModuleManager.h"

// From the login on, every holder of the player's data hears what keeps it current.
static const NetModule entry{NetModule::SyncHandler, &LoginData::BeginSession, &LoginData::EndSession};
