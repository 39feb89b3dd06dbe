/*
 * Raises a unit's head position by the lift, converts the result into the space of the widget's
 * parent and drops the depth, which leaves the widget in its parent's plane.
 */
#include "battle/panels/HeadAnchor.h"

#include "battle/units/BattleHero.h"
#include "render/models/ModelRenderKit.h"
#include "tables/TableSailorModel.h"

void PlaceOverHead(Node& widget, const BattleHero& unit, float lift) {
  const ModelRenderKit* kit = unit.GetModelRenderKit();
  if (!kit || !widget.Parent()) return;
  const bool isHuge = kit->DictData() && kit->DictData()->IsHuge >= 1;
  const Vec3 head = isHuge ? kit->GetReflectHUDPosition() : kit->GetHUDPosition();
  const Vec3 place = widget.Parent()->ToLocal(head + Vec3::up * lift);
  widget.SetLocalPosition({place.x, place.y, 0});
}
