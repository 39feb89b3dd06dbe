/*
 * Links the game to the store plug-in and turns its answers into callbacks. The plug-in is made
 * once and calls a Listener, which passes its reports through HandOver to the manager. Requests
 * need IsInitialized, which follows the last readiness report, so a connection must have been made
 * first. Exceptions from plug-in calls are caught here: they end in the log, or for product
 * queries in OnProductDetailsFailed.
 */
#include "features/recharge/store/EnjinIAPManager.h"

#include <nlohmann/json.hpp>

#include "base/HandOver.h"
#include "base/Log.h"
#include "base/Text.h"
#include "engine/device/Digest.h"

namespace {
using Json = nlohmann::json;

// Gives an absent or null field as empty text and a non-string as its JSON text. A priceMicros of
// 4990000 is therefore read alike as a number or as a string.
std::string Str(const Json& product, const char* key) {
  const auto found = product.find(key);
  if (found == product.end() || found->is_null()) return "";
  return found->is_string() ? found->get<std::string>() : found->dump();
}

// Throws where the text is no JSON.
std::vector<StoreProductDetails> ParseProductDetails(const std::string& text) {
  std::vector<StoreProductDetails> products;
  if (text.empty()) return products;
  const Json all = Json::parse(text);
  // JSON that is no array counts as a list without products, not as a failure.
  if (!all.is_array()) return products;
  for (const Json& each : all) {
    if (!each.is_object()) continue;
    products.push_back({.productId = Str(each, "productId"),
                        .localizedPrice = Str(each, "localizedPrice"),
                        .title = Str(each, "title"),
                        .description = Str(each, "description"),
                        .priceMicros = text::ParseOr<int64_t>(Str(each, "priceMicros"), 0),
                        .currencyCode = Str(each, "currencyCode")});
  }
  return products;
}
}

class EnjinIAPManager::Listener : public StorePlugin::PurchaseListener {
 public:
  explicit Listener(Handle<EnjinIAPManager> owner) : owner(owner) {}

  void onBillingReady(bool ok, const std::string& message) override {
    // The captures are copies, because this runs later than the call that brought the arguments. A
    // later report of false makes IsInitialized false again, and EnsureConnected then reconnects.
    Tell([=](EnjinIAPManager& manager) {
      manager.billingReady = ok;
      Log::Info("[IAP] Billing ready={} {}", ok ? "True" : "False", message);
    });
  }
  void onPurchase(const std::string& productId, const std::string& token, int state) override {
    Tell([=](EnjinIAPManager& manager) { manager.OnPurchase(productId, token, state); });
  }
  void onPurchaseFailed(int responseCode, const std::string& message) override {
    Tell([=](EnjinIAPManager& manager) { manager.OnPurchaseFailed(responseCode, message); });
  }
  void onProductDetailsLoaded(const std::string& json) override {
    Tell([=](EnjinIAPManager& manager) {
      std::vector<StoreProductDetails> products;
      // Parsing happens after the handover, so both outcomes reach the subscribers from there. An
      // exception is turned into the failure callback and no loaded list follows.
      try {
        products = ParseProductDetails(json);
      } catch (const std::exception& error) {
        return manager.OnProductDetailsFailed(std::string("Parse error: ") + error.what());
      }
      manager.OnProductDetailsLoaded(products);
    });
  }
  void onProductDetailsFailed(const std::string& error) override {
    Tell([=](EnjinIAPManager& manager) { manager.OnProductDetailsFailed(error); });
  }

 private:
  void Tell(std::function<void(EnjinIAPManager&)> what) const {
    HandOver::Add([this_ = owner, what = std::move(what)] {
      // The handle is tested when the task runs, not when it is added. If the manager has gone by
      // then, the report is dropped.
      if (EnjinIAPManager* manager = this_) what(*manager);
    });
  }
  const Handle<EnjinIAPManager> owner;
};

void EnjinIAPManager::InitializeIAP() {
  if (!HasStore()) return;
  try {
    // A repeated call keeps the plug-in and its listener and only starts the connection again.
    if (!iapManager) iapManager = TheStore().makePlugin(std::make_shared<Listener>(*this));
    iapManager->startConnection();
  } catch (const std::exception& error) {
    Log::Error("[IAP] Init error: {}", error.what());
  }
}

bool EnjinIAPManager::PurchaseItem(const std::string& productId) {
  if (!IsInitialized()) {
    Log::Error("[IAP] Cannot purchase - billing not ready");
    // The purchase is not queued: the caller gets false and has to try again once the connection
    // stands.
    EnsureConnected();
    return false;
  }
  try {
    // billingReady is the last state reported, while isReady asks the plug-in now. True means that
    // the request went out without an exception; the outcome comes through OnPurchase or
    // OnPurchaseFailed.
    if (iapManager->isReady()) return iapManager->purchaseItem(productId), true;
    Log::Error("[IAP] Cannot purchase - billing reconnecting");
  } catch (const std::exception& error) {
    Log::Error("[IAP] Purchase error: {}", error.what());
  }
  return false;
}

void EnjinIAPManager::SetUserId(const std::string& rawAccountId) {
  if (!IsInitialized()) return;
  try {
    // SHA-256 gives the same digest for the same account, so the id stays stable without being
    // readable.
    iapManager->setUserId(Hex(Sha256(rawAccountId)));
  } catch (const std::exception& error) {
    Log::Error("[IAP] SetUserId error: {}", error.what());
  }
}

void EnjinIAPManager::QueryPurchases() {
  if (!IsInitialized()) return;
  try {
    iapManager->queryPurchases();
  } catch (const std::exception& error) {
    Log::Error("[IAP] QueryPurchases error: {}", error.what());
  }
}

void EnjinIAPManager::QueryProductDetails(const std::vector<std::string>& productIds) {
  if (!IsInitialized()) {
    EnsureConnected();
    // The failure is called back before this method returns, so subscribers must be in place
    // before they ask.
    return OnProductDetailsFailed("Billing client not initialized");
  }
  try {
    iapManager->queryProductDetails(productIds);
  } catch (const std::exception& error) {
    OnProductDetailsFailed(error.what());
  }
}
