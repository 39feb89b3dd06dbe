/*
 * Turns a table's text into a property's name and a percentage; a text without exactly two
 * readable parts gives none.
 */
#include "features/union/training/SkillBonus.h"

#include "base/Parse.h"
#include "data/common/Properties.h"
#include "tables/TableTextBlo.h"

std::optional<SkillBonus> SkillBonus::Of(std::string_view propAdd) {
  const auto parts = text::Split(propAdd, ",");
  const auto property = text::Parse<int>(parts[0]);
  const auto share = parts.size() == 2 ? text::Parse<double>(parts[1]) : std::nullopt;
  if (!property || !share) return {};
  // "1,0.025" gives the name of property 1 and "2.5"; {:g} drops trailing zeros, so 0.03 becomes
  // "3".
  return SkillBonus{CommonMethod::GetPropertyName(*property), fmt::format("{:g}", *share * 100)};
}

std::string SkillBonus::Words() const { return T("UnionTrainSkillAdd", name, percent); }
