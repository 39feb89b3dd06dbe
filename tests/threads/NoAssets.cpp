#include "engine/bundles/FindAsset.h"

// What works on threads asks for the configuration only, and the tests give it as text.
std::shared_ptr<Asset> BuiltIn(std::string_view, AssetType) { return nullptr; }
