#include "network/http/JsonHttpManager.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "engine/routines/Errand.h"
#include "network/http/HttpUtil.h"
#include "network/NetworkDriver.h"
#include "network/transport/WireLog.h"
#include "ui/MessageBoxManager.h"

using Json = nlohmann::ordered_json;

namespace {
constexpr const char* noConnection = "Msg Error: Network connection failed";
constexpr int deepest = 64;

Json Parse(const std::string& text) {
  return Json::parse(text, [](int depth, Json::parse_event_t, Json&) {
    return depth <= deepest ? true : throw std::runtime_error("nested too deeply");
  });
}

// Throws where the envelope is not {"result": {"status": ..., "message": ...}, "data": ...}.
JsonReply Open(const std::string& text) {
  const Json reply = Parse(text);
  const Json& result = reply.at("result");
  const auto& fields = result.get_ref<const Json::object_t&>();
  JsonReply opened{.success = fields.count("status") > 0 && fields.at("status").get_ref<const Json::boolean_t&>()};
  opened.refused = !opened.success;
  if (const auto message = result.find("message"); message != result.end())
    opened.message = message->get_ref<const std::string&>();
  if (const auto data = reply.find("data"); opened.success && data != reply.end()) opened.data = data->dump();
  return opened;
}
}

std::optional<std::string> JsonReply::AsText() const {
  const Json value = Json::parse(data, nullptr, false);
  return value.is_string() ? std::optional(value.get<std::string>()) : std::nullopt;
}

// What was pressed rests until the reply.
void JsonHttpManager::Send(JsonHttpSendData request) {
  if (const auto errand = Errand::Ask())
    request.recvHandler = [errand, handler = std::move(request.recvHandler)](const JsonReply& reply) {
      const Errand::Part part(errand);
      handler(reply);
    };
  needSendDatas.push_back(std::move(request));
  NetworkDriver::Instance().Ui().ShowNetWaitBox();
  sending = true;
}

void JsonHttpManager::SetHeader(const std::string& address, const std::string& header, const std::string& value) {
  auto& ofServer = headers[HttpUtil::Origin(address)];
  if (value.empty()) {
    ofServer.erase(header);
  } else {
    ofServer[header] = value;
  }
}

void JsonHttpManager::Tick() {
  if (lastSendData && lastSendData->second.Done()) {
    const auto [request, transfer] = *std::exchange(lastSendData, std::nullopt);
    Finish(request, transfer);
  }
  if (!lastSendData && !needSendDatas.empty()) StartNext();
  if (sending && !lastSendData && needSendDatas.empty()) {
    NetworkDriver::Instance().Ui().ClearNetWaitBox();
    sending = false;
  }
}

void JsonHttpManager::StartNext() {
  const JsonHttpSendData request = std::move(needSendDatas.front());
  needSendDatas.pop_front();
  WireLog::Show("->", request.url, request.isSecret ? "..." : request.message);
  const bool isStarted = Guarded("a request in JSON", [&] {
    if (request.isSecret && !HttpUtil::IsPrivate(request.url))
      throw InvalidOperation("passwords go to https addresses only");
    WebAsk ask = HttpUtil::Post(HttpUtil::GetUri(request.url), request.message);
    for (const auto& header : headers[HttpUtil::Origin(request.url)])
      if (header.first == "Content-Type" || HttpUtil::IsPrivate(request.url)) ask.headers.push_back(header);
    lastSendData.emplace(request, WebRequest(std::move(ask)));
  });
  if (isStarted) return;
  MessageBoxManager::CreatePopupWordTip(noConnection);
  request.recvHandler({});
}

void JsonHttpManager::Finish(const JsonHttpSendData& request, const WebRequest& transfer) {
  const std::string error = !transfer.Error().empty()  ? transfer.Error()
                            : transfer.Bytes().empty() ? "empty message"
                                                       : "";
  WireLog::Show("<-", request.url, request.isSecret ? "..." : transfer.Bytes());
  JsonReply reply;
  if (!error.empty()) {
    Log::Warning("[JonsHttp] Msg Error: 网络错误{}", error);
    MessageBoxManager::CreatePopupWordTip(noConnection);
  } else {
    try {
      reply = Open(transfer.Bytes());
      if (!reply.success && !reply.message.empty() && !request.silentServerError)
        MessageBoxManager::CreatePopupWordTip(reply.message);
    } catch (const std::exception& fault) {
      Log::Warning("Msg Error: 数据转换错误 {}", fault.what());
      MessageBoxManager::CreatePopupWordTip(fmt::format("Msg Error: Data conversion error {}", fault.what()));
    }
  }
  request.recvHandler(reply);
}
