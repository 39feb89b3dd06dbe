/*
 * Handles taps on the blessing tree and the light that hints at them. The light appears at the
 * start only for a visitor without the stored mark, and a tap on the tree removes it and stores
 * that mark. The tap itself is passed on as an event, so what follows is decided by the listeners.
 */
#include "features/festivals/blessing/scene/SpringFestivalTreeModel.h"

#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/blessing/scene/TappedNode.h"
#include "features/festivals/Events.h"
#include "features/home_land/HomeLandData.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "framework/input/Joystick.h"

static Class<SpringFestivalTreeModel> springFestivalTreeModelEntry{"SpringFestivalTreeModel"};

// The key holds the player's id, so players who share a device each have their own mark.
static std::string HintKey() { return fmt::format("BlessFirstClick{}", Me().playerId); }
static bool IsVisiting() { return HomeLandData::Instance().Camp == HomelandCamp::Friend; }

void SpringFestivalTreeModel::OnStart() {
  if (!IsVisiting() || ThePreferences().Int(HintKey()) != 0) return;
  clickEffect = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Bless_UI_Box_FirstClick_Effect,
                                                                    effectRoot);
}

void SpringFestivalTreeModel::OnEnable() {
  const Callback<void()> onTap{this, &SpringFestivalTreeModel::OnTap};
  Joystick::CheckClickObj().Add(onTap);
  Lasting().Add([onTap] { Joystick::CheckClickObj().Remove(onTap); });
}

void SpringFestivalTreeModel::OnDestroy() { ClearHint(); }

void SpringFestivalTreeModel::ClearHint() {
  // The exchange empties the member first, so a second call, such as OnDestroy after a tap, does
  // nothing.
  if (const auto hint = std::exchange(clickEffect, nullptr)) hint->Clear();
}

void SpringFestivalTreeModel::OnTap() {
  const Node* tapped = TappedNode();
  // Only a node named treeBox counts as the tree, so renaming it in the scene would make the tree
  // deaf to taps.
  if (!tapped || tapped->Name() != "treeBox" || !BlessNetDataManager::Instance().SpringFestivalVisible) return;
  // In the overview no event is raised, but the tap still removes the light and stores the mark.
  if (!HomeLandData::Instance().isInOverview) EventManager::TriggerEvent(CommonEvent::SPRING_ON_CLICK_TREE);
  // Without a light there is nothing to remember, which spares a write to the preferences on later
  // taps.
  if (!clickEffect) return;
  ClearHint();
  if (IsVisiting()) ThePreferences().Set(HintKey(), 1);
}
