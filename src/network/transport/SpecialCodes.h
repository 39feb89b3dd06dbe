#pragma once
#include <string_view>
#include <vector>

// The ids whose messages travel signed and encrypted. A connection keeps those it began with.
class SpecialCodes {
 public:
  SpecialCodes() = default;
  explicit SpecialCodes(std::string_view list);  // "1060;100"
  static SpecialCodes Configured();              // none while encryption is switched off

  bool Has(int id) const;

 private:
  std::vector<int> ids;
};
