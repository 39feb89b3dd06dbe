#include "startup/telemetry/ServerDoPointManager.h"

#include "base/EnumText.h"
#include "data/settings/DeviceData.h"
#include "data/settings/GameUserData.h"
#include "framework/config/GameConfig.h"
#include "framework/events/Lifelong.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "startup/Events.h"

ServerDoPointManager::ServerDoPointManager() {
  using enum MainServerDoPointType;
  HearAlways(*this, CommonEvent::ON_RESOURCE_DOWNLOAD_START, &ServerDoPointManager::Report<StartUpdate>);
  HearAlways(*this, CommonEvent::ON_RESOURCE_DOWNLOAD_END, &ServerDoPointManager::Report<UpdateSucc>);
  HearAlways(*this, CommonEvent::ON_ENTER_SDK_LOGIN, &ServerDoPointManager::Report<StartGame>);
  HearAlways(*this, CommonEvent::ON_RESOURCE_DOWNLOAD_ERROR, &ServerDoPointManager::ReportError);
}

void ServerDoPointManager::ReportError(AssetUpdateState state) {
  SendDoPointHttp(MainServerDoPointType::UpdateError, std::string(text::NameOf(state)));
}

void ServerDoPointManager::SendDoPointHttp(MainServerDoPointType type, const std::string& errorType,
                                           const std::string& errorData) {
  const auto& config = GameConfig::Instance();
  NetworkDriver::Instance().SendHttp(msg::CSMainServerPoint{.appVersion = config.AppVersion(),
                                                            .resVersoin = std::to_string(config.ResVersion()),
                                                            .channelId = config.ChannelId(),
                                                            .deviceInfo = DeviceData::GenerateDeviceInfo(),
                                                            .pointType = std::string(text::NameOf(type)),
                                                            .errorType = errorType,
                                                            .errorData = errorData,
                                                            .platformUid = Account().login.userName},
                                     {});
}

void ServerDoPointManager::SendDoPointSoctet(NormalPointStepType type, std::vector<msg::Ref<msg::KeyValue>> args) {
  Tell(msg::CSPointStep{.pointType = std::string(text::NameOf(type)), .args = std::move(args)});
}

void ServerDoPointManager::Send(NormalPointStepType type, const std::string& detail) {
  SendDoPointSoctet(type, {msg::KeyValue{.key = std::string(text::NameOf(type)), .value = detail}});
}
