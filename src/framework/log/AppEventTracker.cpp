/*
 * Builds named events with a map of parameters and sends them through Report, which drops them
 * while the SDK is not initialized. Most start from NewParameters, which adds the platform and,
 * once there is a player, the ids. Events that may go out once ask MarkOnce, which keeps its marks
 * in DataSave.
 */
#include "framework/log/AppEventTracker.h"

#include "data/player/PlayerData.h"
#include "engine/device/Device.h"
#include "framework/storage/DataSave.h"
#include "platform/SocialSdk.h"

namespace {
bool IsReady() { return SocialSdk::Instance().IsInitialized(); }

void Report(std::string name, AppEventTracker::Parameters parameters, double value = 0) {
  if (!IsReady()) return;
  SocialSdk::Instance().LogAppEvent({std::move(name), static_cast<float>(value), std::move(parameters)});
}

AppEventTracker::Parameters Goods(const std::string& contentId, const std::string& contentType) {
  auto parameters = AppEventTracker::NewParameters();
  parameters["content_id"] = contentId;
  parameters["content_type"] = contentType;
  // One call stands for one item; the price is not among the parameters but travels as the value
  // of the event.
  parameters["num_items"] = 1;
  parameters["currency"] = AppEventTracker::Currency;
  return parameters;
}
}

AppEventTracker::Parameters AppEventTracker::NewParameters() {
  Parameters parameters{{"platform", TheDevice().platform == Platform::Android ? "android" : "ios"}};
  // Before a player is known the ids are left out instead of being sent as 0.
  if (Me().playerId > 0) {
    parameters["playerId"] = Me().playerId;
    parameters["serverId"] = Me().serverId;
  }
  return parameters;
}

// Asking also sets the mark, so call it last, after every other test that could still stop the
// event.
bool AppEventTracker::MarkOnce(const std::string& key) {
  auto& marks = DataSave::Instance();
  if (marks.GetValue(key, "0") == "1") return false;
  marks.SetValue(key, "1");
  return true;
}

void AppEventTracker::LogLoginGame() { Report("LoginGame", NewParameters()); }

void AppEventTracker::LogCompletedRegistration(const std::string& userName) {
  auto parameters = NewParameters();
  parameters["registration_method"] = userName;
  Report("complete_registration", std::move(parameters));
}

// The mark is set only for what is really reported.
void AppEventTracker::LogCreateCharacter(const std::string& characterName) {
  if (!IsReady() || Me().playerId < 1 || !MarkOnce(fmt::format("{}_CreateCharacter", Me().playerId))) return;
  auto parameters = NewParameters();
  parameters["character_name"] = characterName;
  parameters["gender"] = Me().sex;
  Report("CreateCharacter", std::move(parameters));
}

void AppEventTracker::LogLevelMilestone(int64_t playerId, int level) {
  // Any level from 10 up will do: player 7 first seen at 12 reports level 12 under the mark
  // "7_Level10", and level 13 is then silent.
  if (!IsReady() || level < LevelMilestone || playerId <= 0) return;
  if (MarkOnce(fmt::format("{}_Level{}", playerId, LevelMilestone)))
    Report("level_achieved", {{"level", level}}, level);
}

void AppEventTracker::LogInitiatedCheckout(const std::string& contentId, const std::string& contentType,
                                           double dollarPrice) {
  Report("initiated_checkout", Goods(contentId, contentType), dollarPrice);
}

void AppEventTracker::LogPurchase(const std::string& contentId, const std::string& contentType, double dollarPrice) {
  Report("purchase", Goods(contentId, contentType), dollarPrice);
}
