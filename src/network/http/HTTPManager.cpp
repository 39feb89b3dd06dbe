/*
 * Posts packed messages and hands out their results in Tick. Start queues the request with its
 * transfer, Tick takes the front one once it is done, and Finish sorts it into a failure or an
 * answer. Handlers run inside Tick, before its result is returned.
 */
#include "network/http/HTTPManager.h"

#include <span>

#include "base/Log.h"
#include "network/http/HttpUtil.h"
#include "network/NetworkDriver.h"
#include "network/transport/PacketHelper.h"

using enum HTTPManager::NET_RESULT_TYPE;

void HTTPManager::SetServerUrl(const std::string& url) { serverUrl = HttpUtil::GetUri(url); }

bool HTTPManager::Send(Message message, HttpHandler handler) {
  // A transfer that is done but not yet taken by Tick does not count as sending, so the queue can
  // hold more than one request.
  if (IsSending()) {
    Log::Warning("Send error http is sending!!!");
    return false;
  }
  std::string bytes = PacketHelper::Obj2BytesHttp(message);
  Start({std::move(message), std::move(handler), std::move(bytes)});
  NetworkDriver::Instance().Ui().ShowNetWaitBox();
  return true;
}

bool HTTPManager::ResendTimeOut() {
  if (IsSending()) {
    Log::Warning("Reconnect error http is sending!!!");
    return false;
  }
  if (!last) return false;
  Start(*last);
  return true;
}

void HTTPManager::Start(Request request) {
  // Copied before the transfer is set, so that a resend starts from the same bytes with a fresh
  // transfer.
  last = request;
  request.transfer = WebRequest(HttpUtil::Post(serverUrl, request.bytes));
  requests.push_back(std::move(request));
}

HTTPManager::Result HTTPManager::Tick() {
  if (requests.empty() || !requests.front().transfer.Done()) return {};
  NetworkDriver::Instance().Ui().ClearNetWaitBox();
  // Taken off the queue before any handler runs, because a handler may call Send and add to it.
  const Request request = std::move(requests.front());
  requests.pop_front();
  return Finish(request);
}

HTTPManager::Result HTTPManager::Finish(const Request& request) {
  const WebRequest& transfer = request.transfer;
  // An empty body counts as no answer, even without an error.
  if (!transfer.Error().empty() || transfer.Bytes().empty()) {
    Log::Warning("UpdataCompleted error: {}", transfer.Error().empty() ? "return empty" : transfer.Error());
    return Fail(request, NET_ERROR_TIMEOUT);
  }
  const auto packets = PacketHelper::Bytes2ObjHttp(transfer.Bytes());
  if (!packets) {
    Log::Warning("Msg Error: 数据转换错误 {}", packets.error());
    return Fail(request, NET_ERROR_TRANSLATE);
  }
  if (packets->empty()) return Fail(request, NET_ERROR_MSGFORMAT);
  const Result result = Answer(request, packets->front());
  // Of three packets, the first is the reply and the other two go here.
  for (const NetPacket& extra : std::span(*packets).subspan(1)) extraMsgHandler(extra);
  return result;
}

HTTPManager::Result HTTPManager::Fail(const Request& request, NET_RESULT_TYPE type) {
  Log::Warning("Msg Error: {}", request.message.Id());
  // After a timeout the handler stays untold, as ResendTimeOut may still bring its answer.
  // Otherwise it gets the request's own message back, with false.
  if (type != NET_ERROR_TIMEOUT) request.handler({request.message.Id(), request.message}, false);
  return {type};
}

HTTPManager::Result HTTPManager::Answer(const Request& request, const NetPacket& reply) {
  Result result{NET_SUCCESS};
  if (const auto* error = reply.message.As<msg::ErrorMessage>()) {
    Log::Warning("Http Server Msg Error,code: {} msg:{}", error->code, error->msg);
    result.errorPacket = reply;
  }
  // An error message reaches the handler too, with false; permanent handlers hear the reply either
  // way.
  request.handler(reply, !result.errorPacket);
  if (const auto found = permanentHandlers.find(reply.id); found != permanentHandlers.end()) found->second(reply);
  return result;
}

void HTTPManager::RegistPermanentHandler(int id, Callback<void(const NetPacket&)> handler) {
  permanentHandlers[id].Add(std::move(handler));
}

void HTTPManager::UnregistPermanentHandler(int id, const Callback<void(const NetPacket&)>& handler) {
  const auto found = permanentHandlers.find(id);
  if (found == permanentHandlers.end()) return Log::Warning("remove error http handler {} not exist!!!", id);
  found->second.Remove(handler);
}
