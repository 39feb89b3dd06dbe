/*
 * Registers the ways into three activities and checks, before a page opens, whether the player can
 * enter. The static objects at the end tie the handlers to module names and to a daily activity
 * card, so the handlers run through those and not by a direct call. A handler stops at its first
 * failed check; for the bounty and the forts, a player without a union is offered the list of
 * unions instead.
 */
#include "common/SceneChecks.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "framework/switches/ModuleEntrance.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/kit/Dress.h"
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

static void EnterBounty(bool needsFreePlayer) {
  // Asked before the union, so that nobody is sent to join one for an activity that is switched
  // off.
  if (!DailyActivityEntrance::IsSwitchedOn("UnionBountyBoss")) return;
  if (!Me().IsJionUnion()) return OfferUnions();
  // Only the daily activity card asks for this; the module entrance passes false.
  if (needsFreePlayer && !DailyActivityEntrance::IsPlayerFree()) return;
  OpenPage("UnionBounty/UnionBountyMainPage");  // yet to come
}

static void EnterForts() {
  if (!DailyActivityEntrance::IsSwitchedOn("Union_SLG")) return;
  // The switch alone is not enough: the login data must also say that the forts are open.
  if (!Root().login.UnionSLGIsOpen) return Tip(dress::Caption("活动未开启"));
  if (!Me().IsJionUnion()) return OfferUnions();
  OpenPage("UnionSLG/UnionSLGMainPage");  // yet to come
}

static void EnterRaiders() {
  if (CommonMethod::SceneTypeExistSafe_Unsafe()) return Tip(T("FieldFreedAreaTips"));
  OpenPage("Tuskraiders/TuskraidersMainPage");  // yet to come
}

static const DailyActivityEntrance unionBountyEntranceCard{msg::DailyActivityModuleType::UNION_BOUNTY,
                                                           [] { EnterBounty(true); }};
static const ModuleEntrance unionEntrances[] = {
    {"UnionBountyBoss", [](const ModuleArguments&) { EnterBounty(false); }},
    {"UnionSLGMainPage", [](const ModuleArguments&) { EnterForts(); }},
    {"TuskraidersMainPage", [](const ModuleArguments&) { EnterRaiders(); }},
};
