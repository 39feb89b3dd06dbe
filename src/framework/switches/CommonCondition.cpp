/*
 * Turns condition texts into their parts, with the table row deciding who checks, and converts
 * argument lists to and from text.
 */
#include "framework/switches/CommonCondition.h"

#include "base/Text.h"
#include "tables/TableCommonCondition.h"

std::optional<CommonCondition> CommonConditionUtilities::ParseCommonCondition(std::string_view conditionStr) {
  const auto pieces = text::Split(conditionStr, ":");
  // Exactly one colon is expected: "lv:10,30" gives the name "lv" and the arguments "10,30".
  const auto* row = pieces.size() == 2 ? tableCommonConditionDao.GetById(pieces[0]) : nullptr;
  if (!row) return {};
  return CommonCondition{.conditionName = std::string(pieces[0]),
                         .args = std::string(pieces[1]),
                         .needClientCheck = (row->checkType & 1) != 0,
                         .needServerCheck = (row->checkType & 2) != 0};
}

std::vector<Any> CommonConditionUtilities::ParseConditionArgs(std::string_view args) {
  if (args.empty()) return {};
  const auto pieces = text::Split(args, ",");
  return std::vector<Any>(pieces.begin(), pieces.end());
}

std::string CommonConditionUtilities::ConditionArgsToString(const std::vector<Any>& args) {
  std::vector<std::string> texts;
  for (const Any& arg : args) texts.push_back(arg.Text());
  return text::Join(texts, ",");
}
