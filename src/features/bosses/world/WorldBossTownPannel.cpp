/*
 * Shows on the town page how many world bosses are out. Refresh reads the shared BossMsg state and
 * the type of the current scene, and shows the panel only in a city or in the wild.
 */
#include "features/bosses/world/WorldBossTownPannel.h"

#include "features/bosses/Events.h"
#include "features/bosses/world/BossMsg.h"
#include "features/town/TownWidget.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/SceneManager.h"

static Class<WorldBossTownPannel> worldBossTownPannelEntry{"WorldBossTownPannel"};
static const TownWidget worldBossCounter{TownWidgetPlace::Boss, "restobundle/Pages/TownPage/WorldBossTownPannel"};

void WorldBossTownPannel::OnEnable() {
  On(CommonEvent::ON_PersonBossInfoUpdate, &WorldBossTownPannel::Refresh);
  On(CommonEvent::On_SceneEntered, &WorldBossTownPannel::Refresh);
  // The events tell only of later changes, so the present state is read once here.
  Refresh();
}

void WorldBossTownPannel::Refresh() {
  using enum msg::SceneMapTypeEnum;
  const auto& bosses = BossMsg::Instance();
  const auto scene = SceneManager::CurrentSceneType();
  pannel.SetActive(bosses.isOpen && (scene == MAP_TYPE_CITY || scene == MAP_TYPE_WILD));
  bossNum = bosses.personBossNum;
}
