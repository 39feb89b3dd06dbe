#include "data/Events.h"
#include "data/items/BagExtraFunction.h"
#include "framework/events/EventManager.h"
#include "network/modules/NetModuleManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

namespace {
// Some red points follow what lies in the bag.
void BagCellUpdate(const BagExtraFunction::Cells&) {
  RedPointCheckMethod::CheckBagRedPoint(false, msg::RedPointType::ADVANCED_RECRUIT);
}

const NetModule bagCellUpdateModule{
    NetModule::Bag, [] { EventManager::AddEventListener(CommonEvent::BagUpdateContainer, Bind<&BagCellUpdate>()); },
    [] { EventManager::RemoveEventListener(CommonEvent::BagUpdateContainer, Bind<&BagCellUpdate>()); }};
}
