/*
 * Answers two plugin calls locally: customer service gets a tip, and a photo pick writes a picture
 * to the cache and queues its path, or the write error, as the plugin's answer.
 */
#include "local_servers/SampleChannel.h"

#include <nlohmann/json.hpp>

#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "local_servers/samples/Films.h"
#include "platform/sdk/SdkAnswers.h"
#include "ui/boxes/Confirm.h"

void SampleChannel::CallPlugin(const std::string& plugin, const std::string& function, const SdkMap& arguments) {
  if (plugin == "VipCustomerService" && function == "open") Tip("Nobody sits at the desk of these servers");
  if (plugin != "PhotoPick") return;
  const std::string path = fmt::format("{}/photos/{}.png", ThePaths().cache, next);
  const auto written = WriteFile(path, sample::FilmFile(112001 + 3 * next));
  // The pictures run from 112001 to 112022 in steps of 3, then the first file is written again.
  next = (next + 1) % 8;
  const nlohmann::json answer{
      {"code", written ? "0" : "1"}, {"photoPath", path}, {"errorMsg", written ? "" : written.error()}};
  SdkAnswers::Add({arguments.GetOr("ENJIN_OBJ", ""), arguments.GetOr("ENJIN_PLUGIN_CALLBACK", ""), answer.dump()});
}
