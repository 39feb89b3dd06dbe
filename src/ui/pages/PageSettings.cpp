#include "ui/pages/PageSettings.h"

#include <map>
#include <string>

// Entered while the program starts, so it is made by whoever comes first.
static auto& Entered() {
  static std::map<std::string, PageSettings, std::less<>> entered;
  return entered;
}

const PageSettings& PageSettingsOf(std::string_view pageName) {
  const auto found = Entered().find(PageClassName(pageName));
  return found == Entered().end() ? FullPage : found->second;
}

void EnterPageSettings(std::string_view pageName, const PageSettings& settings) {
  Entered().insert_or_assign(std::string(PageClassName(pageName)), settings);
}
