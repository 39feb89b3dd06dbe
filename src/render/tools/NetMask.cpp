/*
 * At each enabling hides `maskInfo`, then shows it half a second later.
 */
#include "render/tools/NetMask.h"

#include "engine/templates/Class.h"

static Class<NetMask> netMaskEntry{"NetMask"};

Routine NetMask::ShowLater() {
  maskInfo->SetActive(false);
  co_await Seconds(0.5f);
  maskInfo->SetActive(true);
}
