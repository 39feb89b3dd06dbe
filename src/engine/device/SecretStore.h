#pragma once
#include <map>
#include <string>
#include <string_view>

// Passwords and the like, by key. The file is readable by the user only, sealed, and worthless on another device.
class SecretStore {
 public:
  SecretStore();

  std::string Get(std::string_view key) const;  // "" if there is none
  bool Has(std::string_view key) const { return secrets.contains(key); }
  bool Set(std::string_view key, std::string secret);  // whether it is stored
  bool Remove(std::string_view key);

 private:
  void Load();
  bool Save() const;

  const std::string file;
  std::map<std::string, std::string, std::less<>> secrets;
};

SecretStore& TheSecretStore();
