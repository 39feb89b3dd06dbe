#pragma once
#include "base/Callback.h"
#include "framework/core/Singleton_Enjin.h"

class WebRequest;

// The web service that checks purchases of the store, grants what they bring and keeps each account's dollar coins.
class IAPApiService : public Singleton_Enjin<IAPApiService> {
 public:
  static constexpr float TIMEOUT_SECONDS = 30, RETRY_DELAY = 5;
  static constexpr int MAX_RETRIES = 3;

  struct Payer {
    int64_t playerId = 0;
    int serverId = 0;
    std::string username{};
    static Payer Now();
    bool IsPlaying() const;
  };

  // The callbacks come once, in a later frame. What an answer says of the balance is taken over by itself.
  void ValidatePurchase(std::string productId, std::string purchaseToken, Payer payer,
                        Callback<void(bool success, const std::string& message)> callback);
  void GetBalance(Payer payer, Callback<void(bool isKnown, int64_t balance)> callback = {});

 private:
  struct ApiResult {
    bool success = false;
    std::string message{};
    int64_t dollarCoin = -1;  // none is told
    bool retryable = false;
  };
  using Fields = std::vector<std::pair<std::string, std::string>>;

  static WebRequest Post(const char* path, const Fields& fields, const Payer& payer);
  static ApiResult ReadResult(const WebRequest& request);
  Routine Validate(Fields purchase, Payer payer, Callback<void(bool, const std::string&)> callback);
  Routine ReadBalance(Payer payer, Callback<void(bool, int64_t)> callback);
  void TakeBalance(const ApiResult& result, const Payer& payer, int answersBefore);

  int answers = 0;  // that have come so far
};
