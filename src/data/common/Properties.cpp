/*
 * Describes hero properties by number: their names, sprites, whether they are percentages, and the
 * grades they are rated with. Fixed tables answer these questions, some by position and some by
 * ranges of numbers. Str2PropStr turns a table's text into names and values for display, while
 * SetPropertyValue and AddPropertyValue read the same kind of text into a map that the caller
 * owns, and can be called repeatedly to gather several texts in it.
 */
#include "data/common/Properties.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "tables/CellFaults.h"
#include "tables/TablePropertyEvaluateDisplayPercent.h"
#include "tables/TableTextBlo.h"

namespace {
// By property, from 1 on.
constexpr std::string_view names[] = {"atk",
                                      "hp",
                                      "def",
                                      "speed",
                                      "cri",
                                      "anticri",
                                      "dodge",
                                      "hit",
                                      "cridamage",
                                      "blockpercent",
                                      "breakpercent",
                                      "effecthit",
                                      "effectdodge",
                                      "damageadd",
                                      "damagereduce",
                                      "real",
                                      "antireal",
                                      "poison",
                                      "thunder",
                                      "fire",
                                      "ice",
                                      "water",
                                      "light",
                                      "dark",
                                      "wind",
                                      "whole",
                                      "antipoison",
                                      "antithunder",
                                      "antifire",
                                      "antiice",
                                      "antiwater",
                                      "antilight",
                                      "antidark",
                                      "antiwind",
                                      "antiwhole",
                                      "elec",
                                      "antielec",
                                      "tcri",
                                      "critreat",
                                      "blockdamage",
                                      "treatadd",
                                      "treatreduce",
                                      "anticridamage",
                                      "",
                                      "",
                                      "",
                                      "",
                                      "",
                                      "",
                                      "criScore",
                                      "anticriScore",
                                      "dodgeScore",
                                      "hitScore",
                                      "blockScore",
                                      "antiblockScore"};
// Place 0 belongs to property 1, so the order must not change. Properties from 10 on have no
// sprite here.
constexpr std::string_view sprites[] = {"UI_heroshuxing_liliang", "UI_heroshuxing_naili", "UI_heroshuxing_fangyu",
                                        "UI_heroshuxing_minjie",  "UI_heroshuxing_poji",  "UI_heroshuxing_jingzhun",
                                        "UI_heroshuxing_shanbi",  "UI_heroshuxing_naili", "UI_heroshuxing_zhaojia"};

// Both ends belong to the range, so a single property is written with the same number twice.
struct Range {
  int first, last;
  bool Has(int number) const { return first <= number && number <= last; }
};
struct Icon {
  Range properties;
  std::string_view name;
};
// Find takes the first range that holds the property. The ranges do not overlap, so their order is
// free; a new one that overlaps would make it count.
constexpr Icon icons[] = {
    {{2, 2}, "UI_heroshuxing_icon_naili"},
    {{100, 100}, "UI_heroshuxing_icon_naili"},
    {{3, 3}, "UI_heroshuxing_icon_fangyu"},
    {{4, 4}, "UI_heroshuxing_icon_minjie"},
    {{5, 6}, "UI_heroshuxing_icon_baoji"},
    {{9, 9}, "UI_heroshuxing_icon_baoji"},
    {{7, 7}, "UI_heroshuxing_icon_shanbi"},
    {{13, 13}, "UI_heroshuxing_icon_shanbi"},
    {{52, 52}, "UI_heroshuxing_icon_shanbi"},
    {{8, 8}, "UI_heroshuxing_icon_jingzhun"},
    {{12, 12}, "UI_heroshuxing_icon_jingzhun"},
    {{53, 53}, "UI_heroshuxing_icon_jingzhun"},
    {{10, 10}, "UI_heroshuxing_icon_zhaojia"},
    {{54, 54}, "UI_heroshuxing_icon_zhaojia"},
    {{11, 11}, "UI_heroshuxing_icon_poji"},
    {{55, 55}, "UI_heroshuxing_icon_poji"},
    {{14, 14}, "UI_heroshuxing_icon_shanghaijiacheng"},
    {{15, 15}, "UI_heroshuxing_icon_shanghaijianmian"},
    {{18, 26}, "UI_heroshuxing_icon_quanshuxingshanghai"},
    {{36, 36}, "UI_heroshuxing_icon_quanshuxingshanghai"},
    {{27, 35}, "UI_heroshuxing_icon_quanshuxingkangxing"},
    {{37, 37}, "UI_heroshuxing_icon_quanshuxingkangxing"},
    {{51, 51}, "UI_heroshuxing_icon_renxing"},
};
// The icon for whatever no range above covers: property 1, but also 16 or 50.
constexpr std::string_view strength = "UI_heroshuxing_icon_liliang";

// GetPropIsPercent goes by this list, Str2PropStr by the next one, and they differ: property 12 is
// no percentage here but is displayed as one. A change to one list does not reach the other.
constexpr Range percents[] = {{5, 11}, {14, 15}, {38, 38}, {43, 43}};
constexpr Range shownAsPercents[] = {{5, 15}, {38, 43}, {60, 62}};

bool In(std::span<const Range> ranges, int number) {
  return std::ranges::any_of(ranges, [number](const Range& range) { return range.Has(number); });
}

struct Grade {
  std::string_view name;
  // A reference, so a grade shows the value the constant has when it is asked for. A copy would
  // keep whatever stood there when this array was set up.
  const float& percent;
};
const Grade grades[] = {
    {"SSS", TablePropertyEvaluateDisplayPercent::SSSPercent}, {"SS", TablePropertyEvaluateDisplayPercent::SSPercent},
    {"S", TablePropertyEvaluateDisplayPercent::SPercent},     {"A", TablePropertyEvaluateDisplayPercent::APercent},
    {"B", TablePropertyEvaluateDisplayPercent::BPercent},     {"C", TablePropertyEvaluateDisplayPercent::CPercent},
    {"D", TablePropertyEvaluateDisplayPercent::DPercent},     {"E", TablePropertyEvaluateDisplayPercent::EPercent}};

std::string_view NameAt(std::span<const std::string_view> list, int place) {
  // The place counts from 0 while properties count from 1, so property 0 arrives as -1 and must be
  // caught here. The blank names for 44 to 49 hold places open: without them "criScore" would no
  // longer answer to property 50.
  return place >= 0 && place < std::ssize(list) ? list[place] : "";
}

// Reads one "id,value" entry; parts after the second are ignored. "5,0.15" becomes "15%", since 5
// lies in the range 5 to 15, and "1,120" stays "120".
std::optional<CommonMethod::PropStrStruct> ReadShown(std::string_view entry) {
  const auto parts = text::Split(entry, ",");
  const auto id = text::Parse<int>(parts[0]);
  const auto value = parts.size() > 1 ? text::Parse<float>(parts[1]) : std::nullopt;
  if (!id || !value) return std::nullopt;
  return CommonMethod::PropStrStruct{*id, CommonMethod::GetPropertyName(*id),
                                     In(shownAsPercents, *id) ? text::Of(*value * 100) + "%" : text::Of(*value)};
}
}

std::string CommonMethod::GetPropertyName(int property) { return T(NameAt(names, property - 1)); }
std::string_view CommonMethod::GetPropertySpriteName(int property) { return NameAt(sprites, property - 1); }

std::string_view CommonMethod::GetPropIconName(int property) {
  const auto* icon = Find(icons, [property](const Icon& icon) { return icon.properties.Has(property); });
  return icon ? icon->name : strength;
}
std::string_view CommonMethod::GetNewPropertySpriteName(int property) {
  // Properties 1 to 4 alone have a sprite here. The check also keeps other numbers from getting
  // the strength icon that GetPropIconName falls back to.
  return property >= 1 && property <= 4 ? GetPropIconName(property) : "";
}
bool CommonMethod::GetPropIsPercent(int property) { return In(percents, property); }

std::vector<CommonMethod::PropStrStruct> CommonMethod::Str2PropStr(std::string_view text) {
  std::vector<PropStrStruct> shown;
  // An empty text is a valid empty list, so it leaves before anything could be logged.
  if (text.empty()) return shown;
  for (const auto piece : text::Split(text, ";")) {
    auto entry = ReadShown(piece);
    if (!entry) {
      // The whole text is reported, not just the piece, and entries read before the wrong one are
      // dropped with it.
      BlameCell(text, "is no list of properties");
      return {};
    }
    shown.push_back(std::move(*entry));
  }
  return shown;
}

void CommonMethod::SetPropertyValue(std::string_view text, std::map<int, double>& values, const PropertyFunction& fun) {
  for (const auto& [property, value] : Cells<int, double>(text)) {
    // A property the map lacks is created as 0 first, so `fun` then sees 0 as the current value.
    double& current = values[property];
    // The result replaces the old value, so of two entries for one property the last wins unless
    // `fun` combines them.
    current = fun ? fun(value, current) : value;
  }
}
void CommonMethod::AddPropertyValue(std::string_view text, std::map<int, double>& values, const PropertyFunction& fun) {
  for (const auto& [property, value] : Cells<int, double>(text)) {
    double& current = values[property];
    // What `fun` returns is added to the current value, not put in its place. With 100 in the map,
    // a text value of 0.15 and a `fun` that multiplies the two, this gives 115, where
    // SetPropertyValue would leave 15.
    current += fun ? fun(value, current) : value;
  }
}

std::string_view CommonMethod::GetPropertyEvaluateName(int grade) {
  // Grades count from 1: 1 is "SSS" and 8 is "E". Others have no name, and a bar filled to 0.4.
  const auto* found = At(grades, grade - 1);
  return found ? found->name : "";
}
float CommonMethod::GetPropertyEvaluatePercent(int grade) {
  const auto* found = At(grades, grade - 1);
  return found ? found->percent : 0.4f;
}
