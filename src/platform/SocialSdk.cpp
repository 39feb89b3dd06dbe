#include "platform/SocialSdk.h"

#include "base/The.h"

SocialSdk& SocialSdk::Instance() { return The<SocialSdk>(); }
