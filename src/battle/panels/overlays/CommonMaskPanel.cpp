/*
 * Switches the mask on and off by event, and reports a tap on its button after closing.
 */
#include "battle/panels/overlays/CommonMaskPanel.h"

#include "battle/Events.h"
#include "engine/templates/Class.h"
#include "features/pvp/Events.h"
#include "framework/events/EventManager.h"

static Class<CommonMaskPanel> commonMaskEntry{"CommonMaskPanel"};

void CommonMaskPanel::Init() {
  // Ends what an earlier Init began before listening anew.
  listening.End();
  On(CommonEvent::SetCommonMaskPanelActive, &CommonMaskPanel::OnSetCommonMaskPanelActive);
}

void CommonMaskPanel::OnCloseBtn() {
  Close();
  EventManager::TriggerEvent(CommonEvent::CommonMaskPanelClose);
}
