/*
 * Shows a countdown while the sunken ship waits to revive, then asks for its return and closes.
 * DoOpen first breaks off any CountDown still running, then starts the coroutine that does the
 * rest.
 */
#include "features/open_sea/windows/SailShipDamage.h"

#include "base/Clock.h"
#include "features/open_sea/SeaAreaNet.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "startup/loading/CountDown.h"
#include "tables/TableConfig.h"

static const PageClass<SailShipDamage> sailShipDamageEntry{"SailShipDamage", SeaWindow};

void SailShipDamage::DoOpen() {
  QXPage::DoOpen();
  if (auto* countDown = CountDown::Instance()) countDown->BreakCountDown();
  Run(AwaitReturn());
}

Routine SailShipDamage::AwaitReturn() {
  // The delay is in milliseconds. Dividing by 1000.0 keeps the fraction.
  const double end = TheClock().time + TableConfig::kraPlayerReviveDelay / 1000.0;
  while (TheClock().time < end) {
    // Rounded up, so 2.1 seconds left shows 3, and 0 appears when the wait is over.
    remainTimeText = std::to_string(static_cast<int>(std::ceil(end - TheClock().time)));
    co_await NextFrame();
  }
  remainTimeText = "0";
  const KraPlayer* ship = GameKraPlayerManager::Instance().PlayerObj;
  // The ship may be gone or alive again by now, and then nothing is asked.
  if (ship && ship->isDead()) SeaAreaNet::Instance().AwaitReturn();
  Close();
}
