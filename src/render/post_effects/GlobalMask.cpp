/*
 * Counts how many have asked for the mask and switches its node on and off accordingly.
 */
#include "render/post_effects/GlobalMask.h"

#include "engine/templates/Class.h"

static Class<GlobalMask> globalMaskEntry{"GlobalMask",
                                         {{"ShowMask", &GlobalMask::ShowMask},
                                          {"HideMask", &GlobalMask::HideMask},
                                          {"Reset", &GlobalMask::Reset},
                                          {"OnClickMask", &GlobalMask::OnClickMask}}};

void GlobalMask::ShowMask() {
  // The count is raised inside the log call, as `HideMask` lowers it in its own, so neither line
  // can be dropped as mere logging.
  Log::Info("<color=red>Global mask show {}</color>", ++maskCount);
  maskObj.SetActive(true);
}

void GlobalMask::HideMask() {
  Log::Info("<color=yellow>Global mask hide {}</color>", --maskCount);
  // After two shows, one hide leaves 1 and the mask stays.
  if (maskCount <= 0) maskObj.SetActive(false);
}

void GlobalMask::Reset() {
  maskCount = 0;
  maskObj.SetActive(false);
}
