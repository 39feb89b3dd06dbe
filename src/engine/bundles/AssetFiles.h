#pragma once
#include "engine/nodes/Asset.h"

#include <filesystem>

// "ui/btn_ok.png" holds the texture "ui/btn_ok", which belongs in the bundle "ui.ab".
AssetType TypeOfFile(const std::filesystem::path& file);                                        // by its extension
std::string AssetPath(const std::filesystem::path& file, const std::filesystem::path& folder);  // below that folder
std::string BundlePath(std::string_view assetPath);                                             // in lower case

Result<std::string> ReadAssetFile(const std::filesystem::path& file);  // as the maker of its type wants it

// Logs what is wrong, with `from`, and answers none.
std::shared_ptr<Asset> MakeAsset(AssetType type, const std::string& name, const Result<std::string>& bytes,
                                 std::string_view from);
