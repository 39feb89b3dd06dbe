#include "ui/pages/PageSettings.h"

#include <map>
#include <string>

// Entered while the program starts, so it is made by whoever comes first.
static auto& Entered() {
  static std::map<std::string, EnteredPage, std::less<>> entered;
  return entered;
}

const PageSettings& PageSettingsOf(std::string_view pageName) {
  const auto found = Entered().find(PageClassName(pageName));
  return found == Entered().end() ? FullPage : found->second.settings;
}

void EnterPage(EnteredPage page) { Entered()[std::string(PageClassName(page.name))] = page; }

std::vector<EnteredPage> EnteredPages() {
  const auto pages = Entered() | std::views::values;
  return {pages.begin(), pages.end()};
}
