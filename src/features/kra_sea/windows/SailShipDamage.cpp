/*
 * Counts down the revive delay on screen, then closes the page, with clouds drawn over the scene
 * if the ship is still dead.
 */
#include "features/kra_sea/windows/SailShipDamage.h"

#include "base/Clock.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "startup/loading/CountDown.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"

static const PageClass<SailShipDamage> sailShipDamageEntry{"SailShipDamage", ScenePage};

void SailShipDamage::DoOpen() {
  QXPage::DoOpen();
  if (auto* countDown = CountDown::Instance()) countDown->BreakCountDown();
  Run(AwaitReturn());
}

// The clouds part once the server says where she is.
Routine SailShipDamage::AwaitReturn() {
  for (float left = static_cast<float>(TableConfig::kraPlayerReviveDelay) / 1000; left > 0; left -= TheClock().delta) {
    // Rounded up, so 2.4 seconds left reads "3" and zero isn't shown before the wait is over.
    remainTimeText = std::to_string(static_cast<int>(std::ceil(left)));
    co_await NextFrame();
  }
  remainTimeText = "0";
  // Looked up after the wait, so a ship revived meanwhile gets no clouds.
  const KraPlayer* ship = GameKraPlayerManager::Instance().PlayerObj;
  auto* loading = LoadingPanel::Instance();
  if (ship && ship->isDead() && loading) loading->ShowCloudMask();
  Close();
}
