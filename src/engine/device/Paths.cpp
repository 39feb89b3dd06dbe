#include "engine/device/Paths.h"

#include "base/The.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* name = "sea-adventure";

fs::path Folder(const char* variable, const char* belowHome) {
  const char* set = std::getenv(variable);
  if (set && fs::path(set).is_absolute()) return fs::path(set) / name;
  const char* home = std::getenv("HOME");
  return (home && *home ? fs::path(home) / belowHome : fs::temp_directory_path()) / name;
}
}

Paths& ThePaths() { return The<Paths>(); }

Paths::Paths() : persistent(Folder("XDG_DATA_HOME", ".local/share")), cache(Folder("XDG_CACHE_HOME", ".cache")) {
  std::error_code error;
  application = (fs::read_symlink("/proc/self/exe", error).parent_path() / "client").string();
}

void Paths::MoveTo(const std::string& folder) {
  persistent = folder + "/data";
  cache = folder + "/cache";
}
