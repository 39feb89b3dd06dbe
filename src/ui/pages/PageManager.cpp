#include "ui/pages/PageManager.h"

#include "base/Log.h"

void OpenPage(const std::string& pageName, Any) {
  NOT_BUILT("pages");
  Log::Info("Page {}", pageName);
}
