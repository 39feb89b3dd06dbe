#pragma once
#include <filesystem>

#include "base/Result.h"

inline constexpr int sampleUpdateVersion = 2;

// Fills the folder of a download server with the resources of a package and one change that can be seen: evening has
// come over the login's sea.
Result<> PublishSampleUpdate(const std::filesystem::path& resources, const std::filesystem::path& folder);
