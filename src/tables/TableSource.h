#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

// Where the texts of all tables lie together.
class TableSource {
 public:
  virtual ~TableSource() = default;
  virtual std::optional<std::string> Text(
      const std::string& table) = 0;  // by its name, "TableItem"; none if it is not there

  // Opens the bundle of that name, "TableData.ab"; none if there is none. The asset manager sets it; until then the
  // tables come from a folder of files.
  static std::function<std::unique_ptr<TableSource>(const std::string& bundle)> open;

  // The file of `TableText` that ships with the client, whoever has filled the bundle. Set by the asset manager, too.
  static std::function<std::string()> ownTexts;
};

// Tables as files, "TableItem.csv".
class TableFolder : public TableSource {
 public:
  explicit TableFolder(std::filesystem::path folder) : folder(std::move(folder)) {}
  std::optional<std::string> Text(const std::string& table) override;

 private:
  std::filesystem::path folder;
};
