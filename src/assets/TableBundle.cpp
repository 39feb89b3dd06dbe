/*
 * Serves table texts from one open bundle, supplies the built-in texts, and can test a bundle file
 * without opening it as a source.
 */
#include "assets/TableBundle.h"

#include "assets/AssetManager.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"

std::unique_ptr<TableSource> TableBundle::Open(const std::string& bundleName) {
  auto bundle = AssetManager::Instance().GetBundleDirect(bundleName);
  return bundle ? std::make_unique<TableBundle>(std::move(bundle)) : nullptr;
}

std::string TableBundle::OwnTexts() {
  const auto texts = BuiltIn<TextAsset>("texts");
  return texts ? texts->bytes : "";
}

Result<> TableBundle::Check(const std::string& file) {
  const auto bundle = BundleFile::Open(file);
  if (!bundle) return std::unexpected(bundle.error());
  // Reads each entry only to see whether it can be read; the first error ends the check and is
  // returned.
  for (const auto& entry : bundle->Entries()) {
    if (const auto bytes = bundle->Read(entry); !bytes) return std::unexpected(bytes.error());
  }
  return {};
}

std::optional<std::string> TableBundle::Text(const std::string& table) {
  const auto asset = bundle->Load<TextAsset>(table);
  // No value means that the bundle has no such table, which differs from an empty one.
  return asset ? std::optional(std::move(asset->bytes)) : std::nullopt;
}
