#include "engine/templates/Class.h"

// What a distributor's own VIPs get is up to the distributor. These are here so that templates which name them load.
#define SHELL(Name)                 \
  class Name : public Component {}; \
  static Class<Name> entry##Name{#Name};

SHELL(QQGameBlueVipDailyGiftContent)
SHELL(QQGameBlueVipEntrance)
SHELL(QQGameBlueVipRookieGiftContent)
SHELL(QQGameDailyGiftContent)
SHELL(QQGameLevelGiftContent)
SHELL(QQGamePrivilegePage)
SHELL(QQGameSwitch)
