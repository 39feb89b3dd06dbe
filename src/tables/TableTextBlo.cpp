/*
 * Looks up a key's row in one of the text tables and returns its text with real line breaks. A
 * missing row gives the empty text; the main table's are also reported, by GetText and so by
 * GetTextFormatted, which goes through it.
 */
#include "tables/TableTextBlo.h"

#include "base/Text.h"
#include "tables/MissingText.h"
#include "tables/OwnTexts.h"
#include "tables/TablePlotText.h"
#include "tables/TableText.h"
#include "tables/TableTextModule.h"

namespace {
template <class Row>
std::string TextOf(const Row* row) {
  return row ? TableTextBlo::TransferText(row->text) : std::string();
}
}

std::string TableTextBlo::GetText(std::string_view key) {
  auto text = TextOf(OwnTexts::Find(key));
  // A row whose text is empty is reported like a missing one.
  if (text.empty() && !key.empty()) ReportMissingText(key);
  return text;
}

std::string TableTextBlo::GetTextFormatted(std::string_view key, std::span<const text::Argument> values) {
  return text::FormatList(GetText(key), values);
}

std::string TableTextBlo::GetModuleText(std::string_view key) { return TextOf(tableTextModuleDao.GetById(key)); }
std::string TableTextBlo::GetPlotText(std::string_view key) { return TextOf(tablePlotTextDao.GetById(key)); }
TablePlotText* TableTextBlo::GetTablePlotText(std::string_view key) { return tablePlotTextDao.GetById(key); }
std::string TableTextBlo::TransferText(std::string_view text) { return text::Replace(text, "\\n", "\n"); }

std::string TableTextBlo::GetChineseCharacterNum(int number) {
  return number >= 0 && number <= 10 ? text::Of(number) : std::string();
}

int TableTextBlo::GetBP3CharLength(char16_t unit) { return unit < 256 ? 1 : 2; }

int TableTextBlo::GetBP3StringLength(std::string_view text) {
  int length = 0;
  // A character from 0x10000 on takes two UTF-16 units, and GetBP3CharLength gives 2 for each,
  // hence 4. A Latin letter, a common Chinese character and one such character make 1 + 2 + 4 = 7.
  for (const char32_t character : text::Characters(text)) length += character < 256 ? 1 : character < 0x10000 ? 2 : 4;
  return length;
}
