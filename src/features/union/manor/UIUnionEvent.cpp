/*
 * Carries out what the buttons of the manor's pages ask for. The table below ties the names used
 * in the page outlines to the methods. Most of them open a page by its name, some after checking a
 * switch or the union's state. Others send a request and leave it to another listener to act on
 * the reply, or hand over to the manor, the union fight or the town's actions. The class holds no
 * state of its own; what it needs it reads from shared data at the time of the click.
 */
#include "features/union/manor/UIUnionEvent.h"

#include "data/union/UnionData.h"
#include "engine/templates/Class.h"
#include "features/town/buttons/TownAction.h"
#include "features/union/manor/UnionManor.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/union_buildings.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionInfoBlo.h"
#include "ui/pages/PageManager.h"
#include "ui/shared_pages/ExplainPage.h"

// The outlines find a method by the string here, so a renamed or missing entry cuts the button off
// from its method even though the code still compiles.
static Class<UIUnionEvent> uiUnionEventEntry{"UIUnionEvent",
                                             {{"OnBuildingUpgrade", &UIUnionEvent::OnBuildingUpgrade},
                                              {"OnClickExplain", &UIUnionEvent::OnClickExplain},
                                              {"OnUnionInfo", &UIUnionEvent::OnUnionInfo},
                                              {"OnSwitchFrag", &UIUnionEvent::OnSwitchFrag},
                                              {"OnClickUnionWish", &UIUnionEvent::OnClickUnionWish},
                                              {"OnDonateExchange", &UIUnionEvent::OnDonateExchange},
                                              {"OnOpenSalePage", &UIUnionEvent::OnOpenSalePage},
                                              {"OnStoreRoomDonate", &UIUnionEvent::OnStoreRoomDonate},
                                              {"OnViewGuard", &UIUnionEvent::OnViewGuard},
                                              {"OnPartyActivity", &UIUnionEvent::OnPartyActivity},
                                              {"OnClickUnionBattery", &UIUnionEvent::OnClickUnionBattery},
                                              {"OnClickUFSignUp", &UIUnionEvent::OnClickUFSignUp},
                                              {"OnClickUFSkill", &UIUnionEvent::OnClickUFSkill},
                                              {"OnClickUFDispose", &UIUnionEvent::OnClickUFDispose},
                                              {"OnClickUFEnter", &UIUnionEvent::OnClickUFEnter},
                                              {"OnUFSetting", &UIUnionEvent::OnUFSetting},
                                              {"OnUFReplay", &UIUnionEvent::OnUFReplay},
                                              {"OnCommandHelp", &UIUnionEvent::OnCommandHelp},
                                              {"OnClickDeclareWar", &UIUnionEvent::OnClickDeclareWar},
                                              {"OnEnterUnion", &UIUnionEvent::OnEnterUnion},
                                              {"OnExitUnion", &UIUnionEvent::OnExitUnion}}};

// Opens the upgrade page for a building if the player and the union may start one. The checks go
// from the player's rank over this building to the union's limit, so the tip names the first
// obstacle.
void UIUnionEvent::OnBuildingUpgrade(msg::UnionBuilding type) {
  const auto& own = Data<UnionData>();
  // Ordinary members are turned away; every other rank goes on to the next check.
  if (own.identity == msg::UnionPlayerType::UNION_MEMBER) return Tip(T("UnionBuildActiveTip"));
  const auto building = own.GetBuildingInfo(type);
  // A building without a record cannot be under way, so it passes on to the limit.
  if (building && building->upgradeState == 1) return Tip(T("unionBuildingUpgrading"));
  // The limit depends on the union's level. Without a table row it is 0, and since no count is
  // below 0, the upgrade is refused.
  const int atOnce = FieldOr(TableUnionInfoBlo::GetUnionLevel(own.unionLev), &TableUnionLev::maxBuildingUpgradeNum, 0);
  // With a limit of 2, one upgrade under way leaves room for another, while two do not.
  if (own.GetBuildingUpgradingCount() >= atOnce) return Tip(T("buildingQueueMax", atOnce));
  OpenPage("UnionLevelUpPage", type);
}

// One page serves all explanations; the type passed along chooses the text.
void UIUnionEvent::OnClickExplain(ExplainType type) { OpenPage("ExplainPage", ExplainPageParam{.type = type}); }

void UIUnionEvent::OnUnionInfo() { OpenPage("UnionInfoPage"); }
void UIUnionEvent::OnSwitchFrag() { OpenPage("UnionDemandPage"); }
void UIUnionEvent::OnClickUnionWish() { OpenPage("UFSupplicationPage"); }
void UIUnionEvent::OnDonateExchange() { OpenPage("UnionShopPage"); }
void UIUnionEvent::OnStoreRoomDonate() { OpenPage("UnionWarehousePage"); }
void UIUnionEvent::OnViewGuard() { OpenPage("UnionGuardLevelPage"); }

// The building's page hears the reply.
void UIUnionEvent::OnOpenSalePage() {
  constexpr int ofSeaFights = 2;
  // Only sends the request and opens nothing itself, so without a listening page the click would
  // show nothing.
  Ask(msg::CSGetUnionShopSaleInfo{.SaleSystemType = ofSeaFights});
}

void UIUnionEvent::OnClickUnionBattery() { OpenPage("UnionBatteryPage"); }
void UIUnionEvent::OnClickUFSignUp() { OpenPage("UFSignUpPage", 0); }
void UIUnionEvent::OnClickUFSkill() { OpenPage("UFTecSkillPage"); }
void UIUnionEvent::OnClickUFDispose() { Ask(msg::CSUSFBattleRoundInfo{}); }  // the reply opens the page
// Entering is left to the fight's controller, so no page is opened or closed here.
void UIUnionEvent::OnClickUFEnter() { UnionFightBattleCtrl::Instance().SendEnterUnionFight(); }
void UIUnionEvent::OnUFReplay() { OpenPage("UFReplayPage"); }
void UIUnionEvent::OnCommandHelp() { OpenPage("UFCommandHelpPage"); }

void UIUnionEvent::OnUFSetting() {
  // The formation page needs the ship system; while that is switched off, a tip takes its place.
  const bool hasShips = SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_ShipSystem);
  if (hasShips) {
    OpenPage("UFFormationPage");
  } else {
    Tip(T("OpenUFFormationTips"));
  }
}

void UIUnionEvent::OnClickDeclareWar() {
  // This switch is looked up by its name and not by an enumerator, so the string has to match the
  // one the switches are kept under.
  const bool isOpen = SwitchManager::Instance().GetSwitchStates("UnionSeaDeclareFight");
  if (isOpen) {
    OpenPage("UIUnionDeclarewarPage");
  } else {
    Tip(T("OpenDeclareWarTips"));
  }
}

// Goes from a page back into the scene. The top page, if there is one, closes before TownPage
// opens, since otherwise the new page would be the one on top and be closed instead.
void UIUnionEvent::OnEnterUnion() {
  UnionManor::EnterUnion();
  if (Page* top = PageManager::Instance().CurrentPage()) top->Close();
  OpenPage("TownPage");
}

// Presses the town's action of that name, which asks the player first; leaving happens only after
// a yes.
void UIUnionEvent::OnExitUnion() { TownAction::Press("ExitUnion"); }
