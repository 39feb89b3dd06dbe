/*
 * Shows the player's permissions as toggles and sends them back if they were changed. The click
 * asks the service, its answer opens the panel through Refresh, and a click on the mask closes it;
 * one table of member pointers ties a toggle to its field in both directions.
 */
#include "features/social_zone/profile/SocialZonePlayerSetting.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "framework/events/EventManager.h"

static Class<SocialZonePlayerSetting> socialZonePlayerSettingEntry{"SocialZonePlayerSetting"};

// In the order of the toggles.
static constexpr bool msg::Permission::* permissionFields[] = {
    &msg::Permission::locationPublic, &msg::Permission::leaveMessageFriendOnlyAllow,
    &msg::Permission::leaveMessageFollowAllow, &msg::Permission::lbsOnMap, &msg::Permission::usedNameView};

void SocialZonePlayerSetting::OnCreate() {
  On(CommonEvent::ON_TESSALY_RECV_PERMISSION_GET, &SocialZonePlayerSetting::Refresh);
}

void SocialZonePlayerSetting::OnClickSetting() { SocialZoneManager::Instance().SendPermissionGet(); }

void SocialZonePlayerSetting::Refresh(const msg::Ref<msg::Permission>& permission) {
  data = permission;
  setting.SetActive(true);
  choices.Show(permissionFields, [this](Toggle& choice, const auto& field) { choice.SetOn((*data).*field); });
}

msg::Permission SocialZonePlayerSetting::CreatePermission() const {
  msg::Permission chosen;
  // The reverse of Refresh: toggle 0 goes to locationPublic, toggle 4 to usedNameView.
  for (size_t i = 0; i < std::size(permissionFields); ++i) chosen.*permissionFields[i] = choices[i].On();
  return chosen;
}

void SocialZonePlayerSetting::OnClickSettingMask() {
  const msg::Permission chosen = CreatePermission();
  // Compared with the service's last answer, so closing the panel without a change sends nothing.
  const bool isChanged =
      std::ranges::any_of(permissionFields, [&](auto field) { return chosen.*field != (*data).*field; });
  if (isChanged) SocialZoneManager::Instance().SendPermissionUpdate(chosen);
  setting.SetActive(false);
}
