#pragma once
#include <deque>

#include "engine/device/WebRequest.h"
#include "protocol/MessageText.h"

// What a JSON service answered: `if (reply.success) servers = reply.As<msg::SCGetServerList>();`
struct JsonReply {
  bool success = false;
  std::string data{};     // JSON, or "" where there is none
  std::string message{};  // why the server refused
  bool refused = false;   // else a failure means that no readable answer came

  // Fields without a key stay empty, keys without a field are left out.
  template <msg::Type T>
  Result<T> As() const {
    auto message = MessageText::FromJson(T::Class, data, MessageText::Source::Foreign);
    if (!message) return std::unexpected(message.error());
    return std::move(*message->template As<T>());
  }
  std::optional<std::string> AsText() const;  // where the data is a text
};
using JsonHandler = Callback<void(const JsonReply&)>;

// Posts JSON to the account server and other services: one request after another, in the order of sending.
class JsonHttpManager {
 public:
  struct JsonHttpSendData {
    std::string url, message;
    JsonHandler recvHandler;
    bool silentServerError = false;  // a refusal shows no tip
    bool isSecret = false;           // never leaves this device in the clear
  };

  void Send(JsonHttpSendData request);
  bool IsSending() const { return sending; }
  void Tick();

  // Goes along with every later request to the server of `address`, as long as nobody can read it on the way. An empty
  // value takes it off.
  void SetHeader(const std::string& address, const std::string& header, const std::string& value);

 private:
  void Finish(const JsonHttpSendData& request, const WebRequest& transfer);
  void StartNext();

  std::deque<JsonHttpSendData> needSendDatas;
  std::optional<std::pair<JsonHttpSendData, WebRequest>> lastSendData;
  std::map<std::string, std::map<std::string, std::string>> headers;  // by server
  bool sending = false;
};
