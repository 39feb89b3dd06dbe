#pragma once

namespace CommonMethod {
// Set for a while by modes that show so much that they save memory everywhere.
extern bool __enabledLowMemoryDeviceOverride, lastEnabledLowMemoryDeviceOverride;

inline bool GetLowMemoryDeviceOverride() { return __enabledLowMemoryDeviceOverride; }
inline void SetLowMemoryDeviceOverride(bool enabled) { __enabledLowMemoryDeviceOverride = enabled; }

bool IsLowMemoryDevice();
}
