#pragma once
#include <map>
#include <string>

#include "base/Any.h"

// Tells the social SDK about the few moments that it counts; nothing while that is not ready.
class AppEventTracker {
 public:
  static constexpr int LevelMilestone = 10;
  static constexpr const char *ContentTypeRecharge = "recharge_pack", *ContentTypeGift = "gift_pack", *Currency = "USD";
  using Parameters = std::map<std::string, Any>;

  static void LogLoginGame();
  static void LogCompletedRegistration(const std::string& userName);
  static void LogCreateCharacter(const std::string& characterName);  // once for each player on this device
  static void LogLevelMilestone(int64_t playerId, int level);        // likewise
  static void LogInitiatedCheckout(const std::string& contentId, const std::string& contentType, double dollarPrice);
  static void LogPurchase(const std::string& contentId, const std::string& contentType, double dollarPrice);

  static Parameters NewParameters();
  static bool MarkOnce(const std::string& key);  // true the first time on this device
};
