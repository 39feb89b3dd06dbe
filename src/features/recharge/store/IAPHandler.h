#pragma once
#include "features/recharge/store/IAPApiService.h"

// Purchases of the store: the one that the player makes, and those that the store still holds from earlier. Each is
// validated once; what is reported before the login waits for it.
class IAPHandler : public Singleton_Enjin<IAPHandler> {
 public:
  static void Bootstrap();  // with the application, so that nothing is missed

  void ProcessCoinPackPurchase(const std::string& productId);  // its end is told by On_IAPPurchaseStateChanged

  void OnCreate() override;
  void OnFrame() override;

 private:
  struct Purchase {
    std::string productId, token;
    bool isActive = false;  // the player waits for it
  };

  void HandlePurchase(const std::string& productId, const std::string& purchaseToken, int state);
  void HandlePurchaseFailed(int responseCode, const std::string& message);
  bool IsActive(const std::string& productId, const std::string& purchaseToken);
  void EndActive();
  void ReportPending(const std::string& productId, const std::string& purchaseToken);
  void Validate(Purchase purchase);
  void Finish(const Purchase& purchase, bool success, const std::string& message);

  std::string activeProductId, activeToken;  // "": none, or not known yet
  std::set<std::string> inFlightTokens, completedTokens;
  std::set<std::string> pendingTokens;                      // on their way too, but not paid for yet
  std::vector<std::pair<std::string, std::string>> parked;  // products and tokens, until there is a player
  float parkedRetryTimer = 0;                               // real seconds
};
