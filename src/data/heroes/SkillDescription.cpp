/*
 * Fills the placeholders in a skill's description with the numbers of one level. GetSkillDesc
 * walks the text, cuts out each bracketed tag and hands it to ParseSkillDescArgs, which picks the
 * calculation by the tag's first piece: property list, damage, buff odds or buff value. Rows count
 * from level 1, so growth is multiplied by level - 1. An unknown key or a missing row gives an
 * empty string, and the tag then vanishes from the text.
 */
#include "base/Format.h"
#include "base/Numbers.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/heroes/SkillData.h"
#include "queries/TableHeroSkillBlo.h"

namespace {
// The sign is dropped: -25 is written as 25.
std::string Written(double value) { return text::Format("{0}", std::abs(value)); }

// The fallback is only for a missing piece; one that is present but no number becomes 0.
int Number(const std::vector<std::string_view>& pieces, size_t index, int other) {
  if (index >= pieces.size()) return other;
  return text::Parse<int>(pieces[index]).value_or(0);
}

// A list in a cell: "3&&4" or "3,4". None where it has no such entry or the entry is no number.
std::optional<int> Entry(std::string_view cell, size_t index) {
  // "3&&4" becomes "3,4", so index 1 gives 4 with either separator.
  const std::string list = text::Replace(cell, "&&", ",");
  const auto pieces = text::Split(std::string_view(list), ",");
  if (cell.empty() || index >= pieces.size()) return std::nullopt;
  const auto number = text::Parse<double>(pieces[index]);
  return number ? std::optional(ToInt(*number)) : std::nullopt;
}

// An id that is not in the list gets place 0, so callers read the first entry for it.
size_t PlaceIn(std::span<const int> list, int id) {
  const auto found = std::ranges::find(list, id);
  return found == list.end() ? 0 : static_cast<size_t>(found - list.begin());
}

enum class Source { Properties, Percents };
struct Attribute {
  std::string_view key;
  Source source;
  int index;
  bool isPercent;
};
// Keys are matched letter for letter with the tags, attrubiteval1 included, so a respelled key
// would blank its tag. The index picks an entry of the list, and isPercent multiplies by 100.
constexpr Attribute attributes[] = {
    {"attributeval", Source::Properties, 0, false},    {"attrubiteval1", Source::Properties, 1, false},
    {"attrubiteval2", Source::Properties, 2, false},   {"attrubiteval3", Source::Properties, 3, false},
    {"attributevalper", Source::Properties, 0, true},  {"attributevalper1", Source::Properties, 1, true},
    {"attributevalper2", Source::Properties, 2, true}, {"attributevalper3", Source::Properties, 3, true},
    {"attributeperval", Source::Percents, 0, false},   {"attributeperval1", Source::Percents, 1, false},
    {"attributeperval2", Source::Percents, 2, false},  {"attributeperval3", Source::Percents, 3, false},
    {"attributeper", Source::Percents, 0, true},       {"attributeper1", Source::Percents, 1, true},
    {"attributeper2", Source::Percents, 2, true},      {"attributeper3", Source::Percents, 3, true},
};

std::string Damage(const SkillData& skill, const std::vector<std::string_view>& pieces, int level) {
  // Up to four pieces, the skill's own values count; "atkper,2,1,0,3" has five and so brings range
  // 2, points 1, anger 0 and grade 3 itself.
  const bool own = pieces.size() <= 4;
  const int range = own ? skill.Range : Number(pieces, 1, 0);
  const int points = own ? skill.costActionPoint : Number(pieces, 2, 0);
  const int anger = own ? skill.GetSkillCostAnger() : Number(pieces, 3, 0);
  const int grade = own ? FieldOr(skill.dictData, &TableSkill::damageGrade, 0) : Number(pieces, 4, 0);
  const auto* row = TableHeroSkillBlo::GetTableSkillLevelUpDamage(range, points, anger, grade);
  if (!row) return "";
  if (pieces[0] == "atkval") return Written(row->damageVal + row->damageValLevelup * (level - 1.0));
  if (level > 30) return "";
  // One factor holds for ten levels: level 15 reads damage20, and 1.25 there is written as 125.
  return Written((level <= 10 ? row->damage10 : level <= 20 ? row->damage20 : row->damage30) * 100);
}

std::string Buff(const SkillData& skill, const std::vector<std::string_view>& pieces, int level) {
  const auto asked = pieces.size() > 1 ? text::Parse<int>(pieces[1]) : std::nullopt;
  const int buff = asked.value_or(FieldOr(skill.dictData, &TableSkill::mainBuffId, 0));
  const auto* row = TableHeroSkillBlo::GetTableBuffActive(buff, skill.GetBuffGrade(buff));
  if (!row) return "";
  const double steps = level - 1.0;
  const double values[] = {row->buffParam1 + row->buffParam1Levelup * steps,
                           row->buffParam2 + row->buffParam2Levelup * steps,
                           row->buffParam3 + row->buffParam3Levelup * steps};
  // The key's last digit is the index: buffval2 gives '2' - '1' = 1. ParseSkillDescArgs passes on
  // only keys ending in 1 to 3, which keeps this inside the array.
  const double value = values[pieces[0].back() - '1'];
  return Written(pieces[0].starts_with("buffper") ? value * 100 : value);
}
}

std::string SkillData::GetSkillDesc() const {
  const std::string source = text::Replace(skillDesc, "\\n", "\n");
  std::string shown;
  size_t at = 0;
  while (at < source.size()) {
    const size_t open = source.find_first_of("[{", at);
    const size_t close = open == source.npos ? source.npos : source.find_first_of("]}", open + 1);
    if (close == source.npos) break;  // an open bracket at the end stays as text
    const std::string_view tag = std::string_view(source).substr(open + 1, close - open - 1);
    // Empty brackets are copied as text; otherwise the copy stops before the bracket. In "Deals
    // [atkval] now" open is 6 and close is 13, so "Deals " is kept and the scan goes on at 14.
    shown.append(source, at, (tag.empty() ? close + 1 : open) - at);
    // A locked skill shows the numbers of level 1.
    if (!tag.empty()) shown += ParseSkillDescArgs(*this, tag, std::max(level, 1));
    at = close + 1;
  }
  return shown.append(source, at);
}

std::string SkillData::ParseSkillDescArgs(const SkillData& skill, std::string_view tag, int level) {
  const auto pieces = text::Split(tag, ",");
  const std::string_view key = pieces[0];
  if (const auto* known = Find(attributes, &Attribute::key, key)) {
    const auto list =
        known->source == Source::Properties ? skill.skillAdditionProperty : skill.skillAdditionPropertyPercent;
    return ParseAttribute(list, known->index, known->isPercent, level);
  }
  if (key == "atkval" || key == "atkper") return Damage(skill, pieces, level);
  if (key == "buffodds") {
    const auto* odds = TableHeroSkillBlo::GetTableBuffOdds(skill.GetMainBuffOddRule(), skill.GetMainBuffOddGrade());
    return odds ? Written((odds->baseVal + odds->levelupVal * (level - 1.0)) * 100) : "";
  }
  static constexpr std::string_view buffs[] = {"buffval1", "buffval2", "buffval3", "buffper1", "buffper2", "buffper3"};
  return std::ranges::find(buffs, key) != std::end(buffs) ? Buff(skill, pieces, level) : "";
}

std::string SkillData::ParseAttribute(std::string_view list, int index, bool isPercent, int level) {
  if (list.empty()) return "";
  const auto entries = text::Split(list, ";");
  if (index < 0 || index >= std::ssize(entries)) return "";
  const auto parts = text::Split(entries[static_cast<size_t>(index)], ",");
  if (parts.size() != 3) return "";
  const double base = text::Parse<double>(parts[1]).value_or(0), step = text::Parse<double>(parts[2]).value_or(0);
  // The entry "5,0.1,0.02" has base 0.1 and step 0.02; as a percentage at level 3 it gives (0.02 *
  // 2 + 0.1) * 100 = 14.
  const double value = (step * (level - 1) + base) * (isPercent ? 100 : 1);
  return text::Format("{0}", std::abs(static_cast<float>(value)));
}

int SkillData::GetMainBuffOddRule() const {
  const auto* group = TableHeroSkillBlo::GetTableBuffGroupRule(FieldOr(dictData, &TableSkill::buffGroupId, 0));
  if (!group || !dictData) return Range;
  // The two lists run parallel: with buffList 7, 9 and mainBuffId 9 the place is 1, and
  // buffOddRules "3&&4" gives 4. Without an entry the skill's own range is the rule.
  return Entry(dictData->buffOddRules, PlaceIn(group->buffList, dictData->mainBuffId)).value_or(Range);
}

int SkillData::GetMainBuffOddGrade() const {
  const auto* group = TableHeroSkillBlo::GetTableBuffGroupRule(FieldOr(dictData, &TableSkill::buffGroupId, 0));
  if (!group || !dictData) return 0;
  return Entry(dictData->buffOddGrades, PlaceIn(group->buffList, dictData->mainBuffId)).value_or(0);
}

int SkillData::GetBuffGrade(int buffId) const {
  const auto* group = TableHeroSkillBlo::GetTableBuffGroupRule(FieldOr(dictData, &TableSkill::buffGroupId, 0));
  // These grades stand in the group's row, not the skill's, so a tag can ask for any buff of the
  // group and not just the main one.
  return group ? Entry(group->buffGradeList, PlaceIn(group->buffList, buffId)).value_or(0) : 0;
}
