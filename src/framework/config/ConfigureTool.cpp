#include "framework/config/ConfigureTool.h"

#include "base/Log.h"
#include "base/OrderedMap.h"
#include "base/Text.h"
#include "base/The.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"

namespace {
struct Entries {
  OrderedMap<std::string, std::string> dataMap;
  std::once_flag loaded;  // by whoever asks first; the log does so from any thread

  static Entries& Loaded() {
    auto& entries = The<Entries>();
    std::call_once(entries.loaded, [&] { entries.LoadResource(); });
    return entries;
  }

  void LoadResource() {
    const auto resource = BuiltIn<TextAsset>(ConfigureTool::ConfigName);
    if (!resource) Log::Error("this build has no \"{}\"", ConfigureTool::ConfigName);
    Read(resource ? resource->bytes : "");
  }

  void Read(std::string_view text) {
    dataMap.Clear();
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    for (auto line : text::Lines(text)) {
      const auto parts = text::Split(line.substr(0, line.find("///")), "=");
      if (parts.size() == 2) dataMap.Set(std::string(text::Trim(parts[0])), std::string(text::Trim(parts[1])));
    }
  }
};
}

void ConfigureTool::LoadData() { Entries::Loaded().LoadResource(); }
void ConfigureTool::LoadText(std::string_view text) {
  auto& entries = The<Entries>();
  std::call_once(entries.loaded, [] {});
  entries.Read(text);
}

void ConfigureTool::SetData(const std::string& key, const std::string& value) {
  Entries::Loaded().dataMap.Set(key, value);
}

std::string ConfigureTool::GetData(const std::string& key) {
  const auto& dataMap = Entries::Loaded().dataMap;
  if (const auto* value = dataMap.Find(key)) return *value;
  Log::Error("Configure don't have the key of {}", key);
  return "";
}

void ConfigureTool::LogConfigure() {
  static const std::set<std::string> secret{"CipherKey",  "SignSalt",      "Sig",           "StatisticsSalt",
                                            "LoginSalt",  "SdkAppSecret",  "SdkPrivateKey", "SdkPublicKey",
                                            "AdvertSalt", "AdvertPageSalt"};
  for (const auto& [key, value] : Entries::Loaded().dataMap)
    Log::Info("key:{} value:{}", key, secret.contains(key) ? "..." : value);
}
