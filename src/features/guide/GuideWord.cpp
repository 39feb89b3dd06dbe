#include "features/guide/GuideWord.h"

#include "base/Text.h"

static auto& GuideWords() {
  static std::map<std::string_view, GuideWord::Meaning> words;
  return words;
}

GuideWord::GuideWord(std::string_view word, Meaning meaning) { GuideWords()[word] = meaning; }

std::string GuideWord::Fill(std::string path) {
  for (const auto& [word, meaning] : GuideWords()) {
    if (!path.contains(word)) continue;
    if (const std::string filled = meaning(); !filled.empty()) path = text::Replace(path, word, filled);
  }
  return path;
}
