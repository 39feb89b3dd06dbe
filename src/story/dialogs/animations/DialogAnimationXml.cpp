/*
 * Reads and writes the long form of a cell's animations with pugixml. Element pairs a node with a
 * direction, so the Fields, Child and AllFields functions serve both ways and a record's layout
 * stands in one place. Read and SerializeAnimation walk the args and the list themselves and must
 * agree on the element names. While reading, a value or kind that makes no sense throws
 * Unreadable, which DeserializeAnimation catches, logs and turns into none.
 */
#include <pugixml.hpp>

#include "base/Parse.h"
#include "base/Text.h"
#include "story/dialogs/actors/DialogActorAnimation_Animation.h"
#include "story/dialogs/animations/DialogAnimationUtils.h"
#include "story/dialogs/DialogUtils.h"

namespace {
constexpr const char* recordName = "DialogAnimationData";
constexpr float endless = std::numeric_limits<float>::infinity();  // the slope of a curve that jumps

// Leaves a nested read from any depth; DeserializeAnimation catches it with the other standard
// exceptions.
struct Unreadable : std::runtime_error {
  using runtime_error::runtime_error;
};

std::string Spelled(const std::string& value) { return value; }
std::string Spelled(bool value) { return value ? "true" : "false"; }
// Infinities occur as the slopes of curves that jump. fmt would spell them "inf", so they are
// written by hand as "INF" and "-INF", which Meant takes in either case.
std::string Spelled(float value) {
  if (std::isinf(value)) return value > 0 ? "INF" : "-INF";
  return fmt::format("{}", value);
}
std::string Spelled(int value) { return fmt::format("{}", value); }
std::string Spelled(DialogAnimationTransformEntityType value) { return std::string(text::NameOf(value)); }

template <class T>
T Meant(std::string_view written) {
  if constexpr (std::same_as<T, std::string>) {
    return T(written);
  } else {
    auto value = text::Parse<T>(written);
    if constexpr (std::same_as<T, float>) {
      const std::string word = text::Lower(written);  // older files have it small
      if (word == "inf") value = endless;
      if (word == "-inf") value = -endless;
    }
    // The words for infinity were settled above, so what is still empty here has no reading at all
    // and ends the whole document.
    if (!value) throw Unreadable(fmt::format("\"{}\" is no value", written));
    return *value;
  }
}

// An element that is written or read, so that each record names its fields once. What is absent stays as it is.
class Element {
 public:
  Element(pugi::xml_node node, bool writes) : node(node), writes(writes) {}

  template <class T>
  void Attribute(const char* name, T& field) {
    if (writes) {
      node.append_attribute(name) = Spelled(field).c_str();
    } else if (const auto written = node.attribute(name)) {
      field = Meant<T>(written.value());
    }
  }
  template <class T>
  void Value(const char* name, T& field) {
    if (writes) {
      node.append_child(name).text() = Spelled(field).c_str();
    } else if (const auto written = node.child(name)) {
      field = Meant<T>(written.child_value());
    }
  }
  template <class Fields>
  void Child(const char* name, Fields fields) {
    Element child(writes ? node.append_child(name) : node.child(name), writes);
    // On reading, a missing child is a null node, and the fields below it keep their defaults.
    if (child.node) fields(child);
  }
  void Child(const char* name, Vec3& field) {
    Child(name, [&](Element& at) { at.Value("x", field.x), at.Value("y", field.y), at.Value("z", field.z); });
  }

  pugi::xml_node node;
  const bool writes;
};

// The tangents are stored as they are, so a curve from a document is not smoothed like one from
// the short form.
void Fields(Element& element, Curve::Key& key) {
  element.Value("time", key.time);
  element.Value("value", key.value);
  element.Value("inTangent", key.in);
  element.Value("outTangent", key.out);
}

void Child(Element& element, const char* name, std::optional<Curve>& curve) {
  // No curve writes no element, and no element leaves the curve absent, which is not the same as a
  // curve without keys.
  if (element.writes ? !curve : !element.node.child(name)) return;
  if (!element.writes) curve = Curve{.keys = {}};
  element.Child(name, [&](Element& whole) {
    whole.Child("keys", [&](Element& keys) {
      // There must be a key for each child before the loop starts: the loop runs over the keys and
      // moves the node iterator along with them, without testing for its end.
      if (!keys.writes) curve->keys.resize(std::ranges::distance(keys.node.children()));
      auto written = keys.node.begin();
      for (Curve::Key& key : curve->keys) {
        Element each(keys.writes ? keys.node.append_child("Keyframe") : *written++, keys.writes);
        Fields(each, key);
      }
    });
  });
}

// pos and dir are read as saved, without asking the scene. The camera move asks it when it is
// prepared and falls back on these if the anchor is gone.
void Child(Element& element, const char* name, DialogAnimationTransformParam& param) {
  element.Child(name, [&](Element& at) {
    at.Attribute("entityType", param.entityType);
    at.Attribute("entityId", param.entityId);
    at.Attribute("isRelative", param.isRelative);
    at.Child("pos", param.pos);
    at.Child("dir", param.dir);
  });
}

// The names ending in 1 belong to the start of the move and those ending in 2 to its goal. They
// are the document's format, so renaming one here makes existing documents lose that value
// silently.
void Fields(Element& element, DialogCameraAnimation_Move& move) {
  element.Attribute("vertAngle1", move.from.vertAngle);
  element.Attribute("vertAngle2", move.to.vertAngle);
  element.Attribute("horiAngle1", move.from.horiAngle);
  element.Attribute("horiAngle2", move.to.horiAngle);
  element.Attribute("curveScale", move.curveScale);
  Child(element, "tranParam1", move.from.tranParam);
  Child(element, "tranParam2", move.to.tranParam);
  element.Child("offset1", move.from.offset);
  element.Child("offset2", move.to.offset);
  Child(element, "curveX", move.curveX);
  Child(element, "curveY", move.curveY);
  Child(element, "curveZ", move.curveZ);
}

void Fields(Element& element, DialogActorAnimation_Animation& anim) {
  element.Attribute("actorIndex", anim.actorIndex);
  element.Attribute("animName", anim.animName);
}

// The two kinds that a document may hold, by their names.
template <class Use>
bool ForKind(std::string_view name, Use use) {
  // The comma drops what use returns, so the result says only whether the name is known. A new
  // kind needs a line here, a Fields overload and a cast in SerializeAnimation.
  if (name == "DialogCameraAnimation_Move") return use(std::make_shared<DialogCameraAnimation_Move>()), true;
  if (name == "DialogActorAnimation_Animation") return use(std::make_shared<DialogActorAnimation_Animation>()), true;
  return false;
}

// Kind has to be the concrete type, because the Fields overload is chosen at compile time and
// there is none for the base class.
template <class Kind>
void AllFields(Element& element, Kind& animation) {
  element.Attribute("startTime", animation.startTime);
  element.Attribute("duration", animation.duration);
  Fields(element, animation);
}

// Both the key and the value of an entry are written as texts of their own.
constexpr const char* wholeText = "string";

DialogAnimationData Read(const pugi::xml_node& root) {
  DialogAnimationData data;
  for (const auto item : root.child("args").children("Item")) {
    data.args.Add(item.child("Key").child_value(wholeText), item.child("Value").child_value(wholeText));
  }
  // The list has no element around it: each animation is an animList element of its own, directly
  // below the root.
  for (const auto written : root.children("animList")) {
    Element element(written, false);
    const std::string_view kind = written.attribute("xsi:type").value();
    const bool isKnown = ForKind(kind, [&](auto animation) {
      AllFields(element, *animation);
      data.animList.push_back(animation);
    });
    // One unknown kind rejects the whole document, whereas the short form passes over an unknown
    // command.
    if (!isKnown) throw Unreadable(fmt::format("there is no animation \"{}\"", kind));
  }
  return data;
}

struct TextWriter : pugi::xml_writer {
  // Starting with the prefix lets Deserialize recognise the result as the long form. pugixml may
  // deliver the document in several chunks, so write appends.
  std::string text{DialogAnimationUtils::DialogDataXmlPrefix};
  void write(const void* data, size_t size) override { text.append(static_cast<const char*>(data), size); }
};
}

std::optional<DialogAnimationData> DialogAnimationUtils::DeserializeAnimation(std::string_view animData) {
  // Empty text is a cell without animations, not an error, so it gives an empty record and no log
  // entry.
  if (animData.empty()) return DialogAnimationData();
  std::string_view document = animData;
  if (document.starts_with(DialogDataXmlPrefix)) document.remove_prefix(DialogDataXmlPrefix.size());
  try {
    pugi::xml_document read;
    // The extra flag keeps text of nothing but spaces where an element holds nothing else, so an
    // argument of one space survives. Whitespace between elements is still dropped; otherwise it
    // would be counted among the keyframes.
    const auto result =
        read.load_buffer(document.data(), document.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
    if (!result) throw Unreadable(result.description());
    if (!read.child(recordName)) throw Unreadable("it holds another record");
    return Read(read.child(recordName));
  } catch (const std::exception& error) {
    Log::Error("[DialogAnimationDataSerializer_Xml]: Failed to deserialize data. Type={}, Exception={}, data={}",
               recordName, error.what(), DialogUtils::GetShortString(animData, 200));
    return {};
  }
}

std::string DialogAnimationUtils::SerializeAnimation(const DialogAnimationData& animData) {
  pugi::xml_document document;
  auto root = document.append_child(recordName);
  // To pugixml "xsi:type" is just a name with a colon, but XML readers that know namespaces need
  // the prefix declared.
  root.append_attribute("xmlns:xsi") = "http://www.w3.org/2001/XMLSchema-instance";
  root.append_attribute("xmlns:xsd") = "http://www.w3.org/2001/XMLSchema";
  auto args = root.append_child("args");
  for (const auto& [key, value] : animData.args) {
    auto item = args.append_child("Item");
    item.append_child("Key").append_child(wholeText).text() = key.c_str();
    item.append_child("Value").append_child(wholeText).text() = value.c_str();
  }
  for (const auto& animation : animData.animList) {
    Element element(root.append_child("animList"), true);
    const auto write = [&](const char* kind, auto& typed) {
      // The kind must be spelled as in ForKind, or the document cannot be read back.
      element.node.append_attribute("xsi:type") = kind;
      AllFields(element, typed);
    };
    if (auto* move = dynamic_cast<DialogCameraAnimation_Move*>(animation.get()))
      write("DialogCameraAnimation_Move", *move);
    if (auto* anim = dynamic_cast<DialogActorAnimation_Animation*>(animation.get())) {
      write("DialogActorAnimation_Animation", *anim);
    }
  }
  TextWriter writer;
  // Raw and without a declaration, the document is one line that starts with the record right
  // after the prefix.
  document.save(writer, "", pugi::format_raw | pugi::format_no_declaration);
  return writer.text;
}
