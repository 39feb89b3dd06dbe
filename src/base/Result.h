#pragma once
#include <expected>
#include <string>

#include <fmt/format.h>

// What anything from outside answers: a value, or in words what was wrong.
template <class T = void>
using Result = std::expected<T, std::string>;

// `return Failure("{} is cut short", name);`
template <class... A>
std::unexpected<std::string> Failure(fmt::format_string<A...> format, A&&... arguments) {
  return std::unexpected(fmt::format(format, std::forward<A>(arguments)...));
}
