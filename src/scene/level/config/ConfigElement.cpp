/*
 * Turns the text of attributes and child elements into typed fields. `Read` picks a `Parse`
 * overload by the field's type, and one that returns false leads to `Refuse`, which throws with
 * the attribute, its text and the element's name.
 */
#include "scene/level/config/ConfigElement.h"

#include "base/Parse.h"

std::vector<ConfigElement> ConfigElement::Items() const {
  std::vector<ConfigElement> items;
  for (const pugi::xml_node child : element.children()) {
    // Comments and loose text between the items are nodes too, and are passed over.
    if (child.type() == pugi::node_element) items.emplace_back(child);
  }
  return items;
}

std::string_view ConfigElement::TypeName() const { return element.attribute("xsi:type").value(); }

void ConfigElement::ReadChild(const char* name, Vec3& field) const {
  Child(name).Read("x", field.x, "y", field.y, "z", field.z);
}

// Items are added behind what the field already holds.
void ConfigElement::ReadChild(const char* name, std::vector<std::string>& field) const {
  for (const ConfigElement& item : Child(name).Items()) field.emplace_back(item.element.child_value());
}

bool ConfigElement::Parse(std::string_view written, std::string& field) {
  field = written;
  return true;
}

bool ConfigElement::Parse(std::string_view written, bool& field) {
  field = written == "true" || written == "1";
  // "false" and "0" succeed with a false field, while "True" or "yes" match nothing and are
  // refused.
  return field || written == "false" || written == "0";
}

bool ConfigElement::Parse(std::string_view written, int& field) {
  const auto value = text::Parse<int>(written);
  field = value.value_or(0);
  return value.has_value();
}

// Places have to fit the fixed point.
bool ConfigElement::Parse(std::string_view written, float& field) {
  constexpr float most = 1e6;
  const auto value = text::Parse<float>(written);
  field = value.value_or(0);
  // Exactly 1e6 still passes. NaN fails the comparison and is refused like a number that is too
  // large.
  return value && std::abs(*value) <= most;
}

void ConfigElement::Refuse(const char* name) const {
  const char* written = element.attribute(name).value();
  throw ConfigError(fmt::format("{}=\"{}\" of {} cannot be read", name, written, element.name()));
}
