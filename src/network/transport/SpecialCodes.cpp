#include "network/transport/SpecialCodes.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "tables/TableConfig.h"

SpecialCodes::SpecialCodes(std::string_view list) {
  for (const auto piece : text::Split(list, ";", text::Empty::Drop))
    if (const auto id = text::Parse<int>(piece)) ids.push_back(*id);
}

SpecialCodes SpecialCodes::Configured() {
  return TableConfig::encryptSwitch == 1 ? SpecialCodes(TableConfig::DeMsgArr) : SpecialCodes();
}

bool SpecialCodes::Has(int id) const { return std::ranges::find(ids, id) != ids.end(); }
