/*
 * Reads tables as .csv files from a folder beside the running program, unless another source has
 * been set.
 */
#include "tables/TableSource.h"

static std::unique_ptr<TableSource> OpenOwnFolder(const std::string& = {}) {
  return std::make_unique<TableFolder>(std::filesystem::read_symlink("/proc/self/exe").parent_path() /
                                       "content/tables");
}

std::function<std::unique_ptr<TableSource>(const std::string&)> TableSource::open = &OpenOwnFolder;
std::function<std::string()> TableSource::ownTexts = [] { return OpenOwnFolder()->Text("TableText").value_or(""); };

std::optional<std::string> TableFolder::Text(const std::string& table) {
  // Opened at its end, the file gives its size as its position; binary mode keeps that equal to
  // the bytes read.
  std::ifstream file(folder / (table + ".csv"), std::ios::binary | std::ios::ate);
  if (!file) return std::nullopt;
  std::string text(file.tellg(), '\0');
  file.seekg(0).read(text.data(), text.size());
  return text;
}
