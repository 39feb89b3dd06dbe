#include "engine/text/MarkedText.h"

#include "base/Parse.h"
#include "base/Text.h"

namespace {
// clang-format off
constexpr std::pair<std::string_view, Color32> colorNames[] = {
    {"red", {255, 0, 0}},      {"green", {0, 128, 0}},    {"blue", {0, 0, 255}},      {"white", {255, 255, 255}},
    {"black", {0, 0, 0}},      {"yellow", {255, 255, 0}}, {"orange", {255, 165, 0}},  {"cyan", {0, 255, 255}},
    {"aqua", {0, 255, 255}},   {"lime", {0, 255, 0}},     {"magenta", {255, 0, 255}}, {"fuchsia", {255, 0, 255}},
    {"grey", {128, 128, 128}}, {"gray", {128, 128, 128}}, {"silver", {192, 192, 192}}, {"purple", {128, 0, 128}},
    {"brown", {165, 42, 42}},  {"maroon", {128, 0, 0}},   {"olive", {128, 128, 0}},   {"teal", {0, 128, 128}},
    {"navy", {0, 0, 128}},     {"darkblue", {0, 0, 139}}, {"lightblue", {173, 216, 230}},
};
// clang-format on

std::optional<Color32> ReadColor(std::string_view value) {
  if (value.starts_with('#')) return ParseColor(value);
  for (const auto& [name, color] : colorNames) {
    if (text::SameIgnoringCase(name, value)) return color;
  }
  return {};
}

std::string_view WithoutQuotes(std::string_view value) {
  const bool quoted = value.size() > 1 && (value[0] == '"' || value[0] == '\'') && value.back() == value[0];
  return quoted ? value.substr(1, value.size() - 2) : value;
}

enum Kind { ColorTag, SizeTag, BoldTag, ItalicTag, UnderlineTag, LinkTag, SpriteTag, UnknownTag };

Kind KindOf(std::string_view name) {
  static constexpr std::string_view names[] = {"color", "size", "b", "i", "u", "link", "sprite"};
  int kind = 0;
  while (kind < UnknownTag && !text::SameIgnoringCase(names[kind], name)) ++kind;
  return static_cast<Kind>(kind);
}

class TagReader {
 public:
  MarkedText Read(std::string_view raw) {
    result.characters.reserve(raw.size());
    result.stretches.push_back({});
    while (!raw.empty()) {
      if (raw.front() != '<' || !TakeTag(raw)) result.characters += text::TakeCharacter(raw);
    }
    for (auto& link : result.links) {
      if (link.end < 0) link.end = result.Size();
    }
    return std::move(result);
  }

 private:
  // Takes the tag that `raw` begins with; what is no tag stays.
  bool TakeTag(std::string_view& raw) {
    const size_t end = raw.find_first_of("<>", 1);
    if (end == std::string_view::npos || raw[end] != '>') return false;
    const std::string_view tag = raw.substr(1, end - 1);
    const bool taken = tag.starts_with('/') ? Close(KindOf(tag.substr(1))) : Open(tag);
    if (taken) raw.remove_prefix(end + 1);
    return taken;
  }

  bool Open(std::string_view tag) {
    if (tag.starts_with('#')) return Open(ColorTag, tag);
    const size_t equals = std::min(tag.find('='), tag.size());
    const std::string_view value = text::Trim(tag.substr(std::min(equals + 1, tag.size())));
    return Open(KindOf(tag.substr(0, equals)), WithoutQuotes(value));
  }

  bool Open(Kind kind, std::string_view value) {
    TextStyle style = Style();
    switch (kind) {
      case ColorTag: style.color = ReadColor(value); return style.color && Push(kind, style);
      case SizeTag:
        style.size = std::clamp(text::Parse<float>(value).value_or(0), 0.f, 1000.f);
        return style.size > 0 && Push(kind, style);
      case BoldTag: style.bold = true; return value.empty() && Push(kind, style);
      case ItalicTag: style.italic = true; return value.empty() && Push(kind, style);
      case UnderlineTag: style.underlined = true; return value.empty() && Push(kind, style);
      case LinkTag:
        style.link = static_cast<int>(result.links.size());
        result.links.push_back({std::string(value), result.Size(), -1});
        return Push(kind, style);
      case SpriteTag: return AddSprite(text::Parse<int>(value).value_or(-1));
      case UnknownTag: return false;
    }
    return false;
  }

  bool AddSprite(int number) {
    if (number < 0) return false;
    result.sprites.push_back({result.Size(), number});
    result.characters += MarkedText::spriteMark;
    return true;
  }

  // Ends the latest one of its kind, whatever was opened after it.
  bool Close(Kind kind) {
    if (kind >= SpriteTag) return false;
    auto& open = before[kind];
    if (open.empty()) return true;
    TextStyle style = Style();
    const TextStyle& old = open.back();
    switch (kind) {
      case ColorTag: style.color = old.color; break;
      case SizeTag: style.size = old.size; break;
      case BoldTag: style.bold = old.bold; break;
      case ItalicTag: style.italic = old.italic; break;
      case UnderlineTag: style.underlined = old.underlined; break;
      default: result.links[static_cast<size_t>(style.link)].end = result.Size(); style.link = old.link;
    }
    open.pop_back();
    Set(style);
    return true;
  }

  const TextStyle& Style() const { return result.stretches.back().style; }

  bool Push(Kind kind, const TextStyle& style) {
    before[kind].push_back(Style());
    Set(style);
    return true;
  }

  void Set(const TextStyle& style) {
    if (result.stretches.back().first == result.Size()) {
      result.stretches.back().style = style;
    } else {
      result.stretches.push_back({result.Size(), style});
    }
  }

  MarkedText result;
  std::array<std::vector<TextStyle>, SpriteTag> before;  // each open tag, with the style that it ends in
};
}

MarkedText ReadTags(std::string_view raw) { return TagReader().Read(raw); }

MarkedText WithoutTags(std::string_view raw) { return {text::Characters(raw), {{}}, {}, {}}; }

const TextStyle& MarkedText::StyleAt(int character) const {
  return std::prev(std::ranges::upper_bound(stretches, character, {}, &Stretch::first))->style;
}
