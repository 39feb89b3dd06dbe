/*
 * Puts the sea fight's button in the town and decides what a press does. The stage is a word in
 * the login data, seaFightIconFlag, which visibility, label and press each read anew, so a change
 * of stage needs no copying. Hide clears that word and announces it.
 */
#include "features/union_fight/SeaFightSign.h"

#include "data/Events.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

namespace {
// Remembers the last answer of IsShown, which has to outlive the call for the stage that leaves it
// unchanged.
struct SeaFightShown {
  bool value = false;
};

bool LeadsUnion() {
  const auto identity = Data<UnionData>().identity;
  return identity == msg::UnionPlayerType::UNION_PRESIDENT || identity == msg::UnionPlayerType::UNION_VICEPRESIDENT;
}
}

// Only those who lead a union can apply for it; to others that stage changes nothing.
bool SeaFightSign::IsShown() {
  bool& isShown = The<SeaFightShown>().value;
  const std::string& flag = Root().login.seaFightIconFlag;
  // For a member who does not lead, going from "Fight" to "UnionApply" keeps the button, while
  // going there from an empty flag keeps it hidden.
  if (flag != "UnionApply") {
    isShown = flag == "PlayerJoin" || flag == "Ready" || flag == "Fight" || flag == "WaitFight";
  } else if (LeadsUnion()) {
    isShown = true;
  }
  return isShown;
}

void SeaFightSign::Hide() {
  // Cleared before the event, so a listener that asks IsShown gets false.
  Root().login.seaFightIconFlag.clear();
  EventManager::TriggerEvent(CommonEvent::UF_Icon_Entrance_Show);
}

// The stage completes the text's key: "Ready" asks for uf_icon_Name_Ready.
std::string SeaFightSign::Words() { return T("uf_icon_Name_" + Root().login.seaFightIconFlag); }

// Whoever is refused can press again.
static Routine EnterSeaFight() {
  auto& fight = UnionFightBattleCtrl::Instance();
  co_await fight.SendEnterUnionFight();
  // Waiting does not mean success: entry can be refused, and then the flag stays and so does the
  // button.
  if (fight.IsEnterUnionFight) SeaFightSign::Hide();
}

// A stage that is not handled here offers nothing to do, so the button is taken away.
static void FollowSeaFight() {
  const std::string& flag = Root().login.seaFightIconFlag;
  if (flag == "UnionApply") return OpenPage("UFSignUpPage", 0);
  if (flag == "PlayerJoin") return OpenPage("UFSignUpPage", 1);
  if (flag == "WaitFight") return Tip(T("uf_icon_Name_WaitFight_Desc"));
  if (flag == "Ready" || flag == "Fight") return (void)CoroutineManager::Instance().Run(EnterSeaFight());
  SeaFightSign::Hide();
}

// The stage is read at the time of the press, not when this object is built.
static const TownAction seaFightAction{"seaFightBtn", {}, [] { FollowSeaFight(); }};
static const TownButton seaFightButton{
    TownPlace::Events,
    "seaFightBtn",
    "fight",
    "Sea fight",
    {.when = &SeaFightSign::IsShown, .words = &SeaFightSign::Words, .before = "turnBtn"}};
