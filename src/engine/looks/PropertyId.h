#pragma once
#include <string>
#include <string_view>

// The name of a shader's property as a number, looked up once: `static const PropertyId color = "_Color";`
class PropertyId {
 public:
  PropertyId(std::string_view name);
  PropertyId(const std::string& name) : PropertyId(std::string_view(name)) {}
  PropertyId(const char* name) : PropertyId(std::string_view(name)) {}

  int Number() const { return number; }
  const std::string& Name() const;
  auto operator<=>(const PropertyId&) const = default;

 private:
  int number;
};
