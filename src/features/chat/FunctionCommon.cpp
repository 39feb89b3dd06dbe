/*
 * Breaks texts into lines of a fixed number of characters and compares two instants by calendar
 * day.
 */
#include "features/chat/FunctionCommon.h"

#include "base/Text.h"
#include "framework/time/ServerTimerTool.h"

std::string FunctionCommon::FormatAutoLine(std::string_view text, int perLineNum) {
  if (text::IsBlank(text)) return {};
  if (perLineNum <= 0) return std::string(text);
  const auto most = static_cast<size_t>(perLineNum);
  std::u32string out, rest = text::Characters(text::Trim(text));
  // Only a rest longer than a line is cut, so no break ends the text: five characters at two per
  // line give 2, 2 and 1.
  for (; rest.size() > most; rest.erase(0, most)) (out += rest.substr(0, most)) += U'\n';
  return text::FromCharacters(out + rest);
}

bool FunctionCommon::IsDifferentDay(int64_t time1, int64_t time2) {
  return ServerTimerTool::Java2CSTime(time1).Midnight().Ticks() !=
         ServerTimerTool::Java2CSTime(time2).Midnight().Ticks();
}
