#include "data/Events.h"
#include "data/items/BagExtraFunction.h"
#include "data/LoginData.h"
#include "framework/events/EventManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

namespace {
// Some red points follow what lies in the bag.
struct BagCellUpdate : LoginData {
  void Listen() override {
    On(CommonEvent::BagUpdateContainer, [](const BagExtraFunction::Cells&) {
      RedPointCheckMethod::CheckBagRedPoint(false, msg::RedPointType::ADVANCED_RECRUIT);
    });
  }
};
const LoginDataEntry<BagCellUpdate> bagCellUpdateEntry;
}
