#pragma once

namespace CommonMethod {
bool IsPCPlatform();
bool GetQQGameSwitch();  // as the constants have it for this platform
}
