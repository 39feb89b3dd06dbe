/*
 * Answers two commands about purchases with the player's balance, which is kept in memory only.
 */
#include "local_servers/accounts/PurchaseService.h"

#include <nlohmann/json.hpp>

#include "base/Text.h"

// The number in a product's name says how many coins it brings: "coins_20".
static int64_t CoinsIn(const std::string& product) {
  // Without "_" the whole name is parsed, and what is no number brings 0 coins.
  return text::ParseOr<int64_t>(product.substr(product.rfind('_') + 1), 0);
}

std::optional<std::string> PurchaseService::Answer(std::string_view command, const std::string& body) {
  if (command != "validatePurchase" && command != "getBalance") return {};
  const auto asked = nlohmann::json::parse(body, nullptr, false);
  if (!asked.is_object()) return R"({"success": false, "message": "The request cannot be read"})";
  const std::lock_guard guard(lock);
  int64_t& balance = balances[asked.value("playerId", int64_t{0})];
  const std::string token = asked.value("purchaseToken", "");
  // insert tells whether the token is new, so sending it again leaves the balance alone. Without a
  // token the balance is just read.
  if (!token.empty() && granted.insert(token).second) balance += CoinsIn(asked.value("productId", ""));
  return nlohmann::json{{"success", true}, {"message", ""}, {"dollarCoin", balance}}.dump();
}
