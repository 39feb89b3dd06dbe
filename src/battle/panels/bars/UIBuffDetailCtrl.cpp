/*
 * Shows the description of the first hit icon that still has a buff. Each press or drag clears the
 * old choice before it searches, so moving off the icons hides the text.
 */
#include "battle/panels/bars/UIBuffDetailCtrl.h"

#include "battle/buffs/BattleBuffBase.h"
#include "battle/panels/bars/UIBuffMgr.h"
#include "engine/input/Input.h"
#include "engine/input/PointerEvent.h"

void UIBuffDetailCtrl::Reset() {
  curBuffIcon = nullptr;
  buffDetailText.SetActive(false);
}

void UIBuffDetailCtrl::OnFrame() {
  if (buffDetailText->node.Active() && !(curBuffIcon && curBuffIcon->GetBuff())) Reset();
}

void UIBuffDetailCtrl::OnDrag(PointerEvent& event) {
  Reset();
  for (const UiHit& hit : HitAll(event.position)) {
    auto* icon = hit.node->Get<BuffIcon>();
    if (!icon || !icon->GetBuff()) continue;
    curBuffIcon = icon;
    buffDetailText = icon->GetBuff()->buffDesc;
    return buffDetailText.SetActive(true);
  }
}
