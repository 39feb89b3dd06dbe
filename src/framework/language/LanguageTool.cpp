/*
 * Keeps one shared map of texts, filled at the first lookup or whenever a caller brings its own
 * lines. Loading replaces all earlier texts. Reset clears only the flag that IsInit reports, so
 * lookups go on without a new load.
 */
#include "framework/language/LanguageTool.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "base/The.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"

namespace {
struct Language {
  std::unordered_map<int, std::string> texts;
  bool isLoaded = false, isInit = false;
};
}

void LanguageTool::LoadText(std::string_view lines) {
  auto& language = The<Language>();
  language.texts.clear();
  for (auto line : text::Lines(lines)) {
    line = text::Trim(line);
    if (line.empty()) continue;
    // Empty pieces are dropped, so "7|" has one piece and "7|a|b" has three; both are logged and
    // skipped. A repeated number keeps its last text.
    const auto pieces = text::Split(line, "|", text::Empty::Drop);
    const auto key = pieces.size() == 2 ? text::Parse<int>(pieces[0]) : std::nullopt;
    if (key) {
      language.texts[*key] = pieces[1];
    } else {
      Log::Error("Language error. {}", line);
    }
  }
  // Set even if no line was usable, so that a missing resource is not loaded again at each lookup.
  language.isLoaded = language.isInit = true;
}

void LanguageTool::InitNoUpdate() {
  const auto resource = BuiltIn<TextAsset>("language");
  if (!resource) Log::Error("this build has no \"language\"");
  LoadText(resource ? resource->bytes : "");
}

std::string LanguageTool::GetTextNoUpdate(int key) {
  const auto& language = The<Language>();
  if (!language.isLoaded) InitNoUpdate();
  const auto found = language.texts.find(key);
  if (found != language.texts.end()) return found->second;
  Log::Error("Language noupdate dont has this key:{}", key);
  return "";
}

bool LanguageTool::IsInit() { return The<Language>().isInit; }
void LanguageTool::Reset() { The<Language>().isInit = false; }
