/*
 * Asks the player to confirm leaving and sends the quit message only on a yes; the coroutine is
 * static, so other pages run it too.
 */
#include "features/open_sea/hud/SeaAreaConfigPanel.h"

#include "features/open_sea/SeaAreaNet.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<SeaAreaConfigPanel> seaAreaConfigPanelEntry{"SeaAreaConfigPanel"};

Routine SeaAreaConfigPanel::AskToLeave() {
  const bool isSure = co_await Confirm(
      {.title = T("ExitSeaAreaBattle"), .content = T("IsExitSeaAreaBattle"), .boxType = BoxType::TwoButtom});
  if (isSure) SeaAreaNet::SendCSKraQuit();
}
