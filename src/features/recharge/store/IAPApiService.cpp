/*
 * Sends signed requests to the web service and reads its answers. Validate and ReadBalance both go
 * through Post, ReadResult and TakeBalance, and only validation is repeated after a passing
 * failure. The counter answers is shared by all requests: its value before sending shows
 * TakeBalance whether another answer came in between. A Payer fixes whose request it is, even if
 * the player changes during the wait.
 */
#include "features/recharge/store/IAPApiService.h"

#include <nlohmann/json.hpp>

#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Digest.h"
#include "engine/device/WebRequest.h"
#include "framework/config/ConfigureTool.h"
#include "framework/config/GameConfig.h"
#include "framework/time/ServerTimerTool.h"

using Payer = IAPApiService::Payer;

Payer Payer::Now() { return {Me().playerId, Me().serverId, Account().login.userName}; }
// The user name is not compared; a positive id and the same server decide.
bool Payer::IsPlaying() const { return playerId > 0 && playerId == Me().playerId && serverId == Me().serverId; }

// Signed with a word that only the client's configuration and the service know.
WebRequest IAPApiService::Post(const char* path, const Fields& fields, const Payer& payer) {
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // Keeps the fields in the order in which they are added.
  nlohmann::ordered_json body;
  std::string proof;
  for (const auto& [name, value] : fields) {
    body[name] = value;
    proof += value;
  }
  // The values are joined without separators, in this order. Fields A and B, player 5, server 2,
  // name u and time 1000 give "AB52u1000" followed by the key. The body must carry the same time,
  // or the hash would not match it.
  proof += fmt::format("{}{}{}{}{}", payer.playerId, payer.serverId, payer.username, now,
                       ConfigureTool::GetData("PurchaseKey"));
  body["playerId"] = payer.playerId;
  body["serverId"] = payer.serverId;
  body["username"] = payer.username;
  body["currentTime"] = now;
  body["hash"] = Hex(Md5(proof));
  // Bytes that are no valid UTF-8 are replaced in the body, as dump would otherwise throw on them.
  return WebRequest(WebAsk{.address = GameConfig::Instance().ServerAddress() + path,
                           .method = "POST",
                           .headers = {{"Content-Type", "application/json"}},
                           .body = body.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace),
                           .timeout = TIMEOUT_SECONDS});
}

IAPApiService::ApiResult IAPApiService::ReadResult(const WebRequest& request) {
  const int status = request.Status();
  // Status 0 means that no answer came, and an error with a status below 300 means that the answer
  // is not usable.
  const bool isBroken = status == 0 || (status < 300 && !request.Error().empty());
  // These may pass by themselves. Other refusals, such as 400, are read below as final answers, so
  // their message reaches the caller.
  if (isBroken || status == 409 || status == 429 || status >= 500) {
    const std::string why = isBroken ? request.Error() : std::to_string(status);
    return {.message = "Validation failed: " + why, .retryable = true};
  }
  Log::Info("[IAPApi] {} {}", status, request.Bytes());
  // Does not throw: broken text gives a discarded value, which fails the object test.
  const auto answer = nlohmann::json::parse(request.Bytes(), nullptr, false);
  if (!answer.is_object()) return {.message = fmt::format("Empty response ({})", status)};
  const auto text = [&](const char* key) -> std::string {
    const auto found = answer.find(key);
    if (found == answer.end() || found->is_null()) return "";
    return found->is_string() ? found->get<std::string>() : found->dump();
  };
  // Only the JSON value true counts as success, not 1, "true" or an absent field.
  return {.success = answer.value("/success"_json_pointer, nlohmann::json()) == true,
          .message = text("message"),
          .dollarCoin = text::ParseOr<int64_t>(text("dollarCoin"), -1)};
}

void IAPApiService::ValidatePurchase(std::string productId, std::string purchaseToken, Payer payer,
                                     Callback<void(bool, const std::string&)> callback) {
  Run(Validate({{"productId", std::move(productId)}, {"purchaseToken", std::move(purchaseToken)}}, std::move(payer),
               std::move(callback)));
}

// The parameters are values because the routine outlives its caller and needs them after its
// waits.
Routine IAPApiService::Validate(Fields purchase, Payer payer, Callback<void(bool, const std::string&)> callback) {
  // Three attempts of up to 30 seconds with two pauses of 5 make about 100 seconds at worst. Each
  // attempt is signed anew with the current time.
  for (int attempt = 1;; ++attempt) {
    const int before = answers;
    const WebRequest request = Post("/validatePurchase", purchase, payer);
    co_await request;
    const ApiResult result = ReadResult(request);
    TakeBalance(result, payer, before);
    // The last attempt is reported as it is, even if it could be retried, so the callback comes in
    // any case.
    if (!result.retryable || attempt == MAX_RETRIES) co_return callback(result.success, result.message);
    Log::Error("[IAPApi] validate attempt {} failed: {}", attempt, result.message);
    co_await RealSeconds{RETRY_DELAY};
  }
}

void IAPApiService::GetBalance(Payer payer, Callback<void(bool, int64_t)> callback) {
  Run(ReadBalance(std::move(payer), std::move(callback)));
}

Routine IAPApiService::ReadBalance(Payer payer, Callback<void(bool, int64_t)> callback) {
  const int before = answers;
  const WebRequest request = Post("/getBalance", {}, payer);
  co_await request;
  const ApiResult result = ReadResult(request);
  TakeBalance(result, payer, before);
  // Zero is a known balance; only a negative one means that none was told.
  const bool isKnown = result.dollarCoin >= 0;
  if (!isKnown) Log::Error("[IAPApi] GetBalance failed: {}", result.message);
  callback(isKnown, isKnown ? result.dollarCoin : -1);
}

// Where another answer came in the meantime, nobody knows which of the two balances is the newer one: it is asked
// again.
void IAPApiService::TakeBalance(const ApiResult& result, const Payer& payer, int answersBefore) {
  // Counted before the return below, so answers without a balance count too. If two requests leave
  // at 4, the first finds 4 and is taken over, and the second finds 5 and asks again.
  const bool isNewest = answers++ == answersBefore;
  // A balance for a player who has since been left must not be written to the current one.
  if (result.dollarCoin < 0 || !payer.IsPlaying()) return;
  if (isNewest) {
    Me().coin.SetDollarCoin(result.dollarCoin);
  } else {
    GetBalance(payer);
  }
}
