#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

namespace {
void EnterSecretPlace(const DailyActivityEntrance::Activity& activity) {
  if (activity->isOpen != 1) return Tip(T("SecretActivityEndTip"));
  if (DailyActivityEntrance::IsPlayerFree()) OpenPage("SecretPlaceFightPage");
}

const DailyActivityEntrance secretPlace{msg::DailyActivityModuleType::SECRETPLACEFIGHT, EnterSecretPlace};
}
