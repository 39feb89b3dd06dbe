#pragma once
#include <string>
#include <string_view>

// What this build of the client was made for: the resource "configure", lines of "key = value /// comment". A line
// with more than one "=" says nothing.
class ConfigureTool {
 public:
  static constexpr const char* ConfigName = "configure";

  static void LoadData();                       // again
  static void LoadText(std::string_view text);  // in place of the resource

  static void SetData(const std::string& key, const std::string& value);  // for this run, as `--local` does
  static std::string GetData(const std::string& key);                     // "", with an error line, for a missing one
  static void LogConfigure();
};
