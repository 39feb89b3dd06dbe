#pragma once
#include "platform/sdk/ChannelSdk.h"

// What some channels want to know of a role, in their own words.
struct SdkSubmitData {
  std::string roleId, roleName, roleLevel, roleBalance, roleVip, serverId, serverName, roleCreateTime;

  SdkMap GetData() const {
    return {{"roleId", roleId},           {"roleName", roleName},        {"roleLevel", roleLevel},
            {"roleBalance", roleBalance}, {"roleVip", roleVip},          {"zoneName", serverName},
            {"zoneId", serverId},         {"roleCTime", roleCreateTime}, {"role_create_time", roleCreateTime}};
  }
};
