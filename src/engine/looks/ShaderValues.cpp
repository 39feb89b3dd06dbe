#include "engine/looks/ShaderValues.h"

#include "engine/looks/Texture.h"
#include "engine/templates/Assign.h"

template <class T>
static T Written(const form::Value& value) {
  T result{};
  form::Assign(result, value, {});
  return result;
}

void ShaderValues::SetWritten(const form::Setting& setting) {
  const form::Value& value = setting.value;
  if (setting.name == "keywords") {
    for (const auto& keyword : Written<std::vector<std::string>>(value)) SetKeyword(keyword, true);
  } else if (value.As<form::Asset>()) {
    SetTexture(setting.name, Written<std::shared_ptr<Surface>>(value));
  } else if (value.As<form::Colour>()) {
    SetColor(setting.name, Written<::Color>(value));
  } else if (value.As<form::Numbers>()) {
    SetVector(setting.name, Written<Vec4>(value));
  } else {
    SetNumber(setting.name, Written<float>(value));
  }
}

Color ShaderValues::Color(PropertyId id) const {
  const Vec4 value = Get<Vec4>(id);
  return {value.x, value.y, value.z, value.w};
}

void ShaderValues::SetKeyword(std::string_view keyword, bool on) {
  if (on) {
    keywords.emplace(keyword);
  } else if (const auto found = keywords.find(keyword); found != keywords.end()) {
    keywords.erase(found);
  }
}

const ShaderValues::Value* ShaderValues::Find(PropertyId id) const {
  const auto found = std::ranges::lower_bound(values, id, {}, &std::pair<PropertyId, Value>::first);
  return found != values.end() && found->first == id ? &found->second : nullptr;
}

ShaderValues::Value& ShaderValues::Put(PropertyId id) {
  const auto found = std::ranges::lower_bound(values, id, {}, &std::pair<PropertyId, Value>::first);
  if (found != values.end() && found->first == id) return found->second;
  return values.emplace(found, id, Value())->second;
}

ShaderValues::Place& ShaderValues::TextureAt(PropertyId id) {
  Value& value = Put(id);
  if (!std::holds_alternative<Place>(value)) value = Place();
  return std::get<Place>(value);
}
