#pragma once
#include "base/maths/Maths.h"
#include "engine/drawing/Surface.h"
#include "engine/looks/PropertyId.h"

namespace form {
struct Setting;
}

// What shaders are told: values by property, and keywords that are on or off. One that was never set reads as zero,
// or on a material as its shader's default. A colour and a vector of one name are the same four numbers.
class ShaderValues {
 public:
  struct Place {
    std::shared_ptr<const Surface> texture;
    Vec2 scale = Vec2::one, offset;
  };
  using Value = std::variant<float, Vec4, Mat4, Place>;

  float Number(PropertyId id) const { return Get<float>(id); }
  void SetNumber(PropertyId id, float value) { Put(id) = value; }
  ::Color Color(PropertyId id) const;
  void SetColor(PropertyId id, const ::Color& value) { Put(id) = Vec4{value.r, value.g, value.b, value.a}; }
  Vec4 Vector(PropertyId id) const { return Get<Vec4>(id); }
  void SetVector(PropertyId id, const Vec4& value) { Put(id) = value; }
  Mat4 Matrix(PropertyId id) const { return Get<Mat4>(id); }
  void SetMatrix(PropertyId id, const Mat4& value) { Put(id) = value; }

  std::shared_ptr<const Surface> Texture(PropertyId id) const { return Get<Place>(id).texture; }
  void SetTexture(PropertyId id, std::shared_ptr<const Surface> value) { TextureAt(id).texture = std::move(value); }
  Vec2 TextureScale(PropertyId id) const { return Get<Place>(id).scale; }
  void SetTextureScale(PropertyId id, Vec2 value) { TextureAt(id).scale = value; }
  Vec2 TextureOffset(PropertyId id) const { return Get<Place>(id).offset; }
  void SetTextureOffset(PropertyId id, Vec2 value) { TextureAt(id).offset = value; }

  const Value* Find(PropertyId id) const;  // of those that were set
  bool IsSet(PropertyId id) const { return Find(id); }
  void CopyValues(const ShaderValues& other) { values = other.values, keywords = other.keywords; }
  void SetWritten(const form::Setting& setting);  // its kind is told by the value; `keywords=["A"]` are keywords

  void SetKeyword(std::string_view keyword, bool on);
  bool HasKeyword(std::string_view keyword) const { return keywords.contains(keyword); }
  const std::set<std::string, std::less<>>& Keywords() const { return keywords; }

 protected:
  const ShaderValues* defaults = nullptr;

 private:
  Value& Put(PropertyId id);
  Place& TextureAt(PropertyId id);
  template <class T>
  T Get(PropertyId id) const {
    const Value* found = Find(id);
    if (!found && defaults) found = defaults->Find(id);
    const T* value = found ? std::get_if<T>(found) : nullptr;
    return value ? *value : T{};
  }

  std::vector<std::pair<PropertyId, Value>> values;  // sorted
  std::set<std::string, std::less<>> keywords;
};
