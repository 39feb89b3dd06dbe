#include "engine/device/Screen.h"

#include "base/The.h"

Screen& TheScreen() { return The<Screen>(); }
Quality& TheQuality() { return The<Quality>(); }
