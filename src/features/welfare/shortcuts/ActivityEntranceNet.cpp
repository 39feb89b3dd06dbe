/*
 * Hears answers from Register until UnRegister; registering again ends the earlier hearing first,
 * so one answer is not handled twice.
 */
#include "features/welfare/shortcuts/ActivityEntranceNet.h"

#include "network/Talk.h"
#include "protocol/activity.h"

void ActivityEntranceNet::Register() {
  UnRegister();
  HearWithin(hearing, *this,
             [handler = OnSCActivityAssemble](const msg::SCActivityAssemble& reply) { handler(reply); });
}

void ActivityEntranceNet::SendCSActivityAssemble() { Tell(msg::CSActivityAssemble{}); }
