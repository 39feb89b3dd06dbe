#pragma once
#include "base/Log.h"

// Comments that scroll across the screen.
struct BulletManager {
  static void DisplayBullet(std::string_view /*content*/, int /*colorType*/, bool /*isVoice*/, bool /*showBox*/) {
    NOT_BUILT("comments across the screen");
  }
};
