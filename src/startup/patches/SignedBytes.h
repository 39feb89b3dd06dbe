#pragma once
#include <optional>
#include <string_view>

// Code that arrives with the resources, patches and scripts, begins with the publisher's signature of what follows.
// Answers what follows, or none if it is not his.
std::optional<std::string_view> SignedBytes(std::string_view file);
