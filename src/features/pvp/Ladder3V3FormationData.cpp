/*
 * Registers the login data and subscribes it to INTEGRAL_3V3_FORMATION, after the base class's own
 * subscriptions.
 */
#include "features/pvp/Ladder3V3FormationData.h"

static const LoginDataEntry<Ladder3V3FormationData> ladder3V3FormationDataEntry;

void Ladder3V3FormationData::Listen() {
  ModeFormationData::Listen();
  HearOf(msg::CommonFormationType::INTEGRAL_3V3_FORMATION);
}
