#pragma once
#include "base/Callbacks.h"
#include "engine/device/WebRequest.h"
#include "network/transport/NetPacket.h"

using HttpHandler = Callback<void(const NetPacket& reply, bool success)>;

// Asks the game server over HTTP, one request at a time. Results are handed out by `Tick`.
class HTTPManager {
 public:
  enum class NET_RESULT_TYPE {
    NET_NOTHING = -1,
    NET_SUCCESS,          // though the server may have answered with an error message
    NET_ERROR_TIMEOUT,    // no answer, for whatever reason; waits for `ResendTimeOut`
    NET_ERROR_MSGFORMAT,  // the first message cannot be read
    NET_ERROR_TRANSLATE,  // the answer is no sequence of frames
  };
  struct Result {
    NET_RESULT_TYPE type = NET_RESULT_TYPE::NET_NOTHING;
    std::optional<NetPacket> errorPacket{};
  };

  HTTPManager(const std::string& url, std::string name) : name(std::move(name)) { SetServerUrl(url); }
  const std::string& Name() const { return name; }
  void SetServerUrl(const std::string& url);  // from the next request on; throws BadArgument for no web address

  bool Send(Message message, HttpHandler handler);
  bool ResendTimeOut();  // the last request as it was, byte for byte
  bool IsSending() const { return !requests.empty() && !requests.back().transfer.Done(); }
  bool IsAwaited() const { return !requests.empty(); }  // the player still waits
  Result Tick();                                        // at most one finished request

  Callbacks<const NetPacket&> extraMsgHandler;  // what came along with an answer
  void RegistPermanentHandler(int id, Callback<void(const NetPacket&)> handler);
  void UnregistPermanentHandler(int id, const Callback<void(const NetPacket&)>& handler);

 private:
  struct Request {
    Message message;
    HttpHandler handler;
    std::string bytes;
    WebRequest transfer{};
  };
  void Start(Request request);
  Result Finish(const Request& request);
  Result Fail(const Request& request, NET_RESULT_TYPE type);
  Result Answer(const Request& request, const NetPacket& reply);

  const std::string name;
  std::string serverUrl;
  std::deque<Request> requests;  // the last one may be under way
  std::optional<Request> last;
  std::unordered_map<int, Callbacks<const NetPacket&>> permanentHandlers;
};
