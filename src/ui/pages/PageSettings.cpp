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

std::string_view EnteredPage::Feature() const {
  const size_t begin = source.rfind("src/");
  if (begin == std::string_view::npos) return {};
  std::string_view path = source.substr(begin + 4);
  if (path.starts_with("features/")) path.remove_prefix(path.find('/') + 1);
  return path.substr(0, path.find('/'));
}

void EnterPage(EnteredPage page) { Entered()[std::string(PageClassName(page.name))] = page; }

std::vector<EnteredPage> EnteredPages() {
  const auto pages = Entered() | std::views::values;
  return {pages.begin(), pages.end()};
}
