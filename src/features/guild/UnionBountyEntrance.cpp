#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

static void EnterBounty() {
  if (!DailyActivityEntrance::IsSwitchedOn("UnionBountyBoss")) return;
  if (!Me().IsJionUnion()) {
    MessageBoxManager::CreateMessageBox({.title = T("UnionBounty_Tips"),
                                         .content = T("UnionBounty_Tips2"),
                                         .callback = IfConfirmed([] { OpenPage("UIUnionListPage"); }),
                                         .boxType = BoxType::TwoButtom});
  } else if (DailyActivityEntrance::IsPlayerFree()) {
    OpenPage("UnionBounty/UnionBountyMainPage");
  }
}

static const DailyActivityEntrance unionBountyEntranceCard{msg::DailyActivityModuleType::UNION_BOUNTY, EnterBounty};
