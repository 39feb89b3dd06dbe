#include "engine/device/Preferences.h"

#include <nlohmann/json.hpp>

#include "base/HandOver.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"

using Json = nlohmann::json;

Preferences& ThePreferences() { return The<Preferences>(); }

Preferences::Preferences() : file(ThePaths().persistent + "/preferences.json") {
  if (!std::filesystem::exists(file)) return;
  const auto text = ReadFile(file);
  const Json all = text ? Json::parse(*text, nullptr, false) : Json();
  if (!all.is_object()) {
    Log::Warning("{} cannot be read, all preferences have their defaults", file);
    return;
  }
  for (const auto& [key, value] : all.items()) {
    if (value.is_number_integer()) values[key] = value.get<int>();
    if (value.is_number_float()) values[key] = value.get<float>();
    if (value.is_string()) values[key] = value.get<std::string>();
  }
}

void Preferences::Put(std::string_view key, Value value) {
  const auto found = values.find(key);
  if (found != values.end() && found->second == value) return;
  values.insert_or_assign(std::string(key), std::move(value));
  Changed();
}

void Preferences::Remove(std::string_view key) {
  const auto found = values.find(key);
  if (found == values.end()) return;
  values.erase(found);
  Changed();
}

void Preferences::Changed() {
  if (std::exchange(changed, true)) return;
  HandOver::Add([] {
    if (auto* preferences = IfMade<Preferences>()) preferences->Save();
  });
}

void Preferences::Save() {
  if (!std::exchange(changed, false)) return;
  Json all = Json::object();
  for (const auto& [key, value] : values) std::visit([&](const auto& plain) { all[key] = plain; }, value);
  const auto saved = WriteFile(file, all.dump(1, ' ', false, Json::error_handler_t::replace));
  if (!saved) Log::Error("Preferences are not saved: {}", saved.error());
}
