#include "features/collections/catalogue/CatalogueTexts.h"

#include "base/Cells.h"
#include "base/Format.h"
#include "data/common/Properties.h"
#include "features/collections/catalogue/ContentType.h"
#include "features/collections/catalogue/TargetStates.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "tables/TableQXDex.h"
#include "tables/TableQXDexDescription.h"
#include "tables/TableTextBlo.h"

std::string CatalogueTexts::GetConditionText(const TableQXDexDescription* description, const TableQXDex& row) {
  enum { Threshold = 1, Outfit, Name };
  if (!description) return "";
  if (description->ParamCount == 0) return std::string(description->Text);
  switch (description->ParamType) {
    case Threshold:  // ships are told one level higher
      return text::Format(description->Text, row.Param + (ContentType{row.Type} == ContentType::SHIP ? 1 : 0));
    case Outfit: {
      const int fashionId = TargetStates::IdOf(row);
      return text::Format(description->Text,
                          TableHeroBlo::GetHeroName(TableHeroFashionBlo::GetHeroIdByFashionId(fashionId)),
                          FieldOr(TableHeroFashionBlo::GetTableFashion(fashionId), &TableHeroFashion::fashionName, ""));
    }
    case Name: return text::Format(description->Text, row.Expand);
    default: return "";
  }
}

// Whom the bonuses are for: the heroes that the row names, or all.
static std::string ReceiversOf(const TableQXDex& row) {
  if (row.IsGlobalProp != 0) return row.IsGlobalProp == 1 ? T("AllHeroGet") : "";
  std::string names;
  for (const auto& [kind, id] : Cells<int, int>(row.Targets))
    names += (names.empty() ? "" : "、") + std::string(TableHeroBlo::GetHeroName(id));
  return names.empty() ? "" : names + " ";
}

std::string CatalogueTexts::GetPropText(const TableQXDex& row) {
  std::string all = row.Reward1.empty() && row.Reward4.empty() ? "" : ReceiversOf(row);
  for (const auto& [property, value] : Cells<int, std::string_view>(row.Reward1))
    all += fmt::format("{}+{}, ", CommonMethod::GetPropertyName(property), value);
  for (const auto& [property, share] : Cells<int, float>(row.Reward4))
    all += fmt::format("{}+{:.0f}%, ", CommonMethod::GetPropertyName(property), share * 100);
  return all + fmt::format("{}+{}", T("PokedexValue"), row.Reward2);
}
