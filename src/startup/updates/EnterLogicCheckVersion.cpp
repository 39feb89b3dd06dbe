#include "startup/updates/EnterLogicCheckVersion.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "base/Parse.h"
#include "data/settings/DeviceData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameUserData.h"
#include "framework/config/GameConfig.h"
#include "network/NetworkDriver.h"
#include "protocol/common.h"
#include "protocol/MessageText.h"
#include "protocol/system.h"
#include "startup/updates/AssetUpdateConfig.h"

namespace {
std::string Question() {
  const auto& config = GameConfig::Instance();
  const msg::CSCheckVersion question{.appVersion = config.AppVersion(),
                                     .resVersoin = std::to_string(config.ResVersion()),
                                     .deviceId = DeviceData::DeviceIdentifier(),
                                     .deviceInfo = DeviceData::GenerateDeviceInfo(),
                                     .channelId = config.ChannelId(),
                                     .clientFull = 1,
                                     .dataVersion = std::to_string(config.DataVersion()),
                                     .platform = config.PlatformName()};
  auto json = nlohmann::ordered_json::parse(MessageText::ToJson(question));
  json["lang"] = GameUserData::LangCache();
  return json.dump();
}

void Store(const msg::SCCheckVersion& current) {
  GameConfigData::serverAppVersion = current.appVersion;
  GameConfigData::appMethod = current.appMethod;
  GameConfigData::appUrl = current.appUrl;
  GameConfigData::noticeUrl = current.noticUrl;
  GameConfigData::barrageUrl = current.barrageUrl;
  GameConfigData::secretProjectUrl = current.secretProtocolUrl;
  GameConfigData::secretProjectText = current.secretProtocolDesc;
  GameConfigData::userAgreementUrl = current.userProtocolUrl;
  GameConfigData::userAgreementText = current.userProtocolDesc;
  GameConfig::AuditTag = current.auditTag;

  using Update = AssetUpdateConfig;
  Update::ServerResVersion = text::ParseOr(current.resVersoin, 0);
  Update::ResMethod = static_cast<ResMethedType>(current.resMethod);
  Update::ResUrl = current.resUrl;
  Update::ServerDataVersion = text::ParseOr(current.dataVersion, 0);
  Update::DataMethod = static_cast<ResMethedType>(current.dataMethod);
  Update::DataUrl = current.dataUrl;
  Update::ServerResMaxLevel = current.resMaxLevel;

  Account().isClassicServer = current.isClassicServer == 1;
  Account().SaveIsClassicServer();
}
}

void EnterLogicCheckVersion::Enter() {
  EnterLogicBase::Enter();
  LogicManager().OnCheckVersion();
  NetworkDriver::Instance().SendJsonHttp2("checkVersion", Question(), {this, &EnterLogicCheckVersion::OnReply});
}

void EnterLogicCheckVersion::OnReply(const JsonReply& reply) {
  if (LogicManager().GetCurrentState() != this) return;
  const auto current = reply.success ? reply.As<msg::SCCheckVersion>() : std::unexpected(reply.message);
  if (current) {
    Store(*current);
    LogicManager().SwitchState(EnterLogicType::AppUpdate);
  } else {
    Log::Warning("the versions are not known: {}", current.error());
    LogicManager().OnUpdateFailed();
  }
}
