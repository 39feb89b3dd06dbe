#pragma once
#include "framework/config/GameConfig.h"

// The distributors whose builds differ, by the ids of their channels.
struct SDKChannels {
  static constexpr std::string_view YYB = "AND0052", OPPO = "AND0033", Ali = "AND0117", AliHF = "ANDDQ00117",
                                    AliXianFeng = "AND0122", Vivo = "AND0041", DizaRoriRi = "AND0122";

  static bool IsYYBSDK() { return Is(YYB); }
  static bool IsAliSDK() { return Is(Ali) || Is(AliHF) || Is(AliXianFeng); }
  static bool IsIOSOffical() { return Is("IOS"); }
  static bool IsOPPOOffical() { return Is(OPPO); }
  static bool IsDizaRoriRi() { return Is(DizaRoriRi); }

 private:
  static bool Is(std::string_view channel) { return GameConfig::Instance().ChannelId().contains(channel); }
};
