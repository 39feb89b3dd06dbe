#pragma once
#include "base/Callbacks.h"
#include "framework/core/Singleton_Enjin.h"
#include "platform/store/StorePlugin.h"

// A product as the store describes it to this player.
struct StoreProductDetails {
  std::string productId{}, localizedPrice{}, title{}, description{};
  int64_t priceMicros = 0;  // millionths of the currency
  std::string currencyCode{};
};

// The game's link to the store's billing. What the plug-in answers on its own thread is heard here on the main thread,
// in its order.
class EnjinIAPManager : public Singleton_Enjin<EnjinIAPManager> {
 public:
  static constexpr int STATE_PURCHASED = 1, STATE_PENDING = 2;  // of a purchase
  static constexpr int RESPONSE_ITEM_ALREADY_OWNED = 7;

  Callbacks<const std::string&, const std::string&, int> OnPurchase;  // product, token, state; recovered ones too
  Callbacks<int, const std::string&> OnPurchaseFailed;                // response code, message
  Callbacks<const std::vector<StoreProductDetails>&> OnProductDetailsLoaded;
  Callbacks<const std::string&> OnProductDetailsFailed;

  static bool HasStore() { return bool(TheStore().makePlugin); }
  bool IsInitialized() const { return billingReady && iapManager; }
  void EnsureConnected() {
    if (!billingReady) InitializeIAP();
  }
  bool PurchaseItem(const std::string& productId);  // whether the store took it on
  void SetUserId(const std::string& rawAccountId);  // the store gets a digest of it
  void QueryPurchases();
  void QueryProductDetails(const std::vector<std::string>& productIds);

  void OnStart() override { InitializeIAP(); }

 private:
  class Listener;
  void InitializeIAP();

  std::unique_ptr<StorePlugin> iapManager;
  bool billingReady = false;
};
