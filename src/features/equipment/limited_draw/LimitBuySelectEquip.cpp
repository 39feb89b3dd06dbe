/*
 * Shows one reward box of the timed draw and reports a press with the item it holds at that
 * moment. SetItem binds the callback once, after which icon and state can be refreshed separately.
 */
#include "features/equipment/limited_draw/LimitBuySelectEquip.h"

static Class<LimitBuySelectEquip> limitBuySelectEquipEntry{"LimitBuySelectEquip"};

void LimitBuySelectEquip::SetItem(const msg::LimitBuyEquipInfo& info, Callback<void(int)> clicked) {
  onClick = std::move(clicked);
  SetIcon(info.itemId);
  SetState(info.state);
}

void LimitBuySelectEquip::SetIcon(int id) {
  // Skips the icon when the id is unchanged, which makes repeated refreshes cheap. The new id is
  // stored by the same call.
  if (std::exchange(itemId, id) == id) return;
  icon->InitItem(id, msg::ItemBaseType::EQUIPMENT, CommonIcon::NoCount, false);
}

void LimitBuySelectEquip::SetState(int state) {
  using enum msg::LimitBuyEquipState;
  selected.SetActive(state == HAS_REWARD);
  icon->SetDark(state == CAN_NOT_REWARD);
  if (!tween) return;
  tween->SetEnabled(state == CAN_REWARD);
  // A tween switched off in mid-swing would leave the box tilted, so the rotation is set back by
  // hand.
  if (state != CAN_REWARD) tween->node.SetLocalEuler({});
}

// The header declares this instantiation extern, so it has to exist in one source file for users
// of the header to link.
template ClassInfo& ClassInfo::Of<LimitBuySelectEquip>();
