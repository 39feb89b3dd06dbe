#pragma once
#include "engine/bundles/Bundle.h"
#include "tables/TableSource.h"

// The bundle of all table files, the downloaded one before the one that ships with the client.
class TableBundle : public TableSource {
 public:
  static std::unique_ptr<TableSource> Open(const std::string& bundleName);
  static std::string OwnTexts();
  static Result<> Check(const std::string& file);  // that it opens, and that no table in it is damaged

  explicit TableBundle(std::shared_ptr<Bundle> bundle) : bundle(std::move(bundle)) {}
  ~TableBundle() override { bundle->Close(true); }
  std::optional<std::string> Text(const std::string& table) override;

 private:
  std::shared_ptr<Bundle> bundle;
};
