/*
 * Reads plain values, turns, colours and curves into engine types, and finds the nodes, components
 * and assets that values name. A value that does not fit throws a Misfit, which the loader can
 * report beside the setting. The compound types reuse the simpler overloads, so a form accepted by
 * one is accepted by the other.
 */
#include "engine/templates/Assign.h"

#include "engine/animation/Curve.h"
#include "engine/nodes/Component.h"
#include "engine/widgets/Theme.h"

namespace form {
::Node& Place::NodeAt(const Reference& reference) const {
  if (!node) throw Misfit("only a node's component can refer to nodes");
  auto* from = reference.fromRoot ? root : node;
  auto* found = reference.path.empty() ? from : from->Find(reference.path);
  if (!found) throw Misfit(fmt::format("{} has no node \"{}\"", from->Name(), reference.path));
  return *found;
}

// A class name must match exactly: a component of a derived class is passed over. An unknown class
// name skips the search and ends in the same Misfit as a missing component. The first component
// that fits wins.
Component& Place::ComponentAt(const Reference& reference, const std::function<bool(Component&)>& fits) const {
  auto& at = NodeAt(reference);
  auto wanted = reference.component.empty() ? nullptr : ClassInfo::Find(reference.component);
  if (wanted || reference.component.empty()) {
    for (auto* component : at.Components()) {
      if ((!wanted || &component->Class() == wanted) && fits(*component)) return *component;
    }
  }
  throw Misfit(fmt::format("{} has no {}", at.Name(),
                           reference.component.empty() ? "component that fits" : "." + reference.component));
}

int64_t Whole(const Value& value, int64_t min, uint64_t max) {
  auto number = As<int64_t>(value, "a whole number");
  // The sign is tested before the cast, because a negative number would turn into a huge unsigned
  // one. For an int8_t, 200 is above 127 and is refused.
  if (number < min || (number > 0 && static_cast<uint64_t>(number) > max)) {
    throw Misfit(fmt::format("{} is out of range", number));
  }
  return number;
}

void Assign(bool& to, const Value& value, const Place&) { to = As<bool>(value, "true or false"); }

void Assign(double& to, const Value& value, const Place&) {
  auto whole = value.As<int64_t>();
  // A number without a fraction is parsed as int64_t, so a double must accept both kinds: 2 as
  // well as 2.5.
  to = whole ? static_cast<double>(*whole) : As<double>(value, "a number");
}

void Assign(float& to, const Value& value, const Place& place) {
  double number;
  Assign(number, value, place);
  to = static_cast<float>(number);
}

void Assign(std::string& to, const Value& value, const Place&) {
  auto asset = value.As<Asset>();
  to = asset ? asset->path : As<std::string>(value, "a text");
}

void Assign(Any& to, const Value& value, const Place& place) {
  if (auto whole = value.As<int64_t>()) {
    // The smallest fitting type is kept: 5 becomes an int, while 3000000000 stays an int64_t.
    to = std::in_range<int>(*whole) ? Any(static_cast<int>(*whole)) : Any(*whole);
  } else if (auto real = value.As<double>()) {
    to = static_cast<float>(*real);
  } else if (auto truth = value.As<bool>()) {
    to = *truth;
  } else if (auto word = value.As<Word>()) {
    to = word->text;
  } else if (auto reference = value.As<Reference>()) {
    // Without a class the reference means the node itself; with one, the first component of
    // exactly that class.
    if (reference->component.empty()) {
      to = &place.NodeAt(*reference);
    } else {
      to = &place.ComponentAt(*reference, [](Component&) { return true; });
    }
  } else {
    std::string text;
    Assign(text, value, place);
    to = std::move(text);
  }
}

void Assign(Quat& to, const Value& value, const Place&) {
  auto& [numbers, count] = As<Numbers>(value, "a turn like (0,90,0)");
  if (count != 3) throw Misfit("a turn has 3 angles");
  to = Quat::Euler({numbers[0], numbers[1], numbers[2]});
}

void Assign(Color32& to, const Value& value, const Place&) {
  if (auto word = value.As<Word>()) {
    auto named = theme::ColorNamed(word->text);
    if (!named) throw Misfit(fmt::format("the theme has no colour {}", word->text));
    to = Color32(*named);
    return;
  }
  auto rgba = As<Colour>(value, "a colour like #FFEECCFF").rgba;
  // The first two digits are the highest byte: #FFEECC80 gives 255, 238, 204 and 128.
  to = Color32(rgba >> 24, rgba >> 16 & 255, rgba >> 8 & 255, rgba & 255);
}

void Assign(Color& to, const Value& value, const Place& place) {
  Color32 bytes;
  Assign(bytes, value, place);
  to = bytes;
}

void Assign(Curve& to, const Value& value, const Place& place) {
  auto& keys = As<Keys>(value, "a curve");
  Curve curve;
  // Only the written keys may remain, whatever a new Curve starts with.
  curve.keys.clear();
  for (auto& [time, height, in, out] : keys.keys) curve.keys.push_back({time, height, in, out});
  // The two words are wrapped as Word so that the enumeration branch of Assign checks their names.
  // Without them the curve keeps its defaults.
  if (!keys.before.empty()) {
    Assign(curve.before, {Word{keys.before}}, place);
    Assign(curve.after, {Word{keys.after}}, place);
  }
  to = std::move(curve);
}

std::shared_ptr<::Asset> AssetAt(const Value& value, AssetType type) {
  auto& path = As<Asset>(value, "an asset like asset\"path\"").path;
  auto asset = FindAsset(path, type);
  if (!asset) throw Misfit(fmt::format("there is no asset \"{}\"", path));
  return asset;
}
}
