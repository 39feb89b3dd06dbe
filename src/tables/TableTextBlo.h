#pragma once
#include "base/Format.h"

struct TablePlotText;

// The texts that the player reads, by key. A key that is empty or has no text answers the empty text; texts of the
// main table that are missing are reported in the log, with the calls that asked for them.
class TableTextBlo {
 public:
  static std::string GetText(std::string_view key);
  static std::string GetTextFormatted(std::string_view key, std::span<const text::Argument> values);
  static std::string GetModuleText(std::string_view key);
  static std::string GetPlotText(std::string_view key);
  static TablePlotText* GetTablePlotText(std::string_view key);

  static std::string TransferText(std::string_view text);  // table cells write a line break as "\n"

  static std::string GetChineseCharacterNum(int number);  // 0 to 10, else the empty text
  static int GetBP3CharLength(char16_t unit);             // widths as the player sees them: Latin letters 1, others 2
  static int GetBP3StringLength(std::string_view text);
};

// The text of a key, "{0}" and so on filled with the values: `T("Achievement_Points", points)`.
template <class... A>
std::string T(std::string_view key, const A&... values) {
  if constexpr (sizeof...(A) == 0) {
    return TableTextBlo::GetText(key);
  } else {
    const text::Argument list[] = {text::Argument(values)...};
    return TableTextBlo::GetTextFormatted(key, list);
  }
}
