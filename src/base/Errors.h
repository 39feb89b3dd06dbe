#pragma once
#include <stdexcept>
#include <string>

#include "base/CallStack.h"

// What misuse throws. The text is exactly what the caller gave; the log adds the calls that led here.
struct Error : std::runtime_error {
  explicit Error(const std::string& text) : std::runtime_error(text) {}
  CallStack from;
};

struct InvalidOperation : Error {
  using Error::Error;
};
struct BadArgument : Error {
  using Error::Error;
};
struct MissingArgument : BadArgument {
  using BadArgument::BadArgument;
};
struct OutOfRange : BadArgument {
  using BadArgument::BadArgument;
};
struct KeyNotFound : Error {
  using Error::Error;
};
struct InvalidCast : Error {
  using Error::Error;
};
struct NotSupported : Error {
  using Error::Error;
};
struct NotImplemented : Error {
  using Error::Error;
};
struct Gone : Error {
  using Error::Error;
};
