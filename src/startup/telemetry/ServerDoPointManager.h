#pragma once
#include "framework/core/Singleton_Plano.h"
#include "protocol/common.h"
#include "startup/updates/AssetDownloadDriver.h"

enum class MainServerDoPointType { None, StartUpdate, UpdateSucc, UpdateError, StartGame };
enum class NormalPointStepType {
  None,
  OpenGiftPage,
  OpenGiftRecharge,
  ChargeEntry,
  TownPageAds,
  LoginAward,
  ExchangeAct,
  FestivalDrop,
  DoubleAward,
  StrengthProof,
  OpenCelebration
};

// Tells the server which steps of the player's way were reached. From its first use on it reports updates by itself.
class ServerDoPointManager : public Singleton_Plano<ServerDoPointManager> {
 public:
  ServerDoPointManager();
  void SendDoPointHttp(MainServerDoPointType type, const std::string& errorType = "",
                       const std::string& errorData = "");
  void SendDoPointSoctet(NormalPointStepType type, std::vector<msg::Ref<msg::KeyValue>> args = {});
  // By convention one value, under the name of the point: `Send(NormalPointStepType::ChargeEntry, "AddDiamond")`.
  void Send(NormalPointStepType type, const std::string& detail);

 private:
  template <MainServerDoPointType type>
  void Report() {
    SendDoPointHttp(type);
  }
  void ReportError(AssetUpdateState state);
};
