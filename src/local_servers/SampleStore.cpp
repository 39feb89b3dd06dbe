/*
 * Plays the part of the phone's store: once Open has installed the factory, each purchase is
 * reported to the listener within the call itself, and prices are read off the product ids.
 */
#include "local_servers/SampleStore.h"

#include <nlohmann/json.hpp>

#include <random>

void SampleStore::Open() {
  TheStore().makePlugin = [](auto listener) { return std::make_unique<SampleStore>(std::move(listener)); };
}

void SampleStore::purchaseItem(const std::string& productId) {
  listener->onPurchase(productId, fmt::format("{}-{}", productId, std::random_device()()), 1);
}

void SampleStore::queryProductDetails(const std::vector<std::string>& productIds) {
  nlohmann::json products = nlohmann::json::array();
  for (const std::string& id : productIds) {
    // The price is what follows the last underscore: "coins_5" gives "5", "$5.00" and 5000000
    // micros. Without an underscore, npos + 1 wraps to 0 and the whole id is taken.
    const std::string coins = id.substr(id.rfind('_') + 1);
    products.push_back({{"productId", id},
                        {"localizedPrice", "$" + coins + ".00"},
                        {"title", coins == "1" ? "One dollar coin" : coins + " dollar coins"},
                        {"description", "Good in every port"},
                        {"priceMicros", coins + "000000"},
                        {"currencyCode", "USD"}});
  }
  listener->onProductDetailsLoaded(products.dump());
}
