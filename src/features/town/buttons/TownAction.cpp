/*
 * Keeps the town's actions by name and runs them behind their gates. An action enters itself when
 * constructed, and Press looks it up.
 */
#include "features/town/buttons/TownAction.h"

#include "common/SceneChecks.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static auto& TownActions() {
  // Holds views and bare pointers, so names and actions must live as long as the map.
  static std::map<std::string_view, const TownAction*> actions;
  return actions;
}

void TownGate::TellInWords(std::string_view feature) { Tip(CommonMethod::SwitchTipsCreate(feature)); }
void TownGate::TellCondition(std::string_view feature) { SwitchManager::Instance().CreateMessagePropTips(feature); }

bool TownGate::IsOpen() const {
  if (feature.empty() || SwitchManager::Instance().GetSwitchStates(feature)) return true;
  tellWhyClosed(feature);
  return false;
}

bool TownGate::IsSafe() const {
  if (needsSafety.empty() || !CommonMethod::SceneTypeExistSafe_Unsafe()) return true;
  Tip(T(needsSafety));
  return false;
}

bool TownGate::Lets() const {
  // The first check that fails gives its tip and the other is skipped, so one press brings one
  // explanation.
  const bool lets = asksForSafetyFirst ? IsSafe() && IsOpen() : IsOpen() && IsSafe();
  return lets && !(refuses && refuses());
}

TownAction::TownAction(std::string_view name, const TownGate& gate, Act act) : gate(gate), act(std::move(act)) {
  // A later action of the same name replaces the earlier one.
  TownActions()[name] = this;
}

TownAction::TownAction(std::string_view name, const TownGate& gate, const char* pageName)
    : TownAction(name, gate, [pageName] { OpenPage(pageName); }) {}

bool TownAction::Press(std::string_view name, const TownPress& press) {
  const auto found = TownActions().find(name);
  if (found == TownActions().end()) return false;
  const TownAction& action = *found->second;
  if (action.gate.Lets()) action.act(press);
  // True means that the name is known, even if the gate refused.
  return true;
}
