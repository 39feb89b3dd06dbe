#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "framework/switches/ModuleEntrance.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

static void OfferUnions() {
  MessageBoxManager::CreateMessageBox({.title = T("UnionBounty_Tips"),
                                       .content = T("UnionBounty_Tips2"),
                                       .callback = IfConfirmed([] { OpenPage("UIUnionListPage"); }),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

static void EnterBounty() {
  if (!DailyActivityEntrance::IsSwitchedOn("UnionBountyBoss")) return;
  if (!Me().IsJionUnion()) return OfferUnions();
  if (DailyActivityEntrance::IsPlayerFree()) OpenPage("UnionBounty/UnionBountyMainPage");
}

static const DailyActivityEntrance unionBountyEntranceCard{msg::DailyActivityModuleType::UNION_BOUNTY, EnterBounty};
static const ModuleEntrance unionBountyEntrance{
    "UnionBountyBoss", [](const ModuleArguments&) {
      if (!DailyActivityEntrance::IsSwitchedOn("UnionBountyBoss")) return;
      Me().IsJionUnion() ? OpenPage("UnionBounty/UnionBountyMainPage") : OfferUnions();
    }};
