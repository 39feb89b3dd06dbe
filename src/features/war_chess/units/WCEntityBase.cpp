/*
 * Lets an entity's routine wait for its asset load to end and give that load back exactly once.
 */
#include "features/war_chess/units/WCEntityBase.h"

Routine WCEntityBase::Loaded(LoadEventBase* load) {
  held = load;
  co_await Until{[this] { return !held || held->IsLoadComplete() || held->IsLoadFailed(); }};
}

void WCEntityBase::ReleaseLoad() {
  if (const auto load = std::exchange(held, nullptr)) load->Unload();
}
