/*
 * Shows the mount button when the player's fashion brings a mount whose limits the captain meets,
 * and handles getting on and off. Fashion leads to mount through the tables, and either step may
 * find nothing. CheckRideMountState redraws it all, while OnRideStateChange merely swaps the two
 * icons. Graying is only a look, so OnClickMountBtn checks the conditions again before it sends
 * anything.
 */
#include "features/town/hud/MountButton.h"

#include "base/Parse.h"
#include "common/Controls.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "scene/Events.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"
#include "tables/TableHeroFashion.h"
#include "tables/TableSceneMounts.h"
#include "ui/boxes/Confirm.h"

static Class<MountButton> mountButtonEntry{"MountButton"};

namespace {
constexpr int64_t barringStates = ActionState_Convoy | ActionState_BeConvoy | ActionState_Escort | ActionState_BeEscort;

const TableHeroFashion* FashionOf(const Player& host) { return tableHeroFashionDao.GetById(host.fashionId); }
// Null if the fashion has no row, its mountId is 0 or less, or the mount itself has no row.
const TableSceneMounts* MountOf(const Player& host) {
  const auto* fashion = FashionOf(host);
  return fashion && fashion->mountId > 0 ? tableSceneMountsDao.GetById(fashion->mountId) : nullptr;
}

// "1,4;4,30": the captain needs so many stars, and such a level.
bool MeetsLimit(std::string_view limit) {
  static constexpr int HeroData::* measures[] = {&HeroData::star, &HeroData::breachLevel, &HeroData::intimacyLevel,
                                                 &HeroData::level};
  const auto captain = Role().GetCaptainHero();
  for (const auto entry : text::Split(limit, ";")) {
    const auto parts = text::Split(entry, ",");
    const auto type = parts.size() == 2 ? text::Parse<int>(parts[0]) : std::nullopt;
    const auto needed = type ? text::Parse<int>(parts[1]) : std::nullopt;
    if (!needed || *type < 1 || *type > std::ssize(measures)) continue;
    if (!captain || (*captain).*measures[*type - 1] < *needed) return false;
  }
  return true;
}

bool IsBarredHere(const TableSceneMounts& mount) {
  const auto& scene = SceneManager::Instance().currentScene;
  const auto barred = text::Split(mount.sceneLimit, ",");
  // Whole ids are compared as text, so 10 in the list does not bar scene 101. While no scene is
  // known, nothing is barred.
  return scene && std::ranges::count(barred, text::Of(scene->SceneID)) > 0;
}
}

void MountButton::OnEnable() {
  On(CommonEvent::RIDE_MOUNT_STATE, &MountButton::OnRideStateChange);
  On(CommonEvent::RIDE_MOUNT_PLAYER_STATE, &MountButton::CheckRideMountState);
  On(CommonEvent::On_ChangePlayerSelfModelId, &MountButton::CheckRideMountState);
  On(CommonEvent::On_MainPlayerCreate, &MountButton::CheckRideMountState);
  On(CommonEvent::ON_CREATE_TEAM, &MountButton::OnTeamChange);
  On(CommonEvent::ON_UPDATE_TEAM_INFO, &MountButton::OnTeamChange);
  CheckRideMountState();
}

void MountButton::CheckRideMountState() {
  constexpr std::string_view usualIcon = "UI_zhujiemian_btn_zuoji";
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  const auto* mount = host ? MountOf(*host) : nullptr;
  // The button needs both a mount and the limits; the lines below need only the mount.
  rideBtn.SetActive(mount && MeetsLimit(mount->showLimit));
  if (!mount) return;
  rideOn->node.GetOrAdd<GraySwitch>().Switch(IsBarredHere(*mount) || host->InState(barringStates));
  rideOn = mount->mainRideOnIcon.empty() ? usualIcon : mount->mainRideOnIcon;
  rideOff = mount->mainRideOffIcon.empty() ? usualIcon : mount->mainRideOffIcon;
  OnRideStateChange(host->inTheRiding());
}

void MountButton::OnRideStateChange(bool isRiding) {
  rideOn.SetActive(!isRiding);
  rideOff.SetActive(isRiding);
}

void MountButton::OnTeamChange() {
  // A hidden button is left alone; CheckRideMountState sets the gray when it runs.
  if (rideBtn->node.Active()) rideOn->node.GetOrAdd<GraySwitch>().Switch(TeamTools::PlayerIsInTeam());
}

void MountButton::OnClickMountBtn() {
  Player* host = GamePlayerManager::Instance().PlayerObj;
  // Convoys and escorts are refused without a word, unlike a team or a barred scene.
  if (!host || host->InState(barringStates)) return;
  if (TeamTools::PlayerIsInTeam()) return Tip(T("CantRideInTeam"));
  if (host->inTheRiding()) {
    // Lives until the request has been handed over, then lets the player go.
    const Hold standing = CommonMethod::HoldPlayer();
    return Tell(msg::CSChangeMountState{.state = 0});
  }
  const auto* fashion = FashionOf(*host);
  if (!fashion) return;
  if (const auto* mount = MountOf(*host)) {
    if (IsBarredHere(*mount)) return Tip(T("CantRideInCurrentScene"));
    // Despite its name this callback gets the player on: it sends state 1, where 0 above gets off.
    // It owns the hold, so the player is held for as long as the countdown keeps the callback.
    const auto rideOff = [standing = CommonMethod::HoldPlayer()] { Tell(msg::CSChangeMountState{.state = 1}); };
    EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, CountdownArgs{.type = msg::CountDownType::RIDE_MOUNTS,
                                                                             .timeMillis = mount->timeDelta,
                                                                             .showMask = true,
                                                                             .onFinishCallback = rideOff});
  }
  // The text is an animation, then optionally a sound after "&": "Jump&Whistle" plays both, "Jump"
  // just the first. It runs as the countdown is started, not when it ends.
  const auto show = text::Split(fashion->transAniAndAudio, "&");
  if (!show[0].empty()) host->PlayAnimation(show[0]);
  if (show.size() > 1) AudioTool::Instance().LoadAndPlayAudioEffect(std::string(show[1]));
}
