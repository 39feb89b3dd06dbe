/*
 * Sets a member from a parsed value, with the member's C++ type choosing how the value is read.
 * AssignSetting finds the member by name and calls Assign; for lists and records Assign calls
 * itself or AssignSetting again, so nested values are followed as deep as they were written. The
 * plain overloads win over the template for their exact types, which is why bool does not end up
 * in the branch for whole numbers. What does not fit throws a Misfit.
 */
#pragma once
#include "base/Any.h"
#include "base/Fields.h"
#include "base/maths/Maths.h"
#include "engine/nodes/Asset.h"
#include "engine/templates/Form.h"

class Node;
class Component;
struct Curve;

// Written values become members of components, records and assets.
namespace form {
struct Misfit : Error {  // in words: what does not fit
  using Error::Error;
};

// Where a value stands, so what its references mean. Data assets have no nodes to refer to.
struct Place {
  ::Node* node = nullptr;
  ::Node* root = nullptr;

  ::Node& NodeAt(const Reference& reference) const;
  Component& ComponentAt(const Reference& reference, const std::function<bool(Component&)>& fits) const;
};

// The result points into the value and lives no longer than it does. The words in wanted complete
// the message "... is not ...".
template <class T>
const T& As(const Value& value, std::string_view wanted) {
  if (auto held = value.As<T>()) return *held;
  throw Misfit(fmt::format("{} is not {}", Write(value), wanted));
}

void Assign(bool& to, const Value& value, const Place& place);
void Assign(float& to, const Value& value, const Place& place);
void Assign(double& to, const Value& value, const Place& place);
void Assign(std::string& to, const Value& value, const Place& place);  // of an asset: its path
void Assign(Any& to, const Value& value, const Place& place);
void Assign(Quat& to, const Value& value, const Place& place);  // (x,y,z) are angles
void Assign(Color& to, const Value& value, const Place& place);
void Assign(Color32& to, const Value& value, const Place& place);
void Assign(Curve& to, const Value& value, const Place& place);
int64_t Whole(const Value& value, int64_t min, uint64_t max);
std::shared_ptr<::Asset> AssetAt(const Value& value, AssetType type);

template <class T>
void Assign(T& to, const Value& value, const Place& place);

template <class T>
void AssignSetting(T& to, const Setting& setting, const Place& place) {
  bool known = false;
  fields::Visit(to, [&](std::string_view name, auto& member) {
    if (name != setting.name) return;
    known = true;
    Assign(member, setting.value, place);
  });
  // Visit passes over names that do not match, so a misspelt setting would go unnoticed without
  // this flag.
  if (!known) throw Misfit(fmt::format("there is no \"{}\"", setting.name));
}

template <class T>
void AssignNumbers(T& to, const Numbers& numbers) {  // the leading members, all numbers, as in (x,y)
  std::apply(
      [&](auto&... members) {
        // Only types whose members are all floats can be written as plain numbers; others need the
        // form with names.
        if constexpr ((std::is_same_v<decltype(members), float&> && ...)) {
          if (numbers.count > sizeof...(members)) throw Misfit(fmt::format("{} numbers are too many", numbers.count));
          // The fold runs from left to right: (1,2) on three floats sets the first two and leaves
          // the third as it was.
          int i = 0;
          ((i < numbers.count ? void(members = numbers.values[i++]) : void()), ...);
        } else {
          throw Misfit(fmt::format("{} is written as a record", TypeName<T>()));
        }
      },
      fields::Tie(to));
}

template <class T>
inline constexpr bool isVector = false;
template <class T>
inline constexpr bool isVector<std::vector<T>> = true;
template <class T>
inline constexpr bool isShared = false;
template <class T>
inline constexpr bool isShared<std::shared_ptr<T>> = true;

template <class T>
void Assign(T& to, const Value& value, const Place& place) {
  if constexpr (std::is_integral_v<T>) {
    // The limits come from the member's own type, so a uint8_t takes 0 to 255 and 256 is a Misfit.
    to = static_cast<T>(Whole(value, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
  } else if constexpr (std::is_enum_v<T>) {
    auto word = value.As<Word>();
    // A value that is not a word is read as a whole number in the range of the underlying type.
    if (!word) return Assign(reinterpret_cast<std::underlying_type_t<T>&>(to), value, place);
    auto found = text::FindEnum<T>(word->text);
    if (!found) throw Misfit(fmt::format("{} has no value {}", TypeName<T>(), word->text));
    to = *found;
  } else if constexpr (isVector<T>) {
    // The list is filled aside and replaces the old one at the end, so a Misfit in a later entry
    // leaves the member untouched.
    T items;
    for (auto& written : As<List>(value, "a list").items) {
      typename T::value_type item{};
      Assign(item, written, place);
      items.push_back(std::move(item));
    }
    to = std::move(items);
  } else if constexpr (isShared<T>) {
    using Held = std::remove_const_t<typename T::element_type>;
    // Only types that list their Fields can be written in place; for them, a value that is not a
    // record still falls through to the asset lookup.
    if constexpr (requires { typename Held::Fields; }) {
      if (auto record = value.As<Record>()) {  // written on the spot
        auto made = std::make_shared<Held>();
        for (auto& field : record->fields) AssignSetting(*made, field, place);
        to = std::move(made);
        return;
      }
    }
    to = AssetTraits<Held>::In(AssetAt(value, AssetTraits<Held>::type));
    // The asset exists, but In gave nothing of the wanted type.
    if (!to) throw Misfit(fmt::format("{} is something else", Write(value)));
  } else if constexpr (std::is_constructible_v<T, std::string_view>) {
    auto& text = As<std::string>(value, "a text");
    // The constructor's own complaint is turned into a Misfit, so that callers need to catch only
    // one type.
    try {
      to = T(std::string_view(text));
    } catch (const BadArgument& wrong) {
      throw Misfit(wrong.what());
    }
  } else if constexpr (std::is_aggregate_v<T>) {
    if (auto numbers = value.As<Numbers>()) return AssignNumbers(to, *numbers);
    // A record starts from a fresh T, so members it does not name get their defaults, unlike with
    // plain numbers, where they keep their old values.
    T record;
    for (auto& field : As<Record>(value, "a record").fields) AssignSetting(record, field, place);
    to = std::move(record);
  } else {
    // This is thrown only when a value is set, so a class may list such a member as long as no
    // template writes it.
    throw Misfit(fmt::format("no template can set a {}", TypeName<T>()));
  }
}

template <class T>
Handle<T> Refer(const Value& value, const Place& place) {
  auto& reference = As<Reference>(value, "a reference like @Title/Text");
  if constexpr (std::is_same_v<T, ::Node>) {
    return place.NodeAt(reference);
  } else {
    T* found = nullptr;
    // The test also keeps the cast pointer. ComponentAt throws when nothing fits, so found is
    // never null after it.
    place.ComponentAt(reference, [&](auto& component) { return (found = dynamic_cast<T*>(&component)) != nullptr; });
    return found;
  }
}
}
