#pragma once
#include "framework/core/Singleton_Plano.h"

enum class DeviceNetworkType { CarrierDataNetwork, LocalAreaNetwork, NotReachable };
enum class NetWorkSpeed { Fast, Mid, Slow };

struct DeviceNetworkInfo {
  DeviceNetworkType netWorkType = DeviceNetworkType::CarrierDataNetwork;
  NetWorkSpeed netWorkSpeed = NetWorkSpeed::Fast;
};

// How good the line to the game server is. Nothing is sent for it: the heartbeat tells.
class PingManager : public Singleton_Plano<PingManager> {
 public:
  void Initialize(std::string addr) { address = std::move(addr); }
  void UnInitialize();
  bool IsInitialized() const { return !address.empty(); }
  void Begin() { UpdateInternetReachability(); }

  void OnPingTimeUpdate(int64_t roundTrip);     // milliseconds
  float PingValue() const { return pingTime; }  // milliseconds; -1 while unknown
  const DeviceNetworkInfo& CurNetWorkInfo() const { return info; }

 private:
  void UpdateInternetReachability();
  void UpdateNetWorkInfo();

  std::string address;
  float pingTime = -1;
  DeviceNetworkInfo info;
};
