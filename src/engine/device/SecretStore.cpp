#include "engine/device/SecretStore.h"

#include <unistd.h>

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "base/The.h"
#include "engine/device/Aes.h"
#include "engine/device/Device.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"

using Json = nlohmann::json;

namespace {
std::string Key() { return Sha256(fmt::format("secrets of user {} on {}", getuid(), MachineId())); }
}

SecretStore& TheSecretStore() { return The<SecretStore>(); }

SecretStore::SecretStore() : file(ThePaths().persistent + "/secrets") {
  if (std::filesystem::exists(file)) Load();
}

void SecretStore::Load() {
  const auto sealed = ReadFile(file);
  const auto text = sealed ? Unseal(*sealed, Key()) : sealed;
  if (!text) return Log::Warning("Stored secrets cannot be used here: {}", text.error());
  const Json all = Json::parse(*text, nullptr, false);
  for (const auto& [key, secret] : all.items()) {
    if (secret.is_string()) secrets[key] = secret.get<std::string>();
  }
}

std::string SecretStore::Get(std::string_view key) const {
  const auto found = secrets.find(key);
  return found == secrets.end() ? "" : found->second;
}

bool SecretStore::Set(std::string_view key, std::string secret) {
  if (Has(key) && Get(key) == secret) return true;
  secrets.insert_or_assign(std::string(key), std::move(secret));
  return Save();
}

bool SecretStore::Remove(std::string_view key) {
  const auto found = secrets.find(key);
  if (found == secrets.end()) return true;
  secrets.erase(found);
  return Save();
}

bool SecretStore::Save() const {
  const std::string text = Json(secrets).dump(-1, ' ', false, Json::error_handler_t::replace);
  const auto saved = WriteFile(file, Seal(text, Key()), ReadableBy::User);
  if (!saved) Log::Error("Secrets are not saved: {}", saved.error());
  return saved.has_value();
}
