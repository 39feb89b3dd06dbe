#include "features/town/widgets/SceneHeroClickPage.h"

#include "common/Requests.h"
#include "features/friends/Events.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/objects/Player.h"

static Class<SceneHeroClickPage> sceneHeroClickPageEntry{"SceneHeroClickPage"};

// What it hears ends as it is hidden.
void SceneHeroClickPage::OpenPanel(Player& player) {
  ClosePanel();
  playerCache = &player;
  level = player.Level;
  textKit = player.Icon;
  node.SetActive(true);
  On(CommonEvent::ON_FriendTabPageClose, &SceneHeroClickPage::ClosePanel);
  On(CommonEvent::On_PlayerChangeIcon, &SceneHeroClickPage::ChangeIcon);
}

void SceneHeroClickPage::ClosePanel() {
  playerCache = nullptr;
  node.SetActive(false);
}

void SceneHeroClickPage::ChangeIcon(Player* player) {
  if (player && playerCache && playerCache->GUID == player->GUID) textKit = player->Icon;
}

void SceneHeroClickPage::ClickHeroIcon() {
  if (!playerCache || playerCache->IsHostPlayer()) return;
  CommonMethod::SendOtherPlayerInfoMsg(
      playerCache->ServerID, playerCache->GUID,
      {.tabType = FriendTabOpenType::MainSceneClickHero, .pageType = FriendTabPageType::black});
}
