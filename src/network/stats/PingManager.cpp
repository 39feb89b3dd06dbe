#include "network/stats/PingManager.h"

#include "engine/device/Device.h"
#include "tables/TablePerformanceSettingConfig.h"

namespace {
constexpr int64_t expected = 100;  // of any round trip
}

void PingManager::UnInitialize() {
  pingTime = -1;
  address.clear();
}

void PingManager::OnPingTimeUpdate(int64_t roundTrip) {
  pingTime = static_cast<float>(std::max<int64_t>(roundTrip - expected, 0));
  UpdateNetWorkInfo();
}

void PingManager::UpdateInternetReachability() {
  switch (TheDevice().network) {
    case NetworkKind::Local: info.netWorkType = DeviceNetworkType::LocalAreaNetwork; break;
    case NetworkKind::Mobile: info.netWorkType = DeviceNetworkType::CarrierDataNetwork; break;
    case NetworkKind::None: info.netWorkType = DeviceNetworkType::NotReachable; break;
  }
}

void PingManager::UpdateNetWorkInfo() {
  const auto& limits = TablePerformanceSettingConfig::pingThresold;
  if (limits.size() < 3) return;
  UpdateInternetReachability();
  info.netWorkSpeed = pingTime <= limits[0]   ? NetWorkSpeed::Fast
                      : pingTime <= limits[1] ? NetWorkSpeed::Mid
                                              : NetWorkSpeed::Slow;
  if (pingTime > limits[2]) info.netWorkType = DeviceNetworkType::NotReachable;
}
