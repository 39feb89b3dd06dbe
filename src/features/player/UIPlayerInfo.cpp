/*
 * Keeps the portrait, level, name, power and health of the player's own character in step with the
 * game. OnCreate subscribes to the global events, and OnEnable fills everything from the present
 * state, since events only tell of later changes. Health comes from the character object itself
 * and energy is looked up frame by frame.
 */
#include "features/player/UIPlayerInfo.h"

#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/player/PlayerIdentityPage.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "scene/Events.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<UIPlayerInfo> uIPlayerInfoEntry{"UIPlayerInfo"};

void UIPlayerInfo::OnCreate() {
  On(CommonEvent::On_PlayerChangeIcon, &UIPlayerInfo::ChangeMainSceneHeroId);
  On(CommonEvent::ON_PLAYER_LEVEL_CHANGE, &UIPlayerInfo::RefreshPlayerLevel);
  // Experience alone can make a break possible, so the mark has to be looked at again though the
  // level is the same.
  On(CommonEvent::ChangeExperienceData, [this](PlayerData*) { RefreshPlayerLevel(Me().level); });
  On(CommonEvent::ON_PLAYER_NAME_CHANGE, &UIPlayerInfo::RefreshPlayerName);
  On(CommonEvent::ON_FightPowerChanged, &UIPlayerInfo::RefreshPlayerFightScore);
  On(CommonEvent::ON_UPDATE_TEAM_INFO, &UIPlayerInfo::RefrehTeamLeaderIcon);
  On(CommonEvent::ON_CREATE_TEAM, &UIPlayerInfo::RefrehTeamLeaderIcon);
}

void UIPlayerInfo::OnEnable() {
  Player* own = GamePlayerManager::Instance().PlayerObj;
  // Without a character nothing is filled and no health callback is added.
  if (!own) return;
  ChangeMainSceneHeroId(own);
  RefreshPlayerHp(own->Hp);
  RefreshPlayerLevel(Me().level);
  RefreshPlayerName(Me().playerName);
  RefreshPlayerFightScore();
  RefrehTeamLeaderIcon();

  // One callback object serves for Add and Remove, so that the same one is taken off again. The
  // handle lets the removal be skipped when the character is already gone.
  const Callback<void(int)> showHp{this, &UIPlayerInfo::RefreshPlayerHp};
  own->OnHpChange.Add(showHp);
  Lasting().Add([player = Handle(own), showHp] {
    if (player) player->OnHpChange.Remove(showHp);
  });
}

void UIPlayerInfo::OnFrame() {
  const int64_t energy = Root().GetItemCountById(0, msg::ItemBaseType::ENERGY);
  // exchange stores the new amount and returns the old one, so the bar and text are written only
  // when the amount differs.
  if (std::exchange(huoliValudCache, energy) != energy) RefreshPlayerHuoli(energy, TableConfig::maxEnergy);
}

void UIPlayerInfo::ChangeMainSceneHeroId(Player* player) {
  // The event can carry other players too, whose faces do not belong here.
  if (!player || !player->IsHostPlayer()) return;
  ShowFace(*icon, player->Icon);
}

// Some levels end only when the player says so, on the page that a press opens.
void UIPlayerInfo::RefreshPlayerLevel(int level) {
  // The text takes the level passed in, while the mark is worked out from Me().
  LvText = level;
  levelUpMark.SetActive(PlayerIdentityPage::CanBreakLevel());
}

// Names are unique on one server only.
void UIPlayerInfo::RefreshPlayerName(const std::string& name) {
  // On server 7, Anna becomes Anna_007. Three digits are the least, so server 1234 gives
  // Anna_1234.
  NameText = Me().isNameRepeated ? fmt::format("{}_{:03}", name, Me().serverId) : name;
}

void UIPlayerInfo::RefreshPlayerFightScore(int64_t) { FightText = Me().playerFightPoint; }
void UIPlayerInfo::RefrehTeamLeaderIcon() { leaderIcon->SetActive(TeamTools::PlayerIsTeamLeader()); }

void UIPlayerInfo::RefreshPlayerHuoli(int64_t value, int most) {
  // 60 of 120 fills half the bar. A maximum of 0 leaves it empty instead of dividing by zero.
  huoliBar = most > 0 ? static_cast<float>(value) / static_cast<float>(most) : 0;
  huoliText = value;
}

void UIPlayerInfo::OnClickPlayerInfo() { OpenPage("PlayerInfoPageNew"); }

void UIPlayerInfo::OnClickSpeedBtn() {
  const auto& switches = SwitchManager::Instance();
  constexpr auto speed = ModuleSwitchType::Switch_GameSpeedChange;
  // When the switch is off, the switch manager is asked to tell the player why, and no page opens.
  if (switches.GetSwitchStatesBySwitchType(speed)) return OpenPage("AcceleratorPage");
  switches.SwitchConditionLimitPopTip(speed);
}

template ClassInfo& ClassInfo::Of<UIPlayerInfo>();
