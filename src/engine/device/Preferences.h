#pragma once
#include <string>
#include <string_view>

// Small values that outlive the run, by key. A value of another kind reads as the default.
class Preferences {
 public:
  Preferences();
  ~Preferences() { Save(); }

  int Int(std::string_view key, int otherwise = 0) const { return Get(key, otherwise); }
  float Float(std::string_view key, float otherwise = 0) const { return Get(key, otherwise); }
  std::string Text(std::string_view key, std::string otherwise = "") const { return Get(key, std::move(otherwise)); }

  void Set(std::string_view key, int value) { Put(key, value); }
  void Set(std::string_view key, float value) { Put(key, value); }
  void Set(std::string_view key, std::string value) { Put(key, std::move(value)); }

  bool Has(std::string_view key) const { return values.contains(key); }
  void Remove(std::string_view key);

 private:
  using Value = std::variant<int, float, std::string>;

  template <class T>
  T Get(std::string_view key, T otherwise) const {
    const auto found = values.find(key);
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
  }
  void Put(std::string_view key, Value value);
  void Changed();  // they are saved once a frame, however many change
  void Save();

  const std::string file;
  bool changed = false;
  std::map<std::string, Value, std::less<>> values;
};

Preferences& ThePreferences();
