#include "network/http/WWWHttpUtil.h"

#include "base/Log.h"
#include "network/http/HttpUtil.h"
#include "network/transport/PacketHelper.h"
#include "protocol/OpDefine.h"

namespace {
constexpr float timeout = 30;
constexpr const char* contentType = "application/proto-stuff";
}

void WWWHttpUtil::Send(const Message& message, HttpHandler handler) {
  if (serverAddress.empty()) return Log::Warning("server address is not set!!!");
  WebAsk ask = HttpUtil::Post(serverAddress, PacketHelper::Obj2BytesHttp(message));
  ask.headers = {{"Content-Type", contentType}, {"Accept", contentType}};
  ask.timeout = timeout;
  std::erase_if(running, [](const WebRequest& request) { return request.Done(); });
  running.emplace_back(std::move(ask), [this, handler](WebRequest& transfer) { Finish(transfer, handler); });
}

void WWWHttpUtil::Finish(WebRequest& transfer, const HttpHandler& handler) {
  if (!transfer.Error().empty()) {
    Log::Warning("Net Exception {} - {}", serverAddress, transfer.Error());
    return handler({}, false);
  }
  const auto packets = PacketHelper::Bytes2ObjHttp(transfer.Bytes());
  if (!packets || packets->empty()) {
    Log::Warning("message translate error! serverAddress={}", serverAddress);
    return handler({}, false);
  }
  handler(packets->front(), packets->front().id != OpDefine::ErrorMessage);
}

void WWWHttpUtil::StopAll() {
  for (WebRequest& request : running) request.Abort();
  running.clear();
}

void WWWHttpUtil::Reset() {
  StopAll();
  serverAddress.clear();
}
