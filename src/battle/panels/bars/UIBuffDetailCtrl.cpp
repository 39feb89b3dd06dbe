#include "battle/panels/bars/UIBuffDetailCtrl.h"

#include "battle/buffs/BattleBuffBase.h"
#include "battle/panels/bars/UIBuffMgr.h"
#include "engine/input/Input.h"
#include "engine/input/PointerEvent.h"

void UIBuffDetailCtrl::OnDrag(PointerEvent& event) {
  Reset();
  for (const UiHit& hit : HitAll(event.position)) {
    const auto* icon = hit.node->Get<BuffIcon>();
    if (!icon || !icon->GetBuff()) continue;
    buffDetailText = icon->GetBuff()->buffDesc;
    return buffDetailText.SetActive(true);
  }
}
