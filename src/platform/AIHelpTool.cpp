#include "platform/AIHelpTool.h"

#include "data/player/PlayerData.h"
#include "framework/core/Singleton_Enjin.h"
#include "network/Talk.h"
#include "platform/PlatformSDK.h"
#include "protocol/recharge.h"

static Routine AskLevelAndOpen() {
  if (Me().vipLevel == -1) {
    const auto reply = co_await Ask(msg::CSGetVipLevel{});
    if (!reply) co_return;
    Me().vipLevel = reply->vipLevel;
  }
  PlatformSDK::OpenVipService();
}

void AIHelpTool::CheckVipForAIHelp() { CoroutineManager::Instance().Run(AskLevelAndOpen()); }
