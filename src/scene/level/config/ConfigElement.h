#pragma once
#include <pugixml.hpp>
#include <stdexcept>

#include "base/EnumText.h"
#include "base/maths/Vectors.h"

// What is wrong with a scene's document.
struct ConfigError : std::runtime_error {
  using runtime_error::runtime_error;
};

// An element of a scene's document, read into fields. What is absent leaves its field as it is, and what cannot be read
// throws a `ConfigError`.
class ConfigElement {
 public:
  explicit ConfigElement(pugi::xml_node element) : element(element) {}

  explicit operator bool() const { return !element.empty(); }
  ConfigElement Child(const char* name) const { return ConfigElement(element.child(name)); }
  std::vector<ConfigElement> Items() const;
  std::string_view TypeName() const;  // of a list's item

  // Attributes, in pairs: Read("posX", posX, "posY", posY).
  template <class Field, class... More>
  void Read(const char* name, Field& field, More&&... more) const {
    if (const auto attribute = element.attribute(name); attribute && !Parse(attribute.value(), field)) Refuse(name);
    if constexpr (sizeof...(More) > 0) Read(more...);
  }
  void ReadChild(const char* name, Vec3& field) const;
  void ReadChild(const char* name, std::vector<std::string>& field) const;

 private:
  static bool Parse(std::string_view written, std::string& field);
  static bool Parse(std::string_view written, bool& field);
  static bool Parse(std::string_view written, int& field);
  static bool Parse(std::string_view written, float& field);
  template <class Enum>
  static bool Parse(std::string_view written, Enum& field) {
    const auto value = text::FindEnum<Enum>(written);
    field = value.value_or(field);
    return value.has_value();
  }
  [[noreturn]] void Refuse(const char* name) const;

  pugi::xml_node element;
};
