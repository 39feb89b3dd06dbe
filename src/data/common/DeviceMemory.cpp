/*
 * Counts a device as low on memory when the override is set or its memory lies below the
 * configured threshold.
 */
#include "data/common/DeviceMemory.h"

#include "engine/device/Device.h"
#include "tables/TableConfig.h"

bool CommonMethod::__enabledLowMemoryDeviceOverride = false, CommonMethod::lastEnabledLowMemoryDeviceOverride = false;

bool CommonMethod::IsLowMemoryDevice() {
  return __enabledLowMemoryDeviceOverride || TheDevice().memory < TableConfig::LowMemoryDeviceThreshold;
}
