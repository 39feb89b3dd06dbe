#pragma once
#include "platform/store/StorePlugin.h"

// Stands in for the store of a phone. Everything is paid for at once, with nobody's money.
class SampleStore : public StorePlugin {
 public:
  explicit SampleStore(std::shared_ptr<PurchaseListener> listener) : listener(std::move(listener)) {}
  static void Open();  // it is the store from now on

  void startConnection() override { listener->onBillingReady(true, "the sample store"); }
  bool isReady() override { return true; }
  void purchaseItem(const std::string& productId) override;
  void setUserId(const std::string&) override {}
  void queryPurchases() override {}
  void queryProductDetails(const std::vector<std::string>& productIds) override;

 private:
  const std::shared_ptr<PurchaseListener> listener;
};
