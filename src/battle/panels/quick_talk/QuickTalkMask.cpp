/*
 * Closes the quick talk on a tap, then offers the tap to the nodes under it until one outside the
 * quick talk takes it.
 */
#include "battle/panels/quick_talk/QuickTalkMask.h"

#include "battle/panels/quick_talk/QuickTalk.h"
#include "engine/input/Input.h"
#include "engine/input/PointerEvent.h"

void QuickTalkMask::OnClick(PointerEvent& tap) {
  QuickTalk& quickTalk = *node.GetAbove<QuickTalk>();
  quickTalk.Close();
  for (const UiHit& hit : HitAll(tap.position)) {
    if (!hit.node->IsBelow(quickTalk.node) && Deliver(hit.node, Call::OnClick, tap)) return;
  }
}
