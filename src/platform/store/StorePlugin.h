#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

// The billing of the store that the device has its apps from, by a plug-in of the app. None is built in; a build that
// has one says in `TheStore()` how it is made.
class StorePlugin {
 public:
  class PurchaseListener {  // hears on any thread
   public:
    virtual ~PurchaseListener() = default;
    virtual void onBillingReady(bool ok, const std::string& message) = 0;
    virtual void onPurchase(const std::string& productId, const std::string& purchaseToken, int state) = 0;
    virtual void onPurchaseFailed(int responseCode, const std::string& message) = 0;
    virtual void onProductDetailsLoaded(const std::string& json) = 0;
    virtual void onProductDetailsFailed(const std::string& error) = 0;
  };

  virtual ~StorePlugin() = default;
  virtual void startConnection() = 0;
  virtual bool isReady() = 0;
  virtual void purchaseItem(const std::string& productId) = 0;
  virtual void setUserId(const std::string& digest) = 0;
  virtual void queryPurchases() = 0;  // those that it still holds are reported again
  virtual void queryProductDetails(const std::vector<std::string>& productIds) = 0;
};

struct Store {
  std::function<std::unique_ptr<StorePlugin>(std::shared_ptr<StorePlugin::PurchaseListener>)> makePlugin;
};
Store& TheStore();
